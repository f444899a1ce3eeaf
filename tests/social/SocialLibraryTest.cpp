// The social library against a web page that the test plays.
#include <gmock/gmock.h>

#include "platform/data/Json.hpp"
#include "social/FacebookNetwork.hpp"
#include "social/FriendListLoad.hpp"
#include "social/SocialEngine.hpp"
#include "support/RegistryScope.hpp"
#include "support/TraceLines.hpp"

namespace social {
namespace {

using platform::Value;
using testing::ElementsAre;
using testing::IsEmpty;
using Event = SocialRequestEvent;

// A plain function pointer, so the lambdas that fill a request can't capture anything. They take
// `auto&`, and get their type from the RequestBO that the caller of Make() names.
template <class RequestBO>
using Fill = void (*)(RequestBO&);
// Whatever `fill` leaves alone keeps its default. That is why the calls expected below are full of
// empty texts, zeros and nulls.
template <class RequestBO>
std::shared_ptr<RequestBO> Make(Fill<RequestBO> fill) {
    const auto request = std::make_shared<RequestBO>();
    fill(*request);
    return request;
}

// A request to the social network: what is asked, what reaches the page, what the page answers, and what the
// game reads from that.
struct Case {
    // Gives the request's id, which is above 0, or FacebookNetwork::ERROR_ID if the request
    // couldn't be made.
    std::int32_t (*send)(FacebookNetwork&);
    const char* call;  // "#" stands for the request's id
    const char* callback;
    const char* answer;
    platform::EventType event;
    // The response as DescribeRecord() writes it, with "failed " before it if the event must not
    // report success.
    const char* read;
};
// Page::Call() finds the row by the whole text of the call, so no two rows may have the same one:
// both would be answered for a single call.
const Case CASES[] = {
    {[](FacebookNetwork& network) {
         return network.Send(Operation::GET_USER_INFO, Make<UserRequestBO>([](auto& request) {
                                 // The second id needs more than 32 bits and must reach the query
                                 // whole. In the answer, a uid may be a number or a text, and both
                                 // are read as text.
                                 request.userIds = {{7, 100000000000123}};
                             }));
     },
     R"-(fqlQuery "SELECT * FROM user WHERE uid IN (7, 100000000000123)" #)-", "onFqlQuery",
     R"({"data":[{"uid":7,"first_name":"Ada","current_location":{"city":"Bergen"}},{"uid":"8"}]})",
     Event::USER_INFO_RECEIVED,
     R"({"data":[{"uid":"7","first_name":"Ada","current_location":{"city":"Bergen"}},{"uid":"8"}]})"},
    {[](FacebookNetwork& network) {
         // Only two members are set, but the page gets all of them, in the order of the record's
         // fields.
         return network.Send(Operation::POST_OPEN_GRAPH, Make<PostOpenGraphRequestBO>([](auto& request) {
                                 request.actionName = "win";
                                 request.end_time = 5;
                             }));
     },
     R"(postOpenGraphRequest {"appName":"","appUrl":"","actionName":"win","objectName":"","objectType":"",)"
     R"("start_time":0,"end_time":5,"expires_in":0,"place":null,"tags":"","image":"","ref":null,)"
     R"("message":null,"no_feed_story":false} #)",
     "onPostOpenGraphRequest", R"({"post_id":5})", Event::POST_SENT_RESPONSE, R"({"post_id":5})"},
    {[](FacebookNetwork& network) {
         return network.Send(Operation::POST_ON_WALL, Make<PostRequestBO>([](auto& request) {
                                 request.link = "page";
                                 // A record within the request is written as an object with its
                                 // own defaults, here the empty link. The answer's post_id comes
                                 // as the text "6" and is read as a number, the other way round
                                 // from a uid.
                                 request.actions = std::make_shared<WallAction>();
                                 request.actions->name = "Play";
                             }));
     },
     R"(postRequest {"redirectURI":"","display":"","from":"","to":"","source":"","link":"page","picture":"",)"
     R"("name":"","message":"","caption":"","description":"","actions":{"name":"Play","link":""},)"
     R"("method":"feed"} #)",
     "onPostRequest", R"({"post_id":"6"})", Event::POST_SENT_RESPONSE, R"({"post_id":6})"},
    {[](FacebookNetwork& network) {
         // Has a function and a callback of its own, but ends in the same event as the two posts
         // above.
         return network.Send(Operation::POST_ON_WALL_WITH_POPUP,
                             Make<PostWithPopupRequestBO>([](auto& request) { request.caption = "Won"; }));
     },
     R"(postWithPopupRequest {"from":"","to":"","message":"","link":"","picture":"","source":"","name":"",)"
     R"("caption":"Won","description":"","properties":null,"actions":null,"ref":"","method":"feed"} #)",
     "onPopupPostResponse", R"({"post_id":7})", Event::POST_SENT_RESPONSE, R"({"post_id":7})"},
    {[](FacebookNetwork& network) {
         // The request doesn't name an app: the "99" in the call is the appId given to Connect(),
         // which the network fills in. An answer with an error code still counts as a success
         // here, and the code is read as text.
         return network.Send(Operation::MAKE_TRANSACTION, Make<PayRequestBO>([](auto& request) {
                                 request.order_info = std::make_shared<OrderInfoBO>();
                                 request.order_info->itemTemplateId = 12;
                                 request.purchase_type = PayRequestBO::ACTION_BUY_ITEM;
                             }));
     },
     R"(payRequest {"redirect_uri":"","action":"","order_info":{"title":"","description":"","image_url":"",)"
     R"("product_url":"","itemTemplateId":12,"shopId":0,"containerIdFrom":0,"containerIdTo":0,"quantity":0,)"
     R"("avatarId":0},"dev_purchase_params":null,"product":"","app_id":"99","purchase_type":"buy_item",)"
     R"("method":"pay"} #)",
     "onPayRequest", R"({"error_code":1383010,"error_message":"Closed"})", Event::PAY_RESPONSE,
     R"({"error_code":"1383010","error_message":"Closed"})"},
    {[](FacebookNetwork& network) {
         return network.Send(Operation::SEND_GIFT, Make<AppRequestBO>([](auto& request) {
                                 // 60 characters are the most that a message may have;
                                 // RefusesWhatItCantAsk tries 61.
                                 request.message = std::string(60, 'm');
                                 // Cut down to 50, which is also what the next case sends without
                                 // setting it. In the answer, the list [8,9] becomes the text
                                 // "8,9".
                                 request.max_recipients = 200;
                             }));
     },
     R"(appRequest {"message":"mmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmm","to":"",)"
     R"("filters":"","exclude_ids":null,"max_recipients":50,"data":null,"title":"","method":"apprequests"} #)",
     "onAppRequest", R"({"request":17,"to":[8,9]})", Event::GIFT_RESPONSE, R"({"request":"17","to":"8,9"})"},
    {[](FacebookNetwork& network) {
         // Uses the same function and callback as a gift, and differs only in the event. The
         // answer null fails, but still brings a response with nothing but defaults, unlike a
         // request that was never answered.
         return network.Send(Operation::INVITE_FRIENDS, Make<AppRequestBO>([](auto& request) {
                                 request.message = "Come";
                                 request.exclude_ids = {{"8"}};
                             }));
     },
     R"(appRequest {"message":"Come","to":"","filters":"","exclude_ids":["8"],"max_recipients":50,)"
     R"("data":null,"title":"","method":"apprequests"} #)",
     "onAppRequest", "null", Event::INVITE_RESPONSE, "failed {}"},
    {[](FacebookNetwork& network) { return network.Send(Operation::GET_PERMISSION); }, "getPermission #",
     "onGetPermission", R"({"data":[{"email":1}]})", Event::PERMISSIONS_LOADED,
     R"({"permissions":{"email":1}})"},
    {[](FacebookNetwork& network) { return network.Send(Operation::GET_USER_CURRENCY); }, "getCurrency #",
     "onGetCurrency", R"({"currency":{"user_currency":"NOK","currency_exchange":0.5}})",
     Event::USER_CURRENCY_LOADED, R"({"user_currency":"NOK","currency_exchange":0.5})"},
    {[](FacebookNetwork& network) {
         // The list goes out joined by commas as `perms`, and isn't sent under its own name.
         return network.Send(Operation::SET_PERMISSION, Make<SetPermissionRequestBO>([](auto& request) {
                                 request.permissionList = {"email", "read_stream"};
                             }));
     },
     R"(setPermission {"perms":"email,read_stream","method":"permissions.request"} #)", "onSetPermission",
     R"({"perms":"email"})", Event::PERMISSIONS_ASKED_TO_USER, R"({"perms":"email"})"},
    {[](FacebookNetwork& network) {
         // The app's id follows the request's id. Without one from the caller it is that of the
         // connection, "99". An answer that isn't an object, such as true, is kept under `data`.
         return network.Send(Operation::CREATE_ACHIEVEMENT, std::make_shared<AchievementRequestBO>());
     },
     R"(createAchievementRequest {"achievement":"","access_token":""} # "99")", "onCreateAchievementRequest",
     "true", Event::CREATE_ACHIEVEMENT, R"({"data":true})"},
    {[](FacebookNetwork& network) {
         // The id given here takes the place of the connection's "99".
         return network.Send(Operation::GET_ALL_ACHIEVEMENT, std::make_shared<GetAllAchievementRequestBO>(),
                             "98");
     },
     R"(getAllAchievementRequest {"access_token":""} # "98")", "onGetAllAchievementRequest", "[1,2]",
     Event::GET_ALL_ACHIEVEMENT, R"({"data":[1,2]})"},
    {[](FacebookNetwork& network) {
         // What follows the request's id is the user here, "7", and not the app.
         return network.Send(Operation::POST_ACHIEVEMENT, std::make_shared<AchievementRequestBO>());
     },
     R"(postAchievementRequest {"achievement":"","access_token":""} # "7")", "onPostAchievementRequest",
     "true", Event::POST_ACHIEVEMENT, R"({"data":true})"},
    {[](FacebookNetwork& network) {
         return network.Send(Operation::DELETE_ACHIEVEMENT, std::make_shared<AchievementRequestBO>());
     },
     R"(deleteAchievementRequest {"achievement":"","access_token":""} # "")", "onDeleteAchievementRequest",
     "null", Event::DELETE_ACHIEVEMENT, "failed {}"},
    {[](FacebookNetwork& network) {
         // The answer is an object, but one with an error: the event fails and the response still
         // holds what the page said.
         return network.Send(Operation::POST_SCORE,
                             Make<PostScoreRequestBO>([](auto& request) { request.score = 30; }));
     },
     R"(postScoreRequest {"score":30} # "7")", "onPostScoreRequest", R"({"error":1})", Event::POST_SCORE,
     R"(failed {"data":{"error":1}})"},
    {[](FacebookNetwork& network) {
         // Scores become whole numbers: the text "120" gives 120, and 75.9 loses its fraction. An
         // entry without an application is accepted.
         return network.Send(Operation::GET_USER_SCORES,
                             Make<GetUserScoresRequestBO>([](auto& request) { request.mUserId = "8"; }));
     },
     R"(getUserScores {"mUserId":"8"} #)", "onGetUserScores",
     R"({"data":[{"score":"120","application":{"id":"98"}},{"score":75.9}]})", Event::ON_USER_SCORES_LOADED,
     R"({"data":[{"score":120,"application":{"id":"98"}},{"score":75}]})"},
    {[](FacebookNetwork& network) { return network.Send(Operation::GET_APPLICATION_REQUEST); },
     "getAppRequest #", "onGetAppRequest", R"([{"id":1,"from":{"id":8,"name":"Bo"},"data":"x"}])",
     Event::GET_REQUEST_RESPONSE,
     R"({"requestList":[{"id":"1","fromId":"8","fromName":"Bo",)"
     R"("all":{"id":1,"from":{"id":8,"name":"Bo"},"data":"x"}}]})"},
    {[](FacebookNetwork& network) {
         // The answer is the text "true" and not the truth value, and that counts as a failure.
         return network.Send(
             Operation::DELETE_APPLICATION_REQUEST,
             Make<DeleteAppRequestBO>([](auto& request) { request.applicationRequestId = "17"; }));
     },
     R"(deleteRequest "17" #)", "onDeleteRequest", R"("true")", Event::DELETE_REQUEST_RESPONSE, "failed {}"},
    {[](FacebookNetwork& network) {
         // The page gets a finished path with the user and the token in it, and not the request as
         // an object.
         return network.Send(Operation::GET_PROMOTION_ELIGIBILITY,
                             Make<GetPromotionEligibilityRequestBO>([](auto& request) {
                                 request.userId = "7";
                                 request.accessToken = "t";
                             }));
     },
     R"(getPromotionEligibilityRequest "/7?fields=is_eligible_promo&access_token=t" #)",
     "onGetPromotionEligibilityRequest", "1", Event::GET_PROMOTION_ELIGIBILITY_RESPONSE, R"({"data":1})"},
    {[](FacebookNetwork& network) {
         // As above, but the id stands in the query and not in the path.
         return network.Send(Operation::GET_THIRD_PARTY_UNIQUE_ID,
                             Make<GetThirdPartyUniqueIdRequestBO>([](auto& request) {
                                 request.externalId = "7";
                                 request.accessToken = "t";
                             }));
     },
     R"(getGetThirdPartyUniqueIdRequest "?ids=7&fields=third_party_id&access_token=t" #)",
     "onGetThirdPartyUniqueIdRequest", R"("abc")", Event::GET_THIRD_PARTY_ID_RESPONSE, R"({"data":"abc"})"},
};

// Writes a value as JSON, also if it holds records. Members that have their default values are left out.
std::string Describe(const Value& value);
// Compares each field with that of a newly made record of the same type, and calls Describe() for
// those that differ. The text follows the order of the type's fields, so changing that order
// changes what the cases must expect.
std::string DescribeRecord(const platform::Record& record) {
    const auto fresh = record.GetRecordType().Create();
    std::string text;
    for (const platform::Field& field : record.GetRecordType().Fields())
        if (!field.operations->equals(field.Of(record), field.Of(*fresh)))
            text += (text.empty() ? "\"" : ",\"") + std::string(field.name) +
                    "\":" + Describe(field.operations->get(field.Of(record)));
    return "{" + text + "}";
}
std::string Describe(const Value& value) {
    if (const auto* const record = value.TryGet<std::shared_ptr<platform::Record>>())
        return DescribeRecord(**record);
    // Lists are walked here and not left to ToJson(), because their elements may be records.
    const auto* const list = value.TryGet<std::shared_ptr<platform::ValueArray>>();
    if (!list) return platform::ToJson(value);
    std::string text;
    for (const Value& element : (*list)->elements) text += (text.empty() ? "" : ",") + Describe(element);
    return "[" + text + "]";
}

// Plays the page: writes down each call as text, and remembers the ones that belong to a case
// until they are answered, either from within the call or when the test says so. Calls that fit no
// case are only written down, and the test answers them itself through Answer().
class Page : public IPageScript {
public:
    struct Waiting {
        const Case* asked;
        Value id;
    };

    void Call(std::string_view function, const Arguments& arguments) override {
        std::string text;
        Value id;
        for (const Value& argument : arguments) {
            // An argument that is itself a 32-bit integer is taken for the request's id and
            // written as "#", because ids change from one request to the next. Numbers within a
            // record stay as they are.
            const bool isId = argument.TryGet<std::int32_t>();
            if (isId) id = argument;
            text += isId ? " #" : ' ' + platform::ToJson(argument);
        }
        calls.push_back(std::string(function) + text);
        for (const Case& each : CASES)
            if (calls.back() == each.call) waiting.push_back({&each, id});
        // The answer arrives before Send() has returned, so the network must have noted the
        // request before it calls the page.
        if (answersAtOnce) AnswerAll();
    }
    void AddCallback(std::string_view name, platform::Callback<void(const Arguments&)> callback) override {
        // A callback registered twice under one name fails the test.
        EXPECT_TRUE(mCallbacks.emplace(name, callback).second);
    }
    void AllowDomain(const std::string& domain, bool isInsecure) override {
        domains.push_back(domain + (isInsecure ? " (insecure)" : ""));
    }

    // The page gives the answer first and the id second. A name that the network never registered
    // makes at() throw.
    void Answer(const std::string& callback, const Value& answer, const Value& id) {
        mCallbacks.at(callback)({answer, id});
    }
    void AnswerAll() {
        // Empties the list before the first answer, so a request made by a listener meanwhile goes
        // into the new list and can't disturb this loop.
        for (const auto& [asked, id] : std::exchange(waiting, {}))
            Answer(asked->callback, *platform::ParseJson(asked->answer), id);
    }

    bool answersAtOnce = false;
    std::vector<std::string> calls;
    std::vector<std::string> domains;
    std::vector<Waiting> waiting;

private:
    std::map<std::string, platform::Callback<void(const Arguments&)>> mCallbacks;
};

class SocialLibraryTest : public testing::Test {
protected:
    SocialLibraryTest() {
        // Several cases end in the same event, such as POST_SENT_RESPONSE. A second listener for
        // it would record each event twice.
        for (const Case& each : CASES)
            if (!mEngine.HasEventListener(each.event))
                mEngine.AddEventListener(each.event, [this](const Event& event) { Tell(event); });
    }
    // The current page belongs to the whole program. If it stayed, EndsEachRequestWithoutAPage
    // could find the page of an earlier test.
    ~SocialLibraryTest() override { IPageScript::Current = nullptr; }

    // Keeps the part of the type after its last colon, or all of it if there is none: rfind() then
    // gives npos, and adding 1 makes that 0. "unanswered" means that the event has no response at
    // all, while "{}" is a response with only defaults.
    void Tell(const Event& event) {
        mEvents.push_back(std::string(event.Type().Text().substr(event.Type().Text().rfind(':') + 1)) +
                          (event.success ? " " : " failed ") +
                          (event.response ? DescribeRecord(*event.response) : "unanswered"));
    }
    // Gives the text that Tell() must have recorded for a case. A "failed" comes from the case's
    // own `read`.
    static std::string Expect(const Case& each) {
        const std::string_view type = each.event.Text();
        return std::string(type.substr(type.rfind(':') + 1)) + ' ' + each.read;
    }
    // These values come back in the calls: "99" for the app and "7" for the user. It also works
    // without a page.
    std::shared_ptr<FacebookNetwork> Connect() {
        const auto network = mEngine.RegisterSocialNetwork(ESocialNetwork::FACEBOOK);
        network->Connect({.appId = "99", .userId = "7", .accessToken = "t", .domainListToAllow = {"a"}});
        EXPECT_TRUE(network->IsConnected());
        return network;
    }

    // Stands before mEngine because members are made in this order: the scope is there when
    // GetInstance() is called, and goes after the other members.
    test::RegistryScope mRegistry;
    SocialEngine& mEngine = SocialEngine::GetInstance();
    std::shared_ptr<Page> mPage = std::make_shared<Page>();
    std::vector<std::string> mEvents;
};

TEST_F(SocialLibraryTest, AsksAndReadsWheneverThePageAnswers) {
    IPageScript::Current = mPage;
    const auto network = Connect();
    EXPECT_THAT(mPage->domains, ElementsAre("a"));
    std::vector<std::string> expected;
    for (const Case& each : CASES) expected.push_back(Expect(each));

    // First round: each answer comes during its own Send(), so the events follow the order of the
    // cases.
    mPage->answersAtOnce = true;
    for (const Case& each : CASES) {
        EXPECT_GT(each.send(*network), 0);
        EXPECT_EQ(mPage->calls.back(), each.call);
    }
    EXPECT_EQ(mEvents, expected);

    // Second round: all requests are open at the same time and are answered last to first. The
    // events must come in that order too, which works only if answers are matched by id and not by
    // age.
    mPage->answersAtOnce = false;
    mEvents.clear();
    for (const Case& each : CASES) each.send(*network);
    EXPECT_THAT(mEvents, IsEmpty());
    std::ranges::reverse(mPage->waiting);
    mPage->AnswerAll();
    std::ranges::reverse(expected);
    EXPECT_EQ(mEvents, expected);
    // The network has kept the user from the answer to GET_USER_INFO, and finds them by the uid as
    // text.
    EXPECT_EQ(network->GetFBUser("7")->first_name, "Ada");
}

TEST_F(SocialLibraryTest, EndsEachRequestWithoutAPage) {
    const auto network = Connect();
    std::size_t errorCount = 0;
    mEngine.AddEventListener(SocialErrorEvent::GAME_NOT_EMBEDDED, [&] { ++errorCount; });
    for (const Case& each : CASES) {
        // The request's own event has already been told when Send() returns, so somebody who waits
        // for it isn't left waiting.
        EXPECT_EQ(each.send(*network), FacebookNetwork::ERROR_ID);
        EXPECT_THAT(mEvents.back(), testing::EndsWith(" failed unanswered"));
    }
    // Exactly one error and one failed event for each request.
    EXPECT_EQ(errorCount, std::size(CASES));
    EXPECT_EQ(mEvents.size(), std::size(CASES));
    // Nothing is checked after this: the call only has to return although there is no page.
    network->SetApplicationScreenShot("picture");
}

TEST_F(SocialLibraryTest, MatchesAnswersByIdAndKind) {
    IPageScript::Current = mPage;
    const auto network = Connect();
    // One request object serves both kinds. Both answers come through "onAppRequest", so only the
    // id can tell the gift from the invitation.
    const auto gift = Make<AppRequestBO>([](auto& request) { request.message = "A card"; });
    const Value first = network->Send(Operation::SEND_GIFT, gift);
    const Value second = network->Send(Operation::INVITE_FRIENDS, gift);
    // Ids begin at the greatest 32-bit integer and count down; LoadsTheFriendsOnce relies on this
    // number too.
    EXPECT_EQ(first, Value(2147483647));
    const Value permissions = network->Send(Operation::GET_PERMISSION);
    // Nobody has asked with the id 5. The next id is in use, but by a request whose answer comes
    // through another callback. Both answers must be ignored.
    mPage->Answer("onAppRequest", nullptr, 5);
    mPage->Answer("onAppRequest", nullptr, permissions);
    EXPECT_THAT(mEvents, IsEmpty());
    mPage->Answer("onAppRequest", nullptr, second);
    // The first answer has closed the request, so the same one again tells nothing.
    mPage->Answer("onAppRequest", nullptr, second);
    EXPECT_THAT(mEvents, ElementsAre("INVITE_RESPONSE failed {}"));
    // Forgets the requests that are still open: the late answer to the gift leaves the count at 1.
    network->Dispose();
    mPage->Answer("onAppRequest", nullptr, first);
    EXPECT_EQ(mEvents.size(), 1u);
}

TEST_F(SocialLibraryTest, RefusesWhatItCantAsk) {
    IPageScript::Current = mPage;
    std::vector<std::string> errors;
    // Listens to every error that the library knows, so an unexpected one would show up in the
    // list at the end as well.
    for (const SocialErrorRow& row : SOCIAL_ERRORS)
        mEngine.AddEventListener(row.event, [&](const SocialErrorEvent& event) {
            errors.push_back(std::string(GetErrorById(event.socialError).name) + ": " + event.errorMessage);
        });
    const auto network = mEngine.RegisterSocialNetwork(ESocialNetwork::FACEBOOK);
    // Registering again reports an error, but still gives the network that is there.
    EXPECT_EQ(mEngine.RegisterSocialNetwork(ESocialNetwork::FACEBOOK), network);
    // Without an access token the network refuses to connect.
    network->Connect({.appId = "99", .userId = "7"});
    const auto payment = std::make_shared<PayRequestBO>();
    network->Send(Operation::MAKE_TRANSACTION, payment);
    // The refused request is left untouched: the app's id, which a connected network fills in, is
    // still missing. No response event is told either, unlike for the refusals further down.
    EXPECT_FALSE(payment->app_id);
    EXPECT_THAT(mEvents, IsEmpty());
    network->Connect({.appId = "99", .userId = "7", .accessToken = "t"});
    // A connected network doesn't change to another app; this only reports an error.
    network->Connect({.appId = "98", .userId = "7", .accessToken = "t"});

    network->Send(Operation::POST_ON_WALL, std::shared_ptr<PostRequestBO>());
    // Just outside the allowed lengths on both sides: no character, and one more than 60.
    for (const std::string& message : {std::string(), std::string(61, 'm')}) {
        const auto gift = std::make_shared<AppRequestBO>();
        gift->message = message;
        network->Send(Operation::SEND_GIFT, gift);
    }
    const auto users = std::make_shared<UserRequestBO>();
    // The list is there but empty, which isn't the same as a list that was never set.
    users->userIds.emplace();
    network->Send(Operation::GET_USER_INFO, users);
    const auto post = std::make_shared<PostRequestBO>();
    post->link = "page";
    // The default is an empty text, which is accepted, as the wall post among the cases shows.
    // Here the name is missing altogether.
    post->name.reset();
    network->Send(Operation::POST_ON_WALL, post);
    // All five were refused before they reached the page, and yet each has its failed event.
    EXPECT_THAT(mPage->calls, IsEmpty());
    EXPECT_THAT(mEvents,
                ElementsAre("POST_SENT_RESPONSE failed unanswered", "GIFT_RESPONSE failed unanswered",
                            "GIFT_RESPONSE failed unanswered", "USER_INFO_RECEIVED failed unanswered",
                            "POST_SENT_RESPONSE failed unanswered"));
    // The errors come in the order of the steps above. Each refused request has used up an id, so
    // the numbers go down by one.
    EXPECT_THAT(
        errors,
        ElementsAre(
            "ALREADY INSTANCIATE: Trying to instanciate the same social network twice, returning already "
            "created instance",
            "CONNECTION MISSING INFO: Received config is not valid",
            "NETWORK NOT CONNECTED: Trying to send request while network is not connected!",
            "ALREADY CONNECTED: Facebook network is already connected! Call the Disconnect method if you "
            "need to reconnect.",
            "UNDEFINED REQUEST: Trying to make an API call with a null request object!",
            "INVALID REQUEST: Request with id \"2147483646\" is not valid!",
            "INVALID REQUEST: Request with id \"2147483645\" is not valid!",
            "INVALID REQUEST: Request with id \"2147483644\" is not valid!",
            "INVALID REQUEST: Request with id \"2147483643\" is not valid!"));
}

TEST_F(SocialLibraryTest, LoadsTheFriendsOnce) {
    IPageScript::Current = mPage;
    Connect();
    // Isn't given a network, so it has to find the connected one by itself.
    const auto load = platform::Make<FriendListLoad>();
    int toldCount = 0;
    load->AddEventListener(Event::USER_INFO_RECEIVED, [&] { ++toldCount; });
    load->LoadFriendList("uid, name");
    // The first load is still open, so this one asks nothing, though it names no fields: the page
    // sees a single query.
    load->LoadFriendList();
    EXPECT_THAT(mPage->calls, ElementsAre("fqlQuery \"SELECT uid, name FROM user WHERE uid IN (SELECT uid2 "
                                          "FROM friend WHERE uid1 = me())\" #"));
    // The load doesn't hand out its request's id, so the test uses the first one that a network
    // gives. The query fits no case, so AnswerAll() wouldn't answer it.
    mPage->Answer("onFqlQuery", *platform::ParseJson(R"({"data":[{"uid":8}]})"), 2147483647);
    EXPECT_EQ(toldCount, 1);
    EXPECT_EQ(load->FriendList().at(0)->uid, "8");
}

TEST(SocialAnswers, ReadTimesWithAnyZone) {
    // Gives -1 if the time can't be read. The entry is then left out of the list, while Read()
    // still succeeds.
    const auto read = [](const std::string& time) {
        GetAppRequestResponseBO answer;
        EXPECT_TRUE(answer.Read(*platform::ParseJson(R"({"data":[{"created_time":")" + time + R"("}]})")));
        return answer.requestList.empty() ? -1 : answer.requestList.front()->createdTime->time;
    };
    // Noon in UTC, in milliseconds since 1970.
    constexpr double NOON = 1336132800000;  // 2012-05-04
    // The zone is taken off the local time: 13:00 at +01:00 and 11:30 at -00:30 are both 12:00.
    for (const char* const time : {"2012-05-04T12:00:00Z", "2012-05-04T13:00:00+01:00",
                                   "2012-05-04T11:30:00-00:30", "2012-05-04T12:00:00+0000"})
        EXPECT_EQ(read(time), NOON) << time;
    // Without a colon, the digits are taken as minutes: 0100 is 100 minutes, which gives 10:20 and
    // not 11:00. For +0000 it makes no difference.
    EXPECT_EQ(read("2012-05-04T12:00:00+0100"), NOON - 100 * 60000);
    // A time without a zone is not taken for UTC, but left out.
    EXPECT_EQ(read("2012-05-04T12:00:00"), -1);
    EXPECT_EQ(read("yesterday"), -1);
}

TEST(SocialAnswers, KeepTheirRules) {
    GetPermissionResponseBO permissions;
    permissions.Read(
        *platform::ParseJson(R"({"data":[{"publish_actions":1,"email":"0","user_likes":true}]})"));
    // Of the three values only the number 1 means granted. The text "0" doesn't, and neither does
    // the truth value true.
    EXPECT_TRUE(permissions.CheckPermission(EPermissions::PUBLISH_ACTIONS_ATTRIBUTE));
    EXPECT_FALSE(permissions.CheckPermission(EPermissions::EMAIL_ATTRIBUTE));
    EXPECT_FALSE(permissions.CheckPermission(EPermissions::LIKES_ATTRIBUTE));
    // No answer at all can be read too, unlike an object without `data` for the users below.
    EXPECT_TRUE(GetPermissionResponseBO().Read(nullptr));

    SetPermissionResponseBO accepted;
    accepted.Read(*platform::ParseJson(R"({"perms":"email,unheard_of,user_online_presence"})"));
    // An unknown name keeps its place in the list as nullopt, so the positions still fit those in
    // `perms`.
    EXPECT_THAT(accepted.AcceptedPermissions(), ElementsAre(EPermissions::EMAIL_ATTRIBUTE, std::nullopt,
                                                            EPermissions::ONLINE_PRESENCE_ATTRIBUTE));
    // A list is accepted as well, and becomes the same text with commas.
    accepted.Read(*platform::ParseJson(R"({"perms":["email","read_stream"]})"));
    EXPECT_EQ(accepted.perms, "email,read_stream");

    GetUserScoreResponseBO scores;
    // One entry with an unknown member refuses the whole answer: the valid entry before it isn't
    // kept either.
    EXPECT_FALSE(scores.Read(*platform::ParseJson(R"({"data":[{"score":1},{"score":2,"rank":1}]})")));
    EXPECT_THAT(scores.data, IsEmpty());
    scores.Read(*platform::ParseJson(R"({"data":[{"score":1},{"score":2,"application":{"id":"98"}}]})"));
    // The first entry has no application and is passed over. An app without a score gives 0.
    EXPECT_EQ(scores.GetScoreForApp("98"), 2);
    EXPECT_EQ(scores.GetScoreForApp("99"), 0);

    test::TraceLines log;
    UserResponseBO users;
    EXPECT_TRUE(users.Read(*platform::ParseJson(R"({"data":[{"uid":7,"shoe_size":44}]})")));
    EXPECT_EQ(users.data.at(0)->uid, "7");
    // Users are read less strictly than scores: the unknown member costs one line in the log, and
    // the rest is kept.
    EXPECT_EQ(log.lines.size(), 1u);
    EXPECT_FALSE(users.Read(*platform::ParseJson("{}")));
    // Holds the number of fields fixed, so whoever adds or removes one must change it here too.
    EXPECT_EQ(FBUserBO::StaticRecordType().Fields().size(), 67u);
}

}  // namespace
}  // namespace social
