/*
 * Finds the handler for a request by its record type and lets it fill a fresh response. Handlers
 * that change a player work on a copy, which `Keep` puts in force only once the new state has been
 * stored. In the arena, a set of duels is made from the player's cards and challenge, and each
 * counted result moves the challenge from which the next set is made. Scores of other people are
 * not stored here but computed from their id and the time.
 */
#include "driftpeak/project/server/GameServer.hpp"

#include <algorithm>

#include "driftpeak/project/arena/ArenaRules.hpp"
#include "driftpeak/project/arena/EArenaConst.hpp"
#include "driftpeak/project/save/VEXMJSONSaveUtil.hpp"
#include "driftpeak/project/server/OthersScores.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Text.hpp"
#include "util/time/TimeUtil.hpp"

namespace driftpeak::project {

namespace {

constexpr double MAX_SEED = INT32_MAX;

// How good the decks of a set's opponents are, beside the player's: from the gentle start to the last one.
constexpr double CHALLENGES[EArenaConst::NBR_DUELS] = {0.92, 0.96, 1, 1.03, 1.06};
// After a won duel, the decks of the next set are this much better, and after a lost one worse. So in the
// long run, three of five duels are won.
constexpr double AFTER_A_WIN = 1.03;
// Three wins and two defeats almost cancel out: 1.03³ × 0.955² is about 0.997. A player who wins
// more often than that meets ever better decks, up to the limit below.
constexpr double AFTER_A_DEFEAT = 0.955;
// How many of their duels the players' own decks win when others fight them.
constexpr double SHARE_OF_DECKS = 0.4;
constexpr double LOWEST_CHALLENGE = 0.3;
// Both limits hold for the player's own factor, before it is multiplied by an entry of CHALLENGES.
// The decks of a set can therefore range from 0.3 × 0.92 = 0.276 to 2 × 1.06 = 2.12.
constexpr double HIGHEST_CHALLENGE = 2;

// Serves as the projection in searches by id. It reads the registry unchecked, so every player in
// the state must have one; `CopyPlayer` gives one to new players.
double IdOf(const std::shared_ptr<ServerPlayer>& player) { return player->registry->externalId; }

}  // namespace

GameServer::GameServer(Surroundings surroundings, ServerState state)
    : mSurroundings(std::move(surroundings)), mState(std::move(state)) {
    // The handler's parameter types decide which request it is registered for. A second handler
    // for the same request type would replace the first.
    On(&GameServer::OnGetToken);
    On(&GameServer::OnGetVersion);
    On(&GameServer::OnPing);
    On(&GameServer::OnSendPlayerSave);
    On(&GameServer::OnGetPlayerSave);
    On(&GameServer::OnGetPlayerInfo);
    On(&GameServer::OnGetLastSavedDate);
    On(&GameServer::OnGetDuelArena);
    On(&GameServer::OnPayDuelArena);
    On(&GameServer::OnSetDuelArenaDeck);
    On(&GameServer::OnCompleteDuelArena);
    On(&GameServer::OnGetDeckByExternalId);
    On(&GameServer::OnGetHighScores);
}

std::shared_ptr<common::AbstractResponse> GameServer::Answer(const common::AbstractRequest& request) {
    // The key is the address of the record type, so only the exact type matches: a request derived
    // from a registered one is not found under its base unless it shares that record type.
    const auto operation = mOperations.find(&request.GetRecordType());
    return operation == mOperations.end() ? nullptr : operation->second(request);
}

// --- The session ---

void GameServer::OnGetToken(const core::GetTokenRequest&, core::GetTokenResponse& response) {
    response.seed = static_cast<std::int32_t>(mSurroundings.chance.Next() * MAX_SEED);
    response.token = "session " + platform::NumberToText(mSurroundings.chance.Next() * MAX_SEED);
}

void GameServer::OnGetVersion(const GetVersionRequest&, GetVersionResponse& response) {
    response.version = mSurroundings.newestVersion;
    response.cdn = "";
}

void GameServer::OnPing(const common::PingRequest& request, common::PingResponse& response) {
    response.gameframe = request.gameframe;
}

// --- The player's save ---

void GameServer::OnGetPlayerSave(const GetPlayerSaveRequest& request, GetPlayerSaveResponse& response) {
    // Without a save the response goes back with its field untouched, and without an exception.
    if (const auto save = mSurroundings.findSave(request.externalId))
        response.playerSave = VEXMJSONSaveUtil::Pack(save);
}

void GameServer::OnGetLastSavedDate(const GetLastSavedDateRequest& request,
                                    GetLastSavedDateResponse& response) {
    if (const auto save = mSurroundings.findSave(request.externalId))
        response.lastSavedDate = save->lastSavedDate;
}

// --- The players ---

std::shared_ptr<ServerPlayer> GameServer::CopyPlayer(double externalId) const {
    const auto known = std::ranges::find(mState.players, externalId, IdOf);
    // The whole graph is cloned because registry, set and duels hang on shared pointers. With a
    // shallow copy, a handler would change the records in `mState` even when `Keep` fails later.
    if (known != mState.players.end()) return platform::CloneRecordGraph(**known);
    // A new player has no set yet, and enters the state only when a handler passes the record to
    // `Keep`.
    const auto player = std::make_shared<ServerPlayer>();
    player->registry = std::make_shared<PlayerRegistry>();
    player->registry->externalId = externalId;
    return player;
}

bool GameServer::Keep(const std::shared_ptr<ServerPlayer>& player, common::AbstractResponse& response) {
    // The change is made in a second state: replacing a pointer in its list leaves the list of
    // `mState` as it was.
    ServerState next = mState;
    const auto known = std::ranges::find(next.players, IdOf(player), IdOf);
    if (known != next.players.end())
        *known = player;
    else
        next.players.push_back(player);
    // Storing comes before the move, so memory never runs ahead of what was kept. After a failure
    // the next request still sees the old records.
    if (mSurroundings.keepState(next)) {
        mState = std::move(next);
        return true;
    }
    response.exception = std::make_shared<common::AbstractException>();
    response.exception->message = "The server can't keep it.";
    return false;
}

// --- The arena ---

void GameServer::OnGetDuelArena(const GetDuelArenaRequest& request, GetDuelArenaResponse& response) {
    const auto player = CopyPlayer(request.externalId);
    // The cards must be set before `CreateSet`, which builds the opponents' decks from them. They
    // are kept even if no new set is due.
    player->registry->cardTemplatesId = request.cardTemplatesId;
    if (IsNewSetDue(*player)) {
        // Only a player who already had a set gets made-up fights; on a first visit the counters
        // stay as they are.
        if (player->matches) LetOthersFight(*player->registry);
        player->matches = CreateSet(*player);
    }
    if (!Keep(player, response)) return;
    response.matches = player->matches;
    response.playerRegistry = player->registry;
}

void GameServer::OnPayDuelArena(const PayDuelArenaRequest& request, PayDuelArenaResponse& response) {
    const auto player = CopyPlayer(request.externalId);
    // Makes a new set whether or not one is due, from the cards kept last. Duels still pending in
    // the old set are dropped with it.
    player->matches = CreateSet(*player);
    if (Keep(player, response)) response.matches = player->matches;
}

void GameServer::OnSetDuelArenaDeck(const SetDuelArenaDeckRequest& request,
                                    SetDuelArenaDeckResponse& response) {
    const auto player = CopyPlayer(request.externalId);
    player->registry->cardTemplatesId = request.cardsTemplateId;
    // Set only after `Keep` has succeeded, so the id belongs to a player in `mState`. It is not
    // part of the stored state.
    if (Keep(player, response)) mLatestPlayer = request.externalId;
}

void GameServer::OnCompleteDuelArena(const CompleteDuelArenaRequest& request,
                                     CompleteDuelArenaResponse& response) {
    const auto player = CopyPlayer(request.externalId);
    const auto duel =
        player->matches ? ArenaRules::FindDuel(*player->matches, request.opponentExternalId) : nullptr;
    // A result that comes again, or too late, changes nothing.
    if (duel && duel->matchResultId == MatchResultTypes::PENDING) {
        // Must come first, since the lines below read the duel's score and result. The duel
        // belongs to the copied player, so the changes reach `Keep` with it.
        ArenaRules::CountDuel(*duel, request.matchResultId, *player->matches, *player->registry);
        const std::int32_t week = OthersScores::WeekOf(Now());
        // The exchange stores the present week and returns the former one. If week 10 was stored
        // and it is now week 11, the score falls to 0 before this duel's points are added.
        if (std::exchange(player->week, week) != week) player->weeklyScore = 0;
        player->weeklyScore += duel->matchScore;
        const bool isWon = duel->matchResultId == MatchResultTypes::VICTORY;
        if (isWon) player->lastScoreDate = Now();
        // Whatever isn't a victory counts as a defeat here. From 1, a win leads to 1.03 and a
        // defeat after it to about 0.984; from 1.98, a win would give 2.04 and is cut to 2. The
        // decks of the present set are already made, so only the next set feels it.
        player->challenge = std::clamp(player->challenge * (isWon ? AFTER_A_WIN : AFTER_A_DEFEAT),
                                       LOWEST_CHALLENGE, HIGHEST_CHALLENGE);
        if (!Keep(player, response)) return;
    }
    response.matches = player->matches;
    response.playerRegistry = player->registry;
}

// A clock that was set back must not keep the player waiting.
bool GameServer::IsNewSetDue(const ServerPlayer& player) const {
    // The test for a missing set must stay first, because the other two dereference it.
    return !player.matches ||
           Now().time >= ArenaRules::GetNextSetDate(*player.matches, mSurroundings.clock).time ||
           Now().time < player.matches->lastDateGenerated.value_or(platform::Date()).time;
}

void GameServer::LetOthersFight(PlayerRegistry& registry) {
    for (std::int32_t i = 0; i < EArenaConst::NBR_DUELS; ++i)
        ++(mSurroundings.chance.Next() < SHARE_OF_DECKS ? registry.aiVictories : registry.aiDefeat);
}

std::shared_ptr<Matches> GameServer::CreateSet(const ServerPlayer& player) {
    std::vector<double> people = mSurroundings.people;
    // Leaves out the player and everybody in the previous set, so nobody is met in two sets
    // running. If few people remain, the new set is shorter or even empty.
    std::erase_if(people, [&](double id) {
        return id == player.registry->externalId ||
               (player.matches && ArenaRules::FindDuel(*player.matches, id));
    });
    const auto set = std::make_shared<Matches>();
    set->externalId = player.registry->externalId;
    set->lastDateGenerated = Now();
    if (player.matches) set->bonusTypeId = player.matches->bonusTypeId;
    while (set->duels.size() < std::size(CHALLENGES) && !people.empty()) {
        // The cast cuts off the fraction: with 8 people, a draw of 0.5 picks index 4. The draw
        // must stay below 1, or the iterator would point past the last person.
        const auto chosen = people.begin() + static_cast<std::ptrdiff_t>(mSurroundings.chance.Next() *
                                                                         static_cast<double>(people.size()));
        const auto& duel = set->duels.emplace_back(std::make_shared<DuelArena>());
        duel->externalId = *chosen;
        duel->matchResultId = MatchResultTypes::PENDING;
        duel->opponentScore = OthersScores::GetAllTimeScore(*chosen, Now());
        // Removing the chosen person keeps opponents distinct, which matters because duels are
        // looked up by opponent id. It must follow the last use of `chosen`, which it invalidates.
        people.erase(chosen);
    }
    // Who has more points has the better cards.
    std::ranges::sort(set->duels, {}, [](const auto& duel) { return duel->opponentScore; });
    // Relies on the sort above: position i takes CHALLENGES[i], so the lowest score gets the
    // weakest deck. With a challenge of 1.1, the first deck is made at 1.012 and a fifth at 1.166.
    // A set of three uses only the first three factors.
    for (std::size_t i = 0; i < set->duels.size(); ++i)
        set->duels[i]->cardTemplatesId = mSurroundings.makeDeck(
            player.registry->cardTemplatesId, player.challenge * CHALLENGES[i], mSurroundings.chance);
    return set;
}

// Makes the deck of another player: the same one all day, as long as the player who asks has the same cards.
void GameServer::OnGetDeckByExternalId(const GetDeckByExternalIdRequest& request,
                                       GetDeckByExternalIdResponse& response) {
    const auto player = std::ranges::find(mState.players, mLatestPlayer, IdOf);
    if (player == mState.players.end()) return;
    // The floor gives one number for the whole day, and MAX_SEED keeps the days apart: id 7 on day
    // 2 gives 2 × 2147483647 + 7 = 4294967301. Whole ids from 0 up to just below MAX_SEED can't
    // run into another day's seeds.
    const double seed = request.externalId + std::floor(Now().time / util::TimeUtil::DAY) * MAX_SEED;
    // A source of its own is needed for a repeatable deck; the shared one moves on with every
    // draw.
    platform::RandomSource chance(static_cast<std::uint64_t>(seed));
    for (const std::int32_t card :
         mSurroundings.makeDeck((*player)->registry->cardTemplatesId, (*player)->challenge, chance))
        response.deck += (response.deck.empty() ? "" : ",") + std::to_string(card);
}

// --- The boards ---

template <class Row>
std::vector<std::shared_ptr<Row>> GameServer::MakeBoard(LeaderboardTypes type,
                                                        const std::vector<double>& people,
                                                        const ServerPlayer& player) const {
    const bool isWeekly = type == LeaderboardTypes::WEEKLY || type == LeaderboardTypes::WEEKLY_FRIEND;
    std::vector<std::shared_ptr<Row>> board;
    const auto add = [&](double externalId, std::int32_t score, std::optional<platform::Date> date) {
        const auto& row = board.emplace_back(std::make_shared<Row>());
        // Counted after the row was added, so ids start at 1. They follow the order of adding, not
        // the score, as the board isn't sorted here.
        row->id = static_cast<std::int32_t>(board.size());
        row->externalId = externalId;
        row->scoreTypeId = ScoreTypes::ARENA;
        row->leaderboardTypeId = type;
        row->score = score;
        row->dateAdded = date;
    };
    // Players without points stand on the board, too.
    const bool hasPlayedThisWeek = player.week == OthersScores::WeekOf(Now());
    // The player's row must be added first: `OnGetHighScores` takes the front of a board as the
    // player's own.
    add(player.registry->externalId,
        isWeekly ? (hasPlayedThisWeek ? player.weeklyScore : 0) : player.registry->score,
        player.lastScoreDate);
    // The list may contain the player, who would otherwise stand on the board twice.
    for (const double id : people)
        if (id != player.registry->externalId)
            add(id,
                isWeekly ? OthersScores::GetWeeklyScore(id, Now()) : OthersScores::GetAllTimeScore(id, Now()),
                Now());
    return board;
}

void GameServer::OnGetHighScores(const GetHighScoresRequest& request, GetHighScoresResponse& response) {
    // Only read here and never given to `Keep`, so asking for the boards doesn't add an unknown
    // player to the state.
    const auto player = CopyPlayer(request.externalId);
    std::vector<double> friends;
    for (const std::string& uid : request.friendExternalIds) friends.push_back(platform::TextToNumber(uid));
    using enum LeaderboardTypes;
    response.highScoreAllTime = MakeBoard<HighScoreAllTime>(ALLTIME, mSurroundings.people, *player);
    response.highScoreWeekly = MakeBoard<HighScoreWeekly>(WEEKLY, mSurroundings.people, *player);
    response.highScoreFriendAllTime = MakeBoard<HighScoreFriendAllTime>(ALLTIME_FRIEND, friends, *player);
    response.highScoreFriendWeekly = MakeBoard<HighScoreFriendWeekly>(WEEKLY_FRIEND, friends, *player);
    // Never empty, even without people or friends, because `MakeBoard` adds the player in any
    // case.
    response.playerHighScoreAllTime = response.highScoreAllTime.front();
    response.playerHighScoreWeekly = response.highScoreWeekly.front();
    response.lastRefresh = Now();
}

}  // namespace driftpeak::project
