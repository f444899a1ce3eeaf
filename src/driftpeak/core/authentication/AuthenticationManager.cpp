#include "driftpeak/core/authentication/AuthenticationManager.hpp"

#include "common/core/engine/Engine.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

namespace {

// A login asks the player manager for the session, and the game has no such manager yet.
class BaseAuthentication : public common::IAuthentication {
public:
    void SetUseHandshake(bool) override {}
    void Authenticate(const std::string&, const std::string&, bool) override {
        tovra::Log::Report("BaseAuthentication :: Authenticate", "Invalid Player Manager",
                           tovra::Log::CRITICAL);
        common::ManagerA::Engine->DispatchEvent(common::EngineEvent(
            common::EngineEvent::LOGIN_FAILED, common::EEngineErrorCode::ERROR_LOGIN_FAILED));
    }
};

}  // namespace

std::shared_ptr<common::IAuthentication> AuthenticationManager::CreateAuthentication() {
    return platform::Make<BaseAuthentication>();
}

}  // namespace driftpeak::core
