/*
 * Connects the game to the social network, sends requests there and turns the answers into events
 * for the game. Two paths run side by side. Requests for the network go through mNetwork and are
 * answered by events of SocialEngine, while friend synchronization and credits go through mDal to
 * the game's server, which answers through the response and notification handlers. Init must run
 * before mDal is used, and Connect before a request can reach the network.
 */
#include "driftpeak/core/facebook/FacebookManager.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/engine/Engine.hpp"
#include "common/core/manager/FindManager.hpp"
#include "platform/base/Text.hpp"
#include "social/FacebookNetwork.hpp"
#include "social/SocialEngine.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::ManagerA;
using social::FacebookNetwork;
using social::SocialEngine;
using social::SocialEngineConnectionEvent;
using social::SocialErrorEvent;
using social::SocialRequestEvent;
using tovra::Log;
namespace Operation = social::Operation;

namespace {

// What the social library tells, and the manager passes on.
constexpr platform::EventType ERRORS[] = {
    SocialErrorEvent::ALREADY_CONNECTED,       SocialErrorEvent::ALREADY_INSTANCIATED,
    SocialErrorEvent::CONNECTION_MISSING_INFO, SocialErrorEvent::GAME_NOT_EMBEDDED,
    SocialErrorEvent::INVALID_REQUEST,         SocialErrorEvent::NETWORK_NOT_CONNECTED,
    SocialErrorEvent::REQUEST_NOT_FOUND,       SocialErrorEvent::UNDEFINED_REQUEST,
};
// Init and Dispose both walk these lists, so a type added to one is subscribed and unsubscribed
// alike. It must belong to the event class that the list's handler takes.
constexpr platform::EventType REQUESTS[] = {
    SocialRequestEvent::GIFT_RESPONSE,      SocialRequestEvent::INVITE_RESPONSE,
    SocialRequestEvent::PAY_RESPONSE,       SocialRequestEvent::PERMISSIONS_ASKED_TO_USER,
    SocialRequestEvent::PERMISSIONS_LOADED, SocialRequestEvent::POST_SENT_RESPONSE,
    SocialRequestEvent::USER_INFO_RECEIVED,
};
constexpr platform::EventType CONNECTIONS[] = {
    SocialEngineConnectionEvent::NETWORK_CONNECTED,
    SocialEngineConnectionEvent::NETWORK_DISCONNECTED,
};

// The session that the hosting page has begun. Empty on devices.
common::Session LaunchSession() {
    return ManagerA::Engine ? ManagerA::Engine->ZephyrVar().sessionInfo : common::Session();
}

// Invitations and gifts share this body; they differ only in the operation it is sent with.
social::AppRequestBO MakeAppRequest(const std::string& message, const std::string& title,
                                    const std::string& recipients) {
    social::AppRequestBO request;
    request.message = message;
    request.title = title;
    request.to = recipients;
    return request;
}

}  // namespace

// --- Life ---

void FacebookManager::Init() {
    SocialEngine& engine = SocialEngine::GetInstance();
    for (const auto type : ERRORS) engine.AddEventListener(type, {this, &FacebookManager::OnSocialError});
    for (const auto type : REQUESTS) engine.AddEventListener(type, {this, &FacebookManager::OnSocialRequest});
    for (const auto type : CONNECTIONS) engine.AddEventListener(type, {this, &FacebookManager::OnConnection});
    // Needed by SynchronizeFriendList and GetFacebookCredits, which use mDal without testing it.
    mDal = platform::Make<FacebookManagerDal>(*this);
    InitComplete();
}

void FacebookManager::Dispose() {
    // The engine may be missing by now, which leaves nothing to unsubscribe from. Otherwise the
    // pairs of object and method must be those given in Init, or the engine would keep handlers of
    // a manager that is going away.
    if (auto* const engine = common::FindManager<SocialEngine>()) {
        for (const auto type : ERRORS)
            engine->RemoveEventListener(type, {this, &FacebookManager::OnSocialError});
        for (const auto type : REQUESTS)
            engine->RemoveEventListener(type, {this, &FacebookManager::OnSocialRequest});
        for (const auto type : CONNECTIONS)
            engine->RemoveEventListener(type, {this, &FacebookManager::OnConnection});
    }
    if (mDal) mDal->Dispose();
    // From here on IsOnline is false, and requests to the network give ERROR_ID.
    mNetwork = nullptr;
}

void FacebookManager::Connect(std::vector<std::string> allowedDomains,
                              std::vector<std::string> allowedInsecureDomains) {
    // Set before anything else, because OnConnection drops the events of a network that it can't
    // compare with this one.
    mNetwork = SocialEngine::GetInstance().RegisterSocialNetwork(social::ESocialNetwork::FACEBOOK);
    const common::Session session = LaunchSession();
    const social::FacebookConfig config{.appId = ManagerA::Util->GetVar("facebook", "appId").value_or(""),
                                        .userId = session.userId,
                                        .accessToken = session.accessToken,
                                        .domainListToAllow = std::move(allowedDomains),
                                        .insecureDomainListToAllow = std::move(allowedInsecureDomains)};
    if (config.IsValid()) return mNetwork->Connect(config);
    Log::Report("FacebookManager::Connect", "Failed to connect to Facebook network, config is not valid!",
                Log::INFO);
    // An invalid configuration is never handed to the network, so the manager tells of the failure
    // itself. The event carries a null network, which listeners must be ready for.
    DispatchEvent(SocialEngineConnectionEvent(SocialEngineConnectionEvent::NETWORK_DISCONNECTED, nullptr));
}

bool FacebookManager::IsOnline() const { return mNetwork && mNetwork->IsConnected(); }

// --- What the social library tells ---

void FacebookManager::OnSocialError(SocialErrorEvent& event) {
    Log::Report("FacebookManager::OnSocialError", event.ToText(), Log::ERROR);
    DispatchEvent(event);
}

void FacebookManager::OnSocialRequest(SocialRequestEvent& event) {
    const auto users = event.success ? event.GetResponse<social::UserResponseBO>() : nullptr;
    if (users) {
        // An answer may hold friends as well as the player, so it is searched for the session's
        // user id. If that is 42, an answer with the users 17 and 42 sets user 42, and one with
        // only 17 leaves the own user as it was.
        const auto own = std::ranges::find(users->data, LaunchSession().userId, &social::FBUserBO::uid);
        if (own != users->data.end()) SetOwnUser(**own);
    }
    // Passed on last, so that listeners already find the new OwnUser.
    DispatchEvent(event);
}

void FacebookManager::OnConnection(SocialEngineConnectionEvent& event) {
    // The engine can tell of a network other than this one, and before Connect there is none to
    // compare with. Both cases end here.
    if (mNetwork && event.network == mNetwork.get()) DispatchEvent(event);
}

// Keeps a copy, so the user outlives the answer it came in. It is stored before the event is told,
// so that listeners can read OwnUser at once.
void FacebookManager::SetOwnUser(const social::FBUserBO& user) {
    mOwnUser = user;
    Tell(FacebookEvent::OWN_USER_LOADED);
}

// --- What is asked of the network ---

template <class Operation, class RequestBO>
std::int32_t FacebookManager::Send(const Operation& operation, const RequestBO& request) const {
    // The request is copied into shared memory, so callers may build it on the stack and return
    // before the answer comes. Only a missing network is caught here: one that is registered but
    // not connected is still given the request.
    return mNetwork ? mNetwork->Send(operation, std::make_shared<RequestBO>(request))
                    : FacebookNetwork::ERROR_ID;
}

void FacebookManager::LoadOwnUser(std::optional<std::string> selectList) {
    // Without a connection the answer is immediate: OWN_USER_LOADED is told before this returns,
    // and selectList goes unused. With one, the user arrives later through OnSocialRequest.
    if (!IsOnline()) return SetOwnUser({"0", "", "You", ""});
    GetUserInfo(std::vector{platform::TextToNumber(LaunchSession().userId)}, std::move(selectList));
}

std::int32_t FacebookManager::GetUserInfo(std::optional<std::vector<double>> userIds,
                                          std::optional<std::string> selectList) {
    // Absent ids are passed on as absent, which is not the same as an empty list.
    social::UserRequestBO request;
    request.userIds = std::move(userIds);
    request.selectList = std::move(selectList);
    return Send(Operation::GET_USER_INFO, request);
}

std::int32_t FacebookManager::PostOpenGraph(const social::PostOpenGraphRequestBO& post) {
    return Send(Operation::POST_OPEN_GRAPH, post);
}

std::int32_t FacebookManager::PostOnWall(const social::PostRequestBO& post) {
    return Send(Operation::POST_ON_WALL, post);
}

std::int32_t FacebookManager::PostOnWallWithPopup(const social::PostWithPopupRequestBO& post) {
    return Send(Operation::POST_ON_WALL_WITH_POPUP, post);
}

std::int32_t FacebookManager::InviteFriend(const std::string& message, const std::string& title,
                                           const std::string& recipients) {
    return Send(Operation::INVITE_FRIENDS, MakeAppRequest(message, title, recipients));
}

std::int32_t FacebookManager::SendGift(const std::string& message, const std::string& title,
                                       const std::string& recipients) {
    return Send(Operation::SEND_GIFT, MakeAppRequest(message, title, recipients));
}

std::int32_t FacebookManager::MakeTransaction(const social::OrderInfoBO& order,
                                              const std::string& purchaseType) {
    // The order is copied into the payment, so the caller's own may go once this returns.
    social::PayRequestBO payment;
    payment.order_info = std::make_shared<social::OrderInfoBO>(order);
    payment.purchase_type = purchaseType;
    return Send(Operation::MAKE_TRANSACTION, payment);
}

std::int32_t FacebookManager::GetPermission() {
    // This operation has no request body, so it can't use Send and repeats the test for the
    // network.
    return mNetwork ? mNetwork->Send(Operation::GET_PERMISSION) : FacebookNetwork::ERROR_ID;
}

std::int32_t FacebookManager::SetPermission(const std::vector<std::string>& permissions) {
    social::SetPermissionRequestBO request;
    request.permissionList = permissions;
    return Send(Operation::SET_PERMISSION, request);
}

// --- What is asked of the server ---

void FacebookManager::SynchronizeFriendList() {
    // The flag is set by the server's answer and not by the request, so a call made before that
    // answer asks again. Once it is set nothing is sent, and both events are told from here.
    if (!mIsFriendListSynchronized) return mDal->DoAmfRequest(SynchronizeFriendListRequest());
    TellSuccess(FacebookEvent::FRIENDS_SYNCHRONIZED);
    TellSuccess(FacebookEvent::RELATION_NOTIFICATION);
}

void FacebookManager::GetFacebookCredits() { mDal->DoAmfRequest(GetFacebookCreditsRequest()); }

void FacebookManager::OnSynchronizeFriendListResponse(SynchronizeFriendListResponse& response) {
    // A refused answer leaves the flag false, so the next SynchronizeFriendList asks the server
    // again. RELATION_NOTIFICATION is not told here, as the server has a message of its own for
    // it.
    if (!ValidateResponse(response, FacebookEvent::FRIENDS_SYNCHRONIZED)) return;
    mIsFriendListSynchronized = true;
    TellSuccess(FacebookEvent::FRIENDS_SYNCHRONIZED);
}

void FacebookManager::OnSynchronizeFacebookRelationsNotification(SynchronizeFacebookRelationsNotification&) {
    TellSuccess(FacebookEvent::RELATION_NOTIFICATION);
}

void FacebookManager::OnGetFacebookCreditsTransactionNotification(
    GetFacebookCreditsTransactionNotification&) {
    // Tells only that a transaction took place; the value and currency in the message are not
    // handed to the event.
    TellSuccess(FacebookEvent::TRANSACTION_NOTIFICATION);
}

void FacebookManager::OnGetFacebookCreditsResponse(GetFacebookCreditsResponse& response) {
    if (ValidateResponse(response, FacebookEvent::GET_FACEBOOK_CREDITS))
        TellSuccess(FacebookEvent::GET_FACEBOOK_CREDITS);
}

}  // namespace driftpeak::core
