/*
 * Describes the guild records by name, base and fields, and gathers them in one package.
 * RegisterGuildMessages then registers that package as a whole.
 */
#include "driftpeak/project/guild/GuildMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project::guild {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

static platform::RecordPackage GUILD("com.ziruvurizor.driftpeak.project.guild.amf");

// Each line lists the fields that the record adds to its base, so a field added to a struct in the
// header must be added here too. GetTeamInfoResponse, for example, lists teamRank, teamScore and
// top50, and the entries of top50 have their own line as PlayerGuildInfo.
DESCRIBE_RECORD(GuildTeamTemplate, Record, GUILD, id, teamNameResourceId, teamPictureAssetId)
DESCRIBE_RECORD(PlayerGuildInfo, Record, GUILD, externalId, name, rank, score)
DESCRIBE_RECORD(GetTeamRequest, AbstractRequest, GUILD)
DESCRIBE_RECORD(GetTeamResponse, AbstractResponse, GUILD, teamTemplateId)
DESCRIBE_RECORD(JoinTeamRequest, AbstractRequest, GUILD)
DESCRIBE_RECORD(JoinTeamResponse, AbstractResponse, GUILD, teamTemplateId)
DESCRIBE_RECORD(CancelJoinTeamRequest, AbstractRequest, GUILD)
DESCRIBE_RECORD(CancelJoinTeamResponse, AbstractResponse, GUILD)
DESCRIBE_RECORD(GetTeamInfoRequest, AbstractRequest, GUILD, teamTemplateId)
DESCRIBE_RECORD(GetTeamInfoResponse, AbstractResponse, GUILD, teamRank, teamScore, top50)
DESCRIBE_RECORD(GetPlayerInfoRequest, AbstractRequest, GUILD)
DESCRIBE_RECORD(GetPlayerInfoResponse, AbstractResponse, GUILD, playerScore, playerRank)

void RegisterGuildMessages() { GUILD.Register(); }

}  // namespace driftpeak::project::guild
