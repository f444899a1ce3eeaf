// The rewards' way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class BundleManager;

class BundleManagerDal : public common::AbstractDal {
public:
    explicit BundleManagerDal(BundleManager& manager);
};

}  // namespace driftpeak::core
