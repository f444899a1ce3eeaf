// The way of relations to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class RelationManager;

class RelationManagerDal : public common::AbstractDal {
public:
    explicit RelationManagerDal(RelationManager& manager);
};

}  // namespace driftpeak::core
