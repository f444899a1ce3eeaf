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
    SoundObject* sound = nullptr;  // null once the channel has ended
    std::int32_t id = -1;
    std::shared_ptr<platform::SoundChannel> output;  // what is heard; stopped while the channel pauses
    double volumeWithoutTransformation = 1;          // the channel's own volume
    double volume = 1;  // the channel's own volume, times those of its category and of the mixer
    double pan = 0;
    double position = 0;  // in milliseconds: where the channel begins, or goes on after a pause
    std::int32_t loops = 0;
    bool isPlaying = false;  // false while the channel pauses, or fades to its end
    bool isPaused = false;
    bool isMuted = false;
    platform::Callback<void(const std::string& sound, std::int32_t channel)> onEnd;
    std::vector<std::shared_ptr<SoundFade>> fades;

    double HeardVolume() const { return isMuted ? 0 : volume; }
    // Hands volume and place to what is heard.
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

// A sound with its channels. Their ids count from 0 for each sound and are used again: first the id that has
// been free for longest.
struct SoundObject {
    std::string name;
    std::shared_ptr<platform::Sound> sound;
    std::string category;
    double defaultVolume = 1;

    // Gives the channel an id.
    void SetChannel(const SoundChannelPointer& channel);
    // Null if no channel has the id.
    SoundChannelPointer GetSoundChannelObject(std::int32_t id) const;
    // Stops a channel without telling anybody.
    void FreeChannel(SoundChannelObject& channel);
    std::vector<SoundChannelPointer> Channels() const;

private:
    std::vector<SoundChannelPointer> mChannels;  // by id; null for a free one
    std::deque<std::int32_t> mFreeIds;
};

}  // namespace tovra
