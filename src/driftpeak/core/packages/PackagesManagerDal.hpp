// The way of packages to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class PackagesManager;

class PackagesManagerDal : public common::AbstractDal {
public:
    explicit PackagesManagerDal(PackagesManager& manager);
};

}  // namespace driftpeak::core
