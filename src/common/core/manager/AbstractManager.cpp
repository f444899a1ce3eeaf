/*
 * Keeps at most one living manager of each concrete class, and tells the stages of a manager's
 * life by `ManagerEvent`. `OnCreated` enters the class in a shared set, and the destructor takes
 * it out again. Failed answers of the server are logged and can be turned into events of the
 * manager's own class.
 */
#include "common/core/manager/AbstractManager.hpp"

#include <set>
#include <stdexcept>
#include <string>
#include <typeindex>

#include "common/core/amf/Message.hpp"
#include "common/core/manager/ManagerEvent.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace common {

using tovra::ClassName;
using tovra::Log;
using util::GenericEvent;

namespace {

std::set<std::type_index> managerClasses;

}  // namespace

// This can't be done in the constructor, where `typeid(*this)` would still name the base and not
// the concrete class.
void AbstractManager::OnCreated() {
    const std::string name = ClassName(*this);
    if (!managerClasses.insert(typeid(*this)).second)
        throw std::logic_error(name + "::Constructor --> It is forbiden to instanciate the " + name +
                               " twice.");
    // Set only after the insertion has succeeded, so that a refused second instance doesn't remove
    // the first one's entry when it is destroyed.
    mClass = &typeid(*this);
}

// Here `typeid(*this)` names this base again, hence the class remembered in `mClass`.
AbstractManager::~AbstractManager() {
    if (mClass) managerClasses.erase(*mClass);
}

void AbstractManager::InitComplete() {
    Log::Report(ClassName(*this) + ":: InitComplete", "Manager initialization completed succesfully.",
                Log::INFO);
    // Set before the event goes out, so that listeners who ask `IsInit` get true.
    mIsInit = true;
    DispatchManagerEvent(ManagerEvent::INITIALIZATION_COMPLETE, GenericEvent::CODE_SUCCESS);
}

void AbstractManager::InitFailed() {
    Log::Report(ClassName(*this) + ":: InitFailed", "Manager initialization failed...", Log::CRITICAL);
    DispatchManagerEvent(ManagerEvent::INITIALIZATION_FAILED, GenericEvent::CODE_FAILURE);
}

void AbstractManager::RefreshCachedData(std::int32_t fileVersion) {
    // Stored first, as `DispatchManagerEvent` copies it into the event.
    mFileVersion = fileVersion;
    DispatchManagerEvent(ManagerEvent::REFRESH_CACHED_DATA, GenericEvent::CODE_SUCCESS);
}

void AbstractManager::DispatchManagerEvent(platform::EventType type, std::int32_t returnCode) {
    ManagerEvent event(type, mFileVersion);
    event.SetReturnCode(returnCode);
    DispatchEvent(event);
}

bool AbstractManager::ValidateResponse(const AbstractResponse& response, platform::EventType failure) {
    if (!response.exception) return true;
    Log::Report(ClassName(*this) + "::ValidateResponse",
                "Exception occured for " + ClassName(response) +
                    ", code:" + std::to_string(response.exception->code) + ", " + response.exception->message,
                Log::ERROR);
    // A default event type means that the caller wants no event, only the log line and the result.
    if (failure != platform::EventType())
        DispatchEvent(*MakeEvent<GenericEvent>(failure, GenericEvent::CODE_FAILURE));
    return false;
}

void AbstractManager::TellRefusal(platform::EventType type, std::int32_t code) {
    const auto event = MakeEvent<GenericEvent>(type, code);
    event->SetSuccess(false);
    DispatchEvent(*event);
}

}  // namespace common
