/*
 * Checks how the level manager fills its cache from a file of levels and from the server's
 * messages about experience. The fixture writes the file itself, starts the manager and runs the
 * event loop until the manager reports success or failure. Server messages are handed to the
 * registry's channel, and the level events that follow are kept as lines of text for comparison. A
 * test must call Load before it can expect any levels, and the file name used there must match
 * level_path in the configuration.
 */
#include "driftpeak/core/level/LevelManager.hpp"

#include <gmock/gmock.h>

#include "common/core/manager/ManagerEvent.hpp"
#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "driftpeak/project/level/GameLevels.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr std::int32_t AVATAR = 7;

class LevelManagerTest : public testing::Test {
protected:
    LevelManagerTest() {
        // Both layers are registered first, because a single file may hold records of core classes
        // and of project classes.
        RegisterGeneratedCode();
        project::RegisterGeneratedCode();
        common::ManagerA::LoaderManager.Set(platform::Make<tovra::Loader>());
        for (const auto type : {LevelEvent::LEVEL_CHANGED, LevelEvent::NOTIFICATION_EXPERIENCE_GAINED,
                                LevelEvent::GET_ALL_PROGRESSIONS, LevelEvent::GET_PROGRESSION_AVATAR})
            mManager->AddEventListener(type, [this](LevelEvent& event) {
                // A line holds the type, the result, the avatar, the total and the gain, as in
                // "get progression avatar: 7 500 +0".
                std::ostringstream line;
                line << event.Type().Text() << (event.Success() ? ": " : " failed: ") << event.avatarId << ' '
                     << event.totalExperience << " +" << event.experienceGain;
                mEvents.push_back(line.str());
            });
    }

    // Lets the manager load a file of levels. True if it accepts the file.
    template <class Content>
    bool Load(const Content& content) {
        mRuntime.WriteApplicationFile("levels.ace",
                                      platform::AsText(platform::Compress(platform::WriteAmf(content))));
        bool isDone = false;
        bool isGood = false;
        // The listener is added before Init, so that neither outcome can be missed. It writes to
        // local variables, which is why the loop below has to run until the event has come.
        mManager->AwaitEvent(
            {common::ManagerEvent::INITIALIZATION_COMPLETE, common::ManagerEvent::INITIALIZATION_FAILED},
            [&](common::ManagerEvent& event) {
                isDone = true;
                isGood = event.Success();
            });
        mManager->Init();
        // Waiting for isDone and not for isGood lets a refused file end the wait as well.
        EXPECT_TRUE(mRuntime.RunUntil([&] { return isDone; }));
        return isGood;
    }

    test::TestRuntime mRuntime;
    test::RegistryScope mRegistry{
        R"(<config><level><var name="level_path" value="levels.ace"/></level></config>)"};
    std::shared_ptr<LevelManager> mManager = platform::Make<LevelManager>();
    std::vector<std::string> mEvents;
};

// Kind decides the class and type fills the field. Nothing here compares the two, so the caller
// must pass a pair that fits.
template <class Kind>
std::shared_ptr<Kind> MakeLevel(std::int32_t id, std::int32_t number, LevelTypes type) {
    const auto level = std::make_shared<Kind>();
    level->id = id;
    level->levelNumber = number;
    level->levelTypeId = type;
    return level;
}

TEST_F(LevelManagerTest, ReadsLevelsOfBothLayersAndNothingElse) {
    const auto ofGame = MakeLevel<project::LevelAvatarPlayer>(2, 1, LevelTypes::AVATAR_PLAYER);
    ofGame->maximumEnergy = 20;
    ofGame->projectSpecific = true;
    ofGame->levelParameter = std::make_shared<project::LevelParameter>();
    // Number 1 exists for both level types and number 2 for AVATAR_PLAYER alone. A lookup by
    // number that ignored the type would therefore find the wrong level.
    std::vector<std::shared_ptr<platform::Record>> records{
        MakeLevel<LevelAvatarAvatar>(1, 1, LevelTypes::AVATAR_AVATAR), ofGame,
        MakeLevel<LevelAvatarPlayer>(3, 2, LevelTypes::AVATAR_PLAYER)};
    ASSERT_TRUE(Load(records));
    const auto& cache = mManager->CacheLogic();
    const auto found = std::dynamic_pointer_cast<project::LevelAvatarPlayer>(
        cache.GetLevelByLevelNumberForLevelTypeId(1, LevelTypes::AVATAR_PLAYER));
    ASSERT_TRUE(found);
    EXPECT_EQ(found->maximumEnergy, 20);
    EXPECT_TRUE(found->projectSpecific);
    EXPECT_TRUE(std::dynamic_pointer_cast<project::LevelParameter>(found->levelParameter));
    EXPECT_EQ(cache.GetLevelByLevelNumberForLevelTypeId(2, LevelTypes::AVATAR_AVATAR), nullptr);

    // A Progression is a record but not a level, and one of them is enough to have the whole file
    // refused. The next file holds a string instead of a list.
    records.push_back(std::make_shared<Progression>());
    EXPECT_FALSE(Load(records));
    EXPECT_FALSE(Load(std::string("levels")));
    // The three levels of the first file survive both refusals.
    EXPECT_EQ(cache.GetLevelList().size(), 3u);
    EXPECT_TRUE(Load(std::vector<std::shared_ptr<Level>>()));
}

TEST_F(LevelManagerTest, FollowsTheExperienceThatTheServerTells) {
    ASSERT_TRUE(Load(std::vector<std::shared_ptr<Level>>()));
    const auto& cache = mManager->CacheLogic();
    GetAllProgressionsResponse all;
    for (std::int32_t id = 1; id <= 3; ++id) {
        const auto progression = std::make_shared<ProgressionAvatar>();
        progression->id = id;
        // Progressions 1, 2 and 3 belong to the avatars 7, 8 and 9, and all of them start at level
        // 10.
        progression->avatarId = AVATAR + id - 1;
        progression->levelId = 10;
        progression->progressionTypeId = ProgressionTypes::PROGRESSION_AVATAR;
        all.allProgressions.push_back(progression);
    }
    mRegistry.channel->Answer(std::move(all));

    const auto gain = [this](std::int32_t id, std::int32_t levelId) {
        ExperienceGainedNotification gained;
        gained.id = id;
        // The total is taken as the server tells it and is not added up here: two gains of 50 both
        // leave it at 500.
        gained.currentExperience = 500;
        gained.currentLevelId = levelId;
        gained.amountGained = 50;
        mRegistry.channel->Answer(std::move(gained));
    };
    // The first gain stays at level 10 and raises one event. The second goes to level 11 and
    // raises two, the experience first and the level after it. Progression 99 is unknown, so the
    // third raises none.
    gain(1, 10);
    gain(1, 11);
    gain(99, 11);
    EXPECT_THAT(mEvents,
                ElementsAre("get all progressions: -1 0 +0", "notification experience gained: 7 500 +50",
                            "notification experience gained: 7 500 +50", "on level changed: 7 500 +50"));
    // Progression 1 must leave the group of level 10 when it joins that of level 11.
    EXPECT_EQ(cache.GetProgressionByLevelId(10).size(), 2u);
    EXPECT_THAT(cache.GetProgressionByLevelId(11), ElementsAre(cache.GetProgressionById(1)));

    // If the progression is known already, the event comes at once.
    mEvents.clear();
    mManager->GetProgressionForAvatar(AVATAR);
    EXPECT_THAT(mEvents, ElementsAre("get progression avatar: 7 500 +0"));
    EXPECT_THAT(mRegistry.channel->sent, IsEmpty());
    // The argument is an avatar id. Progression 1 exists, but avatar 1 has no progression, so a
    // request goes out.
    mManager->GetProgressionForAvatar(1);
    EXPECT_EQ(mRegistry.channel->sent.size(), 1u);

    GetAllProgressionsResponse refused;
    refused.exception = std::make_shared<common::AbstractException>();
    mRegistry.channel->Answer(std::move(refused));
    EXPECT_EQ(cache.GetProgressionList().size(), 3u);
    // An empty answer without an exception counts as the truth and clears the list, unlike the
    // refused one before it.
    mRegistry.channel->Answer(GetAllProgressionsResponse());
    EXPECT_THAT(cache.GetProgressionList(), IsEmpty());
}

}  // namespace
}  // namespace driftpeak::core
