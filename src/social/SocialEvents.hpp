// What the social library tells. All of it is told by the `SocialEngine`.
#pragma once

#include <algorithm>
#include <memory>
#include <optional>
#include <string>

#include "platform/event/Event.hpp"
#include "social/Answers.hpp"
#include "social/RequestBodies.hpp"

namespace social {

// Declared only, as the events here hold no more than a pointer to it.
class FacebookNetwork;

// --- Errors ---

enum class ESocialEngineError : std::int32_t {
    // The numbers appear in the logs as error codes, so changing one changes what a log means. 5
    // is not in use. Each value needs a row in `SOCIAL_ERRORS`.
    ALREADY_INSTANCIATED = 1,
    ALREADY_CONNECTED = 2,
    CONNECTION_MISSING_INFO = 3,
    NETWORK_NOT_CONNECTED = 4,
    REQUEST_NOT_FOUND = 6,
    UNDEFINED_REQUEST = 7,
    INVALID_REQUEST = 8,
    GAME_NOT_EMBEDDED = 9,
};

// An error of the library itself, made by `SocialEngine::LogError`. Its members are constant, so
// listeners that are called one after the other see the same content.
class SocialErrorEvent : public platform::Event {
public:
// Puts the common prefix before a name by joining two literals while compiling, so the argument
// must be a literal and not a variable.
#define ERROR_EVENT(name) "com.ziruvurizor.social.main.events.SocialErrorEvent::" name
    static constexpr platform::EventType ALREADY_INSTANCIATED = ERROR_EVENT("ALREADY_INSTANCIATED");
    static constexpr platform::EventType ALREADY_CONNECTED = ERROR_EVENT("ALREADY_CONNECTED");
    static constexpr platform::EventType CONNECTION_MISSING_INFO = ERROR_EVENT("CONNECTION_MISSING_INFO");
    static constexpr platform::EventType REQUEST_NOT_FOUND = ERROR_EVENT("REQUEST_NOT_FOUND");
    static constexpr platform::EventType UNDEFINED_REQUEST = ERROR_EVENT("UNDEFINED_REQUEST");
    static constexpr platform::EventType INVALID_REQUEST = ERROR_EVENT("INVALID_REQUEST");
    static constexpr platform::EventType GAME_NOT_EMBEDDED = ERROR_EVENT("GAME_NOT_EMBEDDED");
#undef ERROR_EVENT
    // Written out, because its prefix has no "main" in it and the macro would give another text.
    static constexpr platform::EventType NETWORK_NOT_CONNECTED =
        "com.ziruvurizor.social.events.SocialErrorEvent::NETWORK_NOT_CONNECTED";

    // Takes no event type, as that follows from the error. An INVALID_REQUEST error, for example,
    // makes an event of type `SocialErrorEvent::INVALID_REQUEST`.
    SocialErrorEvent(ESocialEngineError error, std::string message, std::string stack);

    // The event as a text for logs.
    std::string ToText() const;

    // Lets one handler that listens to several of the types tell the errors apart.
    const ESocialEngineError socialError;
    const std::string errorMessage;
    const std::string stackTrace;  // where it was noticed; only debug builds know that
};

// Ties an error to its wording in the logs and to the event that tells it.
struct SocialErrorRow {
    ESocialEngineError id;
    const char* name;
    const char* description;
    platform::EventType event;
};
// The order of rows is free, as they are found by id. The table has to stand below
// `SocialErrorEvent`, whose constants it uses.
inline constexpr SocialErrorRow SOCIAL_ERRORS[] = {
    {ESocialEngineError::ALREADY_INSTANCIATED, "ALREADY INSTANCIATE",
     "The Social network you've requested has already been instanciated.",
     SocialErrorEvent::ALREADY_INSTANCIATED},
    {ESocialEngineError::ALREADY_CONNECTED, "ALREADY CONNECTED",
     "The Social network you've requested to connect is already connected.",
     SocialErrorEvent::ALREADY_CONNECTED},
    {ESocialEngineError::CONNECTION_MISSING_INFO, "CONNECTION MISSING INFO",
     "The Social network you've requested to connect has missing or invalid information.",
     SocialErrorEvent::CONNECTION_MISSING_INFO},
    {ESocialEngineError::NETWORK_NOT_CONNECTED, "NETWORK NOT CONNECTED",
     "The Social network you are trying to communicate with is not connected",
     SocialErrorEvent::NETWORK_NOT_CONNECTED},
    {ESocialEngineError::REQUEST_NOT_FOUND, "REQUEST NOT FOUND",
     "A request as been completed but can't be find in the list of actual request.",
     SocialErrorEvent::REQUEST_NOT_FOUND},
    {ESocialEngineError::UNDEFINED_REQUEST, "UNDEFINED REQUEST", "The request is undefined.",
     SocialErrorEvent::UNDEFINED_REQUEST},
    {ESocialEngineError::INVALID_REQUEST, "INVALID REQUEST", "The request is invalid.",
     SocialErrorEvent::INVALID_REQUEST},
    {ESocialEngineError::GAME_NOT_EMBEDDED, "GAME NOT EMBEDDED",
     "The game is not embedded and is trying to make an \"Isthmus\" call.",
     SocialErrorEvent::GAME_NOT_EMBEDDED},
};
// Compares the `id` of row after row. The result is used without a test for the end of the table,
// so an id must have a row before it is passed here. The reference stays valid, as the table lives
// as long as the program.
constexpr const SocialErrorRow& GetErrorById(ESocialEngineError id) {
    return *std::ranges::find(SOCIAL_ERRORS, id, &SocialErrorRow::id);
}

// --- The connection ---

class SocialEngineConnectionEvent : public platform::Event {
public:
    // These two types share one class of event, so the type alone says whether the network came or
    // went.
    static constexpr platform::EventType NETWORK_CONNECTED =
        "com.ziruvurizor.social.events.SocialEngineConnectionEvent::NETWORK_CONNECTED";
    static constexpr platform::EventType NETWORK_DISCONNECTED =
        "com.ziruvurizor.social.events.SocialEngineConnectionEvent::NETWORK_DISCONNECTED";

    // The caller chooses the type here, unlike with `SocialErrorEvent`, where the error decides
    // it.
    SocialEngineConnectionEvent(platform::EventType type, const FacebookNetwork* whose)
        : Event(type), network(whose) {}

    // Doesn't own the network. A listener that wants to keep it beyond the event should hold the
    // shared pointer from `SocialEngine::GetRegisteredNetwork`.
    const FacebookNetwork* const network;  // null if there is none to connect
};

// The page asks for a picture of the game: see `FacebookNetwork::SetApplicationScreenShot`.
struct FacebookNetworkEvent {
    // A bare name without the prefix that the other types have. The struct only holds the constant
    // and is no event itself.
    static constexpr platform::EventType GET_APPLICATION_SCREENSHOT = "GET_APPLICATION_SCREENSHOT";
};

// --- What came of requests ---

class SocialRequestEvent : public platform::Event {
public:
// Works like `ERROR_EVENT`, but the argument also carries the rest of the path: the type below
// ends in "request.user.event.UserRequestEvent::USER_INFO_RECEIVED".
#define REQUEST_EVENT(name) "com.ziruvurizor.social.network.facebook.request." name
    static constexpr platform::EventType USER_INFO_RECEIVED =
        REQUEST_EVENT("user.event.UserRequestEvent::USER_INFO_RECEIVED");
    // Shared by three operations: the Open Graph post, the wall post and the one with a popup. The
    // class of `request` tells which one was answered.
    static constexpr platform::EventType POST_SENT_RESPONSE =
        REQUEST_EVENT("post.event.PostRequestEvent::POST_SENT_RESPONSE");
    static constexpr platform::EventType PAY_RESPONSE =
        REQUEST_EVENT("pay.event.PayRequestEvent::PAY_RESPONSE");
    // Gifts and invitations use the same function of the page and the same classes, so the event
    // type is what separates them for listeners.
    static constexpr platform::EventType GIFT_RESPONSE =
        REQUEST_EVENT("app.event.AppRequestEvent::GIFT_RESPONSE");
    static constexpr platform::EventType INVITE_RESPONSE =
        REQUEST_EVENT("app.event.AppRequestEvent::INVITE_RESPONSE");
    static constexpr platform::EventType GET_REQUEST_RESPONSE =
        REQUEST_EVENT("app.event.AppRequestEvent::GET_REQUEST_RESPONSE");
    static constexpr platform::EventType DELETE_REQUEST_RESPONSE =
        REQUEST_EVENT("app.event.AppRequestEvent::DELETE_REQUEST_RESPONSE");
    static constexpr platform::EventType PERMISSIONS_LOADED =
        REQUEST_EVENT("permissions.event.PermissionRequestEvent::PERMISSIONS_LOADED");
    static constexpr platform::EventType PERMISSIONS_ASKED_TO_USER =
        REQUEST_EVENT("permissions.event.PermissionRequestEvent::PERMISSIONS_ASKED_TO_USER");
    static constexpr platform::EventType USER_CURRENCY_LOADED =
        REQUEST_EVENT("currency.event.CurrencyEvent::USER_CURRENCY_LOADED");
    // The four achievement operations have a type each, though their answers are all a
    // `DataResponseBO`.
    static constexpr platform::EventType CREATE_ACHIEVEMENT =
        REQUEST_EVENT("achievement.event.CreateAchievementRequestEvent::CREATE_ACHIEVEMENT");
    static constexpr platform::EventType GET_ALL_ACHIEVEMENT =
        REQUEST_EVENT("achievement.event.GetAllAchievementRequestEvent::GET_ALL_ACHIEVEMENT");
    static constexpr platform::EventType POST_ACHIEVEMENT =
        REQUEST_EVENT("achievement.event.PostAchievementRequestEvent::POST_ACHIEVEMENT");
    static constexpr platform::EventType DELETE_ACHIEVEMENT =
        REQUEST_EVENT("achievement.event.DeleteAchievementRequestEvent::DELETE_ACHIEVEMENT");
    static constexpr platform::EventType POST_SCORE =
        REQUEST_EVENT("scores.event.PostScoreRequestEvent::POST_SCORE");
    static constexpr platform::EventType ON_USER_SCORES_LOADED =
        REQUEST_EVENT("scores.event.GetUserScoresEvent::ON_USER_SCORES_LOADED");
    static constexpr platform::EventType GET_PROMOTION_ELIGIBILITY_RESPONSE =
        REQUEST_EVENT("promotions.event.GetPromotionEligibilityEvent::GET_PROMOTION_ELIGIBILITY_RESPONSE");
    static constexpr platform::EventType GET_THIRD_PARTY_ID_RESPONSE =
        REQUEST_EVENT("thirdparty.event.GetThirdPartyUniqueIdEvent::GET_THIRD_PARTY_ID_RESPONSE");
#undef REQUEST_EVENT

    using Event::Event;

    // The answer, or null if there is none or it is of another kind.
    template <class Answer>
    std::shared_ptr<Answer> GetResponse() const {
        // The result shares ownership with `response`, so a listener may keep the answer after the
        // event is gone. After a gift, ask for `AppResponseBO`, the class that the operation's row
        // names.
        return std::dynamic_pointer_cast<Answer>(response);
    }

    // The constructor is that of the base class and knows nothing of these members, so whoever
    // makes the event has to set them before dispatching it. Left alone, they say that nothing
    // came: no answer and no success.
    std::int32_t requestId = 0;
    std::shared_ptr<AbstractRequestBO> request;  // null for requests that say nothing
    std::shared_ptr<AbstractResponseBO> response;
    bool success = false;
    // Empty unless set, so test it before reading. `GetErrorById` gives the wording for its value.
    std::optional<ESocialEngineError> socialEngineError;  // why the request was never sent
};

}  // namespace social
