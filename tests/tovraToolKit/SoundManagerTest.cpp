/*
 * Plays silent files on the runtime's clock and checks ids, the channel limit, pausing, volumes,
 * mutes, fades, categories and load errors. The fixture files "a" under "music" and "b" under
 * "sfx", and its listeners write completions, ended fades and load errors into mTold as texts such
 * as "soundComplete b0". Tests start plays, advance the clock and compare mTold, clearing it where
 * only the next events matter.
 */
#include "tovraToolKit/sound/SoundManager.hpp"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "support/Silence.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/event/SoundEvent.hpp"

namespace tovra {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Song "a" of 2 s and effect "b" of 1 s.
class SoundManagerTest : public testing::Test {
protected:
    SoundManagerTest() {
        mRuntime.WriteApplicationFile("a.wav", test::MakeSilence(2000));
        mRuntime.WriteApplicationFile("b.wav", test::MakeSilence(1000));
        EXPECT_TRUE(mMixer->AddLibrarySound("a.wav", "a", 1, "music"));
        EXPECT_TRUE(mMixer->AddLibrarySound("b.wav", "b", 1, "sfx"));
        for (const auto type :
             {SoundEvent::SOUND_COMPLETE, SoundEvent::FADE_COMPLETE, SoundEvent::LOAD_ERROR})
            mMixer->AddEventListener(type, [this](const SoundEvent& event) {
                mTold.push_back(std::string(event.Type().Text()) + " " + event.sound +
                                std::to_string(event.id));
            });
    }

    test::TestRuntime mRuntime;
    // Members are built in the order of their declaration, so the runtime exists before the mixer
    // is made.
    const std::shared_ptr<SoundManager> mMixer = platform::Make<SoundManager>();
    std::vector<std::string> mTold;
};

TEST_F(SoundManagerTest, GivesIdsForEachSoundAndUsesThemAgain) {
    for (const std::int32_t id : {0, 1, 2}) EXPECT_EQ(mMixer->PlaySound("a"), id);
    // Ids are counted for each sound on its own, so "b" gets 0 although "a" holds that id too.
    EXPECT_EQ(mMixer->PlaySound("b"), 0);
    mMixer->StopSound("a", 1);
    mMixer->StopSound("a", 0);
    // Stopped ids are given out again, and 1, which was freed first, comes back before 0.
    EXPECT_EQ(mMixer->PlaySound("a"), 1);
    EXPECT_EQ(mMixer->PlaySound("a"), 0);
    EXPECT_EQ(mMixer->ChannelCount(), 4);
    mMixer->RemoveSound("a");
    EXPECT_EQ(mMixer->ChannelCount(), 1);
    EXPECT_THAT(mMixer->SoundList(), ElementsAre("b"));
    EXPECT_EQ(mMixer->PlaySound("a"), SoundManager::NO_CHANNEL);
    // "b" lasts 1000 ms: nothing has ended at 900 and it is over at 1100. The three channels of
    // "a" were removed without a soundComplete.
    mRuntime.Advance(900);
    EXPECT_THAT(mTold, ElementsAre());
    mRuntime.Advance(200);
    EXPECT_THAT(mTold, ElementsAre("soundComplete b0"));
}

TEST_F(SoundManagerTest, KeepsPausedChannelsBesidesThirtyTwo) {
    for (int i = 0; i < SoundManager::MAX_CHANNEL_NUMBER; ++i) mMixer->PlaySound("a");
    EXPECT_EQ(mMixer->PlaySound("b"), SoundManager::NO_CHANNEL);
    // A paused channel gives up its room among the playing ones, so "b" can start. Resuming then
    // finds the limit reached again and drops the channel, which leaves the maximum minus one of
    // "a" plus one "b".
    mMixer->PauseSound("a", 5);
    EXPECT_EQ(mMixer->PlaySound("b"), 0);
    mMixer->ResumeSound("a", 5);
    EXPECT_FALSE(mMixer->IsSoundPaused("a", 5)) << "there is no room for it: it is over";
    EXPECT_FALSE(mMixer->IsSoundPlaying("a", 5));
    EXPECT_EQ(mMixer->ChannelCount(), SoundManager::MAX_CHANNEL_NUMBER);
}

TEST_F(SoundManagerTest, GoesOnWithThePlaysThatAreLeft) {
    // loops, start and pausedAfter say how "a" is played and when it is paused; loopsLeft and
    // position are expected after resuming, and rest is the time to its end, with 0 for a sound
    // that goes on forever.
    struct Row {
        std::int32_t loops;
        double start, pausedAfter;
        std::int32_t loopsLeft;
        double position, rest;
    };
    // If more than the last play is left, the interrupted one starts afresh. With 3 loops of 2000
    // ms paused at 3000, the second play is cut, so two full plays or 4000 ms remain. Paused at
    // 5000, only the last play is left and goes on from 1000. A start beyond the end, 2500, is
    // moved to 1999.
    constexpr Row ROWS[] = {
        {0, 0, 500, 0, 500, 1500},  {3, 0, 3000, 2, 0, 4000},      {3, 0, 5000, 0, 1000, 1000},
        {2, 1500, 200, 2, 0, 4000}, {-1, 0, 500, INT32_MAX, 0, 0}, {0, 2500, 0, 0, 1999, 1},
    };
    for (const Row& row : ROWS) {
        SCOPED_TRACE(testing::Message() << row.loops << " " << row.start << " " << row.pausedAfter);
        const std::int32_t id = mMixer->PlaySound("a", {.start = row.start, .loops = row.loops});
        mRuntime.Advance(row.pausedAfter);
        // "a" is filed under "music", so pausing "sfx" must not touch it.
        mMixer->PauseAllSounds("sfx");
        EXPECT_TRUE(mMixer->IsSoundPlaying("a", id));
        mMixer->PauseAllSounds("music");
        // Longer than the longest finite play, 6000 ms, so a sound that kept running while paused
        // would be over.
        mRuntime.Advance(10'000);
        EXPECT_TRUE(mMixer->IsSoundPaused("a", id));
        mMixer->ResumeAllSound();
        EXPECT_TRUE(mMixer->IsSoundPlaying("a", id));
        EXPECT_EQ(mMixer->GetSoundLoop("a", id), row.loopsLeft);
        EXPECT_NEAR(mMixer->GetSoundPosition("a", id), row.position, 20);
        mTold.clear();
        // The end must fall between 50 ms before and 50 ms after the expected time. A rest of 1 is
        // too short for the early check.
        if (row.rest > 100) {
            mRuntime.Advance(row.rest - 50);
            EXPECT_THAT(mTold, ElementsAre());
        }
        mRuntime.Advance(100);
        EXPECT_EQ(mTold.size(), row.rest > 0 ? 1u : 0u);
        mMixer->StopAllSounds();
    }
}

TEST_F(SoundManagerTest, MultipliesVolumes) {
    // The pan is taken as given when the play starts, 1.7, but SetSoundPan limits it to 1 further
    // down.
    const std::int32_t id = mMixer->PlaySound("a", {.volume = 0.5, .pan = 1.7});
    const auto volume = [&] { return mMixer->GetSoundVolume("a", id); };
    mMixer->SetMasterVolume(0.5);
    mMixer->SetCategoryVolume("music", 0.8, false);
    mMixer->SetSoundVolume("a", id, 0.5);
    // Own volume 0.5 * master 0.5 * category 0.8 = 0.2.
    EXPECT_DOUBLE_EQ(volume(), 0.2);
    EXPECT_EQ(mMixer->GetSoundVolumeWithoutTransformation("a", id), 0.5);
    mMixer->SetMasterVolume(0.995);
    // A master volume of 0.995 counts as 1, so the result is 0.5 * 0.8 = 0.4 and not 0.398. The
    // pan of 0.005 below becomes 0 in the same way.
    EXPECT_DOUBLE_EQ(volume(), 0.4);
    mMixer->SetCategoryVolume("music", 0.5);
    EXPECT_EQ(volume(), 0.5) << "back to the sound's own volume";
    mMixer->SetSoundVolume("a", SoundManager::ALL_CHANNEL, 0.6);
    // 0.6 * the category's 0.5 = 0.3. Asked without an id, the sound answers 0.6, without that
    // factor.
    EXPECT_DOUBLE_EQ(volume(), 0.3);
    EXPECT_EQ(mMixer->GetSoundVolume("a"), 0.6);

    EXPECT_EQ(mMixer->GetSoundPan("a", id), 1.7);
    mMixer->SetSoundPan("a", id, 1.7);
    EXPECT_EQ(mMixer->GetSoundPan("a", id), 1);
    mMixer->SetSoundPan("a", id, 0.005);
    EXPECT_EQ(mMixer->GetSoundPan("a", id), 0);
}

TEST_F(SoundManagerTest, MutesWhatPlaysAndWhatComes) {
    // Starts a new channel each time it is asked, so it tells how a mute acts on sounds that begin
    // later.
    const auto isHeard = [&](const std::string& sound) {
        return !mMixer->IsSoundMuted(sound, mMixer->PlaySound(sound));
    };
    mMixer->PlaySound("a");
    mMixer->MuteAllSounds("music");
    EXPECT_TRUE(mMixer->IsSoundMuted("a", 0));
    EXPECT_FALSE(isHeard("a"));
    EXPECT_TRUE(isHeard("b"));
    mMixer->MuteAllSounds();
    EXPECT_FALSE(isHeard("b"));
    mMixer->UnmuteAllSounds();
    // Unmuting everything also frees channels that were muted through their category, but the
    // category's own mute still holds for new plays.
    EXPECT_FALSE(mMixer->IsSoundMuted("a", 0));
    EXPECT_FALSE(isHeard("a")) << "its category is still muted";
    mMixer->UnmuteAllSounds("music");
    EXPECT_TRUE(isHeard("a"));
    mMixer->MuteSound("b", 0);
    mMixer->SetSoundVolume("b", 0, 0.3);
    // A muted channel reports the volume set for it, not 0.
    EXPECT_EQ(mMixer->GetSoundVolume("b", 0), 0.3);
    mMixer->UnmuteSound("b", 0);
    EXPECT_FALSE(mMixer->IsSoundMuted("b", 0));
}

TEST_F(SoundManagerTest, FadesOnlyWhatItWasAskedTo) {
    const auto volume = [&] { return mMixer->GetSoundVolume("a", 0); };
    mMixer->PlaySound("a", {.volume = 0, .loops = SoundManager::FOREVER});
    mMixer->FadeSound("a", 0, 0.8, 0, 1, false);
    mRuntime.Advance(500);
    // Halfway through the second, 31/32 of the way is done, 0.8 * 31/32 = 0.775: the fade is fast
    // at first and slow at the end.
    EXPECT_NEAR(volume(), 0.775, 0.005);
    mRuntime.Advance(600);
    EXPECT_EQ(volume(), 0.8);
    EXPECT_THAT(mTold, ElementsAre("fadeComplete a0"));

    // A fade to silence ends another fade of the same channel.
    mTold.clear();
    mMixer->FadeSound("a", 0, 0.1, 0, 3, false);
    mRuntime.Advance(100);
    mMixer->FadeSound("a", 0);
    EXPECT_THAT(mTold, ElementsAre("fadeComplete a0"));
    // A channel stops counting as playing as soon as its fade to silence begins, not when the fade
    // is over.
    EXPECT_FALSE(mMixer->IsSoundPlaying("a", 0));
    mRuntime.Advance(500);
    EXPECT_LT(volume(), 0.1);
    // The id now belongs to another channel, which the old fade must leave alone.
    mMixer->StopSound("a", 0);
    EXPECT_EQ(mMixer->PlaySound("a"), 0);
    mRuntime.Advance(1000);
    // If the old fade still acted on id 0, the new channel would have lost volume during this
    // second.
    EXPECT_EQ(volume(), 1);

    mTold.clear();
    // With a duration of 0, volume and pan are set and the end is told within the call, as the
    // clock isn't advanced here.
    mMixer->FadeSound("a", 0, 0.3, -1, 0, false);
    EXPECT_EQ(volume(), 0.3);
    EXPECT_EQ(mMixer->GetSoundPan("a", 0), -1);
    EXPECT_THAT(mTold, ElementsAre("fadeComplete a0"));
    mMixer->MuteSound("a", 0);
    mMixer->FadeSound("a", 0);
    EXPECT_EQ(mMixer->ChannelCount(), 0) << "nobody hears a muted one fade";
    EXPECT_EQ(mTold.size(), 1u);
}

TEST_F(SoundManagerTest, TellsTheEndBeforeTheChannelIsFree) {
    std::int32_t next = SoundManager::NO_CHANNEL;
    mMixer->PlaySound("b", {.onEnd = [&](const std::string& sound, std::int32_t id) {
                          mTold.push_back("end " + sound + std::to_string(id));
                          // The ended channel still holds id 0 while the handler runs, so the same
                          // sound gets 1. Afterwards the old channel is gone and the new one alone
                          // is counted.
                          next = mMixer->PlaySound(sound);
                      }});
    mRuntime.Advance(1100);
    EXPECT_THAT(mTold, ElementsAre("soundComplete b0", "end b0"));
    EXPECT_EQ(next, 1);
    EXPECT_EQ(mMixer->ChannelCount(), 1);
}

TEST_F(SoundManagerTest, FilesSoundsUnderCategories) {
    test::TraceLines lines;
    EXPECT_FALSE(mMixer->CreateCategory("music", 0.5));
    // An unknown category is created on the way, with a trace, so its volume can be set right
    // after.
    mMixer->SetCategoryOfSound("b", "voices");
    EXPECT_THAT(lines.lines, Contains(HasSubstr("The category 'voices' didn't exist")));
    mMixer->SetCategoryVolume("voices", 0.5);
    EXPECT_EQ(mMixer->GetSoundVolume("b", mMixer->PlaySound("b")), 0.5);
    mMixer->RemoveCategory("voices");
    EXPECT_EQ(mMixer->GetSoundCategory("b"), "default");
    EXPECT_EQ(mMixer->GetSoundVolume("b", 0), 0.5) << "until its next change";
    // A removed category answers 0, whereas "default", which takes over the sounds left behind,
    // can't be removed and keeps 1.
    EXPECT_EQ(mMixer->GetCategoryVolume("voices"), 0);
    mMixer->RemoveCategory("default");
    EXPECT_EQ(mMixer->GetCategoryVolume("default"), 1);
}

TEST_F(SoundManagerTest, SaysWhichSoundCannotBeLoaded) {
    test::TraceLines lines;
    const std::string url = "http://music.example/song.ogg";
    // Adding an address doesn't yet show whether it can be loaded, so the first play still gets an
    // id. The failure arrives later as an event, and from then on plays are refused.
    EXPECT_TRUE(mMixer->AddExternalSound(url, "song"));
    EXPECT_FALSE(mMixer->AddExternalSound(url, "a"));
    EXPECT_EQ(mMixer->PlaySound("song"), 0);
    EXPECT_TRUE(mRuntime.RunUntil([&] { return !mTold.empty(); }));
    EXPECT_THAT(mTold, ElementsAre("ioError song0"));
    EXPECT_THAT(lines.lines, Contains(HasSubstr("(" + url + ")")));
    EXPECT_EQ(mMixer->PlaySound("song"), SoundManager::NO_CHANNEL);
}

}  // namespace
}  // namespace tovra
