// Why an isometric world could not be loaded, where the pictures that all areas share are to blame. The world
// tells them by the same event as its own codes, which take the other numbers.
#pragma once

#include <cstdint>

namespace framework {

enum class EIsoCode : std::uint32_t {
    INVALID_DEFAULT_RESOURCE = 2,
    FAILED_TO_LOAD_TILE_TEMPLATE = 3,
    FAILED_TO_LOAD_SURFACE = 4,
    FAILED_TO_LOAD_COLLISION = 5,
};

}  // namespace framework
