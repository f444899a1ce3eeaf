// A downloaded package, unpacked in memory.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/record/Value.hpp"

namespace driftpeak::project {

struct AssetPackage {
    struct File {
        std::string name;  // the path within the package's folder, in lower case
        platform::ByteArray content;
    };

    std::string version;
    std::vector<File> files;

    // Packages come over a connection that is not secure. So the result is nothing unless the archive is
    // whole, not larger than any package of the game, and has the digest, if one is given.
    static std::optional<AssetPackage> Unpack(platform::ByteArray archive, const std::string& sha256);
};

}  // namespace driftpeak::project
