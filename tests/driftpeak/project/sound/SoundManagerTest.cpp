// The game's sounds and music, and the mixer below them, with the game's own sound files.
#include "driftpeak/project/sound/SoundManagerVEX.hpp"

#include <gtest/gtest.h>

#include "driftpeak/project/settings/GameSettings.hpp"
#include "support/Folders.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "tovraToolKit/event/SoundEvent.hpp"

namespace driftpeak::project {
namespace {

class SoundManagerTest : public testing::Test {
protected:
    SoundManagerTest() {
        std::filesystem::create_directory_symlink(test::ApplicationFolder() / "sound",
                                                  mRuntime.ApplicationFolder() / "sound");
    }

    test::TestRuntime mRuntime;
    test::RegistryScope mRegistry;
};

class MixerTest : public SoundManagerTest {
protected:
    MixerTest() {
        EXPECT_TRUE(mMixer->AddLibrarySound("sound/" + SONG + ".ogg", SONG, 1, "music"));
        EXPECT_TRUE(mMixer->AddLibrarySound("sound/" + CLICK + ".ogg", CLICK, 1, "sfx"));
    }
    double VolumeOf(std::int32_t channel) { return mMixer->GetSoundVolume(SONG, channel); }

    inline static const std::string SONG = "vex_music_duel_1";
    inline static const std::string CLICK = "vex_sfx_button_rollOver";
    const std::shared_ptr<tovra::SoundManager> mMixer = platform::Make<tovra::SoundManager>();
};

TEST_F(MixerTest, MultipliesVolumes) {
    const std::int32_t song = mMixer->PlaySound(SONG, {.volume = 0.5});
    mMixer->SetMasterVolume(0.5);
    EXPECT_DOUBLE_EQ(VolumeOf(song), 0.25);
    mMixer->SetCategoryVolume("music", 0.8);  // and puts the song back to its own volume
    EXPECT_DOUBLE_EQ(VolumeOf(song), 0.4);
    mMixer->MuteAllSounds("music");
    const std::int32_t muted = mMixer->PlaySound(SONG);
    EXPECT_EQ(VolumeOf(song), 0);
    EXPECT_EQ(VolumeOf(muted), 0);
    mMixer->UnmuteAllSounds("music");
    EXPECT_DOUBLE_EQ(VolumeOf(muted), 0.4);
}

TEST_F(MixerTest, FadesOnlyWhatItWasAskedTo) {
    const std::int32_t first = mMixer->PlaySound(SONG);
    mMixer->FadeSound(SONG, first);
    EXPECT_FALSE(mMixer->IsSoundPlaying(SONG, first));
    mRuntime.Advance(500);
    EXPECT_GT(VolumeOf(first), 0);
    EXPECT_LT(VolumeOf(first), 0.1);
    // Another channel takes the id before the fade is over.
    mMixer->StopSound(SONG, first);
    EXPECT_EQ(mMixer->PlaySound(SONG), first);
    mRuntime.Advance(1000);
    EXPECT_TRUE(mMixer->IsSoundPlaying(SONG, first));
    EXPECT_EQ(VolumeOf(first), 1);

    std::vector<std::int32_t> faded;
    int steps = 0;
    mMixer->AddEventListener(tovra::SoundEvent::FADE_UPDATE, [&] { ++steps; });
    mMixer->AddEventListener(tovra::SoundEvent::FADE_COMPLETE,
                             [&](tovra::SoundEvent& event) { faded.push_back(event.id); });
    mMixer->FadeSound(SONG, first, 0.5, 0, 1, false);
    mRuntime.Advance(1100);
    EXPECT_EQ(faded, std::vector{first});
    EXPECT_GT(steps, 50);
    EXPECT_TRUE(mMixer->IsSoundPlaying(SONG, first));
    EXPECT_DOUBLE_EQ(VolumeOf(first), 0.5);
}

TEST_F(MixerTest, TellsTheEndAfterTheLastPlay) {
    std::vector<std::int32_t> ended;
    const std::int32_t click = mMixer->PlaySound(
        CLICK, {.loops = 2, .onEnd = [&](const std::string&, std::int32_t id) { ended.push_back(id); }});
    mMixer->PauseSound(CLICK, click);
    mRuntime.Advance(5000);
    EXPECT_TRUE(ended.empty());
    mMixer->ResumeSound(CLICK, click);
    EXPECT_TRUE(mMixer->IsSoundPlaying(CLICK, click));
    mRuntime.Advance(5000);
    EXPECT_EQ(ended, std::vector{click});
    EXPECT_FALSE(mMixer->IsSoundPlaying(CLICK, click));
}

class GameSoundTest : public SoundManagerTest {
protected:
    GameSoundTest() {
        GameSettings::GetInstance().LoadDefaults();
        mSounds->Init();
        EXPECT_TRUE(mSounds->IsInit());
    }
    // Of the song that is played now.
    double MusicHeard() const { return mSounds->HeardMusicVolume(); }

    const std::shared_ptr<SoundManagerVEX> mSounds = platform::Make<SoundManagerVEX>();
};

TEST_F(GameSoundTest, PlaysMusicAgainWhereverItWasMuted) {
    mSounds->SetSongCategory(ESongCategory::WORLD_MAP);
    mRuntime.Advance(1100);
    EXPECT_EQ(MusicHeard(), 1);
    mSounds->ToggleMusicMute();
    EXPECT_EQ(MusicHeard(), 0);
    // To a duel and back, in silence.
    mSounds->SetSongCategory(ESongCategory::DUELS);
    mSounds->SetSongCategory(ESongCategory::WORLD_MAP);
    mSounds->ToggleMusicMute();
    EXPECT_EQ(MusicHeard(), 1);
    EXPECT_FALSE(GameSettings::GetInstance().Get(EGameSettings::MUSIC_MUTED));
}

TEST_F(GameSoundTest, IsHeardAgainAfterTheBackground) {
    mSounds->SilenceSound();
    mSounds->SetSongCategory(ESongCategory::DUELS);
    mRuntime.Advance(100);
    EXPECT_EQ(MusicHeard(), 0);
    mSounds->RestoreFromSilence();
    mRuntime.Advance(1100);
    EXPECT_EQ(MusicHeard(), 1);
    EXPECT_EQ(GameSettings::GetInstance().Get(EGameSettings::MUSIC_VOLUME), 1);
}

}  // namespace
}  // namespace driftpeak::project
