// Checksums, by which downloaded data is checked to be what its maker published.
#pragma once

#include <cstddef>
#include <span>
#include <string>

namespace platform {

// SHA-256, as 64 lower-case hexadecimal digits.
std::string MakeSha256(std::span<const std::byte> data);

}  // namespace platform
