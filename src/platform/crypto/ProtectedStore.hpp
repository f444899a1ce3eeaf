// Keeps secrets such as saved passwords on the device, by name.
//
// The store's file is sealed under a key in a second file beside it; only the user can read either. Secrets
// are never logged.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "platform/record/Value.hpp"

namespace platform {

class FileSystem;

class ProtectedStore {
public:
    // The path is in the storage folder. Every call reads or writes the file itself, so that two stores with
    // the same path always agree.
    ProtectedStore(const FileSystem& files, std::string path) : mFiles(files), mPath(std::move(path)) {}

    std::optional<std::string> Get(const std::string& name) const;
    // False when the change could not be written.
    bool Set(const std::string& name, std::string secret);
    bool Remove(const std::string& name);

private:
    using Secrets = std::map<std::string, std::string>;

    // Gives nothing when the key's file is missing or damaged.
    std::optional<ByteArray> ReadKey() const;
    Secrets Load() const;
    bool Save(const Secrets& secrets) const;

    const FileSystem& mFiles;
    const std::string mPath;
};

}  // namespace platform
