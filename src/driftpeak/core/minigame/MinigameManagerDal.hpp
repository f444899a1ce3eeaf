// The way of mini-games to the server. Any request of the lobby can go through it.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core::minigame {

class MinigameManager;

class MinigameManagerDal : public common::AbstractDal {
public:
    explicit MinigameManagerDal(MinigameManager& manager);
};

}  // namespace driftpeak::core::minigame
