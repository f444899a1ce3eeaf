// The arena's records, as the save keeps them.
#pragma once

#include <string>
#include <string_view>

#include "driftpeak/project/arena/Matches.hpp"
#include "platform/base/Callback.hpp"

namespace driftpeak::project {

class IArenaManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.project.arena::ArenaManagerVEX";
    virtual ~IArenaManager() = default;

    virtual void PutMatches(const std::shared_ptr<Matches>& matches) = 0;
    virtual void PutPlayerRegistry(const std::shared_ptr<PlayerRegistry>& registry) = 0;
    // Forgets what was put. The duels that the server hasn't heard of yet stay.
    virtual void ClearRecords() = 0;
    // Forgets those too: the player starts anew.
    virtual void ClearUnsentDuels() = 0;

    // Null without a user of the social network.
    virtual std::shared_ptr<Matches> GetCurrentUserMatches() const = 0;
    virtual std::shared_ptr<PlayerRegistry> GetCurrentUserPlayerRegistry() const = 0;

    // Reports a duel against an opponent of the player's set. Without a connection, the device keeps the
    // score, and answers within the call. A server that fails leaves the handler uncalled.
    virtual void CompleteDuelArena(double /*opponentExternalId*/, MatchResultTypes,
                                   const platform::Callback<void()>& onDone) {
        onDone();
    }

    // Of a friend who plays the game, as card templates with commas between them; empty when there is none.
    using DeckHandler = platform::Callback<void(const std::string& deck)>;
    virtual void GetFriendDeckByExternalId(const std::string&, const DeckHandler& onDeck) { onDeck(""); }

    // The unsent duels, from the device's settings.
    virtual void LoadSettings() = 0;
};

}  // namespace driftpeak::project
