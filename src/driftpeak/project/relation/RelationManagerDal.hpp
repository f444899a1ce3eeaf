// The relation manager's way to the server. The device holds no relations of its own.
#pragma once

#include "driftpeak/core/relation/RelationManagerDal.hpp"

namespace driftpeak::project {

class RelationManagerProject;

class RelationManagerDal : public core::RelationManagerDal {
public:
    explicit RelationManagerDal(RelationManagerProject& manager);
};

}  // namespace driftpeak::project
