// The area manager's way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class AreaManager;

class AreaManagerDal : public common::AbstractDal {
public:
    explicit AreaManagerDal(AreaManager& manager);
};

}  // namespace driftpeak::core
