/*
 * Moves a frame position on by fractional steps as its owner updates it, and hands the labels it
 * comes to, and the end of the run, to `Tell`. Updates change nothing until `Play` has set the
 * range and started it.
 */
#include "mobile/util/animation/GlintBaseAnimation.hpp"

#include <algorithm>
#include <cmath>

namespace mobile {

using tovra::FrameLabel;
using tovra::MovieClipEvent;

void GlintBaseAnimation::DispatchEventOnFrame(const std::vector<std::size_t>& frames) {
    // A frame that already has a label, whatever its name, gets no second one.
    for (const std::size_t frame : frames)
        if (std::ranges::count(mFrames, frame, &FrameLabel::frame) == 0)
            mFrames.push_back({"frame" + std::to_string(frame), frame});
}

void GlintBaseAnimation::Play(bool loop, int startFrame, int endFrame) {
    mLoop = loop;
    mEndFrame = endFrame == 0 ? mTotalFrame : endFrame;
    if (startFrame != GO_ON) mFrame = std::clamp(startFrame, 0, mTotalFrame);
    mIsPlaying = true;
}

void GlintBaseAnimation::Stop(int frame) {
    if (frame != GO_ON) mFrame = frame;
    mIsPlaying = false;
}

void GlintBaseAnimation::Update() {
    if (!mIsPlaying || ++mUpdates < mSpeed) return;
    mUpdates = 0;
    const double before = std::floor(mFrame);
    mFrame += mFrameSkipping;
    const double now = std::floor(mFrame);
    // A fast animation passes several frames of the list at once. Whoever hears of one may change the list.
    std::vector<FrameLabel> reached;
    std::ranges::copy_if(mFrames, std::back_inserter(reached), [&](const FrameLabel& label) {
        const auto frame = static_cast<double>(label.frame);
        // Whole frames decide: a step from 2.5 to 4 tells frames 3 and 4, but not 2 again.
        return frame > before && frame <= now;
    });
    for (const FrameLabel& label : reached) Tell(MovieClipEvent(MovieClipEvent::ON_FRAME_LABEL_REACH, label));
    if (mFrame < mEndFrame) return;
    if (!mLoop) mIsPlaying = false;
    // Goes back before the end is told, so that a listener which calls `Play` or `Stop` has the
    // last word.
    mFrame = 0;
    Tell(MovieClipEvent(MovieClipEvent::ON_TIMELINE_END,
                        {std::string(MovieClipEvent::ON_TIMELINE_END.Text()), 0}));
}

}  // namespace mobile
