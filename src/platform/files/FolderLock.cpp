#include "platform/files/FolderLock.hpp"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace platform {

FolderLock::FolderLock(const std::filesystem::path& folder)
    : mFile(open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600)) {
    // Where the file system knows no locks, the game is played without one.
    if (mFile < 0 || flock(mFile, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(mFile);
    throw FolderInUse(folder.string() + " is in use");
}

FolderLock::~FolderLock() {
    if (mFile >= 0) close(mFile);
}

}  // namespace platform
