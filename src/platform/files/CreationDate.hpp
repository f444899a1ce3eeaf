// When a file or folder was made.
#pragma once

#include <filesystem>
#include <string>

namespace platform {

// In seconds since 1970; "0" where the disk doesn't know.
std::string CreationDate(const std::filesystem::path& path);

}  // namespace platform
