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
    // Forgets the records that the save has put here. The duels that the server hasn't heard of yet stay.
    virtual void ClearRecords() = 0;
    // Forgets the unsent duels too, as the player starts anew.
    virtual void ClearUnsentDuels() = 0;

    // Null if there is no user of the social network.
    virtual std::shared_ptr<Matches> GetCurrentUserMatches() const = 0;
    virtual std::shared_ptr<PlayerRegistry> GetCurrentUserPlayerRegistry() const = 0;

    // Reports a duel against one of the player's opponents. Without a connection, the device keeps the score
    // and answers before this returns. If the server fails, the handler is never called.
    virtual void CompleteDuelArena(double /*opponentExternalId*/, MatchResultTypes,
                                   const platform::Callback<void()>& onDone) {
        onDone();
    }

    // Takes a friend's deck, as ids of card templates with commas between them. Empty if the friend has none.
    using DeckHandler = platform::Callback<void(const std::string& deck)>;
    virtual void GetFriendDeckByExternalId(const std::string&, const DeckHandler& onDeck) { onDeck(""); }

    // Loads the unsent duels from the device's settings.
    virtual void LoadSettings() = 0;
};

}  // namespace driftpeak::project
