// Tells how far the engine's start-up has come.
#pragma once

#include "platform/event/Event.hpp"

namespace common {

class DriftPeakProgressionEvent : public platform::Event {
public:
    static constexpr platform::EventType INIT_PROGRESS_EVENT = "INIT_PROGRESS_EVENT";

    DriftPeakProgressionEvent(platform::EventType type, int currentStepIndex, int totalNumberOfStep)
        : Event(type), mCurrentStepIndex(currentStepIndex), mTotalNumberOfStep(totalNumberOfStep) {}

    // The step that comes next, counted from 1; one more than the total at the end.
    int CurrentStepIndex() const { return mCurrentStepIndex; }
    int TotalNumberOfStep() const { return mTotalNumberOfStep; }

private:
    int mCurrentStepIndex;
    int mTotalNumberOfStep;
};

}  // namespace common
