#include "driftpeak/project/player/Player.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

DESCRIBE_RECORD(Player, platform::Record, "com.ziruvurizor.driftpeak.project.player.amf.Player", id,
                loginName, loginPassword, firstName, middleName, lastName, gender, birthday, cultureCode,
                configState, failedPasswordAttemptCount, failedPasswordAttemptStartTime, dateActivation,
                dateCreated, email, online, serverId, loginDate, ip, statusLoginDate, statusMembershipDate,
                isAdmin, previousLoginDate)

void RegisterPlayerRecords() { platform::RecordRegistry::Add<Player>(); }

}  // namespace driftpeak::project
