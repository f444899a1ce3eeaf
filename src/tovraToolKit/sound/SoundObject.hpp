// What the mixer knows of a sound, and of each of its channels.
#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "platform/base/Callback.hpp"
#include "platform/sound/Sounds.hpp"

namespace tovra {

struct SoundObject;
struct SoundFade;

// One play of a sound, from its start to its end.
struct SoundChannelObject : platform::Object {
    SoundObject* sound = nullptr;  // none once it is over
    std::int32_t id = -1;
    std::shared_ptr<platform::SoundChannel> output;  // stopped while it pauses
    double volumeWithoutTransformation = 1;          // its own
    double volume = 1;                               // with its category's and the master's
    double pan = 0;
    double position = 0;  // milliseconds: where it begins, or goes on
    std::int32_t loops = 0;
    bool isPlaying = false;  // not when it pauses, or fades to its end
    bool isPaused = false;
    bool isMuted = false;
    platform::Callback<void(const std::string& sound, std::int32_t channel)> onEnd;
    std::vector<std::shared_ptr<SoundFade>> fades;

    double HeardVolume() const { return isMuted ? 0 : volume; }
    // Lets a change be heard.
    void Update() const;
};
using SoundChannelPointer = std::shared_ptr<SoundChannelObject>;

// A channel's way to other levels, which ends with the channel.
struct SoundFade : platform::Object {
    std::weak_ptr<SoundChannelObject> channel;
    double volume = 1;
    double pan = 0;
    bool stopsAtEnd = true;
};

// A sound with its channels. They have ids of their own, which are used again, the longest free first.
struct SoundObject {
    std::string name;
    std::shared_ptr<platform::Sound> sound;
    std::string category;
    double defaultVolume = 1;

    // Gives it an id.
    void SetChannel(const SoundChannelPointer& channel);
    // Nothing for an id that is free.
    SoundChannelPointer GetSoundChannelObject(std::int32_t id) const;
    // Stops it. Nobody is told.
    void FreeChannel(SoundChannelObject& channel);
    std::vector<SoundChannelPointer> Channels() const;

private:
    std::vector<SoundChannelPointer> mChannels;  // by id; null for a free one
    std::deque<std::int32_t> mFreeIds;
};

}  // namespace tovra
