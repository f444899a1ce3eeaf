/*
 * Describes the messages about the social network and registers them together as one package. The
 * base named in each description tells its role: the two notifications build on ServerMessage
 * instead of AbstractResponse, as they answer no request.
 */
#include "driftpeak/core/facebook/FacebookMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using common::ServerMessage;

// The descriptions below refer to this package, so it has to stand before them.
static platform::RecordPackage FACEBOOK("com.ziruvurizor.driftpeak.core.facebook.amf");

DESCRIBE_RECORD(SynchronizeFriendListRequest, AbstractRequest, FACEBOOK)
DESCRIBE_RECORD(SynchronizeFriendListResponse, AbstractResponse, FACEBOOK)
DESCRIBE_RECORD(SynchronizeFacebookRelationsNotification, ServerMessage, FACEBOOK)
DESCRIBE_RECORD(GetFacebookCreditsRequest, AbstractRequest, FACEBOOK)
DESCRIBE_RECORD(GetFacebookCreditsResponse, AbstractResponse, FACEBOOK, externalId, facebookCredits)
DESCRIBE_RECORD(GetFacebookCreditsTransactionNotification, ServerMessage, FACEBOOK, currencyValue,
                currencyTemplate)

void RegisterFacebookMessages() { FACEBOOK.Register(); }

}  // namespace driftpeak::core
