// The RC4 stream cipher. It only hides data from a casual look: data files carry their key with them. Secrets
// belong in `ProtectedStore`.
#pragma once

#include <cstddef>
#include <span>

namespace platform {

// Enciphers or deciphers in place; both are the same. False, with the data as it was, for a key that is empty
// or longer than 256 bytes.
bool ApplyRc4(std::span<const std::byte> key, std::span<std::byte> data);

}  // namespace platform
