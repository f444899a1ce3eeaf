// The behaviour of one action of a script. A derived class begins in `Execute`, at once or over several
// frames, and ends with `OnCompleted` or `OnError`.
#pragma once

#include "driftpeak/core/scripting/ScriptingManagerEvent.hpp"
#include "driftpeak/core/scripting/Scripts.hpp"
#include "platform/event/EventDispatcher.hpp"

namespace driftpeak::core {

class ScriptActionAbstract : public platform::EventDispatcher, public platform::IDisposable {
public:
    // Tells that the action has started.
    virtual void Execute() { Tell(ScriptingManagerEvent::SCRIPT_ACTION_STARTED); }
    // Takes the logic frames that have passed.
    virtual void Update(std::uint32_t) {}
    void Dispose() override { mInfo.reset(); }

    const std::shared_ptr<ScriptAction>& Info() const { return mInfo; }
    void SetInfo(std::shared_ptr<ScriptAction> info) { mInfo = std::move(info); }

protected:
    // The next action begins within this call, and this one is disposed.
    void OnCompleted() { Tell(ScriptingManagerEvent::SCRIPT_ACTION_COMPLETED); }
    // The script stays where it is.
    void OnError() { Tell(ScriptingManagerEvent::SCRIPT_ACTION_ERROR); }

    // Makes the events above. An action that has more to tell makes events of a class of its own: the
    // manager's listeners get them as they are.
    virtual std::shared_ptr<ScriptingManagerEvent> CreateEvent(platform::EventType type) const {
        return std::make_shared<ScriptingManagerEvent>(type);
    }

private:
    void Tell(platform::EventType type) { DispatchEvent(*CreateEvent(type)); }

    std::shared_ptr<ScriptAction> mInfo;
};

}  // namespace driftpeak::core
