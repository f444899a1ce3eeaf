#include "driftpeak/project/externalfile/AssetPackage.hpp"

#include <algorithm>
#include <filesystem>

#include "driftpeak/project/externalfile/VersionController.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/base/Text.hpp"
#include "platform/crypto/Digest.hpp"
#include "platform/data/ZipArchive.hpp"

namespace driftpeak::project {

namespace {

constexpr std::string_view VERSION = "version";

bool StaysInFolder(const std::string& name) {
    const std::filesystem::path path(name);
    return !path.empty() && path.is_relative() && std::find(path.begin(), path.end(), "..") == path.end();
}

}  // namespace

std::optional<AssetPackage> AssetPackage::Open(platform::ByteArray archive, const std::string& sha256) {
    if (!sha256.empty() && platform::MakeSha256(archive) != sha256) return std::nullopt;
    auto zip = platform::ZipArchive::Open(std::move(archive));
    if (!zip) return std::nullopt;

    AssetPackage package{.archive = std::move(*zip), .version = VersionController::DEFAULT_VERSION};
    std::size_t room = platform::MAX_INFLATED_SIZE;
    for (std::size_t i = 0; i < package.archive.Count(); ++i) {
        const std::string name = package.archive.Name(i);
        if (name.ends_with('/') || !StaysInFolder(name)) continue;
        const auto content =
            package.archive.Read(i, room);  // finds damaged files before the first is installed
        if (!content) return std::nullopt;
        room -= content->size();
        if (name.find(VERSION) != name.npos)
            package.version = platform::AsText(*content);
        else
            package.files.push_back({platform::ToLower(name), i});
    }
    return package;
}

}  // namespace driftpeak::project
