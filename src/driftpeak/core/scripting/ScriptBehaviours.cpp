/*
 * Makes the behaviour for an action by looking up the exact type of its record, and falls back to
 * one that only fails.
 */
#include "driftpeak/core/scripting/ScriptBehaviours.hpp"

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

namespace {

// Tells the error without the start, as it does not call the base's Execute.
class MissingBehaviour : public ScriptActionAbstract {
public:
    void Execute() override {
        tovra::Log::Report(
            "ScriptBehaviours::Make",
            "No behaviour for " + std::string(Info() ? Info()->GetRecordType().Alias() : "an unknown action"),
            tovra::Log::ERROR);
        OnError();
    }
};

}  // namespace

std::shared_ptr<ScriptActionAbstract> ScriptBehaviours::Make(
    const std::shared_ptr<ScriptAction>& action) const {
    // A null action is treated like an unknown one.
    const auto factory = action ? mFactories.find(&action->GetRecordType()) : mFactories.end();
    const auto behaviour =
        factory == mFactories.end() ? platform::Make<MissingBehaviour>() : factory->second();
    behaviour->SetInfo(action);
    return behaviour;
}

}  // namespace driftpeak::core
