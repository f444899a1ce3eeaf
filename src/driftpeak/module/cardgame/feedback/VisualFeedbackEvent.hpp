// Tells that an animation of the duel has begun, or is over. A lesson shows its first blows slowly.
#pragma once

#include "platform/event/Event.hpp"

namespace driftpeak::screen::cardgame {

class FeedbackBO;

class VisualFeedbackEvent : public platform::Event {
public:
#define TYPE(name)                              \
    static constexpr platform::EventType name = \
        "com.ziruvurizor.driftpeak.module.cardgame.feedback.event.VisualFeedbackEvent::" #name
    TYPE(ON_FEEDBACK_START);
    TYPE(ON_FEEDBACK_DONE);
#undef TYPE

    VisualFeedbackEvent(platform::EventType type, FeedbackBO& feedback) : Event(type), mFeedback(feedback) {}

    FeedbackBO& Feedback() const { return mFeedback; }

private:
    FeedbackBO& mFeedback;
};

}  // namespace driftpeak::screen::cardgame
