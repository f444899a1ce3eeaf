// Mixes named sounds: any number of channels of each, every one with its own level, place and fades. Sounds
// belong to categories, such as music, which can be made softer or muted as a whole.
//
//     mixer.AddLibrarySound("sound/click.ogg", "click", 1, "sfx");
//     const auto channel = mixer.PlaySound("click");
//     mixer.FadeSound("click", channel);
//
// What is heard is the channel's own volume, times its category's, times the master volume. Volumes go from 0
// to 1; close to an end, they snap to it. Channels have ids of their own for each sound, which are used
// again: an id is good until its channel has ended. What has ended is left alone, without a word.
// Ends and fades are told by `SoundEvent`s.
#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "platform/event/EventDispatcher.hpp"
#include "platform/sound/Sounds.hpp"

namespace tovra {

class SoundManager : public platform::EventDispatcher {
public:
    static constexpr std::string_view DEFAULT_SOUND_CATEGORY = "default";
    static constexpr std::int32_t NO_CHANNEL = -1;
    static constexpr std::int32_t FOREVER = platform::Sounds::FOREVER;
    static constexpr double DEFAULT_VOLUME = -1;  // the sound's own

    // Told when the last play has come to its end; not when the channel was stopped.
    using EndHandler = platform::Callback<void(const std::string& sound, std::int32_t channel)>;
    struct PlayOptions {
        double volume = DEFAULT_VOLUME;
        double start = 0;        // milliseconds
        std::int32_t loops = 1;  // how often it is played
        double pan = 0;          // -1 is left, 1 is right
        EndHandler onEnd = nullptr;
    };

    // From a file of the application. False, with a log line, for no sound, or for a name that is taken. A
    // category that isn't there yet is made.
    bool AddLibrarySound(const std::string& path, const std::string& sound, double volume = 1,
                         std::string_view category = DEFAULT_SOUND_CATEGORY);
    void RemoveSound(const std::string& sound);

    // `NO_CHANNEL`, with a log line, when it can't be played.
    std::int32_t PlaySound(const std::string& sound, const PlayOptions& options);
    std::int32_t PlaySound(const std::string& sound) { return PlaySound(sound, PlayOptions()); }
    // One that plays several times begins its current play anew when it goes on.
    void PauseSound(const std::string& sound, std::int32_t channel);
    void ResumeSound(const std::string& sound, std::int32_t channel);
    void StopSound(const std::string& sound, std::int32_t channel);
    bool IsSoundPlaying(const std::string& sound, std::int32_t channel) const;

    void SetSoundVolume(const std::string& sound, std::int32_t channel, double volume);
    double GetSoundVolume(const std::string& sound, std::int32_t channel) const;  // as it is heard
    void SetSoundPan(const std::string& sound, std::int32_t channel, double pan);
    // Also to another place. A later fade takes over from an earlier one. A muted channel is there at once.
    void FadeSound(const std::string& sound, std::int32_t channel, double volume = 0, double pan = 0,
                   double seconds = 1, bool stopAtEnd = true);

    // All channels of a category, and what is played in it from now on.
    void MuteAllSounds(const std::string& category);
    void UnmuteAllSounds(const std::string& category);
    bool IsCategoryMuted(const std::string& category) const { return mMutedCategories.contains(category); }
    // Puts all its channels back to their sounds' own volumes.
    void SetCategoryVolume(const std::string& category, double volume);
    double GetCategoryVolume(const std::string& category) const;
    // Channels keep their own volumes.
    void SetMasterVolume(double volume);

private:
    struct Channel;
    using ChannelPointer = std::shared_ptr<Channel>;
    struct Entry {
        std::shared_ptr<platform::Sound> sound;
        std::string category;
        double defaultVolume = 1;
        std::vector<ChannelPointer> channels;  // by id; null for a free one
        std::deque<std::int32_t> freeIds;      // the longest free first
    };

    Entry* FindEntry(const std::string& sound);
    ChannelPointer FindChannel(const std::string& sound, std::int32_t channel) const;
    void ForEachChannel(const std::string& category, const std::function<void(const Entry&, Channel&)>& act);
    static std::int32_t TakeId(Entry& entry);

    bool Open(const std::string& sound, Entry& entry, const ChannelPointer& channel);
    void OnChannelEnded(const std::string& sound, const ChannelPointer& channel);
    void Mix(const Entry& entry, Channel& channel) const;
    double VolumeOf(const std::string& category) const;

    std::map<std::string, Entry> mSounds;
    std::map<std::string, double> mCategories{{std::string(DEFAULT_SOUND_CATEGORY), 1}};
    std::set<std::string> mMutedCategories;
    double mMasterVolume = 1;
};

}  // namespace tovra
