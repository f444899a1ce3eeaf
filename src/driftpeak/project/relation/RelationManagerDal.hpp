// The way of this game's relations to the server. The device holds none of its own.
#pragma once

#include "driftpeak/core/relation/RelationManagerDal.hpp"

namespace driftpeak::project {

class RelationManagerProject;

class RelationManagerDal : public core::RelationManagerDal {
public:
    explicit RelationManagerDal(RelationManagerProject& manager);
};

}  // namespace driftpeak::project
