// For managers that need not be part of the game: null without a word in the log, where `GetManager` warns.
#pragma once

#include "common/core/manager/ManagerA.hpp"

namespace common {

template <class Manager>
Manager* FindManager() {
    return ManagerA::HasManager(Manager::DEFINITION) ? ManagerA::GetManager<Manager>() : nullptr;
}

}  // namespace common
