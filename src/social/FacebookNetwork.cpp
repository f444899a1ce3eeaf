/*
 * Carries requests to the page's script and matches the answers to them. SendRequest checks a
 * request, stores it in mPending under a new id and calls the page; OnAnswer finds it again by
 * that id, lets the response read itself and has Tell dispatch the event. Connect must come first,
 * since its configuration supplies the ids of the game and the player. Users from the answers
 * gather in mUsers, which disconnecting doesn't empty.
 */
#include "social/FacebookNetwork.hpp"

#include "social/SocialEngine.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace social {

using platform::Value;
using platform::ValueObject;
using Error = ESocialEngineError;

// --- The connection ---

void FacebookNetwork::OnCreated() {
    Object::OnCreated();
    // The page's wish for a picture becomes an event on the engine. The picture goes back through
    // SetApplicationScreenShot.
    if (IPageScript::Current)
        IPageScript::Current->AddCallback(
            "GetScreenShot",
            {this, [this] {
                 mEngine.DispatchEvent(platform::Event(FacebookNetworkEvent::GET_APPLICATION_SCREENSHOT));
             }});
}

void FacebookNetwork::Connect(const FacebookConfig& config) {
    // An existing connection keeps its configuration, and TellConnection isn't reached.
    if (mIsConnected)
        return mEngine.LogError(Error::ALREADY_CONNECTED,
                                "Facebook network is already connected! Call the Disconnect method if you "
                                "need to reconnect.");
    if (!config.IsValid()) {
        // The event is sent although nothing was connected, so that a listener waiting for the
        // outcome hears of the failure.
        mEngine.LogError(Error::CONNECTION_MISSING_INFO, "Received config is not valid");
        return TellConnection(SocialEngineConnectionEvent::NETWORK_DISCONNECTED);
    }
    mConfig = config;
    // Without a page the network still counts as connected. Validate then refuses each request.
    if (IPageScript::Current) {
        for (const std::string& domain : mConfig.domainListToAllow)
            IPageScript::Current->AllowDomain(domain, false);
        for (const std::string& domain : mConfig.insecureDomainListToAllow)
            IPageScript::Current->AllowDomain(domain, true);
    }
    // Set before the event, so that a listener can send requests right from it.
    mIsConnected = true;
    TellConnection(SocialEngineConnectionEvent::NETWORK_CONNECTED);
}

void FacebookNetwork::Disconnect() {
    // Keeps a repeated call from sending a second event. Waiting requests stay in mPending, and
    // their answers are still passed on.
    if (!mIsConnected) return;
    mConfig = {};
    mIsConnected = false;
    TellConnection(SocialEngineConnectionEvent::NETWORK_DISCONNECTED);
}

void FacebookNetwork::Dispose() {
    // With the entries gone, OnAnswer drops answers that come late.
    mPending.clear();
    Disconnect();
}

void FacebookNetwork::TellConnection(platform::EventType type) {
    mEngine.DispatchEvent(SocialEngineConnectionEvent(type, this));
}

void FacebookNetwork::SetApplicationScreenShot(const std::string& picture) const {
    if (IPageScript::Current) IPageScript::Current->Call("DisplayZephyrScreenShot", {picture});
}

std::shared_ptr<FBUserBO> FacebookNetwork::GetFBUser(const std::string& uid) const {
    const auto found = mUsers.find(uid);
    return found == mUsers.end() ? nullptr : found->second;
}

// --- Requests: their way to the page and back ---

// Ids begin with the highest number and go down, past `ERROR_ID`.
std::int32_t FacebookNetwork::MakeId() {
    constexpr std::int32_t LAST = std::numeric_limits<std::int32_t>::min();
    const std::int32_t id = mNextId == ERROR_ID ? ERROR_ID - 1 : mNextId;
    // Starting over at the lowest number avoids an overflow in id - 1. Around ERROR_ID the ids run
    // 0, -2, -3.
    mNextId = id == LAST ? std::numeric_limits<std::int32_t>::max() : id - 1;
    if (id == LAST)
        tovra::Log::Report(
            "com.ziruvurizor.social.util.UniqueId::GetUniqueId",
            "Over \"4,294,967,295\" calls to GetUniqueId were made, we need to start reusing Ids!");
    return id;
}

std::int32_t FacebookNetwork::SendRequest(const SocialOperation& operation,
                                          std::shared_ptr<AbstractRequestBO> body,
                                          const std::string& subject) {
    if (!mIsConnected) {
        mEngine.LogError(Error::NETWORK_NOT_CONNECTED,
                         "Trying to send request while network is not connected!");
        return ERROR_ID;
    }
    // Filled in before Validate and Encode, so that both see it. This changes the caller's own
    // object.
    if (const auto payment = std::dynamic_pointer_cast<PayRequestBO>(body)) payment->app_id = mConfig.appId;
    const std::int32_t id = MakeId();
    const Request request{operation, std::move(body)};
    if (const auto error = Validate(id, request)) {
        // The event carries the new id, but the caller gets ERROR_ID, so a listener recognises a
        // refused request by its body.
        Tell(id, request, nullptr, false, error);
        return ERROR_ID;
    }
    // The page may answer within the call.
    mPending.emplace(id, request);
    // The callback has to exist before the call for the same reason. Validate has made sure that
    // there is a page.
    Listen(operation.pageCallback);
    IPageScript::Current->Call(operation.pageFunction, MakeArguments(id, request, subject));
    return id;
}

IPageScript::Arguments FacebookNetwork::MakeArguments(std::int32_t id, const Request& request,
                                                      const std::string& subject) const {
    IPageScript::Arguments arguments;
    if (request.body) {
        const Value body = request.body->Encode();
        // The method goes into the encoded object, not into the request. The value shares that
        // object, so the argument added below has it too. Encode must give an object here.
        if (request.operation.method)
            (*body.TryGet<std::shared_ptr<ValueObject>>())->Set("method", request.operation.method);
        arguments.push_back(body);
    }
    // The order is body, id, subject. Without a body the id comes first.
    arguments.emplace_back(id);
    switch (request.operation.subject) {
        case SocialOperation::Subject::NONE:
            break;
        case SocialOperation::Subject::GAME:
            arguments.emplace_back(subject.empty() ? mConfig.appId : subject);
            break;
        case SocialOperation::Subject::PLAYER:
            arguments.emplace_back(subject.empty() ? mConfig.userId : subject);
            break;
        case SocialOperation::Subject::OTHER:
            // No default here: an empty subject is sent as it is.
            arguments.emplace_back(subject);
            break;
    }
    return arguments;
}

std::optional<Error> FacebookNetwork::Validate(std::int32_t id, const Request& request) const {
    const auto refuse = [this](Error error, const std::string& reason) {
        mEngine.LogError(error, reason);
        return error;
    };
    // Checked first because SendRequest uses the page without another test.
    if (!IPageScript::Current)
        return refuse(Error::GAME_NOT_EMBEDDED,
                      "Game not embedded in a browser or Isthmus is not available!");
    if (!request.operation.hasBody) return std::nullopt;
    if (!request.body)
        return refuse(Error::UNDEFINED_REQUEST, "Trying to make an API call with a null request object!");
    if (!request.body->IsValid())
        return refuse(Error::INVALID_REQUEST, "Request with id \"" + std::to_string(id) + "\" is not valid!");
    return std::nullopt;
}

void FacebookNetwork::Listen(std::string_view callback) {
    // Registers each name once, however many requests share it. The set and the callback keep only
    // views, so the text of the name must live as long as they do.
    if (!mCallbacks.insert(callback).second) return;
    IPageScript::Current->AddCallback(
        callback,
        {this, [this, callback](const IPageScript::Arguments& arguments) { OnAnswer(callback, arguments); }});
}

void FacebookNetwork::OnAnswer(std::string_view callback, const IPageScript::Arguments& arguments) {
    if (arguments.size() < 2) return;
    const auto pending = mPending.find(arguments[1].ToInt());
    // The first argument is the answer, the second the id. An id that arrives through another
    // operation's callback is ignored, and its request goes on waiting.
    if (pending == mPending.end() || pending->second.operation.pageCallback != callback) return;
    // A copy, because the erase destroys the entry. Erasing before the event means that a second
    // answer with this id finds nothing.
    const auto [id, request] = *pending;
    mPending.erase(pending);
    const auto response = request.operation.makeResponse();
    const bool isGood = response->Read(arguments[0]);
    if (const auto users = std::dynamic_pointer_cast<UserResponseBO>(response))
        for (const auto& user : users->data) mUsers[user->uid] = user;
    Tell(id, request, response, isGood);
}

void FacebookNetwork::Tell(std::int32_t id, const Request& request,
                           std::shared_ptr<AbstractResponseBO> response, bool isGood,
                           std::optional<Error> error) {
    SocialRequestEvent event(request.operation.event);
    event.requestId = id;
    event.request = request.body;
    // Null if Validate refused the request.
    event.response = std::move(response);
    event.success = isGood;
    event.socialEngineError = error;
    mEngine.DispatchEvent(event);
}

}  // namespace social
