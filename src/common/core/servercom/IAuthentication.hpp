// How the channel logs a player in, and who provides the way.
#pragma once

#include <memory>
#include <string>

#include "common/core/manager/AbstractManager.hpp"

namespace common {

// Ends with "Login success" or "Login failed" on the engine.
class IAuthentication : public platform::Object {
public:
    // Asks the server for a session token first.
    virtual void SetUseHandshake(bool useHandshake) = 0;
    virtual void Authenticate(const std::string& user, const std::string& password, bool isGuest) = 0;
};

class IAuthenticationManager : public AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.authentication::AuthenticationManager";

    virtual std::shared_ptr<IAuthentication> CreateAuthentication() = 0;
};

}  // namespace common
