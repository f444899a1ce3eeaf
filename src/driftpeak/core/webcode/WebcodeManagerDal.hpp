// The way of web codes to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class WebcodeManager;

class WebcodeManagerDal : public common::AbstractDal {
public:
    explicit WebcodeManagerDal(WebcodeManager& manager);
};

}  // namespace driftpeak::core
