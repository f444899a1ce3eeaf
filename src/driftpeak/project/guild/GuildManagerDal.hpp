// The guild manager's way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::project::guild {

class GuildManager;

class GuildManagerDal : public common::AbstractDal {
public:
    explicit GuildManagerDal(GuildManager& manager);
};

}  // namespace driftpeak::project::guild
