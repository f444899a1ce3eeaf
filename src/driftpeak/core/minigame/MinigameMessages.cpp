/*
 * Describes the records of the mini-games: for each, its struct, its base, its package and its
 * fields. Templates, high scores, the lobby and the running game share one package, so a single
 * call of `RegisterMinigameMessages` registers them together. The structs are declared in the
 * header and the descriptions only name their fields, so the two have to be changed together. A
 * new message therefore takes two steps, a struct there and a line here, and no change to the
 * register function.
 */
#include "driftpeak/core/minigame/MinigameMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core::minigame {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

// One package for the whole file. It stands before the descriptions, which name it as their third
// argument, and the register function at the end works on this same object. As it is static, other
// files cannot name it: a record that should belong to this package has to be described here.
static platform::RecordPackage MINIGAME("com.ziruvurizor.driftpeak.core.minigame.amf");

// What follows the package are the fields, spelled as in the struct, oddities included:
// `mingameTemplateId` lacks an "i", and `GetInstancesResponseDataArray` begins with a capital. The
// base shows the role: `Record` for data held by other records, `AbstractRequest` for what is
// sent, `AbstractResponse` for what comes back or is told unasked. A message without fields of its
// own, such as `LeaveRequest`, has a line too, with nothing after the package. Nested data has its
// own line: `SetParametersRequest` names its array, and the entries are described as
// `SetParameterRequestData`.
DESCRIBE_RECORD(MinigameParameter, Record, MINIGAME, id, parameterTypeId, nameRID, resourceName,
                difficultyRatioId, minValue, value, maxValue)
DESCRIBE_RECORD(MinigameTeam, Record, MINIGAME, id, nameRID, resourceName, difficultyRatioId, minNumberPlayer,
                maxNumberPlayer)
DESCRIBE_RECORD(MinigameDifficultyRatio, Record, MINIGAME, id, nameRID, resourceName, scoreRatio,
                scoreRatioThreshold, absoluteScoreCap, teams, parameters)
DESCRIBE_RECORD(MinigameLevel, Record, MINIGAME, id, nameRID, resourceName, orderId, difficultyRatios)
DESCRIBE_RECORD(MinigameStat, Record, MINIGAME, id, nameRID, statId, achievementId)
DESCRIBE_RECORD(MinigameTemplate, Record, MINIGAME, id, typeId, nameRID, resourceName, descriptionRID,
                resourceDescription, active, timespanBetweenGames, levels, stats)
DESCRIBE_RECORD(QuickStartMinigameRequest, AbstractRequest, MINIGAME, avatarId, minigameTemplateId)
DESCRIBE_RECORD(QuickStartMinigameResponse, AbstractResponse, MINIGAME, instanceId)
DESCRIBE_RECORD(QuickEndMinigameRequest, AbstractRequest, MINIGAME, score, instanceId)
DESCRIBE_RECORD(QuickEndMinigameResponse, AbstractResponse, MINIGAME)
DESCRIBE_RECORD(MinigameHighScore, Record, MINIGAME, avatarPlayerId, minigameTemplateId, score, rank,
                rankTypeId)
DESCRIBE_RECORD(GetHighScoreRequest, AbstractRequest, MINIGAME, mingameTemplateId, avatarId)
DESCRIBE_RECORD(GetHighScoreResponse, AbstractResponse, MINIGAME, highScores)
DESCRIBE_RECORD(GetInstancesResponseData, Record, MINIGAME, id, full, passwordProtected, locked, nameRID,
                descriptionRID)
DESCRIBE_RECORD(GetInstancesRequest, AbstractRequest, MINIGAME, skipFull, skipLocked, skipPasswordProtected,
                templateId)
DESCRIBE_RECORD(GetInstancesResponse, AbstractResponse, MINIGAME, GetInstancesResponseDataArray)
DESCRIBE_RECORD(CreateRequest, AbstractRequest, MINIGAME, templateId, localizationIdName, name, password)
DESCRIBE_RECORD(CreateResponse, AbstractResponse, MINIGAME, instanceId, teamId)
DESCRIBE_RECORD(JoinRequest, AbstractRequest, MINIGAME, instanceId, password)
DESCRIBE_RECORD(JoinResponse, AbstractResponse, MINIGAME, templateId, playerId, teamId)
DESCRIBE_RECORD(QuickJoinRequest, AbstractRequest, MINIGAME, templateId)
DESCRIBE_RECORD(LeaveRequest, AbstractRequest, MINIGAME)
DESCRIBE_RECORD(LeaveResponse, AbstractResponse, MINIGAME, playerId)
DESCRIBE_RECORD(InvitePlayerRequest, AbstractRequest, MINIGAME, playerId, instanceId)
DESCRIBE_RECORD(InvitePlayerResponse, AbstractResponse, MINIGAME, playerId, instanceId)
DESCRIBE_RECORD(GetPlayersResponseData, Record, MINIGAME, playerId, teamId, ready)
DESCRIBE_RECORD(GetPlayersRequest, AbstractRequest, MINIGAME, instanceId)
DESCRIBE_RECORD(GetPlayersResponse, AbstractResponse, MINIGAME, GetPlayersResponseDataArray)
DESCRIBE_RECORD(JoinTeamRequest, AbstractRequest, MINIGAME, teamId)
DESCRIBE_RECORD(JoinTeamResponse, AbstractResponse, MINIGAME, playerId, teamId)
DESCRIBE_RECORD(SetReadyRequest, AbstractRequest, MINIGAME, ready)
DESCRIBE_RECORD(SetReadyResponse, AbstractResponse, MINIGAME, playerId, ready)
DESCRIBE_RECORD(KickPlayerRequest, AbstractRequest, MINIGAME, playerId)
DESCRIBE_RECORD(KickPlayerResponse, AbstractResponse, MINIGAME, playerId)
DESCRIBE_RECORD(BanPlayerRequest, AbstractRequest, MINIGAME, playerId)
DESCRIBE_RECORD(BanPlayerResponse, AbstractResponse, MINIGAME, playerId)
DESCRIBE_RECORD(SetOwnerRequest, AbstractRequest, MINIGAME, playerId)
DESCRIBE_RECORD(SetOwnerResponse, AbstractResponse, MINIGAME, playerId)
DESCRIBE_RECORD(SetLockRequest, AbstractRequest, MINIGAME, locked)
DESCRIBE_RECORD(SetLockResponse, AbstractResponse, MINIGAME, locked)
DESCRIBE_RECORD(SetPasswordRequest, AbstractRequest, MINIGAME, password)
DESCRIBE_RECORD(SetPasswordResponse, AbstractResponse, MINIGAME, password)
DESCRIBE_RECORD(SetLevelDifficultyRequest, AbstractRequest, MINIGAME, levelId, difficultyId)
DESCRIBE_RECORD(SetLevelDifficultyResponse, AbstractResponse, MINIGAME, levelId, difficultyId)
DESCRIBE_RECORD(SetTeamParametersRequest, AbstractRequest, MINIGAME, teamId, minNumberPlayer, maxNumberPlayer)
DESCRIBE_RECORD(SetTeamParametersResponse, AbstractResponse, MINIGAME, teamId, minNumberPlayer,
                maxNumberPlayer)
DESCRIBE_RECORD(SetParameterRequestData, Record, MINIGAME, parameterId, parameterValue)
DESCRIBE_RECORD(SetParametersResponseData, Record, MINIGAME, parameterId, parameterValue)
DESCRIBE_RECORD(SetParametersRequest, AbstractRequest, MINIGAME, difficultyId, SetParameterRequestDataArray)
DESCRIBE_RECORD(SetParametersResponse, AbstractResponse, MINIGAME, SetParametersResponseDataArray)
DESCRIBE_RECORD(LoadedRequest, AbstractRequest, MINIGAME)
DESCRIBE_RECORD(LoadedResponse, AbstractResponse, MINIGAME)
DESCRIBE_RECORD(StartAtRequest, AbstractRequest, MINIGAME)
DESCRIBE_RECORD(StartAtResponse, AbstractResponse, MINIGAME, gameframe)
DESCRIBE_RECORD(ActionRequest, AbstractRequest, MINIGAME)
DESCRIBE_RECORD(ActionResponse, AbstractResponse, MINIGAME)
DESCRIBE_RECORD(GetScoreRequest, AbstractRequest, MINIGAME)
DESCRIBE_RECORD(GetScoreResponse, AbstractResponse, MINIGAME, score, scoreRatio)
DESCRIBE_RECORD(SynchronizeScoreRequest, AbstractRequest, MINIGAME, score)
DESCRIBE_RECORD(SynchronizeScoreResponse, AbstractResponse, MINIGAME, score, scoreRatio)
DESCRIBE_RECORD(GetStatisticsRequest, AbstractRequest, MINIGAME, playerId, minigameId)
DESCRIBE_RECORD(GetStatisticsResponse, AbstractResponse, MINIGAME)
DESCRIBE_RECORD(MinigamePlayer, Record, MINIGAME, id, score, scoreRatio)
DESCRIBE_RECORD(StopMinigameRequest, AbstractRequest, MINIGAME)
DESCRIBE_RECORD(StopMinigameResponse, AbstractResponse, MINIGAME, players, cash, pex)
DESCRIBE_RECORD(PlayerMeetsRequirementResponse, AbstractResponse, MINIGAME)
DESCRIBE_RECORD(StartLevelAtResponse, AbstractResponse, MINIGAME, gameframe)
DESCRIBE_RECORD(StopLevelAtResponse, AbstractResponse, MINIGAME, gameframe)
DESCRIBE_RECORD(TimeoutResponse, AbstractResponse, MINIGAME)
DESCRIBE_RECORD(AbortResponse, AbstractResponse, MINIGAME, playerId)
DESCRIBE_RECORD(SendPrivateMessageResponse, AbstractResponse, MINIGAME, playerId, message)
DESCRIBE_RECORD(SendPublicMessageResponse, AbstractResponse, MINIGAME, playerId, message)
DESCRIBE_RECORD(SendTeamMessageResponse, AbstractResponse, MINIGAME, playerId, message)

void RegisterMinigameMessages() { MINIGAME.Register(); }

}  // namespace driftpeak::core::minigame
