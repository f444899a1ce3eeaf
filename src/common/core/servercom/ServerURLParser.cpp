#include "common/core/servercom/ServerURLParser.hpp"

#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>
#include <vector>

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "platform/base/Text.hpp"

namespace common {

ServerURLParser::ServerURLParser(const std::string& section, const std::string& name,
                                 const std::string& scheme) {
    std::vector<std::string> parts;
    boost::split(parts, ManagerA::Util->GetVar(section, name).value_or(""), boost::is_any_of(":"));
    parts.resize(3);
    serverUrl = parts[0];
    serverPort = platform::LeadingInteger(parts[1]);
    policyPort = platform::LeadingInteger(parts[2]);
    if (scheme.empty()) return;
    serverUrl = scheme + "://" + serverUrl;
    if (!serverUrl.ends_with('/')) serverUrl += '/';
}

}  // namespace common
