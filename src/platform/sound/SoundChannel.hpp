// A sound as it plays: what `Sounds::Play` gives. It plays on when nobody holds it.
#pragma once

#include <memory>

#include "platform/event/EventDispatcher.hpp"
#include "platform/sound/Voice.hpp"

namespace platform {

// How loud both sides are. Volumes go from 0 to 1, pans from -1 (left) to 1 (right).
Stereo<float> ToGains(double volume, double pan);

class SoundChannel : public EventDispatcher {
public:
    // Told once, when the last repeat has ended, but not after `Stop`.
    static constexpr EventType COMPLETE = "soundComplete";

    SoundChannel(std::shared_ptr<Voice> voice, int rate, double volume, double pan);

    double Volume() const { return mVolume; }
    void SetVolume(double volume);
    double Pan() const { return mPan; }
    void SetPan(double pan);

    // Milliseconds from the sound's beginning, within the current play. Stays where the sound stopped or
    // ended.
    double Position() const;
    // How many repeats are left, with the current one. Ask for them before the position, as the sound plays
    // on.
    std::size_t PlaysLeft() const { return mVoice ? mVoice->PlaysLeft() : 0; }
    bool IsPlaying() const { return mVoice && !mVoice->HasEnded(); }
    void Stop();

    // For `Sounds`: tells that the sound has ended by itself.
    void Complete();

private:
    void Release();

    std::shared_ptr<Voice> mVoice;  // none once the sound is over
    const int mRate;
    double mVolume;
    double mPan;
    double mLastPosition = 0;
};

}  // namespace platform
