// Keeps a second game out of a folder: each would write its own state over the other's.
#pragma once

#include <filesystem>
#include <stdexcept>

namespace platform {

// Another program holds the folder's lock.
class FolderInUse : public std::runtime_error {
public:
    using runtime_error::runtime_error;
};

// Holds until the program ends, however that comes. Programs that don't ask for the lock may use the folder
// too.
class FolderLock {
public:
    // Throws `FolderInUse`.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int mFile;
};

}  // namespace platform
