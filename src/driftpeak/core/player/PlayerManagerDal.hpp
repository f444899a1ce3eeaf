// The player manager's way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class PlayerManager;

class PlayerManagerDal : public common::AbstractDal {
public:
    explicit PlayerManagerDal(PlayerManager& manager);
};

}  // namespace driftpeak::core
