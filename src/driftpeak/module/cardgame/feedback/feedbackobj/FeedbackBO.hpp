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

    // The card that causes what is shown is marked meanwhile.
    void Start(platform::Callback<void()> onDone);

    const VisualFeedbackData& Data() const { return mData; }
    // The one that was started last; null before. A lesson slows it down.
    const std::shared_ptr<FeedbackClip>& Clip() const { return mClip; }

protected:
    static constexpr double DEFAULT_DELAY_TIME = 100;  // milliseconds, at any speed
    static constexpr double CARD_SIZE = CardGamePositioner::CARD_CONTAINER_HEIGHT;

    virtual void Play() { Wait(DEFAULT_DELAY_TIME, &FeedbackBO::OnFeedbackComplete); }
    // An override calls its base last.
    virtual void OnFeedbackComplete();
    virtual void OnAnimReachLabel(std::string_view) {}

    // Divides times, and is the number of frames that clips move on by at a step.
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
    // The same, and nothing waits for it.
    void ShowClip(const std::shared_ptr<FeedbackClip>& clip, platform::Point position,
                  platform::Callback<void()> onEnd = {});

    CardBO Card(DuelObject object) const { return {*mSession.duel, object}; }
    std::shared_ptr<CardSkin> Skin(CardIndex card) const;
    // A card's place, in the space of the layer for clips.
    platform::Point GetAbsoluteCardPosition(CardIndex card) const;
    platform::DisplayContainer& FeedbackLayer() const;

    // Light flies there from the card that causes what is shown, or from the sign of the challenge.
    void ShowCause(platform::Point target) const;
    // A blow has hit: the object trembles. At rest, its x is 0.
    static void Shake(platform::DisplayObject& object);
    // Cards whose effects grow with a graveyard show the new numbers.
    void TellNecroUpdate(Side side) const;

    DuelSession& mSession;
    const VisualFeedbackData mData;

private:
    static void CallLater(double milliseconds, platform::Callback<void()> next);
    void MarkSource(bool isActive) const;
    // Null when it can't be seen.
    platform::DisplayPointer FindCause() const;

    platform::Callback<void()> mOnDone;
    std::shared_ptr<FeedbackClip> mClip;
};

}  // namespace driftpeak::screen::cardgame
