// One thing that the game reads from outside, and that must bear any bytes. Each target defines both
// functions.
#pragma once

#include <cstddef>
#include <span>
#include <vector>

#include "platform/record/Value.hpp"

namespace fuzz {

// Sound data, from which the search for other data begins.
std::vector<platform::ByteArray> MakeSamples();

void Read(std::span<const std::byte> data);

}  // namespace fuzz
