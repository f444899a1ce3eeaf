// The avatar manager's way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class AvatarManager;

class AvatarManagerDal : public common::AbstractDal {
public:
    explicit AvatarManagerDal(AvatarManager& manager);
};

}  // namespace driftpeak::core
