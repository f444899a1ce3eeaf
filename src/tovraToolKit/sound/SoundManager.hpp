// Mixes named sounds: any number of channels of each, every one with its own level, place and fades. Sounds
// belong to categories, such as music, which can be made softer, muted or held as a whole.
//
//     mixer.AddLibrarySound("sound/click.ogg", "click", 1, "sfx");
//     const auto channel = mixer.PlaySound("click");
//     mixer.FadeSound("click", channel);
//
// What is heard is the channel's own volume, times its category's, times the master volume. Volumes go from 0
// to 1; close to an end, they snap to it. Channels have ids of their own for each sound, which are used
// again: an id is good until its channel has ended. What has ended is left alone, without a word; a sound
// that isn't there is logged. Ends, fades and loads are told by `SoundEvent`s.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "platform/event/EventDispatcher.hpp"
#include "platform/sound/Sounds.hpp"
#include "tovraToolKit/sound/SoundObject.hpp"

namespace tovra {

class SoundManager : public platform::EventDispatcher {
public:
    static constexpr std::string_view DEFAULT_SOUND_CATEGORY = "default";
    // Channels that pause don't count.
    static constexpr int MAX_CHANNEL_NUMBER = platform::Sounds::MAX_CHANNELS;
    static constexpr std::int32_t ALL_CHANNEL = -1;
    static constexpr std::int32_t NO_CHANNEL = -1;
    static constexpr std::int32_t FOREVER = platform::Sounds::FOREVER;
    static constexpr double DEFAULT_VOLUME = -1;  // stands for the volume that the sound was added with

    // Called when the last repeat has ended, but not when the channel was stopped.
    using EndHandler = platform::Callback<void(const std::string& sound, std::int32_t channel)>;
    struct PlayOptions {
        double volume = DEFAULT_VOLUME;
        double start = 0;  // milliseconds from the sound's beginning
        std::int32_t loops =
            0;           // how often the sound is played: 0 means once, and a negative number `FOREVER`
        double pan = 0;  // from -1 (left) to 1 (right)
        EndHandler onEnd = nullptr;
    };

    ~SoundManager() override;

    // --- Sounds ---

    // Adds a sound from a file of the application. False, with a log line, if the file is no sound or the
    // name is taken.
    bool AddLibrarySound(const std::string& path, const std::string& sound, double volume = 1,
                         const std::string& category = std::string(DEFAULT_SOUND_CATEGORY));
    // Adds a sound from the network. It begins to load when it is first played, and is heard as soon as
    // `bufferTime` milliseconds of it are there.
    bool AddExternalSound(const std::string& url, const std::string& sound, double volume = 1,
                          const std::string& category = std::string(DEFAULT_SOUND_CATEGORY),
                          double bufferTime = 1000);
    // Removes a sound, and stops its channels.
    void RemoveSound(const std::string& sound);
    void RemoveAllSounds();
    std::vector<std::string> SoundList() const;
    double GetSoundDuration(const std::string& sound) const;  // milliseconds

    // --- Channels: one of them, or all of a category, or all that there are ---

    // Gives the channel, or `NO_CHANNEL`, with a log line, if the sound can't be played.
    std::int32_t PlaySound(const std::string& sound, const PlayOptions& options);
    std::int32_t PlaySound(const std::string& sound) { return PlaySound(sound, PlayOptions()); }
    // A paused sound that is played several times goes on from the start of its current repeat.
    void PauseSound(const std::string& sound, std::int32_t channel);
    void PauseAllSounds(const std::string& category = "");
    void ResumeSound(const std::string& sound, std::int32_t channel);
    void ResumeAllSound(const std::string& category = "");
    void StopSound(const std::string& sound, std::int32_t channel = ALL_CHANNEL);
    void StopAllSounds(const std::string& category = "");
    int ChannelCount() const;

    bool IsSoundPlaying(const std::string& sound, std::int32_t channel) const;
    bool IsSoundPaused(const std::string& sound, std::int32_t channel) const;
    // In milliseconds, within the current repeat.
    double GetSoundPosition(const std::string& sound, std::int32_t channel) const;
    std::int32_t GetSoundLoop(const std::string& sound, std::int32_t channel) const;

    // --- Levels ---

    // Sets the volume of one channel, or of all channels of the sound, now and in future.
    void SetSoundVolume(const std::string& sound, std::int32_t channel = ALL_CHANNEL,
                        double volume = DEFAULT_VOLUME);
    // How loud the channel is in the mix, even while it is muted. For `ALL_CHANNEL`, the sound's own volume.
    double GetSoundVolume(const std::string& sound, std::int32_t channel = ALL_CHANNEL) const;
    double GetSoundVolumeWithoutTransformation(const std::string& sound, std::int32_t channel) const;
    void SetSoundPan(const std::string& sound, std::int32_t channel, double pan);
    double GetSoundPan(const std::string& sound, std::int32_t channel) const;
    // Moves a channel to another volume and place. A muted channel is there at once. A fade that stops its
    // channel ends the fades before it; others run side by side.
    void FadeSound(const std::string& sound, std::int32_t channel, double volume = 0, double pan = 0,
                   double seconds = 1, bool stopAtEnd = true);

    void MuteSound(const std::string& sound, std::int32_t channel);
    void UnmuteSound(const std::string& sound, std::int32_t channel);
    bool IsSoundMuted(const std::string& sound, std::int32_t channel) const;
    // Mutes a category, or everything, with all that is played from now on. Unmuting everything also lets a
    // category be heard that was muted by its name, but what is played in that category later stays muted.
    void MuteAllSounds(const std::string& category = "");
    void UnmuteAllSounds(const std::string& category = "");
    bool IsCategoryMuted(const std::string& category) const { return mMutedCategories.contains(category); }
    bool Muted() const { return mMuted; }

    // The master volume changes no channel's own volume.
    void SetMasterVolume(double volume);
    double MasterVolume() const { return mMasterVolume; }

    // --- Categories ---

    // False if the category exists. A category is also made when a sound is put into it.
    bool CreateCategory(const std::string& category, double volume = 1);
    // The category's sounds go back to the default category.
    void RemoveCategory(const std::string& category);
    void SetCategoryOfSound(const std::string& sound,
                            const std::string& category = std::string(DEFAULT_SOUND_CATEGORY));
    std::string GetSoundCategory(const std::string& sound) const;
    // Puts the channels of the category back to their sounds' own volumes, unless `updateSounds` is false.
    void SetCategoryVolume(const std::string& category, double volume, bool updateSounds = true);
    double GetCategoryVolume(const std::string& category) const;
    // The volume of each category, by name.
    const std::map<std::string, double>& GetCategoryList() const { return mCategories; }

private:
    // Both log a sound or channel that does not exist.
    SoundObject* FindSound(const std::string& sound, const char* operation) const;
    SoundChannelPointer FindChannel(const std::string& sound, std::int32_t channel,
                                    const char* operation) const;
    // The channels of a category, or all channels if the name is empty.
    std::vector<SoundChannelPointer> ChannelsOf(const std::string& category) const;
    bool IsNameFree(const std::string& sound, const char* operation) const;
    void Register(const std::string& name, std::shared_ptr<platform::Sound> sound, double volume,
                  const std::string& category);

    bool Open(const SoundObject& sound, const SoundChannelPointer& channel);
    void OnChannelEnded(const SoundChannelPointer& channel);
    static void Pause(SoundChannelObject& channel);
    void Resume(const SoundChannelPointer& channel);
    static void Stop(SoundChannelObject& channel);

    double Mix(const SoundObject& sound, double volume) const;
    void SetVolume(SoundChannelObject& channel, double volume) const;
    static void SetPan(SoundChannelObject& channel, double pan);
    static void SetMuted(SoundChannelObject& channel, bool isMuted);
    void OnFadeUpdate(const SoundFade& fade);
    void OnFadeComplete(const SoundFade& fade);

    std::map<std::string, std::unique_ptr<SoundObject>> mSounds;
    std::map<std::string, double> mCategories{{std::string(DEFAULT_SOUND_CATEGORY), 1}};
    std::set<std::string> mMutedCategories;
    bool mMuted = false;
    double mMasterVolume = 1;
};

}  // namespace tovra
