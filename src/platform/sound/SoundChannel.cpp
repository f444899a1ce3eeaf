/*
 * Steers one voice for the game and keeps answering after that voice is gone. Stopping by hand and
 * ending by itself both let go of the voice, so whichever comes second does nothing.
 */
#include "platform/sound/SoundChannel.hpp"

#include <algorithm>
#include <utility>

namespace platform {

// Volume 0.8 with pan 0.5 gives 0.4 on the left and 0.8 on the right, as 1 + 0.5 is cut to 1.
Stereo<float> ToGains(double volume, double pan) {
    const auto limit = [](double value) { return std::max(0.0, std::min(1.0, value)); };
    // In the middle both sides are full: panning only takes away.
    return {static_cast<float>(limit(volume) * limit(1 - pan)),
            static_cast<float>(limit(volume) * limit(1 + pan))};
}

SoundChannel::SoundChannel(std::shared_ptr<Voice> voice, int rate, double volume, double pan)
    : mVoice(std::move(voice)), mRate(rate), mVolume(volume), mPan(pan) {}

void SoundChannel::SetVolume(double volume) {
    mVolume = volume;
    if (mVoice) mVoice->SetGains(ToGains(mVolume, mPan));
}

void SoundChannel::SetPan(double pan) {
    mPan = pan;
    if (mVoice) mVoice->SetGains(ToGains(mVolume, mPan));
}

double SoundChannel::Position() const {
    return mVoice ? static_cast<double>(mVoice->Position()) * 1000 / mRate : mLastPosition;
}

void SoundChannel::Stop() {
    if (!mVoice) return;
    mVoice->Stop();
    Release();
}

void SoundChannel::Complete() {
    if (!mVoice) return;
    // Comes before the event, so that listeners find the channel already over.
    Release();
    DispatchEvent(Event(COMPLETE));
}

void SoundChannel::Release() {
    // Has to precede the reset, since the position is asked of the voice while there is one.
    mLastPosition = Position();
    mVoice.reset();
}

}  // namespace platform
