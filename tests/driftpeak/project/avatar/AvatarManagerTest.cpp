/*
 * Checks the avatar cache on its own and then the manager that works on it. The manager selects,
 * adds and renames on the device and reports by events, which the fixture writes down as text so
 * that a test can compare their order and content at once. The list of friends draws on more: the
 * social network's friends, the relations already known and the current save must all be set up
 * before it is requested.
 */
#include <gmock/gmock.h>

#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/relation/RelationManagerProject.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/RegistryScope.hpp"

namespace driftpeak::project {
namespace {

using core::Avatar;
using core::AvatarList;
using testing::ElementsAre;
using testing::IsEmpty;
using Event = core::AvatarManagerEvent;

// An avatar whose id equals its player's id stands for the player. The tests use other ids for an
// avatar that belongs to a player.
std::shared_ptr<Avatar> MakeAvatar(std::int32_t id, std::int32_t playerId) {
    const auto avatar = CreateAvatar(id, "Avatar " + std::to_string(id));
    avatar->avatarPlayerId = playerId;
    return avatar;
}

TEST(AvatarCacheLogic, FindsAvatarsByTheirPlayer) {
    core::AvatarCacheLogic cache;
    EXPECT_EQ(cache.GetAvatarById(7), nullptr);
    const auto player = MakeAvatar(7, 7);
    const auto highest = MakeAvatar(INT32_MAX, INT32_MAX);
    // The ids at the edges, INT32_MAX and -1, are stored like others, and the null entry is passed
    // over.
    cache.PutAvatarList({highest, nullptr, player, MakeAvatar(-1, -1)});
    // The player's own entry doesn't count as the current avatar. That one appears only with
    // avatar 12 below.
    EXPECT_EQ(cache.GetCurrentAvatarByAvatarPlayerId(7), nullptr);

    const auto avatar = MakeAvatar(12, 7);
    cache.PutAvatar(avatar);
    EXPECT_EQ(cache.GetCurrentAvatarByAvatarPlayerId(7), avatar);
    EXPECT_THAT(cache.GetAvatarByAvatarPlayerId(7), ElementsAre(player, avatar));
    EXPECT_EQ(cache.GetAvatarById(INT32_MAX), highest);

    // The same id under another player. The old entry must also vanish from what is found for
    // player 7, or the avatar would belong to both.
    const auto replacement = MakeAvatar(12, 8);
    cache.PutAvatar(replacement);
    EXPECT_THAT(cache.GetAvatarByAvatarPlayerId(7), ElementsAre(player));
    EXPECT_THAT(cache.GetAvatarByAvatarPlayerId(8), ElementsAre(replacement));
    // These are INT32_MAX, 7, -1 and 12. The replacement took the place of the old 12.
    EXPECT_EQ(cache.GetAvatarList().size(), 4u);
    cache.ClearAvatar();
    EXPECT_THAT(cache.GetAvatarList(), IsEmpty());
}

class AvatarManagerTest : public testing::Test {
protected:
    AvatarManagerTest() {
        common::ManagerA::SetManager(AvatarManagerKX::DEFINITION, mManager);
        mManager->Init();
        for (const auto type : {Event::EVENT_ON_AVATAR_SELECTED, Event::EVENT_ON_AVATAR_ADDED,
                                Event::EVENT_ON_PLAYER_AVATAR_LIST, Event::EVENT_ON_UPDATE_AVATAR_NAME})
            mManager->AddEventListener(type, [this](Event& event) {
                EXPECT_TRUE(event.Success());
                // An event that carries no avatar record is marked, for example "On avatar
                // selected 7 unknown".
                mEvents.push_back(std::string(event.Type().Text()) + " " + std::to_string(event.avatarId) +
                                  (event.avatarAMF ? "" : " unknown"));
            });
    }

    test::RegistryScope mRegistry;
    std::shared_ptr<AvatarManagerKX> mManager = platform::Make<AvatarManagerKX>();
    std::vector<std::string> mEvents;
};

TEST_F(AvatarManagerTest, SelectsWithinTheCall) {
    EXPECT_EQ(core::SelectedAvatarId(), core::AvatarManager::NO_AVATAR);
    EXPECT_EQ(mManager->GetSelectedAvatarAMF(), nullptr);
    // The cache doesn't know avatar 7 yet. The id is selected all the same, and the event goes out
    // without a record.
    mManager->SetSelectedAvatarId(7);
    const auto avatar = MakeAvatar(7, 7);
    mManager->CacheLogic().PutAvatar(avatar);
    // Selecting the same id again must dispatch again, as the record can be known by now.
    mManager->SetSelectedAvatarId(7);
    EXPECT_THAT(mEvents, ElementsAre("On avatar selected 7 unknown", "On avatar selected 7"));
    EXPECT_EQ(mManager->GetSelectedAvatarAMF(), avatar);
    // The selection is purely local and no request is sent for it.
    EXPECT_THAT(mRegistry.channel->sent, IsEmpty());
}

TEST_F(AvatarManagerTest, AddsAndRenamesOnTheDevice) {
    const auto avatar = MakeAvatar(7, 7);
    mManager->CacheLogic().PutAvatar(avatar);
    mManager->SetSelectedAvatarId(7);
    mManager->Activate();
    // Cache and save hold the same record, so the new name shows in both.
    VEXMData::CurrentSave().avatars = {avatar};
    mEvents.clear();

    mManager->AddAvatar("", {});
    mManager->AddAvatar("Second", {});
    mManager->UpdateAvatarName("Other");
    EXPECT_EQ(avatar->name, "Other");
    // The two calls of AddAvatar give one added event between them, with the first id that the
    // save hands out. The renaming afterwards still concerns avatar 7, so adding an avatar doesn't
    // select it.
    EXPECT_THAT(mEvents, ElementsAre("On avatar selected 7", "Event on player avatar list 7",
                                     "On avatar added " + std::to_string(VEXMJSONSave::FIRST_ID),
                                     "Event player avatar name 7"));
}

TEST_F(AvatarManagerTest, ListsFriendsWithoutSavingThem) {
    core::RegisterGeneratedCode();
    RegisterGeneratedCode();
    const auto own = MakeAvatar(7, 7);
    mManager->CacheLogic().PutAvatar(own);
    mManager->SetSelectedAvatarId(7);
    mManager->Activate();
    VEXMData::CurrentSave().avatars = {own};
    const auto network = platform::Make<test::FakeSocialNetwork>();
    common::ManagerA::SetManager(test::FakeSocialNetwork::DEFINITION, network);
    for (const char* const id : {"42", "43"}) {
        network->friends.push_back(std::make_shared<FriendData>());
        network->friends.back()->ExternalId = id;
    }
    const auto relations = platform::Make<RelationManagerProject>();
    common::ManagerA::SetManager(RelationManagerProject::DEFINITION, relations);
    relations->Init();
    GetRelationsProjectResponse known;
    known.relations = {std::make_shared<Relation>()};
    // The relation starts at the selected avatar, and its number 42 matches the first friend,
    // whose id is the text "42". Friend 43 has no relation.
    known.relations[0]->avatarIdFrom = 7;
    known.relations[0]->externalId = 42;
    // The answer must come after Init, when the relation manager is there to take it.
    mRegistry.channel->Answer(std::move(known));

    AvatarList listed;
    mManager->AddEventListener(Event::EVENT_ON_PLAYER_AVATAR_LIST,
                               [&](Event& event) { listed = event.avatarAMFList; });
    mManager->RequestAvatarAMFList(true);
    ASSERT_EQ(listed.size(), 2u);
    EXPECT_EQ(listed[1]->externalId, 42);
    EXPECT_EQ(mManager->GetSelectedAvatarId(), 7);
    // Listing friends must leave the save with the player's own avatar alone.
    EXPECT_THAT(VEXMData::CurrentSave().avatars, ElementsAre(own));
    const auto first = listed;
    mManager->RequestAvatarAMFList(true);
    // The lists hold pointers, so this compares identity: the second request must give the very
    // same records and not equal new ones.
    EXPECT_EQ(listed, first) << "nobody gets a second avatar";
}

}  // namespace
}  // namespace driftpeak::project
