// Tests the game's music and effects, with its own sound files.
#include "driftpeak/project/sound/SoundManagerVEX.hpp"

#include <gtest/gtest.h>

#include "driftpeak/project/settings/GameSettings.hpp"
#include "support/Folders.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::project {
namespace {

// Runs the real sound manager on a test clock, so that fades and repeated songs take no real time.
// mRuntime and mRegistry are declared before mSounds because members are built in this order and
// destroyed in reverse.
class GameSoundTest : public testing::Test {
protected:
    GameSoundTest() {
        // Links the game's sound folder instead of copying it. This comes before Init, as do the
        // default settings, so that the manager starts with both in place.
        std::filesystem::create_directory_symlink(test::ApplicationFolder() / "sound",
                                                  mRuntime.ApplicationFolder() / "sound");
        GameSettings::GetInstance().LoadDefaults();
        mSounds->Init();
        EXPECT_TRUE(mSounds->IsInit());
    }
    // How loud the songs are that should be heard now: mostly that is one song.
    double MusicHeard() const {
        // Adds up the volumes of the songs on both channels and skips muted ones. Two songs at
        // full volume would give 2, so a test that expects 1 also notices an old song that didn't
        // stop.
        const tovra::SoundManager& mixer = mSounds->Mixer();
        double volume = 0;
        for (const auto& song : SONGS)
            for (const std::int32_t channel : {0, 1})
                if (const std::string name(song.enumName);
                    mixer.IsSoundPlaying(name, channel) && !mixer.IsSoundMuted(name, channel))
                    volume += mixer.GetSoundVolume(name, channel);
        return volume;
    }

    test::TestRuntime mRuntime;
    test::RegistryScope mRegistry;
    const std::shared_ptr<SoundManagerVEX> mSounds = platform::Make<SoundManagerVEX>();
};

TEST_F(GameSoundTest, PlaysMusicAgainWhereverItWasMuted) {
    mSounds->SetSongCategory(ESongCategory::WORLD_MAP);
    // Lets the new song reach its full volume. It starts at 0.
    mRuntime.Advance(1100);
    EXPECT_EQ(MusicHeard(), 1);
    mSounds->ToggleMusicMute();
    EXPECT_EQ(MusicHeard(), 0);
    // While the music is muted, the player goes to a duel and back.
    mSounds->SetSongCategory(ESongCategory::DUELS);
    mSounds->SetSongCategory(ESongCategory::WORLD_MAP);
    mSounds->ToggleMusicMute();
    // The volume is back without any time passing, and it is that of one song, though the category
    // changed twice during the mute.
    EXPECT_EQ(MusicHeard(), 1);
    EXPECT_FALSE(GameSettings::GetInstance().Get(EGameSettings::MUSIC_MUTED));
}

TEST_F(GameSoundTest, KeepsOneSongAtTheSetVolume) {
    mSounds->SetMusicVolume(0.5);
    mSounds->SetSongCategory(ESongCategory::WORLD_MAP);
    EXPECT_EQ(MusicHeard(), 0);
    // Changes the category before the first song has become audible. Only the second may be heard
    // afterwards, at 0.5.
    mSounds->SetSongCategory(ESongCategory::DUELS);
    mRuntime.Advance(1100);
    EXPECT_EQ(MusicHeard(), 0.5);
    mRuntime.Advance(600'000);
    EXPECT_EQ(MusicHeard(), 0.5) << "played again and again";
    mSounds->SetSongCategory(ESongCategory::MAPS_1_TO_8);
    mRuntime.Advance(600'000);
    EXPECT_EQ(MusicHeard(), 0.5);
}

TEST_F(GameSoundTest, IsHeardAgainAfterTheBackground) {
    // Silence is not the same as mute: the song may change and the settings may load meanwhile,
    // but nothing is heard until RestoreFromSilence.
    mSounds->SilenceSound();
    mSounds->SetSongCategory(ESongCategory::DUELS);
    // The settings are loaded while the game is silent in the background.
    GameSettings::GetInstance().Set(EGameSettings::MUSIC_VOLUME, 0.5);
    mSounds->LoadSettings();
    mRuntime.Advance(100);
    EXPECT_EQ(MusicHeard(), 0);
    mSounds->RestoreFromSilence();
    mRuntime.Advance(1100);
    EXPECT_EQ(MusicHeard(), 0.5);
    // The silence must not be saved as a volume of 0, or the player's own setting would be lost.
    EXPECT_EQ(GameSettings::GetInstance().Get(EGameSettings::MUSIC_VOLUME), 0.5);
}

}  // namespace
}  // namespace driftpeak::project
