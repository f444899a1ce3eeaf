// Every kind of record that is registered, for programs that must miss none.
#pragma once

#include <vector>

#include "platform/record/Record.hpp"

namespace platform {

// By alias, each type once for each of its aliases.
std::vector<const RecordType*> ListRegisteredTypes();

}  // namespace platform
