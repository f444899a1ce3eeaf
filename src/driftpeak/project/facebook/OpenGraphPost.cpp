#include "driftpeak/project/facebook/OpenGraphPost.hpp"

#include "platform/Runtime.hpp"
#include "platform/net/Network.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace driftpeak::project {

// The address holds the player's token, so it must not be logged.
void PostOnFacebook(const AbstractOpenGraphPost& post, const OpenGraphAccount& account,
                    const std::string& graphUrl) {
    const std::string path = tovra::StringUtil::Format(
        "/{0}/{1}:{2}?access_token={3}&method=POST&{4}={5}", account.externalId, account.serverName,
        post.actionName, account.accessToken, post.postObject, account.serverUrl + post.postLink);
    platform::Runtime::Current().network.Send({.url = graphUrl + path, .method = "POST"}, {});
}

}  // namespace driftpeak::project
