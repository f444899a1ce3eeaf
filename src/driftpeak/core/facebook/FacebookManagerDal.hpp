// The way to the server of what concerns the social network.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class FacebookManager;

class FacebookManagerDal : public common::AbstractDal {
public:
    explicit FacebookManagerDal(FacebookManager& manager);
};

}  // namespace driftpeak::core
