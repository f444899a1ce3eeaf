/*
 * Answers the guild manager's requests within the game, without a server. The constructor names a
 * handler for each request type. A handler fills in a response and gives it to AnswerLater, which
 * waits and then calls the manager's method for it. The asker thus gets control back before the
 * answer comes.
 */
#include "driftpeak/project/guild/GuildManagerDalMock.hpp"

#include "driftpeak/project/guild/GuildManager.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::project::guild {

namespace {

constexpr std::int32_t BEST_SCORE = 9999;
constexpr std::int32_t TOP = 50;

// Builds the list from best to worst: rank 1 has 9999 points, rank 2 has 9998, and rank 50 has
// 9950.
std::vector<std::shared_ptr<PlayerGuildInfo>> CreateTopFifty() {
    std::vector<std::shared_ptr<PlayerGuildInfo>> players;
    for (std::int32_t i = 0; i < TOP; ++i) {
        // The reference holds only until the next emplace_back, which may move the list's
        // elements, so it is used within one pass.
        const auto& player = players.emplace_back(std::make_shared<PlayerGuildInfo>());
        player->externalId = player->rank = i + 1;
        player->name = "bob";
        player->score = BEST_SCORE - i;
    }
    return players;
}

}  // namespace

GuildManagerDalMock::GuildManagerDalMock(GuildManager& manager)
    : GuildManagerDal(manager), mManager(manager) {
    Answer(&GuildManagerDalMock::DoGetTeamRequest, &GuildManagerDalMock::DoJoinTeamRequest,
           &GuildManagerDalMock::DoCancelJoinTeamRequest, &GuildManagerDalMock::DoGetTeamInfoRequest,
           &GuildManagerDalMock::DoGetPlayerInfoRequest);
}

// The caller names the manager's method as a template argument, and the response type follows from
// what is passed in.
template <auto OPERATION, class Response>
void GuildManagerDalMock::AnswerLater(Response response) {
    // The answer must outlive the handler that made it. The callback shares it, and the manager's
    // methods need an answer that they may change, which a plain captured copy would not give
    // them.
    const auto answer = std::make_shared<Response>(std::move(response));
    // This tween moves nothing. It waits, and like all tweens it rests while the game is in the background.
    platform::tween::To(
        &mManager, SERVER_DELAY, {},
        {.onComplete = {&mManager, [&manager = mManager, answer] { (manager.*OPERATION)(*answer); }}});
}

void GuildManagerDalMock::DoGetTeamRequest(const GetTeamRequest&) {
    // The team number keeps its default of 0, which the manager reads as no guild.
    AnswerLater<&GuildManager::OnGetTeamResponse>(GetTeamResponse());
}
void GuildManagerDalMock::DoJoinTeamRequest(const JoinTeamRequest&) {
    AnswerLater<&GuildManager::OnJoinTeamResponse>(JoinTeamResponse());
}
void GuildManagerDalMock::DoCancelJoinTeamRequest(const CancelJoinTeamRequest&) {
    AnswerLater<&GuildManager::OnCancelJoinTeamResponse>(CancelJoinTeamResponse());
}

void GuildManagerDalMock::DoGetTeamInfoRequest(const GetTeamInfoRequest&) {
    GetTeamInfoResponse response;
    response.teamRank = 1;
    response.teamScore = BEST_SCORE;
    response.top50 = CreateTopFifty();
    AnswerLater<&GuildManager::OnGetTeamInfoResponse>(response);
}

void GuildManagerDalMock::DoGetPlayerInfoRequest(const GetPlayerInfoRequest&) {
    GetPlayerInfoResponse response;
    // Score and rank match the first row of CreateTopFifty.
    response.playerScore = BEST_SCORE;
    response.playerRank = 1;
    AnswerLater<&GuildManager::OnGetPlayerInfoResponse>(response);
}

}  // namespace driftpeak::project::guild
