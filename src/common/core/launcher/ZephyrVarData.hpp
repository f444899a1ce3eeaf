// What a hosting page may tell the game when it starts it: who plays, from where, and where its files lie. A
// game started on its own gets no parameters, and keeps these defaults.
#pragma once

#include <map>
#include <string>
#include <vector>

namespace common {

using LaunchParameters = std::map<std::string, std::string>;

// A session with the social network, begun by the hosting page.
struct Session {
    std::string sessionString;  // as the page gave it; empty if it can't be read
    std::string userId;
    std::string sessionKey;
    std::string secretKey;
    std::string expires;
    std::string accessToken;
    std::string signature;
    std::string oauthToken;
};

struct ZephyrVarData {
    explicit ZephyrVarData(const LaunchParameters& parameters = {});

    std::string platform;
    std::string playerId;
    std::string appUrl;
    std::string version;  // a new one at every launch, unless the page gives one
    std::string language = "en";
    std::string hostUrl;
    std::string callUrl;
    std::string baseUrl;
    std::string sessionToken;
    Session sessionInfo;
    // Where the files lie: prefixes of their addresses. An empty one means the game's own folder.
    std::vector<std::string> cdnList;
};

}  // namespace common
