// How the channel logs a player in, and who provides the way.
#pragma once

#include <memory>
#include <string>

#include "common/core/manager/AbstractManager.hpp"

namespace common {

class EngineServerCom;

// Logs the player in. Success or failure is told on the engine, as "Login success" or "Login failed".
class IAuthentication : public platform::Object {
public:
    // Whether to ask the server for a session token first.
    virtual void SetUseHandshake(bool useHandshake) = 0;
    virtual void Authenticate(const std::string& user, const std::string& password, bool isGuest) = 0;
};

class IAuthenticationManager : public AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.authentication::AuthenticationManager";

    // The channel is the one to log in at, and owns the result.
    virtual std::shared_ptr<IAuthentication> CreateAuthentication(EngineServerCom& channel) = 0;
};

}  // namespace common
