// The save document: everything that one player owns and has done.
//
// While the game runs, that lives in the managers' caches; document and caches share their records. The save
// store gathers the caches into the document before it writes it, to the device or to the server.
#pragma once

#include <map>

#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/save/PlayerInfo.hpp"

namespace driftpeak::project {

struct VEXMJSONSave : PlayerInfo {
    RECORD(VEXMJSONSave)
    std::map<std::string, std::shared_ptr<FriendData>> duelGroundFriendData;  // by the friends' `ExternalId`
    bool roundLimitTutorialSeen = false;
};

// A document as a file of the device holds it.
struct VEXMJSONData : platform::Record {
    RECORD(VEXMJSONData)
    static constexpr const char* NO_USER = "-1";

    std::string FBId = NO_USER;  // the user of the social network to whom it belongs
    double TimeStamp = 0;        // when it was written, in milliseconds since 1970; rises with every write
    std::shared_ptr<VEXMJSONSave> saveJSON;
};

}  // namespace driftpeak::project
