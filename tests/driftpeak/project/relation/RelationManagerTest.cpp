/*
 * Drives the relation manager from both ends: the tests call it as the game would and feed it
 * server responses through a fake channel. What it does shows in three places: the requests the
 * channel collected, the events written down as text, and the relation cache. Requests that cannot
 * succeed have to end in an event with an error code and leave the channel untouched. The last
 * test leaves the manager out and checks the lookups and sort orders of the cache alone.
 */
#include <gmock/gmock.h>

#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "driftpeak/project/relation/RelationManagerProject.hpp"
#include "support/RegistryScope.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::project {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum core::RelationTypes;
using enum core::RelationStatuses;
using Event = core::RelationEvent;

// The manager has to treat this avatar as its own. When a response holds both halves of a pair,
// the event shows the half that starts at 1.
constexpr std::int32_t PLAYER = 1;

std::shared_ptr<Relation> MakeRelation(std::int32_t id, std::int32_t from, std::int32_t to,
                                       core::RelationStatuses status, core::RelationTypes type = FRIEND) {
    const auto relation = std::make_shared<Relation>();
    relation->id = id;
    relation->avatarIdFrom = from;
    relation->avatarIdTo = to;
    relation->relationStatusId = status;
    relation->relationTypeId = type;
    relation->avatarName = "Avatar " + std::to_string(to);
    return relation;
}

class RelationManagerTest : public testing::Test {
protected:
    // The listeners turn each event into one line: type, return code, from>to, relation type and
    // status. Fields the manager left unset show up too, so "-1>2" means that only the target was
    // filled in. A FRIEND appears as -1, an ACCEPTED status as -2 and a WAITING one as -4.
    RelationManagerTest() {
        core::RegisterGeneratedCode();
        RegisterGeneratedCode();
        mManager->Init();
        for (const auto type : {Event::ADD_RELATION, Event::REMOVE_RELATION, Event::CANCEL_RELATION,
                                Event::ANSWER_RELATION, Event::RELATION_LIST, Event::UPDATE_ONLINE_RELATION})
            mManager->AddEventListener(type, [this](Event& event) {
                // Checked for every event of every test here, so success and code 0 can never
                // drift apart unnoticed.
                EXPECT_EQ(event.Success(), event.ReturnCode() == 0);
                std::ostringstream line;
                line << event.Type().Text() << ' ' << event.ReturnCode() << ": " << event.avatarFromId << ">"
                     << event.avatarToId << ' ' << static_cast<int>(event.relationType) << ' '
                     << static_cast<int>(event.relationStatusId);
                mEvents.push_back(line.str());
            });
    }

    // Fills the cache as the server would, without a request having gone out first. The events
    // this causes are dropped, so a test's expected lines begin with its own calls.
    void Receive(std::vector<std::shared_ptr<Relation>> relations) {
        GetRelationsProjectResponse response;
        response.relations = std::move(relations);
        mRegistry.channel->Answer(std::move(response));
        mEvents.clear();
    }
    // Answers with the two halves of a pair, either of which may be null. A refusal other than 0
    // is attached as an exception with that code, while 0 leaves the response without one.
    template <class Response>
    void Answer(std::shared_ptr<Relation> first, std::shared_ptr<Relation> second, std::int32_t refusal = 0) {
        Response response;
        response.relationAB = std::move(first);
        response.relationBA = std::move(second);
        if (refusal != 0) {
            response.exception = std::make_shared<common::AbstractException>();
            response.exception->code = refusal;
        }
        mRegistry.channel->Answer(std::move(response));
    }
    // The last request, if it is of this class.
    template <class Request>
    const Request* Sent() const {
        // Null when nothing was sent or the last request has another class. The channel keeps
        // ownership of the request.
        const auto& sent = mRegistry.channel->sent;
        return sent.empty() ? nullptr : dynamic_cast<const Request*>(sent.back().get());
    }

    // The order of these members matters: the registry is built before the manager, and the
    // fixture releases the manager before the registry goes.
    test::RegistryScope mRegistry;
    std::shared_ptr<RelationManagerProject> mManager = platform::Make<RelationManagerProject>();
    std::vector<std::string> mEvents;
};

TEST_F(RelationManagerTest, SendsOnlyWhatCanComeTrue) {
    // One relation for each case: 2 is a friend, 3 has yet to answer the player, 4 waits for the
    // player's answer, and 5 is only ignored.
    Receive({MakeRelation(1, PLAYER, 2, ACCEPTED), MakeRelation(2, PLAYER, 3, WAITING),
             MakeRelation(3, PLAYER, 4, PENDING), MakeRelation(4, PLAYER, 5, ACCEPTED, IGNORE)});
    mManager->AddRelation(2, core::RelationTypes{});
    mManager->AddRelation(2, FRIEND);
    // Avatar 5 is known as IGNORE but not as FRIEND, so the type takes part in the lookup and the
    // result is code 3. Cancelling 2 fails in the same way, since that friendship is already
    // accepted.
    mManager->RemoveRelation(5, FRIEND);
    mManager->CancelRelation(2, FRIEND);
    mManager->AnswerRelation(5, FRIEND);
    // There is a request from 4 to answer, but neither PENDING nor the value 2 is taken as an
    // answer. Both end with code 10.
    mManager->AnswerRelation(4, FRIEND, PENDING);
    mManager->AnswerRelation(4, FRIEND, core::RelationStatuses{2});
    EXPECT_THAT(mRegistry.channel->sent, IsEmpty());
    EXPECT_THAT(mEvents, ElementsAre("add relation 9: -1>2 0 0", "add relation 4: -1>2 -1 0",
                                     "remove relation 3: -1>5 -1 0", "cancel relation 3: -1>2 -1 0",
                                     "answer relation 3: -1>5 -1 0", "answer relation 10: -1>4 -1 0",
                                     "answer relation 10: -1>4 -1 0"));

    // The same avatars now get calls that fit their state. A friend can still be ignored, because
    // the two types are kept apart.
    mManager->AddRelation(2, IGNORE);
    EXPECT_EQ(Sent<core::AddRelationRequest>()->relationTypeId, IGNORE);
    mManager->RemoveRelation(5, IGNORE);
    EXPECT_EQ(Sent<core::RemoveRelationRequest>()->avatarId, 5);
    mManager->CancelRelation(3, FRIEND);
    EXPECT_EQ(Sent<core::CancelRelationRequest>()->avatarId, 3);
    // Without a third argument the answer is ACCEPTED.
    mManager->AnswerRelation(4, FRIEND);
    EXPECT_EQ(Sent<core::AnswerRelationRequest>()->relationStatusId, ACCEPTED);
}

TEST_F(RelationManagerTest, LimitsWhomThePlayerMayKnow) {
    std::vector<std::shared_ptr<Relation>> relations;
    // Stops one short of MAX_RELATION. The avatars start at 11, which leaves 2 and 3 free for the
    // calls below.
    for (std::int32_t i = 1; i < static_cast<std::int32_t>(core::RelationManager::MAX_RELATION); ++i)
        relations.push_back(MakeRelation(i, PLAYER, 10 + i, ACCEPTED));
    Receive(relations);
    mManager->AddRelation(2, FRIEND);
    ASSERT_TRUE(Sent<core::AddRelationRequest>());
    // This relation is only WAITING but fills the last place, so the next friend is turned down
    // with code 8.
    Answer<core::AddRelationResponse>(MakeRelation(10000, PLAYER, 2, WAITING), nullptr);
    mEvents.clear();
    mManager->AddRelation(3, FRIEND);
    EXPECT_THAT(mEvents, ElementsAre("add relation 8: -1>3 -1 0"));
    // The limit does not hold for IGNORE: this is the second request sent, after the one for
    // friend 2.
    mManager->AddRelation(2, IGNORE);
    EXPECT_EQ(mRegistry.channel->sent.size(), 2u);
}

TEST_F(RelationManagerTest, TellsOfWhoAskedWhom) {
    const auto& cache = mManager->CacheLogic();
    // Here the other avatar asked, so the player's half comes second. The event still has to read
    // 1>2 with the status of that half.
    Answer<core::AddRelationResponse>(MakeRelation(1, 2, PLAYER, PENDING),
                                      MakeRelation(2, PLAYER, 2, WAITING));
    Answer<core::AnswerRelationResponse>(MakeRelation(1, 2, PLAYER, ACCEPTED),
                                         MakeRelation(2, PLAYER, 2, ACCEPTED));
    EXPECT_EQ(cache.GetStatus(2, FRIEND), ACCEPTED);
    // A refused removal names no avatars in its event and must leave both halves in the cache.
    Answer<core::RemoveRelationResponse>(nullptr, nullptr, core::ERelationCode::REFUSED);
    Answer<core::RemoveRelationResponse>(nullptr, nullptr, core::ERelationCode::CANCELLED);
    EXPECT_EQ(cache.GetRelationList().size(), 2u);
    Answer<core::RemoveRelationResponse>(MakeRelation(1, 2, PLAYER, REFUSED),
                                         MakeRelation(2, PLAYER, 2, REFUSED));
    EXPECT_THAT(cache.GetRelationList(), IsEmpty());
    // The server may tell only one half of a pair.
    Answer<core::AddRelationResponse>(MakeRelation(3, PLAYER, 3, WAITING), nullptr);
    // Half 4 was never put into the cache. The event carries code 1, yet half 3 has to be gone
    // afterwards.
    Answer<core::CancelRelationResponse>(MakeRelation(3, PLAYER, 3, WAITING),
                                         MakeRelation(4, 3, PLAYER, PENDING));
    EXPECT_THAT(cache.GetRelationList(), IsEmpty());
    // A response with neither a relation nor an exception does not count as success: it gives code
    // 1.
    Answer<core::AddRelationResponse>(nullptr, nullptr);
    EXPECT_THAT(mEvents, ElementsAre("add relation 0: 1>2 -1 -4", "answer relation 0: 1>2 -1 -2",
                                     "remove relation 5: -1>-1 0 0", "remove relation 1: -1>-1 0 0",
                                     "remove relation 0: 1>2 -1 0", "add relation 0: 1>3 -1 -4",
                                     "cancel relation 1: 1>3 -1 0", "add relation 1: -1>-1 0 0"));
}

TEST_F(RelationManagerTest, AsksForTheListOnce) {
    mManager->RequestRelationList();
    EXPECT_TRUE(Sent<GetRelationsProjectRequest>());
    EXPECT_FALSE(mManager->AreRelationsCached());
    Receive({MakeRelation(7, PLAYER, 2, ACCEPTED)});
    // The list is cached by now, so this call raises its event with code 0 and sends nothing.
    mManager->RequestRelationList();
    mManager->Deactivate();
    // Arrives while the manager is inactive, so it must neither raise an event nor reach the
    // cache, which still holds one relation below.
    Answer<core::AddRelationResponse>(MakeRelation(8, PLAYER, 3, WAITING), nullptr);
    test::TraceLines log;
    // Clearing is refused as well and leaves a single warning in the log.
    mManager->Clear();
    EXPECT_THAT(log.lines,
                ElementsAre("WARNING - RelationManager :: Clear --> Clear - Manager is deactivate."));
    mManager->RequestRelationList();
    mManager->AddRelation(3, FRIEND);
    EXPECT_THAT(mEvents, ElementsAre("get relation list 0: -1>-1 0 0", "get relation list 1: -1>-1 0 0",
                                     "add relation 1: -1>3 -1 0"));
    EXPECT_EQ(mManager->CacheLogic().GetRelationList().size(), 1u);
    EXPECT_EQ(mRegistry.channel->sent.size(), 1u);
    // The server hears of a friend's help all the same.
    mManager->OnFriendHelpRequested(2);
    EXPECT_TRUE(Sent<FriendHelpRequest>());

    mManager->Activate();
    // Once active again, Clear really empties the cache. The list has to be fetched anew, which
    // makes the third request after the first list and the friend's help.
    mManager->Clear();
    mManager->RequestRelationList();
    EXPECT_EQ(mRegistry.channel->sent.size(), 3u);
}

TEST_F(RelationManagerTest, KeepsWhenAFriendHelped) {
    Receive({MakeRelation(7, PLAYER, 2, ACCEPTED)});
    mManager->OnFriendHelpRequested(2);
    EXPECT_EQ(Sent<FriendHelpRequest>()->friendPlayerId, 2);
    // The request names the friend's avatar, 2, but the response names the relation, 7. Relation 8
    // is unknown and must be passed over: were its date stored in relation 7, the check below
    // would find 8000 instead of 7000.
    for (const std::int32_t id : {7, 8}) {
        FriendHelpResponse response;
        response.relationId = id;
        response.lastHelpDate = platform::Date{1000.0 * id};
        mRegistry.channel->Answer(std::move(response));
    }
    const auto relation = std::dynamic_pointer_cast<Relation>(mManager->CacheLogic().GetRelationById(7));
    ASSERT_TRUE(relation);
    EXPECT_EQ(relation->lastHelpDate->time, 7000);
    EXPECT_THAT(mEvents, IsEmpty());
}

// Each expected string holds the first letters of the names in list order. The mix of upper and
// lower case shows that sorting ignores case, and the people go in unsorted so that each order
// differs from that of insertion.
TEST(RelationCacheLogic, SortsForLists) {
    core::RelationCacheLogic cache;
    struct {
        const char* name;
        bool isOnline;
        core::RelationTypes type;
    } const people[] = {{"dora", false, FRIEND},
                        {"Bert", false, IGNORE},
                        {"Carl", true, FRIEND},
                        {"anna", false, FRIEND},
                        {"Emil", true, IGNORE}};
    std::int32_t id = 0;
    for (const auto& [name, isOnline, type] : people) {
        // Dora gets id 1, avatar 11 and external id 101, and the others follow in steps of one.
        // The lookups at the end rely on these numbers.
        ++id;
        const auto relation = MakeRelation(id, PLAYER, 10 + id, PENDING, type);
        relation->avatarName = name;
        relation->avatarToOnline = isOnline;
        relation->externalId = 100 + id;
        cache.PutRelation(relation);
    }
    const auto names = [](const core::RelationCacheLogic::RelationList& list) {
        std::string text;
        for (const auto& relation : list) text += relation->avatarName[0];
        return text;
    };
    EXPECT_EQ(names(cache.GetRelationListSortByName()), "aBCdE");
    // Those online come first, C and E, and each group is sorted by name within itself.
    EXPECT_EQ(names(cache.GetRelationListSortByName(true)), "CEaBd");
    EXPECT_EQ(names(cache.GetRelationListSortByName(true, FRIEND)), "Cad");
    // Friends come before ignored avatars. Without further flags, each group keeps the order of
    // insertion: d, C, a, then B, E.
    EXPECT_EQ(names(cache.GetRelationListSortByType()), "dCaBE");
    EXPECT_EQ(names(cache.GetRelationListSortByType(false, true)), "aCdBE");
    // Type weighs most, then being online, then the name: C, a, d are the friends and E, B the
    // ignored.
    EXPECT_EQ(names(cache.GetRelationListSortByType(true, true)), "CadEB");
    // Types are mixed here, and the order equals that of the list by name with those online first.
    EXPECT_EQ(names(cache.GetPendingListSortByType(true)), "CEaBd");
    EXPECT_EQ(names(cache.GetRelationListOnline()), "CE");
    EXPECT_EQ(names(cache.GetRelationList()), "dBCaE");
    EXPECT_EQ(cache.GetAvatarIdByFacebookUid("103")->avatarName, "Carl");
    EXPECT_EQ(cache.GetAvatarIdByFacebookUid("nobody"), nullptr);
    EXPECT_EQ(cache.GetName(11), "dora");
    EXPECT_TRUE(cache.IsOnline(13));
    // The player is the from side of every relation here, and that side does not make an avatar
    // known.
    EXPECT_FALSE(cache.IsRelation(PLAYER));
    EXPECT_EQ(cache.GetStatus(PLAYER, FRIEND), core::RelationStatuses{});
}

}  // namespace
}  // namespace driftpeak::project
