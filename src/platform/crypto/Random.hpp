// Random bytes that nobody can guess, for keys and tokens. The game's own chance is `RandomSource`.
#pragma once

#include <cstddef>

#include "platform/record/Value.hpp"

namespace platform {

ByteArray MakeSecureRandomBytes(std::size_t count);

}  // namespace platform
