/*
 * Turns a dotted version text into three numbers. The array compares them from left to right, so
 * 1.10.2 counts as newer than 1.9.9, which a comparison of the texts would get wrong.
 */
#include "driftpeak/project/login/GameVersion.hpp"

#include <boost/algorithm/string/split.hpp>
#include <cctype>
#include <vector>

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::project {

std::optional<GameVersion> ReadGameVersion(const std::string& text) {
    std::vector<std::string> parts;
    boost::split(parts, text, [](char character) { return character == '.'; });
    GameVersion version;
    if (parts.size() != version.size()) return std::nullopt;
    for (std::size_t i = 0; i < version.size(); ++i) {
        // Refuses an empty part, as in "1..2", and one that starts with a sign. Just the first
        // character is tested, so "1.2.3b" is accepted.
        if (parts[i].empty() || !std::isdigit(static_cast<unsigned char>(parts[i][0]))) return std::nullopt;
        version[i] = platform::LeadingInteger(parts[i]);
    }
    return version;
}

std::optional<GameVersion> InstalledGameVersion() {
    return ReadGameVersion(common::ManagerA::Util->GetVar("client", "version").value_or(""));
}

}  // namespace driftpeak::project
