// A timeline that its owner moves on, step by step, at a speed that may change meanwhile. It tells when it
// comes to the frames of a list, and to its end.
//
//     mTimeline->DispatchEventOnFrameLabel({{"hit", 12}});
//     mTimeline->Play(false);
//     …
//     mTimeline->Update();  // with each step of the game
#pragma once

#include <vector>

#include "platform/event/EventDispatcher.hpp"
#include "tovraToolKit/event/MovieClipEvent.hpp"

namespace mobile {

class GlintBaseAnimation : public platform::EventDispatcher {
public:
    explicit GlintBaseAnimation(std::size_t totalFrame) : mTotalFrame(static_cast<int>(totalFrame)) {}

    // Adds frames to the list, by the names "frame" and their number.
    void DispatchEventOnFrame(const std::vector<std::size_t>& frames);
    // Replaces the list.
    void DispatchEventOnFrameLabel(std::vector<tovra::FrameLabel> frames) { mFrames = std::move(frames); }
    const std::vector<tovra::FrameLabel>& FrameToDispatch() const { return mFrames; }

    static constexpr int GO_ON = -1;
    // Without an end frame, it plays to its last one. `GO_ON` as the start frame lets it play on from where
    // it stands.
    void Play(bool loop = true, int startFrame = 0, int endFrame = 0);
    // Goes to a frame, if one is given.
    void Stop(int frame = GO_ON);
    bool IsPlaying() const { return mIsPlaying; }
    // After the end, it stands at frame 0.
    void Update();

    int TotalFrame() const { return mTotalFrame; }
    int CurrentFrame() const { return static_cast<int>(mFrame); }
    // From 0 to 1.
    double Progress() const { return mFrame / mTotalFrame; }

    // With a speed of 3, only every third update moves the animation on.
    void SetSpeed(int speed) { mSpeed = speed; }
    // By how many frames an update moves the animation on. Parts of frames are allowed.
    void SetFrameSkipping(double frames) { mFrameSkipping = frames; }

protected:
    void SetTotalFrame(std::size_t count) { mTotalFrame = static_cast<int>(count); }
    // Tells an event of the timeline. A subclass may let another object tell it.
    virtual void Tell(tovra::MovieClipEvent event) { DispatchEvent(event); }

private:
    int mTotalFrame;
    std::vector<tovra::FrameLabel> mFrames;
    int mSpeed = 1;
    double mFrameSkipping = 1;
    bool mLoop = false;
    bool mIsPlaying = false;
    int mEndFrame = 0;
    int mUpdates = 0;  // updates since the animation last moved on
    double mFrame = 0;
};

}  // namespace mobile
