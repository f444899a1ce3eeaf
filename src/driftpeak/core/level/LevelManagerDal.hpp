// The way of levels to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class LevelManager;

class LevelManagerDal : public common::AbstractDal {
public:
    explicit LevelManagerDal(LevelManager& manager);
};

}  // namespace driftpeak::core
