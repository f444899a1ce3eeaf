/*
 * Turns time into a position counted in frames, and shows the texture it falls on. While the clip
 * plays, each frame event measures the time since the last one and hands it to `Advance`, which
 * wraps or stops at the end and tells COMPLETE.
 */
#include "platform/display/MovieClip.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace platform {

MovieClip::MovieClip(std::vector<TexturePointer> frames)
    : Image(frames.empty() ? nullptr : frames.front()), mFrames(std::move(frames)) {
    // With at least one frame, `size() - 1` cannot wrap around.
    if (mFrames.empty()) mFrames.push_back(GetTexture());
}

void MovieClip::OnCreated() {
    Image::OnCreated();
    // Time that the clip spends away from the stage does not count.
    AddEventListener(DisplayEvent::ADDED_TO_STAGE,
                     {this, [this] { mLastTime = Runtime::Current().clock.Now(); }});
}

void MovieClip::Play() {
    if (IsAtEnd()) SetCurrentFrame(0);
    // A second call must not reset the time or listen again.
    if (std::exchange(mIsPlaying, true)) return;
    mLastTime = Runtime::Current().clock.Now();
    AddEventListener(DisplayEvent::ENTER_FRAME, {this, &MovieClip::OnFrame});
}

void MovieClip::Pause() {
    mIsPlaying = false;
    RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &MovieClip::OnFrame});
}

void MovieClip::Stop() {
    Pause();
    SetCurrentFrame(0);
}

std::size_t MovieClip::CurrentFrame() const {
    // At the end without a loop, the position equals the number of frames.
    return std::min(static_cast<std::size_t>(mPosition), mFrames.size() - 1);
}

void MovieClip::SetCurrentFrame(std::size_t frame) {
    mPosition = static_cast<double>(std::min(frame, mFrames.size() - 1));
    ShowFrame();
}

void MovieClip::OnFrame() {
    const double now = Runtime::Current().clock.Now();
    // The time moves on even while the clip rests, so no jump follows.
    const double passed = now - std::exchange(mLastTime, now);
    // Somebody may wait for the clip's end, but not for a loop that just goes on.
    const bool isForShow = mLoop && !HasEventListener(DisplayEvent::COMPLETE);
    if (!isForShow || !IsResting()) Advance(passed * FRAMES_PER_SECOND / 1000);
}

void MovieClip::Advance(double frames) {
    if (IsAtEnd()) return;
    const double length = static_cast<double>(mFrames.size());
    mPosition += frames;
    // Tested before the wrap: in a loop of 10 frames, 9.5 + 1 becomes 0.5.
    const bool hasEnded = mPosition >= length;
    mPosition = mLoop ? std::fmod(mPosition, length) : std::min(mPosition, length);
    ShowFrame();
    if (!hasEnded) return;
    // Comes before the event, so that a listener can call `Play` again.
    if (!mLoop) Pause();
    DispatchEvent(DisplayEvent(DisplayEvent::COMPLETE));
}

}  // namespace platform
