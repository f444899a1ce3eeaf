// Small games that the server runs for several players: what they consist of, and how players find each
// other, play and end them. `MinigameManager` has the quick way through; whoever wants more sends the other
// requests, and listens for the classes of their answers.
#pragma once

#include <optional>

#include "common/core/amf/Message.hpp"
#include "common/core/dal/RecordStore.hpp"
#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core::minigame {

// The only type has the value 0, so a `typeId` that nobody has filled reads as `DEFAULT`.
enum class MinigameTypes : std::int32_t { DEFAULT = 0 };
// A new type needs a row here besides its enumerator.
inline constexpr common::EnumRow<MinigameTypes> MINIGAME_TYPES[] = {
    ENUM_ROW(MinigameTypes, DEFAULT, 1286985272),
};
// The argument only selects the table by its type; its value is not used.
constexpr auto EnumRows(MinigameTypes) { return std::span(MINIGAME_TYPES); }

// As with `MinigameTypes`, an unfilled value equals `DEFAULT`.
enum class MinigameParameterTypes : std::int32_t { DEFAULT = 0 };
inline constexpr common::EnumRow<MinigameParameterTypes> MINIGAME_PARAMETER_TYPES[] = {
    ENUM_ROW(MinigameParameterTypes, DEFAULT, 1286985273),
};
// The overload for parameter types; the two tables stay apart because the enumerations are
// distinct types.
constexpr auto EnumRows(MinigameParameterTypes) { return std::span(MINIGAME_PARAMETER_TYPES); }

// A setting with its bounds. The record itself does not keep `value` between `minValue` and
// `maxValue`, so whoever changes it has to.
struct MinigameParameter : platform::Record {
    RECORD(MinigameParameter)
    std::int32_t id = 0;
    MinigameParameterTypes parameterTypeId{};
    double nameRID = platform::UNSET;  // the id of a text, as is any other `…RID`
    std::string resourceName;
    std::int32_t difficultyRatioId = 0;
    std::int32_t minValue = 0;
    std::int32_t value = 0;
    std::int32_t maxValue = 0;
};
// One team and the number of players it takes. `SetTeamParametersRequest` carries the same two
// bounds.
struct MinigameTeam : platform::Record {
    RECORD(MinigameTeam)
    std::int32_t id = 0;
    double nameRID = platform::UNSET;
    std::string resourceName;
    std::int32_t difficultyRatioId = 0;
    std::int32_t minNumberPlayer = 0;
    std::int32_t maxNumberPlayer = 0;
};
// One difficulty of a level: who can play it, and with what settings.
struct MinigameDifficultyRatio : platform::Record {
    RECORD(MinigameDifficultyRatio)
    std::int32_t id = 0;
    double nameRID = platform::UNSET;
    std::string resourceName;
    std::int32_t scoreRatio = 0;
    std::int32_t scoreRatioThreshold = 0;
    std::int32_t absoluteScoreCap = 0;
    // Teams and parameters hang on the difficulty, not on the level, so two difficulties of one
    // level can differ in both.
    std::vector<std::shared_ptr<MinigameTeam>> teams;
    std::vector<std::shared_ptr<MinigameParameter>> parameters;
};
// The middle of the nesting: a template has levels, a level has difficulties, and a difficulty has
// teams and parameters.
struct MinigameLevel : platform::Record {
    RECORD(MinigameLevel)
    std::int32_t id = 0;
    double nameRID = platform::UNSET;
    std::string resourceName;
    std::int32_t orderId = 0;
    std::vector<std::shared_ptr<MinigameDifficultyRatio>> difficultyRatios;
};
// Refers to a statistic and an achievement by id only, so both have to be looked up elsewhere.
struct MinigameStat : platform::Record {
    RECORD(MinigameStat)
    std::int32_t id = 0;
    double nameRID = platform::UNSET;
    std::int32_t statId = 0;
    std::int32_t achievementId = 0;
};
// The root of the nesting. It holds its levels and stats by shared pointer, so whoever keeps a
// template keeps the whole tree below it alive.
struct MinigameTemplate : platform::Record {
    RECORD(MinigameTemplate)
    std::int32_t id = 0;
    // `MinigameCache` takes this member as its second key, so a change of its name or type reaches
    // the store as well.
    MinigameTypes typeId{};
    double nameRID = platform::UNSET;
    std::string resourceName;
    double descriptionRID = platform::UNSET;
    std::string resourceDescription;
    bool active = false;
    std::int32_t timespanBetweenGames = 0;
    std::vector<std::shared_ptr<MinigameLevel>> levels;
    std::vector<std::shared_ptr<MinigameStat>> stats;
};

// A store for templates, which are also found by type. A game that has some fills it.
using MinigameCache = common::RecordStore<MinigameTemplate, &MinigameTemplate::typeId>;

// --- Quick games: one call to start, one to end ---

struct QuickStartMinigameRequest : common::AbstractRequest {
    RECORD(QuickStartMinigameRequest)
    std::int32_t avatarId = 0;
    std::int32_t minigameTemplateId = 0;
};
// Brings the id that `MinigameManager` keeps and sends back when the game ends.
struct QuickStartMinigameResponse : common::AbstractResponse {
    RECORD(QuickStartMinigameResponse)
    double instanceId = platform::UNSET;
};
struct QuickEndMinigameRequest : common::AbstractRequest {
    RECORD(QuickEndMinigameRequest)
    std::int32_t score = 0;
    // The manager fills this from its 32-bit copy: an id of 1234.0 is kept as 1234 and sent as
    // 1234.0 again. If no start has been answered yet, the manager puts -1 here, not `UNSET`.
    double instanceId = platform::UNSET;
};
// Carries nothing of its own; the manager takes its arrival as the news and does not read it.
struct QuickEndMinigameResponse : common::AbstractResponse {
    RECORD(QuickEndMinigameResponse)
};

// An entry of `GetHighScoreResponse`. The event of the manager copies the pointers, not the
// entries, so listeners share these records with the response.
struct MinigameHighScore : platform::Record {
    RECORD(MinigameHighScore)
    std::int32_t avatarPlayerId = 0;
    std::int32_t minigameTemplateId = 0;
    std::int32_t score = 0;
    std::int32_t rank = 0;
    std::int32_t rankTypeId = 0;
};
struct GetHighScoreRequest : common::AbstractRequest {
    RECORD(GetHighScoreRequest)
    std::int32_t mingameTemplateId = 0;  // really travels without its second "i"
    std::int32_t avatarId = 0;
};
struct GetHighScoreResponse : common::AbstractResponse {
    RECORD(GetHighScoreResponse)
    std::vector<std::shared_ptr<MinigameHighScore>> highScores;
};

// --- The lobby ---

struct GetInstancesResponseData : platform::Record {
    RECORD(GetInstancesResponseData)
    double id = platform::UNSET;
    // These three flags are the properties that the `skip` flags of `GetInstancesRequest` refer
    // to.
    bool full = false;
    bool passwordProtected = false;
    bool locked = false;
    double nameRID = platform::UNSET;
    double descriptionRID = platform::UNSET;
};
// The flags leave out instances that are full, locked or protected by a password.
struct GetInstancesRequest : common::AbstractRequest {
    RECORD(GetInstancesRequest)
    bool skipFull = false;
    bool skipLocked = false;
    bool skipPasswordProtected = false;
    // With the flags left at false, nothing is left out for this template.
    std::int32_t templateId = 0;
};
struct GetInstancesResponse : common::AbstractResponse {
    RECORD(GetInstancesResponse)
    std::vector<std::shared_ptr<GetInstancesResponseData>> GetInstancesResponseDataArray;
};
// The name has two fields, a number in `localizationIdName` and a text in `name`; both are unset
// at first.
struct CreateRequest : common::AbstractRequest {
    RECORD(CreateRequest)
    std::int32_t templateId = 0;
    double localizationIdName = platform::UNSET;
    std::optional<std::string> name;
    // Unset is not the same as an empty text.
    std::optional<std::string> password;
};
// Whoever creates an instance is told a team at once, but no player id, which `JoinResponse` does
// have.
struct CreateResponse : common::AbstractResponse {
    RECORD(CreateResponse)
    double instanceId = platform::UNSET;
    std::int32_t teamId = 0;
};
struct JoinRequest : common::AbstractRequest {
    RECORD(JoinRequest)
    double instanceId = platform::UNSET;
    std::optional<std::string> password;
};
// Names the template too, because `JoinRequest` gives only an instance and does not say what is
// played there.
struct JoinResponse : common::AbstractResponse {
    RECORD(JoinResponse)
    std::int32_t templateId = 0;
    std::int32_t playerId = 0;
    std::int32_t teamId = 0;
};
// Names no instance, only what to play.
struct QuickJoinRequest : common::AbstractRequest {
    RECORD(QuickJoinRequest)
    std::int32_t templateId = 0;
};
// Names neither a player nor an instance; the answer says who has left.
struct LeaveRequest : common::AbstractRequest {
    RECORD(LeaveRequest)
};
struct LeaveResponse : common::AbstractResponse {
    RECORD(LeaveResponse)
    std::int32_t playerId = 0;
};
// Names the instance besides the player, unlike `KickPlayerRequest`, which has the player alone.
struct InvitePlayerRequest : common::AbstractRequest {
    RECORD(InvitePlayerRequest)
    std::int32_t playerId = 0;
    double instanceId = platform::UNSET;
};
struct InvitePlayerResponse : common::AbstractResponse {
    RECORD(InvitePlayerResponse)
    std::int32_t playerId = 0;
    double instanceId = platform::UNSET;
};

// The state of one player. `JoinTeamResponse` and `SetReadyResponse` carry the same ids and flag,
// so a list of players can be kept up to date from them.
struct GetPlayersResponseData : platform::Record {
    RECORD(GetPlayersResponseData)
    std::int32_t playerId = 0;
    std::int32_t teamId = 0;
    bool ready = false;
};
struct GetPlayersRequest : common::AbstractRequest {
    RECORD(GetPlayersRequest)
    double instanceId = platform::UNSET;
};
struct GetPlayersResponse : common::AbstractResponse {
    RECORD(GetPlayersResponse)
    std::vector<std::shared_ptr<GetPlayersResponseData>> GetPlayersResponseDataArray;
};
// The sender does not say who it is; the answer adds the player to the team.
struct JoinTeamRequest : common::AbstractRequest {
    RECORD(JoinTeamRequest)
    std::int32_t teamId = 0;
};
struct JoinTeamResponse : common::AbstractResponse {
    RECORD(JoinTeamResponse)
    std::int32_t playerId = 0;
    std::int32_t teamId = 0;
};
// One message for both directions: true for ready, false to take it back.
struct SetReadyRequest : common::AbstractRequest {
    RECORD(SetReadyRequest)
    bool ready = false;
};
// Names the player besides the flag, so the change can be matched to an entry of
// `GetPlayersResponse`.
struct SetReadyResponse : common::AbstractResponse {
    RECORD(SetReadyResponse)
    std::int32_t playerId = 0;
    bool ready = false;
};

// --- What the owner of an instance decides ---

struct KickPlayerRequest : common::AbstractRequest {
    RECORD(KickPlayerRequest)
    std::int32_t playerId = 0;
};
struct KickPlayerResponse : common::AbstractResponse {
    RECORD(KickPlayerResponse)
    std::int32_t playerId = 0;
};
// Has the same field as `KickPlayerRequest`, so only the class tells a ban from a kick.
struct BanPlayerRequest : common::AbstractRequest {
    RECORD(BanPlayerRequest)
    std::int32_t playerId = 0;
};
struct BanPlayerResponse : common::AbstractResponse {
    RECORD(BanPlayerResponse)
    std::int32_t playerId = 0;
};
// Here the player is the one who becomes the owner.
struct SetOwnerRequest : common::AbstractRequest {
    RECORD(SetOwnerRequest)
    std::int32_t playerId = 0;
};
struct SetOwnerResponse : common::AbstractResponse {
    RECORD(SetOwnerResponse)
    std::int32_t playerId = 0;
};
// Locks with true and unlocks with false; there is no separate message to unlock.
struct SetLockRequest : common::AbstractRequest {
    RECORD(SetLockRequest)
    bool locked = false;
};
struct SetLockResponse : common::AbstractResponse {
    RECORD(SetLockResponse)
    bool locked = false;
};
struct SetPasswordRequest : common::AbstractRequest {
    RECORD(SetPasswordRequest)
    std::optional<std::string> password;
};
struct SetPasswordResponse : common::AbstractResponse {
    // A plain string, unlike the optional of the request, so an absent password and an empty one
    // look alike here.
    RECORD(SetPasswordResponse)
    std::string password;
};
// Level and difficulty travel together, as a difficulty belongs to a level.
struct SetLevelDifficultyRequest : common::AbstractRequest {
    RECORD(SetLevelDifficultyRequest)
    std::int32_t levelId = 0;
    std::int32_t difficultyId = 0;
};
struct SetLevelDifficultyResponse : common::AbstractResponse {
    RECORD(SetLevelDifficultyResponse)
    std::int32_t levelId = 0;
    std::int32_t difficultyId = 0;
};
// Both bounds are plain numbers and always part of the message. To change only the maximum to 4,
// fill in the current minimum as well, or it goes out as 0.
struct SetTeamParametersRequest : common::AbstractRequest {
    RECORD(SetTeamParametersRequest)
    std::int32_t teamId = 0;
    std::int32_t minNumberPlayer = 0;
    std::int32_t maxNumberPlayer = 0;
};
struct SetTeamParametersResponse : common::AbstractResponse {
    RECORD(SetTeamParametersResponse)
    std::int32_t teamId = 0;
    std::int32_t minNumberPlayer = 0;
    std::int32_t maxNumberPlayer = 0;
};
// One change: which parameter, and its new value. `SetParametersResponseData` has the same fields
// but is a class of its own for the answer.
struct SetParameterRequestData : platform::Record {
    RECORD(SetParameterRequestData)
    std::int32_t parameterId = 0;
    std::int32_t parameterValue = 0;
};
struct SetParametersResponseData : platform::Record {
    RECORD(SetParametersResponseData)
    std::int32_t parameterId = 0;
    std::int32_t parameterValue = 0;
};
// Changes several parameters of one difficulty at once: two changes make two entries under a
// single `difficultyId`.
struct SetParametersRequest : common::AbstractRequest {
    RECORD(SetParametersRequest)
    std::int32_t difficultyId = 0;
    std::vector<std::shared_ptr<SetParameterRequestData>> SetParameterRequestDataArray;
};
// Lists parameters and values but not the difficulty, which only the request names.
struct SetParametersResponse : common::AbstractResponse {
    RECORD(SetParametersResponse)
    std::vector<std::shared_ptr<SetParametersResponseData>> SetParametersResponseDataArray;
};

// --- The game ---

struct LoadedRequest : common::AbstractRequest {
    RECORD(LoadedRequest)
};
struct LoadedResponse : common::AbstractResponse {
    RECORD(LoadedResponse)
};
// Asks without proposing a time; the frame to start at comes with the answer.
struct StartAtRequest : common::AbstractRequest {
    RECORD(StartAtRequest)
};
struct StartAtResponse : common::AbstractResponse {
    RECORD(StartAtResponse)
    double gameframe = platform::UNSET;  // on the clock of `common::GameLoop`
};
struct ActionRequest : common::AbstractRequest {
    RECORD(ActionRequest)
};
struct ActionResponse : common::AbstractResponse {
    RECORD(ActionResponse)
};
struct GetScoreRequest : common::AbstractRequest {
    RECORD(GetScoreRequest)
};
struct GetScoreResponse : common::AbstractResponse {
    RECORD(GetScoreResponse)
    std::int32_t score = 0;
    std::int32_t scoreRatio = 0;
};
// Only the score is sent. The answer brings a score and also the ratio, which the sender does not
// supply.
struct SynchronizeScoreRequest : common::AbstractRequest {
    RECORD(SynchronizeScoreRequest)
    std::int32_t score = 0;
};
struct SynchronizeScoreResponse : common::AbstractResponse {
    RECORD(SynchronizeScoreResponse)
    std::int32_t score = 0;
    std::int32_t scoreRatio = 0;
};
struct GetStatisticsRequest : common::AbstractRequest {
    RECORD(GetStatisticsRequest)
    std::int32_t playerId = 0;
    std::int32_t minigameId = 0;
};
struct GetStatisticsResponse : common::AbstractResponse {
    RECORD(GetStatisticsResponse)
};
// The result of one player, listed in `StopMinigameResponse`.
struct MinigamePlayer : platform::Record {
    RECORD(MinigamePlayer)
    std::int32_t id = 0;
    std::int32_t score = 0;
    std::int32_t scoreRatio = 0;
};
struct StopMinigameRequest : common::AbstractRequest {
    RECORD(StopMinigameRequest)
};
// `cash` and `pex` stand beside the list and not in its entries, so a message has one amount of
// each, however many players it lists.
struct StopMinigameResponse : common::AbstractResponse {
    RECORD(StopMinigameResponse)
    std::vector<std::shared_ptr<MinigamePlayer>> players;
    std::int32_t cash = 0;
    std::int32_t pex = 0;
};

// --- What the server tells without a request ---

struct PlayerMeetsRequirementResponse : common::AbstractResponse {
    RECORD(PlayerMeetsRequirementResponse)
};
// Starting and stopping a level have the same single field, so a listener has to go by the class
// to know which one is meant.
struct StartLevelAtResponse : common::AbstractResponse {
    RECORD(StartLevelAtResponse)
    double gameframe = platform::UNSET;
};
struct StopLevelAtResponse : common::AbstractResponse {
    RECORD(StopLevelAtResponse)
    double gameframe = platform::UNSET;
};
struct TimeoutResponse : common::AbstractResponse {
    RECORD(TimeoutResponse)
};
struct AbortResponse : common::AbstractResponse {
    RECORD(AbortResponse)
    std::int32_t playerId = 0;
};
// The three chat messages have the same fields; only the class tells whether a text was private,
// public or for the team.
struct SendPrivateMessageResponse : common::AbstractResponse {
    RECORD(SendPrivateMessageResponse)
    std::int32_t playerId = 0;
    std::string message;
};
struct SendPublicMessageResponse : common::AbstractResponse {
    RECORD(SendPublicMessageResponse)
    std::int32_t playerId = 0;
    std::string message;
};
struct SendTeamMessageResponse : common::AbstractResponse {
    RECORD(SendTeamMessageResponse)
    std::int32_t playerId = 0;
    std::string message;
};

// Registers the whole package, so one call covers the quick games, the lobby and the running game
// alike.
void RegisterMinigameMessages();

}  // namespace driftpeak::core::minigame
