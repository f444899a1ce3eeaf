// The banner that warns of the last rounds of a duel. It slides in when four are left.
#pragma once

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/MovieClip.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::cardgame {

class RoundLimitDisplay : public platform::DisplayContainer {
public:
    // The handler is called when the player has seen the banner for the first time in a duel.
    explicit RoundLimitDisplay(platform::Callback<void()> onAppeared) : mOnAppeared(std::move(onAppeared)) {}

    void OnChangeRound(std::int32_t roundsLeft);
    // Shows that the duel has ended because there is no round left.
    void DisplayGameEndedTimeOut();

protected:
    void OnCreated() override;

private:
    void Appear();
    void ShowCaption();
    void SetCaption(std::string_view textId, const utils::GlintTextFormat& format);

    const platform::Callback<void()> mOnAppeared;
    std::shared_ptr<platform::DisplayContainer> mMask;
    std::shared_ptr<platform::MovieClip> mBanner;
    platform::DisplayPointer mHighlight;
    std::shared_ptr<platform::TextField> mCaption;
};

}  // namespace driftpeak::screen::cardgame
