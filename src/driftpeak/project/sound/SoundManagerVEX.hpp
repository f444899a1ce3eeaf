// The game's effects and music, as loud as the player has set them.
//
//     SoundManagerVEX::Play(ESoundEffects::DUEL_CARD_CLASH);
//     ManagerA::Require<SoundManagerVEX>().SetSongCategory(ESongCategory::DUELS);
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/sound/ESong.hpp"
#include "driftpeak/project/sound/ESoundEffects.hpp"
#include "tovraToolKit/sound/SoundManager.hpp"

namespace driftpeak::project {

class SoundManagerVEX : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.project.sound::SoundManagerVEX";

    // Plays an effect by the game's manager, if it has one.
    static void Play(ESoundEffects effect);

    void Init() override;
    // Takes the volumes from the player's settings.
    void LoadSettings();

    void PlaySFX(ESoundEffects effect);
    // Fades over to the category's songs, which follow one another in random order. In duels, a single song
    // is played again and again.
    void SetSongCategory(ESongCategory category);
    std::optional<ESongCategory> CurrentCategory() const { return mCurrentCategory; }

    // These change the player's settings, so that they hold at the next start, too.
    void SetSFXVolume(double volume);
    void SetMusicVolume(double volume);
    double SFXVolume() const { return mMixer->GetCategoryVolume(SFX); }
    double MusicVolume() const { return mMixer->GetCategoryVolume(MUSIC); }
    void ToggleSFXMute();
    void ToggleMusicMute();
    void UnMuteSFX();
    void UnMuteMusic();

    // Keeps the game silent while it is in the background.
    void SilenceSound();
    void RestoreFromSilence();

    const tovra::SoundManager& Mixer() const { return *mMixer; }

private:
    struct PlayingSong {
        std::string name;
        std::int32_t channel;
    };
    struct Volumes {
        double music;
        double sfx;
    };
    inline static const std::string SFX = "sfx";
    inline static const std::string MUSIC = "music";

    void Register(std::string_view name, const std::string& category);
    void PlayNextSong(bool fadeIn = false);
    void OnSongComplete(const std::string& name, std::int32_t channel);
    bool IsSongPlaying() const;

    const std::shared_ptr<tovra::SoundManager> mMixer = platform::Make<tovra::SoundManager>();
    std::optional<ESongCategory> mCurrentCategory;
    std::vector<std::string> mSongs;  // the songs of the category, in the order in which they are played
    std::size_t mNextSong = 0;
    std::optional<PlayingSong> mCurrentSong;
    std::optional<Volumes> mSilenced;  // the volumes to which the game returns from silence
};

}  // namespace driftpeak::project
