// A downloaded package. It stays packed: many may wait for their installation, which unpacks file by file.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/data/ZipArchive.hpp"

namespace driftpeak::project {

struct AssetPackage {
    struct File {
        std::string name;   // the path within the package's folder, in lower case
        std::size_t entry;  // its place in the archive
    };

    platform::ZipArchive archive;
    std::string version;
    std::vector<File> files;

    // Packages come over a connection that is not secure. So the result is nothing unless the archive is
    // whole, not larger than any package of the game, and has the digest, if one is given.
    static std::optional<AssetPackage> Open(platform::ByteArray archive, const std::string& sha256);
};

}  // namespace driftpeak::project
