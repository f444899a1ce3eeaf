// Finds a manager that need not be part of the game. If it isn't, the result is null; `GetManager` would also
// warn in the log.
#pragma once

#include "common/core/manager/ManagerA.hpp"

namespace common {

template <class Manager>
Manager* FindManager() {
    return ManagerA::HasManager(Manager::DEFINITION) ? ManagerA::GetManager<Manager>() : nullptr;
}

}  // namespace common
