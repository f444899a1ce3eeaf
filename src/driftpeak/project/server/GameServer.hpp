// Answers the game's requests as the game server does: sessions, versions and saves, and the arena with its
// opponents.
//
// It asks no manager and nothing of the runtime, so that it can run on a thread of its own. Saves stay on the
// device: the server accepts uploads and keeps none.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/core/servercom/ChannelMessages.hpp"
#include "driftpeak/core/player/PlayerMessages.hpp"
#include "driftpeak/project/arena/ArenaMessages.hpp"
#include "driftpeak/project/leaderboardvex/LeaderboardMessages.hpp"
#include "driftpeak/project/player/PlayerMessages.hpp"
#include "driftpeak/project/server/ServerState.hpp"
#include "platform/base/RandomSource.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

struct VEXMJSONSave;

class GameServer {
public:
    using Deck = std::vector<std::int32_t>;  // card templates, one entry for each copy

    struct Surroundings {
        const platform::Clock& clock;
        platform::RandomSource chance;
        std::string newestVersion;   // the newest version of the game
        std::vector<double> people;  // whom players can meet, by their numbers in the social network
        // Makes a deck whose cards are `share` times as good as those of the other one.
        std::function<Deck(const Deck& other, double share, platform::RandomSource& chance)> makeDeck;
        // What the device holds of a player; null for nothing.
        std::function<std::shared_ptr<VEXMJSONSave>(double externalId)> findSave = [](double) {
            return nullptr;
        };
        // False when it can't be kept: then the request is refused, and nothing has happened.
        std::function<bool(const ServerState& state)> keepState = [](const ServerState&) { return true; };
    };

    GameServer(Surroundings surroundings, ServerState state);
    GameServer(const GameServer&) = delete;
    GameServer& operator=(const GameServer&) = delete;

    // Null for a request that it doesn't know.
    std::shared_ptr<common::AbstractResponse> Answer(const common::AbstractRequest& request);

private:
    template <class Request, class Response>
    void On(void (GameServer::*operation)(const Request&, Response&)) {
        mOperations[&Request::StaticRecordType()] = [this,
                                                     operation](const common::AbstractRequest& request) {
            const auto response = std::make_shared<Response>();
            (this->*operation)(static_cast<const Request&>(request), *response);
            return response;
        };
    }

    void OnGetToken(const core::GetTokenRequest& request, core::GetTokenResponse& response);
    void OnGetVersion(const GetVersionRequest& request, GetVersionResponse& response);
    void OnPing(const common::PingRequest& request, common::PingResponse& response);

    void OnSendPlayerSave(const SendPlayerSaveRequest&, SendPlayerSaveResponse&) {}
    void OnGetPlayerSave(const GetPlayerSaveRequest& request, GetPlayerSaveResponse& response);
    void OnGetPlayerInfo(const GetPlayerInfoRequest&, GetPlayerInfoResponse&) {}
    void OnGetLastSavedDate(const GetLastSavedDateRequest& request, GetLastSavedDateResponse& response);

    void OnGetDuelArena(const GetDuelArenaRequest& request, GetDuelArenaResponse& response);
    void OnPayDuelArena(const PayDuelArenaRequest& request, PayDuelArenaResponse& response);
    void OnSetDuelArenaDeck(const SetDuelArenaDeckRequest& request, SetDuelArenaDeckResponse& response);
    void OnCompleteDuelArena(const CompleteDuelArenaRequest& request, CompleteDuelArenaResponse& response);
    void OnGetDeckByExternalId(const GetDeckByExternalIdRequest& request,
                               GetDeckByExternalIdResponse& response);

    void OnGetHighScores(const GetHighScoresRequest& request, GetHighScoresResponse& response);

    platform::Date Now() const { return {mSurroundings.clock.CalendarNow()}; }
    // Copies what the server knows of a player, or makes a record for a new one. The copy is changed, and
    // then given to `Keep`.
    std::shared_ptr<ServerPlayer> CopyPlayer(double externalId) const;
    // Keeps a changed copy. If that fails, the result is false, and the response gets an exception.
    bool Keep(const std::shared_ptr<ServerPlayer>& player, common::AbstractResponse& response);

    // Makes a leaderboard: of everybody, or of some people.
    template <class Row>
    std::vector<std::shared_ptr<Row>> MakeBoard(LeaderboardTypes type, const std::vector<double>& people,
                                                const ServerPlayer& player) const;

    bool IsNewSetDue(const ServerPlayer& player) const;
    // Makes up how the player's deck did on the last day, when others met it in the arena.
    void LetOthersFight(PlayerRegistry& registry);
    std::shared_ptr<Matches> CreateSet(const ServerPlayer& player);

    Surroundings mSurroundings;
    ServerState mState;  // its records never change: others take their place
    // Who has set a deck last: friends' decks are made about as good as theirs.
    double mLatestPlayer = platform::UNSET;
    std::unordered_map<const platform::RecordType*, std::function<std::shared_ptr<common::AbstractResponse>(
                                                        const common::AbstractRequest&)>>
        mOperations;
};

}  // namespace driftpeak::project
