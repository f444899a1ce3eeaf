/*
 * Describes the fields of `FriendData` as a record of one package, which has to be defined above
 * the description and which `RegisterFriendData` registers.
 */
#include "driftpeak/project/facebook/FriendData.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

static platform::RecordPackage FACEBOOK("com.ziruvurizor.driftpeak.project.facebook.data");

DESCRIBE_RECORD(FriendData, platform::Record, FACEBOOK, Name, FirstName, IsAppUser, ExternalId, DueledCount,
                FightResult, CountDownEnd, LastHelpUsed)

void RegisterFriendData() { FACEBOOK.Register(); }

}  // namespace driftpeak::project
