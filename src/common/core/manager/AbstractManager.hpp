// The base of the managers: one for each domain of the game, created by the engine and kept by the registry.
//
// A manager asks the server through its data access, keeps what it learns in its cache, and tells the screens
// by events of its own. Each class of managers states its `DEFINITION`: the qualified name by which the
// registry knows it. The game's manager inherits that of the framework's that it extends, and replaces what
// its base creates:
//
//     std::shared_ptr<ShopManagerDal> ShopManagerProject::CreateDal() {
//         return Make<ShopManagerDalMobile>(*this);
//     }
#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <typeinfo>

#include "platform/event/EventDispatcher.hpp"
#include "util/event/GenericEvent.hpp"

namespace common {

struct AbstractResponse;

class AbstractManager : public platform::EventDispatcher, public platform::IDisposable {
public:
    // Fetches what the manager needs, and ends with `InitComplete` or `InitFailed`, at once or later. By then
    // all other managers exist, but not all are initialised.
    virtual void Init() = 0;
    bool IsInit() const { return mIsInit; }

    virtual void Activate() { mIsActive = true; }
    virtual void Deactivate() { mIsActive = false; }
    bool IsActive() const { return mIsActive; }

    // Tells that the server has another version of the data. A manager that keeps such data overrides this:
    // it loads the data, and then calls its base.
    virtual void RefreshCachedData(std::int32_t fileVersion);

    void Dispose() override {}

protected:
    ~AbstractManager() override;
    void OnCreated() override;

    void InitComplete();
    void InitFailed();

    // False, with a log line, if the answer holds an exception. If an event type is given, it is told as a
    // failure.
    bool ValidateResponse(const AbstractResponse& response, platform::EventType failure = {});

    // Makes an event of the manager's own class. The game's managers make events of their own class for the
    // framework's types, too.
    virtual std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const {
        return std::make_shared<util::GenericEvent>(type);
    }
    // Makes an event by `CreateEvent`, and gives it as the class whose fields the sender wants to fill.
    template <class Specific>
    std::shared_ptr<Specific> MakeEvent(platform::EventType type, std::int32_t returnCode) const {
        const auto event = std::dynamic_pointer_cast<Specific>(CreateEvent(type));
        if (!event) throw std::logic_error("CreateEvent makes events of another class");
        event->SetReturnCode(returnCode);
        return event;
    }

    // Tells with the server's own code that it refused: a failure even with the code 0, which it has for
    // fatal errors.
    void TellRefusal(platform::EventType type, std::int32_t code);
    // Tells an event whose type alone says what has happened, good or bad.
    void Tell(platform::EventType type) { DispatchEvent(platform::Event(type)); }
    // Tells an event of the manager's own class, as a success: listeners ask such events for `Success`.
    void TellSuccess(platform::EventType type) {
        DispatchEvent(*MakeEvent<util::GenericEvent>(type, util::GenericEvent::CODE_SUCCESS));
    }

private:
    void DispatchManagerEvent(platform::EventType type, std::int32_t returnCode);

    const std::type_info* mClass = nullptr;
    bool mIsInit = false;
    bool mIsActive = false;
    std::int32_t mFileVersion = 0;
};

}  // namespace common
