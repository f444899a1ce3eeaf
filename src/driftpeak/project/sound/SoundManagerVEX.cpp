/*
 * Registers the game's sounds with a mixer, plays effects on demand and keeps one category of
 * music going. SetSongCategory shuffles the category's songs and starts the first; when a song
 * ends, the mixer calls OnSongComplete, which starts the next. Volumes and mutes go both to the
 * mixer and to GameSettings, from which LoadSettings takes them again. Init must run first, since
 * it creates the mixer categories on which the other steps rely. While the game is silenced,
 * mSilenced holds the volumes that the mixer is to get back.
 */
#include "driftpeak/project/sound/SoundManagerVEX.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::project {

namespace {

// Used for the old song's fade-out and the new one's fade-in alike, so the two cross over in the
// same span.
constexpr double SONG_FADE_TIME = 1;

GameSettings& Settings() { return GameSettings::GetInstance(); }

}  // namespace

void SoundManagerVEX::Play(ESoundEffects effect) {
    if (auto* const sounds = common::FindManager<SoundManagerVEX>()) sounds->PlaySFX(effect);
}

void SoundManagerVEX::Init() {
    // The categories come before the sounds, because Register files each sound under one of them.
    mMixer->CreateCategory(SFX);
    mMixer->CreateCategory(MUSIC);
    for (const auto& effect : SOUND_EFFECTS) Register(effect.enumName, SFX);
    for (const auto& song : SONGS) Register(song.enumName, MUSIC);
    InitComplete();
}

void SoundManagerVEX::Register(std::string_view name, const std::string& category) {
    const std::string sound(name);
    // A sound that can't be added is only logged, and the loop in Init goes on with the next one.
    if (!mMixer->AddLibrarySound("sound/" + sound + ".ogg", sound, 1, category))
        tovra::Log::Report("SoundManagerVEX/Init", "Couldn't register " + category + " " + sound,
                           tovra::Log::ERROR);
}

void SoundManagerVEX::LoadSettings() {
    // The setters clamp the value and write it back, so a stored 1.4 becomes 1 in the settings,
    // too. The mutes below go straight to the mixer and leave the settings as they are.
    SetSFXVolume(Settings().Get(EGameSettings::SFX_VOLUME));
    SetMusicVolume(Settings().Get(EGameSettings::MUSIC_VOLUME));
    if (Settings().Get(EGameSettings::SFX_MUTED)) mMixer->MuteAllSounds(SFX);
    if (Settings().Get(EGameSettings::MUSIC_MUTED)) mMixer->MuteAllSounds(MUSIC);
}

void SoundManagerVEX::PlaySFX(ESoundEffects effect) {
    mMixer->PlaySound(std::string(common::GetById(effect)->enumName));
}

// --- Music ---

void SoundManagerVEX::SetSongCategory(ESongCategory category) {
    // Asking for the category that is already set leaves its song running instead of starting it
    // afresh.
    if (category == mCurrentCategory) return;
    // The old song is still mCurrentSong here. PlayNextSong replaces it, unless the music is
    // muted: then the old entry stays, and IsSongPlaying has to see through it.
    if (mCurrentSong) mMixer->FadeSound(mCurrentSong->name, mCurrentSong->channel, 0, 0, SONG_FADE_TIME);
    mCurrentCategory = category;
    std::vector<std::string> songs;
    for (const auto& song : SongsOf(category)) songs.emplace_back(song.enumName);
    mSongs = tovra::Random().ShuffleList(songs, true);
    mNextSong = 0;
    PlayNextSong(true);
}

// While the music is muted, no song begins: it does so when the player wants to hear music again.
void SoundManagerVEX::PlayNextSong(bool fadeIn) {
    if (mMixer->IsCategoryMuted(MUSIC)) return;
    if (mSongs.empty())
        return tovra::Log::Report("SoundManagerVEX/GetNextSongToPlay", "No song found.", tovra::Log::WARNING);
    // The counter only grows, and the remainder wraps it round the list: with one song, 0 % 1 and
    // 1 % 1 both give index 0, so a chapter's song follows itself.
    const std::string& song = mSongs[mNextSong++ % mSongs.size()];
    // A duel's song loops, so the first of the shuffled list stays for the whole duel. Other songs
    // play once and move on through onEnd.
    const bool isForever = mCurrentCategory == ESongCategory::DUELS;
    const std::int32_t channel =
        mMixer->PlaySound(song, {.volume = fadeIn ? 0.0 : 1.0,
                                 .loops = isForever ? tovra::SoundManager::FOREVER : 1,
                                 .onEnd = {this, &SoundManagerVEX::OnSongComplete}});
    // Name and channel are kept together, since both are needed to fade this very playback and to
    // recognise its end.
    mCurrentSong = {song, channel};
    if (fadeIn) mMixer->FadeSound(song, channel, 1, 0, SONG_FADE_TIME, false);
}

void SoundManagerVEX::OnSongComplete(const std::string& name, std::int32_t channel) {
    // The end of a song that has already been replaced can arrive late. Without this test it would
    // start another song on top of the current one.
    if (!mCurrentSong || mCurrentSong->name != name || mCurrentSong->channel != channel) return;
    // Cleared before the next song is tried, so that nothing counts as playing if PlayNextSong
    // returns early.
    mCurrentSong.reset();
    PlayNextSong();
}

bool SoundManagerVEX::IsSongPlaying() const {
    // The last condition matters after a change of category while muted: mCurrentSong may still
    // name a song of the former category, which must not count, or UnMuteMusic would start none of
    // the new songs.
    return mCurrentSong && mMixer->IsSoundPlaying(mCurrentSong->name, mCurrentSong->channel) &&
           std::ranges::count(mSongs, mCurrentSong->name) > 0;
}

// --- The player's choices ---

void SoundManagerVEX::SetSFXVolume(double volume) {
    volume = std::clamp(volume, 0.0, 1.0);
    Settings().Set(EGameSettings::SFX_VOLUME, volume);
    // In silence the mixer must stay at 0, so the new volume waits in mSilenced until
    // RestoreFromSilence. The setting is saved at once either way.
    if (mSilenced)
        mSilenced->sfx = volume;
    else
        mMixer->SetCategoryVolume(SFX, volume);
}

void SoundManagerVEX::SetMusicVolume(double volume) {
    volume = std::clamp(volume, 0.0, 1.0);
    Settings().Set(EGameSettings::MUSIC_VOLUME, volume);
    if (mSilenced)
        mSilenced->music = volume;
    else
        mMixer->SetCategoryVolume(MUSIC, volume);
}

void SoundManagerVEX::ToggleSFXMute() {
    if (mMixer->IsCategoryMuted(SFX)) return UnMuteSFX();
    mMixer->MuteAllSounds(SFX);
    Settings().Set(EGameSettings::SFX_MUTED, true);
}

void SoundManagerVEX::UnMuteSFX() {
    mMixer->UnmuteAllSounds(SFX);
    Settings().Set(EGameSettings::SFX_MUTED, false);
}

void SoundManagerVEX::ToggleMusicMute() {
    if (mMixer->IsCategoryMuted(MUSIC)) return UnMuteMusic();
    mMixer->MuteAllSounds(MUSIC);
    Settings().Set(EGameSettings::MUSIC_MUTED, true);
}

void SoundManagerVEX::UnMuteMusic() {
    // Read before unmuting, which changes the answer. PlayNextSong in turn must come after it,
    // since it starts nothing while the category is muted.
    const bool wasMuted = mMixer->IsCategoryMuted(MUSIC);
    mMixer->UnmuteAllSounds(MUSIC);
    if (wasMuted && !IsSongPlaying()) PlayNextSong();
    Settings().Set(EGameSettings::MUSIC_MUTED, false);
}

// --- The background ---

void SoundManagerVEX::SilenceSound() {
    // The volumes have to be read before they are set to 0. The mixer is addressed directly, not
    // through the setters, so that the zeros don't get into the player's settings.
    mSilenced = {.music = MusicVolume(), .sfx = SFXVolume()};
    mMixer->SetCategoryVolume(MUSIC, 0);
    mMixer->SetCategoryVolume(SFX, 0);
}

void SoundManagerVEX::RestoreFromSilence() {
    // Takes the volumes and ends the silence in one step, so a second call finds nothing and
    // changes nothing.
    const auto volumes = std::exchange(mSilenced, std::nullopt);
    if (!volumes) return;
    mMixer->SetCategoryVolume(MUSIC, volumes->music);
    mMixer->SetCategoryVolume(SFX, volumes->sfx);
}

}  // namespace driftpeak::project
