// The machine's audio output. It takes what it plays from the mixer, on a thread of its own.
#pragma once

#include <cstdint>
#include <memory>

#include "platform/sound/Mixer.hpp"

namespace platform {

class AudioDevice {
public:
    // Nothing when the machine has none. The mixer must outlive the device.
    static std::unique_ptr<AudioDevice> Open(Mixer& mixer);
    ~AudioDevice();
    AudioDevice(const AudioDevice&) = delete;
    AudioDevice& operator=(const AudioDevice&) = delete;

    // A resting device takes nothing from the mixer.
    void SetResting(bool isResting);

    // Samples a second.
    int Rate() const { return mRate; }

private:
    AudioDevice(std::uint32_t id, int rate) : mId(id), mRate(rate) {}

    const std::uint32_t mId;
    const int mRate;
    bool mIsResting = false;
};

}  // namespace platform
