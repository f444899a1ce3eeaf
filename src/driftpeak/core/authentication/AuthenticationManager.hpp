// Provides the channel's way to log a player in.
#pragma once

#include "common/core/servercom/IAuthentication.hpp"

namespace driftpeak::core {

class AuthenticationManager : public common::IAuthenticationManager {
public:
    void Init() override { InitComplete(); }
    std::shared_ptr<common::IAuthentication> CreateAuthentication(common::EngineServerCom& channel) override;
};

}  // namespace driftpeak::core
