// A clip of the replay. It moves on by as many frames a step as the player has chosen for the speed, 30 steps
// a second, tells of the frames that have a name, and leaves the screen at its end.
#pragma once

#include <string>
#include <string_view>

#include "mobile/util/animation/GlintBaseAnimation.hpp"
#include "platform/display/MovieClip.hpp"

namespace driftpeak::screen::cardgame {

class FeedbackClip : public platform::MovieClip {
public:
    using LabelHandler = platform::Callback<void(std::string_view label)>;

    // Without any pictures, the clip can't be seen, and ends at once.
    explicit FeedbackClip(std::string textureName);

    const std::string& TextureName() const { return mTextureName; }

    void PlayOnce(const std::vector<tovra::FrameLabel>& labels, int speed, LabelHandler onLabel,
                  platform::Callback<void()> onEnd);
    // `Hold` stops the clip. `Resume` lets it go on at the frame with a label, the last one if several have
    // it; without such a label, it begins anew.
    void Hold();
    void Resume(std::string_view label);

    // How many frames the clip moves on by in each step. A lesson can slow it down like this.
    void SetFrameSkipping(double frames) { mTimeline->SetFrameSkipping(frames); }
    // How much of the clip has been played, from 0 to 1.
    double Progress() const { return mTimeline->IsPlaying() ? mTimeline->Progress() : 1; }

protected:
    void OnCreated() override;

private:
    void PlayFrom(std::size_t frame);
    void Update();
    void OnTimelineEnd();

    const std::string mTextureName;
    const std::shared_ptr<mobile::GlintBaseAnimation> mTimeline;
    LabelHandler mOnLabel;
    platform::Callback<void()> mOnEnd;
};

}  // namespace driftpeak::screen::cardgame
