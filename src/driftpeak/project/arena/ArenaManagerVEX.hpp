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

    // Asks for the player's set of opponents, which is a new one each day. Takes the player's deck, as the
    // opponents' decks are made about as good.
    void GetArenaDuel(const Deck& deck, const DoneHandler& onDone);
    // Buys a new set of opponents at once, for duel points. The handler is only called if the player has
    // enough of them.
    EArenaManagerError PayDuelArena(const DoneHandler& onDone);
    // Tells the server with which deck other players duel when they meet this player.
    void SetDuelArenaDeck(const Deck& deck);

    void StartDuelArena(double opponentExternalId);
    // Counts the result of a duel against an opponent of the set. The handler is called when the server has
    // heard of it, or can't be reached.
    virtual void CompleteDuelArena(double opponentExternalId, MatchResultTypes result,
                                   const DoneHandler& onDone);
    // Counts duels as lost that were begun and never ended, as the player left the game.
    void LoseUnfinishedDuels();
    // Sends the results that the server hasn't heard of.
    void CompletePendingDuelArenas(const DoneHandler& onDone);

    // Asks for a friend's deck. The answer lists card templates with commas between them; it is empty when
    // there is none. The deck is about as good as the player's. Ask for one at a time.
    virtual void GetFriendDeckByExternalId(const std::string& uid, const DeckHandler& onDeck);
    // The deck that came last for this friend, in the same form. Empty if none has come.
    std::string GetDeckStringByExternalId(const std::string& uid) const;

private:
    // Counts a result on the device.
    void CountDuel(double opponentExternalId, MatchResultTypes result);
    void SendNextResult();
    void EndSending();
    void OnResultHeard(const CompleteDuelArenaResponse* response);
    // Takes over what the server knows, and adds the results that it hasn't heard of yet.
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
