#include "platform/display/MovieClip.hpp"

#include <cmath>

#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace platform {

MovieClip::MovieClip(std::vector<TexturePointer> frames)
    : Image(frames.empty() ? nullptr : frames.front()), mFrames(std::move(frames)) {
    if (mFrames.empty()) mFrames.push_back(GetTexture());
}

void MovieClip::OnCreated() {
    Image::OnCreated();
    AddEventListener(DisplayEvent::ENTER_FRAME, {this, &MovieClip::OnFrame});
    AddEventListener(DisplayEvent::ADDED_TO_STAGE, {this, [this] { mLastTime = -1; }});
}

void MovieClip::Stop() {
    Pause();
    SetCurrentFrame(0);
}

std::size_t MovieClip::CurrentFrame() const {
    return std::min(static_cast<std::size_t>(mPosition), mFrames.size() - 1);
}

void MovieClip::SetCurrentFrame(std::size_t frame) {
    mPosition = static_cast<double>(std::min(frame, mFrames.size() - 1));
    ShowFrame();
}

void MovieClip::OnFrame() {
    const double now = Runtime::Current().clock.Now();
    const double elapsed = mLastTime < 0 ? 0 : now - mLastTime;
    mLastTime = now;
    if (mIsPlaying && mIsSelfDriven) Advance(elapsed * FRAMES_PER_SECOND / 1000);
}

void MovieClip::Advance(double frames) {
    const double length = static_cast<double>(mFrames.size());
    const bool isAtEnd = !mLoop && mPosition >= length;
    mPosition += frames;
    const bool hasEnded = mPosition >= length && !isAtEnd;
    mPosition = mLoop ? std::fmod(mPosition, length) : std::min(mPosition, length);
    ShowFrame();
    if (!hasEnded) return;
    if (!mLoop) Pause();
    DispatchEvent(DisplayEvent(DisplayEvent::COMPLETE));
}

}  // namespace platform
