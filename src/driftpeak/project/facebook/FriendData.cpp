#include "driftpeak/project/facebook/FriendData.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

DESCRIBE_RECORD(FriendData, platform::Record, "com.ziruvurizor.driftpeak.project.facebook.data.FriendData",
                Name, FirstName, IsAppUser, ExternalId, DueledCount, FightResult, CountDownEnd, LastHelpUsed)

void RegisterFriendData() { platform::RecordRegistry::Add<FriendData>(); }

}  // namespace driftpeak::project
