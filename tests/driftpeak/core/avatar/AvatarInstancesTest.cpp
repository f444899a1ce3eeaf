// The avatars that are present in an isometric world, as the server tells of them.
#include <gmock/gmock.h>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/core/relation/RelationManager.hpp"
#include "support/Inventory.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Event = AvatarManagerEvent;

class AvatarInstancesTest : public testing::Test {
protected:
    // The relation manager is registered and initialised first, so it is in place when the avatar
    // manager starts. The listeners turn each event into its text and the avatar's id, such as "On
    // avatar look 12".
    AvatarInstancesTest() {
        common::ManagerA::SetManager(RelationManager::DEFINITION, relations);
        relations->Init();
        manager->Init();
        manager->Activate();
        for (const auto type : {Event::EVENT_ON_AVATAR_CREATED, Event::EVENT_ON_REMOVE_AVATAR,
                                Event::EVENT_ON_AVATAR_LOOK, Event::EVENT_ON_AVATAR_ZERO_REGISTERED})
            manager->AddEventListener(type, [this](Event& event) {
                events.push_back(std::string(event.Type().Text()) + " " + std::to_string(event.avatarId));
            });
    }
    // Disposing here runs before the members are destroyed, while the relations, the registry and
    // the event list still exist.
    ~AvatarInstancesTest() override { manager->Dispose(); }

    void Answer(common::ServerMessage&& answer) { game.registry.channel->Answer(std::move(answer)); }
    // Plays the server telling an avatar's record. If playerId differs from id, the manager goes
    // on to ask for the player's record as well.
    void TellAvatar(std::int32_t id, std::int32_t playerId) {
        GetAvatarResponse response;
        response.avatar = std::make_shared<Avatar>();
        response.avatar->id = id;
        response.avatar->avatarPlayerId = playerId;
        response.avatar->name = "Avatar " + std::to_string(id);
        Answer(std::move(response));
    }
    // Runs one step of the shared update loop. The manager leaves work such as asking for newly
    // seen avatars to this step, so a test must call it before looking for the result.
    static void Update() { common::UpdateManager::GetInstance().Update(1); }
    // The ids for which the manager has asked the server since the last call.
    template <class Request>
    std::vector<std::int32_t> Asked() {
        std::vector<std::int32_t> ids;
        for (const auto& request : game.registry.channel->sent)
            if (const auto* const found = dynamic_cast<const Request*>(request.get()))
                ids.push_back(found->avatarId);
        // This drops requests of other types too. A test that wants to see two types from the same
        // stretch of work can't get both by calling this twice.
        game.registry.channel->sent.clear();
        return ids;
    }
    std::vector<std::int32_t> Present() const {
        std::vector<std::int32_t> ids;
        for (const auto& instance : manager->GetAvatarList()) ids.push_back(instance->Id());
        return ids;
    }

    test::Inventory game;
    std::shared_ptr<RelationManager> relations = platform::Make<RelationManager>();
    // The framework's own manager, which asks the server for everything.
    std::shared_ptr<AvatarManager> manager = platform::Make<AvatarManager>();
    std::vector<std::string> events;
};

TEST_F(AvatarInstancesTest, ComeWithThePlayerWhoPlaysThem) {
    UpdateProximityResponse seen;
    // Avatar 13 is seen and gone within one message, so no request is spent on it. Avatar 12 is
    // asked for, but not before the next update.
    seen.newlySeenAvatarIds = {12, 13};
    seen.newlyLeftAvatarIds = {13};
    Answer(std::move(seen));
    EXPECT_THAT(Asked<GetAvatarRequest>(), IsEmpty());
    Update();
    EXPECT_THAT(Asked<GetAvatarRequest>(), ElementsAre(12));

    // Avatar 12 is played by 11. Each telling leads to a request for 11, hence two of them,
    // although 12 itself must appear in the world once.
    TellAvatar(12, 11);
    TellAvatar(12, 11);
    EXPECT_THAT(Asked<GetAvatarRequest>(), ElementsAre(11, 11));
    // The record of a player as a person makes no avatar in the world, however often the server tells it.
    TellAvatar(11, 11);
    TellAvatar(11, 11);
    // A record with the id 0 makes no avatar in the world either.
    TellAvatar(0, 0);
    Update();
    EXPECT_THAT(Present(), ElementsAre(12));
    EXPECT_TRUE(manager->GetAvatarById(12)->IsVisible());
    // The look is asked for once, though the record of 12 came twice.
    EXPECT_THAT(Asked<GetLookRequest>(), ElementsAre(12));

    GetLookResponse look;
    look.avatarId = 12;
    Answer(std::move(look));
    DoAvatarActionResponse action;
    action.avatarId = 12;
    // Of the two emotes, the first is the one in effect after a single update.
    action.emoteIds = {5, 6};
    Answer(std::move(action));
    Update();
    EXPECT_NE(manager->GetAvatarById(12)->look, nullptr);
    EXPECT_EQ(manager->GetAvatarById(12)->LastEmote(), 5);

    UpdateProximityResponse left;
    left.newlyLeftAvatarIds = {12};
    Answer(std::move(left));
    Update();
    EXPECT_THAT(Present(), IsEmpty());
    EXPECT_THAT(events,
                ElementsAre("On avatar instance created 12", "On avatar look 12", "On remove avatar 12"));
}

TEST_F(AvatarInstancesTest, FriendsComeBeforeOthers) {
    // Told as 30, 10, 20 but listed as 10, 20, 30, so the order of arrival does not decide the
    // order of the list.
    for (const std::int32_t id : {30, 10, 20}) TellAvatar(id, id);
    Update();
    EXPECT_THAT(Present(), ElementsAre(10, 20, 30));
    // Making the player's own avatar from a record already known selects it. It takes the place of
    // the present instance, so the count stays at three.
    const auto own = manager->CreateAvatar(*manager->GetAvatarAMF(20), true);
    EXPECT_EQ(manager->GetSelectedAvatar(), own);
    EXPECT_EQ(Present().size(), 3u);

    // A relation comes as a mirrored pair: AB leads from -1 to avatar 10 and BA leads back. Both
    // halves get the same status, and their ids are 1 and 2.
    const auto tellRelation = [this](RelationStatuses status) {
        AddRelationResponse response;
        for (auto* const relation : {&response.relationAB, &response.relationBA}) {
            *relation = std::make_shared<Relation>();
            (*relation)->id = relation == &response.relationAB ? 1 : 2;
            (*relation)->relationTypeId = RelationTypes::FRIEND;
            (*relation)->relationStatusId = status;
        }
        response.relationAB->avatarIdTo = response.relationBA->avatarIdFrom = 10;
        response.relationAB->avatarIdFrom = response.relationBA->avatarIdTo = -1;
        Answer(std::move(response));
    };
    tellRelation(RelationStatuses::ACCEPTED);
    EXPECT_EQ(manager->GetAvatarById(10)->priority, AVATAR_PRIORITY_FRIENDS);
    tellRelation(RelationStatuses::REFUSED);
    EXPECT_EQ(manager->GetAvatarById(10)->priority, AVATAR_PRIORITY_OTHERS);
    EXPECT_EQ(manager->GetAvatarPriorityList().Size(), 3u);
    // Avatar 10 went up to the friends and came back, so it now stands behind 30, which never
    // left. Avatar 20 is missing from this group because it is the selected one.
    EXPECT_THAT(manager->GetAvatarByPriority(AVATAR_PRIORITY_OTHERS),
                ElementsAre(manager->GetAvatarById(30), manager->GetAvatarById(10)));

    // Deactivating empties the list, the selection and the priorities together. A record that the
    // server tells afterwards must not bring an avatar back.
    manager->Deactivate();
    EXPECT_THAT(Present(), IsEmpty());
    EXPECT_EQ(manager->GetSelectedAvatar(), nullptr);
    EXPECT_TRUE(manager->GetAvatarPriorityList().IsEmpty());
    TellAvatar(40, 40);
    EXPECT_THAT(Present(), IsEmpty());
}

TEST_F(AvatarInstancesTest, RegisterTheTwoThatNoPlayerHas) {
    const auto inventory = platform::Make<InventoryManager>();
    inventory->Init();
    // The inventory finishes its start over several turns of the runtime, so the test waits for it
    // before handing it to the registry.
    game.runtime.RunUntil([&] { return inventory->IsInit(); });
    common::ManagerA::SetManager(AvatarManager::DEFINITION, manager);
    common::ManagerA::SetManager(InventoryManager::DEFINITION, inventory);
    manager->RegisterAvatarZero();
    const auto area = std::make_shared<Item>();
    area->id = 900;
    area->itemTemplateId = test::AREAS;
    // Both avatars get an answer about their items, but only avatar zero owns an area. Gaia's
    // answer is empty, which still counts as an answer.
    for (const std::int32_t id : {AvatarManager::AVATAR_ZERO, AvatarManager::AVATAR_GAIA}) {
        GetItemsResponse items;
        items.avatarId = id;
        if (id == AvatarManager::AVATAR_ZERO) items.items = {area};
        Answer(std::move(items));
    }
    // The items of both are known by now, yet the content of area 900 is not, so the registration
    // is not announced.
    EXPECT_THAT(events, IsEmpty());
    GetItemsResponse content;
    // An empty answer for container 900 is enough to complete the registration, which is then told
    // once, with the id 0.
    content.containerId = area->id;
    Answer(std::move(content));
    EXPECT_THAT(events, ElementsAre("On avatar zero registered 0"));
}

TEST(AvatarCacheLogic, FindsAvatarsByTheirKindAndKnowsWhereTheyAre) {
    AvatarCacheLogic cache;
    for (const std::int32_t id : {3, 2, 1}) {
        const auto avatar = std::make_shared<Avatar>();
        avatar->id = id;
        avatar->avatarTypeId = id == 1 ? AvatarTypes::AVATAR_PLAYER : AvatarTypes::NPC;
        cache.PutAvatar(avatar);
    }
    EXPECT_EQ(cache.GetAvatarByAvatarTypeId(AvatarTypes::NPC).size(), 2u);
    EXPECT_THAT(cache.GetAvatarByAvatarTypeId(AvatarTypes::GAIA), IsEmpty());
    // No template was set on these records, so all three are found under the default, GENERIC.
    EXPECT_EQ(cache.GetAvatarByAvatarTemplateId(AvatarTemplates::GENERIC).size(), 3u);
    cache.ApplyAvatarPosition(2, 900, {4, 5, 6});
    // No avatar 7 is in the cache, so this position belongs to nobody. The position given to
    // avatar 2 just before must still stand.
    cache.ApplyAvatarPosition(7, 900, {4, 5, 6});
    EXPECT_EQ(cache.GetAvatarById(2)->areaId, 900);
    EXPECT_EQ(cache.GetAvatarById(2)->z, 6);
}

}  // namespace
}  // namespace driftpeak::core
