/*
 * Reads a path's birth time with statx; the zeroed struct gives "0" when none comes.
 */
#include "platform/files/CreationDate.hpp"

#include <fcntl.h>
#include <sys/stat.h>

namespace platform {

std::string CreationDate(const std::filesystem::path& path) {
    struct statx info = {};
    statx(AT_FDCWD, path.c_str(), 0, STATX_BTIME, &info);
    return std::to_string(info.stx_btime.tv_sec);
}

}  // namespace platform
