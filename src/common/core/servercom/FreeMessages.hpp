// Frees what an answer of the server has held, once all of it was told.
#pragma once

#include <vector>

#include "platform/record/Value.hpp"

namespace common {

// Answers may contain themselves, and shared pointers would never free that. Sound messages are left alone,
// as whoever listened may have kept them.
void FreeMessages(std::vector<platform::Value> messages);

}  // namespace common
