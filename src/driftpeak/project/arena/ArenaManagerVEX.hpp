// The arena: sets of opponents, whose decks the computer plays, and the points that the player wins there.
//
// Sets and friends' decks come from the game server. The results of duels count on the device at once, and
// are sent until the server knows them: whatever becomes of the connection, none is lost, and none counts
// twice.
//
// Every handler is called once, perhaps within the call, and without an answer when the connection goes.
#pragma once

#include <map>
#include <string>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/arena/ArenaCacheLogic.hpp"
#include "driftpeak/project/arena/ArenaMessages.hpp"
#include "driftpeak/project/engine/ServerQuestion.hpp"

namespace driftpeak::project {

enum class EArenaManagerError { NONE, NOT_ENOUGH_CURRENCY };

class ArenaManagerVEX : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.project.arena::ArenaManagerVEX";

    using DoneHandler = platform::Callback<void()>;
    using DeckHandler = platform::Callback<void(const std::string& deck)>;
    using Deck = std::vector<std::int32_t>;  // card templates, one entry for each copy

    void Init() override { InitComplete(); }
    ArenaCacheLogic& CacheLogic() { return mCache; }

    // Null without a user of the social network, and before the first set.
    std::shared_ptr<Matches> GetCurrentUserMatches() const;
    std::shared_ptr<PlayerRegistry> GetCurrentUserPlayerRegistry() const;

    // The player's set, a new one each day. The opponents fit their deck.
    void GetArenaDuel(const Deck& deck, const DoneHandler& onDone);
    // A new set at once, for duel points. The handler is only called when there are enough of them.
    EArenaManagerError PayDuelArena(const DoneHandler& onDone);
    // The deck that others meet.
    void SetDuelArenaDeck(const Deck& deck);

    void StartDuelArena(double opponentExternalId);
    // A duel against an opponent of the set has ended. Done when the server has heard of it, or can't.
    virtual void CompleteDuelArena(double opponentExternalId, MatchResultTypes result,
                                   const DoneHandler& onDone);
    // Those that were begun and never ended, as the game was left.
    void LoseUnfinishedDuels();
    // Sends the results that the server hasn't heard of.
    void CompletePendingDuelArenas(const DoneHandler& onDone);

    // With commas between the card templates; empty when there is none. Friends' decks fit the player's, too.
    // Ask for one at a time.
    virtual void GetFriendDeckByExternalId(const std::string& uid, const DeckHandler& onDeck);

private:
    // Counts a result on the device.
    void CountDuel(double opponentExternalId, MatchResultTypes result);
    void SendNextResult();
    void EndSending();
    void OnResultHeard(const CompleteDuelArenaResponse* response);
    // The server's word counts, and on top of it what it hasn't heard yet.
    void Take(const std::shared_ptr<Matches>& matches, const std::shared_ptr<PlayerRegistry>& registry);
    void FindNames(const Matches& matches);

    ArenaCacheLogic mCache;
    std::vector<DoneHandler> mAwaitingResults;
    std::map<std::string, std::string> mFriendDecks;  // the last known, by the friends' numbers
    std::shared_ptr<ServerQuestion<GetDuelArenaResponse>> mSetQuestion;
    std::shared_ptr<ServerQuestion<PayDuelArenaResponse>> mPurchase;
    std::shared_ptr<ServerQuestion<CompleteDuelArenaResponse>> mCompletion;
    std::shared_ptr<ServerQuestion<GetDeckByExternalIdResponse>> mDeckQuestion;
};

}  // namespace driftpeak::project
