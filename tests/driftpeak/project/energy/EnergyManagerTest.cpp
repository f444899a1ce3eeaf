/*
 * Checks how energy grows with time and how duels, treasures and shuffles use it up. The manager
 * keeps the record it is given and changes it in place when time brings points, while a charge may
 * put a new record there. The runtime's clock is moved by hand, so each waiting time is exact. The
 * listeners write each event down as a short word, with a mark for failure, and the tests compare
 * these words and the points.
 */
#include "driftpeak/project/energy/EnergyManager.hpp"

#include <gmock/gmock.h>

#include "support/Campaign.hpp"
#include "util/time/TimeUtil.hpp"

namespace driftpeak::project {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using util::TimeUtil::MINUTE;
using util::TimeUtil::SECOND;
using Event = EnergyManagerEvent;

class EnergyManagerTest : public testing::Test {
protected:
    EnergyManagerTest() {
        for (const auto type : {Event::ON_ENERGY_CHANGED, Event::ON_ENERGY_CONSUME_RESPONSE})
            mManager.AddEventListener(type, [this](Event& event) {
                mEvents.push_back((event.Type() == Event::ON_ENERGY_CHANGED ? "changed" : "consumed") +
                                  std::string(event.Success() ? "" : " failed"));
            });
    }

    // Starts with so many points, which were last updated so long ago.
    std::shared_ptr<core::Energy> Start(std::int32_t points, double age = MINUTE) {
        const auto energy = std::make_shared<core::Energy>();
        energy->energy = points;
        energy->maximumEnergy = 200;
        energy->lastUpdateDate = platform::Date{Runtime().clock.CalendarNow() - age};
        mManager.SetCurrentEnergy(energy);
        // Setting the record may itself send events, and the tests want only those that follow.
        mEvents.clear();
        return energy;
    }
    std::int32_t Points() const { return mManager.CurrentEnergy()->energy; }
    test::TestRuntime& Runtime() { return mCampaign.economy.inventory.runtime; }

    test::Campaign mCampaign;
    // Refers into the campaign, so it has to be declared after it.
    EnergyManager& mManager = *mCampaign.economy.energy;
    std::vector<std::string> mEvents;
};

TEST(EnergyManager, GivesWhatTheTimeSinceTheLastRunHasBrought) {
    const test::TestRuntime runtime;
    // The numbers fit two points for each minute between now and one minute after the saved date,
    // with at least one step. Ten minutes leave nine steps and bring 18, ten and a half count as
    // ten and bring 20, and a date five minutes ahead is six minutes away and brings 12. Time
    // fills up to 200 but does not cut the 230 down.
    struct {
        std::int32_t energy;
        double age;
        std::int32_t expected;
    } const cases[] = {
        {50, 10 * MINUTE, 68},
        {50, 10.5 * MINUTE, 70},
        {50, 30 * SECOND, 52},
        {50, MINUTE, 52},
        {50, -5 * MINUTE, 62},  // a clock that was set back
        {50, 40.0 * 24 * 60 * MINUTE, 200},
        {200, 10 * MINUTE, 200},
        {230, 10 * MINUTE, 230},
        {50, 1e300, 200},  // a damaged date
    };
    for (const auto& [energy, age, expected] : cases) {
        // Only the first record of a run gets the points for the time since it was saved.
        const auto manager = platform::Make<EnergyManager>();
        const auto record = std::make_shared<core::Energy>();
        record->energy = energy;
        record->maximumEnergy = 200;
        record->lastUpdateDate = platform::Date{runtime.clock.CalendarNow() - age};
        manager->SetCurrentEnergy(record);
        EXPECT_EQ(record->energy, expected) << age;
        // The date moves to the present, so the same time is not paid out twice when the record is
        // set again.
        EXPECT_EQ(record->lastUpdateDate->time, runtime.clock.CalendarNow());
        manager->SetCurrentEnergy(record);
        EXPECT_EQ(record->energy, expected) << age;
        manager->Dispose();
    }
}

TEST_F(EnergyManagerTest, ComesBackWithTime) {
    Start(190);
    // The saved minute has brought two points.
    ASSERT_EQ(Points(), 192);
    EXPECT_EQ(mManager.FormattedTimeToUpdate(true), "01:00");
    Runtime().Advance(59.5 * SECOND);
    // Half a second is left, and it is rounded up so that the display does not reach zero early.
    EXPECT_EQ(mManager.FormattedTimeToUpdate(), "0:01");
    EXPECT_EQ(Points(), 192);
    Runtime().Advance(SECOND);
    EXPECT_EQ(Points(), 194);

    // Above the maximum, time gives nothing. A player who falls below it waits the whole time again.
    mManager.UpdateEnergyValue(30, false);
    Runtime().Advance(5 * MINUTE);
    // 194 + 30 is above the maximum of 200, which the false in the call allows, and five minutes
    // add nothing.
    EXPECT_EQ(Points(), 224);
    EXPECT_EQ(mManager.TimeToNextUpdate(), 0);
    mManager.UpdateEnergyValue(-100);
    EXPECT_EQ(mManager.TimeToNextUpdate(), MINUTE);
    Runtime().Advance(MINUTE + SECOND);
    // 224 - 100 leaves 124, and one full minute brings two more.
    EXPECT_EQ(Points(), 126);

    // Without the second argument the sum is cut to the maximum, and the next call shows that it
    // stops at zero.
    mManager.UpdateEnergyValue(500);
    EXPECT_EQ(Points(), 200);
    mManager.UpdateEnergyValue(-500);
    EXPECT_EQ(Points(), 0);
}

TEST_F(EnergyManagerTest, ChargesDuelsAndTreasures) {
    // The cases use these nodes by their place: 1 is the duel, 2 the treasure, 3 the travel node
    // and 4 the start.
    mCampaign.AddChapter({NodeTypes::DUEL, NodeTypes::TREASURE, NodeTypes::TRAVEL, NodeTypes::START});
    struct Case {
        const char* name;
        std::int32_t node;
        std::int32_t cost;
        bool isTreasure;
        std::int32_t energy;
        std::int32_t expected;
        std::vector<std::string> events = {"changed", "consumed"};
    };
    // A duel the player cannot pay for still takes place and costs 15, or whatever is left: 25
    // goes to 10, and 12 goes to 0. The ambush costs 15 as well. A treasure that is too dear is
    // refused and costs nothing.
    const Case cases[] = {
        {"a duel", 1, 10, false, 25, 15},
        {"a duel that is too dear", 1, 30, false, 25, 10},
        {"the last points", 1, 30, false, 12, 0},
        {"an ambush", 3, 0, false, 40, 25},
        {"a treasure", 2, 20, true, 50, 30},
        {"a free treasure", 2, 0, true, 50, 50},
        {"a treasure that is too dear", 2, 20, true, 15, 15, {"consumed failed"}},
        {"another node", 4, 20, true, 50, 50, {"consumed"}},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        // The first Start adds points for the minute that has passed, so the exact number is
        // written over them in the record that the manager holds.
        Start(test.energy)->energy = test.energy;
        mCampaign.worldmap->CacheLogic().GetStoryNodeTemplateById(test.node)->energyCost = test.cost;
        mManager.DoConsumeEneryRequest(test.node, test.isTreasure);
        EXPECT_EQ(Points(), test.expected);
        EXPECT_EQ(mManager.CurrentEnergy()->maximumEnergy, 200);
        EXPECT_EQ(mEvents, test.events);
    }
    const auto* const record = dynamic_cast<const EnergyAvatar*>(mManager.CurrentEnergy().get());
    EXPECT_FALSE(record);  // the last two calls changed nothing
    // A paid shuffle puts a new record in place, which belongs to the avatar.
    mManager.DoConsumeEnergyShuffleRequest(15);
    EXPECT_EQ(Points(), 35);
    EXPECT_EQ(dynamic_cast<const EnergyAvatar&>(*mManager.CurrentEnergy()).avatarId, test::Inventory::AVATAR);
    // One point more than the player has, so the whole request is refused and nothing is taken.
    mManager.DoConsumeEnergyShuffleRequest(36);
    EXPECT_EQ(Points(), 35);
}

TEST_F(EnergyManagerTest, KeepsTheEnergyWhenNothingIsSaidOfIt) {
    Start(50);
    // This notification carries no energy, and the record with its 52 points has to survive it.
    mCampaign.economy.inventory.registry.channel->Answer(EnergyChangedNotification());
    EXPECT_EQ(Points(), 52);
    EXPECT_THAT(mEvents, IsEmpty());

    // Without a record, changes, charges and the passing of time must all do nothing. Points
    // cannot be asked for from here on, because it reads the record.
    mManager.SetCurrentEnergy(nullptr);
    mManager.UpdateEnergyValue(5);
    mManager.DoConsumeEneryRequest(1);
    mManager.DoConsumeEnergyShuffleRequest(1);
    Runtime().Advance(2 * MINUTE);
    EXPECT_THAT(mEvents, IsEmpty());
}

}  // namespace
}  // namespace driftpeak::project
