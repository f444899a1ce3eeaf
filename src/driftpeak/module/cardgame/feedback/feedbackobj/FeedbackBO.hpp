// An animation of the replay, for one entry that the rules have left. On its own it shows nothing, and lasts
// a moment; the others derive from it.
//
// It is made, started once and given up when it is done. That it tells later than in `Start`, and always in
// the end: pictures or labels that are missing hold no duel up.
#pragma once

#include "driftpeak/duel/CardBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/card/CardSkin.hpp"
#include "driftpeak/module/cardgame/feedback/FeedbackClip.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class FeedbackBO : public platform::Object {
public:
    FeedbackBO(DuelSession& session, const VisualFeedbackData& data);

    // Plays the animation. Until it is over, the card that causes it is marked.
    void Start(platform::Callback<void()> onDone);

    const VisualFeedbackData& Data() const { return mData; }
    // The clip that was started last, which a lesson can slow down. Null before the first one.
    const std::shared_ptr<FeedbackClip>& Clip() const { return mClip; }

protected:
    // Milliseconds; doesn't depend on the speed of the replay.
    static constexpr double DEFAULT_DELAY_TIME = 100;
    static constexpr double CARD_SIZE = CardGamePositioner::CARD_CONTAINER_HEIGHT;

    virtual void Play() { Wait(DEFAULT_DELAY_TIME, &FeedbackBO::OnFeedbackComplete); }
    // Ends the animation. An override calls its base as the last thing it does.
    virtual void OnFeedbackComplete();
    virtual void OnAnimReachLabel(std::string_view) {}

    // The speed of the replay: times are divided by it, and clips move on by so many frames in each step.
    int Speed() const;
    template <class Feedback>
    void Wait(double milliseconds, void (Feedback::*next)()) {
        CallLater(milliseconds, {static_cast<Feedback*>(this), next});
    }
    // Plays a clip once, above the cards. `next` is called at the end of it.
    template <class Feedback = FeedbackBO>
    void PlayClip(const std::shared_ptr<FeedbackClip>& clip, platform::Point position,
                  void (Feedback::*next)() = &FeedbackBO::OnFeedbackComplete) {
        ShowClip(clip, position, {static_cast<Feedback*>(this), next});
    }
    // Plays a clip above the cards, while the animation goes on.
    void ShowClip(const std::shared_ptr<FeedbackClip>& clip, platform::Point position,
                  platform::Callback<void()> onEnd = {});

    CardBO Card(DuelObject object) const { return {*mSession.duel, object}; }
    std::shared_ptr<CardSkin> Skin(CardIndex card) const;
    // A card's place, in the space of the layer for clips.
    platform::Point GetAbsoluteCardPosition(CardIndex card) const;
    platform::DisplayContainer& FeedbackLayer() const;

    // Lets a light fly to the target, from the card that causes the animation, or from the sign of the
    // challenge.
    void ShowCause(platform::Point target) const;
    // Lets an object tremble that was hit. It must stand at an x of 0.
    static void Shake(platform::DisplayObject& object);
    // Lets cards whose effects grow with a graveyard show their new numbers.
    void TellNecroUpdate(Side side) const;

    DuelSession& mSession;
    const VisualFeedbackData mData;

private:
    static void CallLater(double milliseconds, platform::Callback<void()> next);
    void MarkSource(bool isActive) const;
    // What the light of `ShowCause` comes from. Null if it isn't on the screen.
    platform::DisplayPointer FindCause() const;

    platform::Callback<void()> mOnDone;
    std::shared_ptr<FeedbackClip> mClip;
};

}  // namespace driftpeak::screen::cardgame
