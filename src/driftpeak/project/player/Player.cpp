/*
 * Describes the full and the compact account record in one package, which RegisterPlayerRecords
 * registers.
 */
#include "driftpeak/project/player/Player.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

static platform::RecordPackage PLAYER("com.ziruvurizor.driftpeak.project.player.amf");

// PlayerMobile derives from Record and not from Player, so the fields they share are listed twice,
// and a change to one of them must be made in both. It leaves out gender and the login and
// membership dates, among others.
DESCRIBE_RECORD(Player, platform::Record, PLAYER, id, loginName, loginPassword, firstName, middleName,
                lastName, gender, birthday, cultureCode, configState, failedPasswordAttemptCount,
                failedPasswordAttemptStartTime, dateActivation, dateCreated, email, online, serverId,
                loginDate, ip, statusLoginDate, statusMembershipDate, isAdmin, previousLoginDate)
DESCRIBE_RECORD(PlayerMobile, platform::Record, PLAYER, id, loginName, loginPassword, firstName, middleName,
                lastName, birthday, cultureCode, configState, dateCreated, email, isAdmin)

void RegisterPlayerRecords() { PLAYER.Register(); }

}  // namespace driftpeak::project
