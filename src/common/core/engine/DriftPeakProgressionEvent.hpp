// Tells how far a start-up has come: that of the engine, or of the project behind it.
#pragma once

#include <memory>
#include <utility>

#include "platform/base/Object.hpp"
#include "platform/event/Event.hpp"

namespace common {

class DriftPeakProgressionEvent : public platform::Event {
public:
    static constexpr platform::EventType INIT_PROGRESS_EVENT = "INIT_PROGRESS_EVENT";
    // Told once, by a project.
    static constexpr platform::EventType INIT_COMPLETED_EVENT = "INIT_COMPLETED_EVENT";

    DriftPeakProgressionEvent(platform::EventType type, std::shared_ptr<const platform::Object> scope,
                              int currentStepIndex, int totalNumberOfStep)
        : Event(type),
          mScope(std::move(scope)),
          mCurrentStepIndex(currentStepIndex),
          mTotalNumberOfStep(totalNumberOfStep) {}

    // Whose start-up it is.
    const std::shared_ptr<const platform::Object>& Scope() const { return mScope; }
    // The step that comes next, counted from 1; one more than the total at the end.
    int CurrentStepIndex() const { return mCurrentStepIndex; }
    int TotalNumberOfStep() const { return mTotalNumberOfStep; }

private:
    std::shared_ptr<const platform::Object> mScope;
    int mCurrentStepIndex;
    int mTotalNumberOfStep;
};

}  // namespace common
