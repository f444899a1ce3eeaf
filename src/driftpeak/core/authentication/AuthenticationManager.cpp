/*
 * Chooses how a player logs in: only when the engine variable isFacebook reads exactly "true" is
 * it the Facebook way; any other value, or none, gives the usual login.
 */
#include "driftpeak/core/authentication/AuthenticationManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/authentication/BaseAuthentication.hpp"

namespace driftpeak::core {

std::shared_ptr<common::IAuthentication> AuthenticationManager::CreateAuthentication(
    common::EngineServerCom& channel) {
    if (common::ManagerA::Util->GetVar("engine", "isFacebook") == "true")
        return platform::Make<FacebookAuthentication>(channel);
    return platform::Make<BaseAuthentication>(channel);
}

}  // namespace driftpeak::core
