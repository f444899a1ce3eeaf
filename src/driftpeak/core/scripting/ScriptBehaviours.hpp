// Leads from the class of an action's record to its behaviour.
#pragma once

#include <concepts>
#include <map>
#include <memory>

#include "driftpeak/core/scripting/ScriptActionAbstract.hpp"

namespace driftpeak::core {

class ScriptBehaviours {
public:
    template <std::derived_from<ScriptAction> Action, std::derived_from<ScriptActionAbstract> Behaviour>
    void Add() {
        mFactories[&Action::StaticRecordType()] = [] {
            return std::static_pointer_cast<ScriptActionAbstract>(platform::Make<Behaviour>());
        };
    }
    // An action without a behaviour ends with an error as soon as it begins.
    std::shared_ptr<ScriptActionAbstract> Make(const std::shared_ptr<ScriptAction>& action) const;

private:
    std::map<const platform::RecordType*, std::shared_ptr<ScriptActionAbstract> (*)()> mFactories;
};

}  // namespace driftpeak::core
