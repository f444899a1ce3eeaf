// All that can be asked of the social network, one row for each. The names are those of the page's script.
#pragma once

#include <string_view>

#include "social/SocialEvents.hpp"

namespace social {

// One row of the table: what to call on the page, where its answer comes in, and how that answer
// is told. The rows are filled by position, so the order of members matters, and those with
// defaults stand last so that rows can leave them out.
struct SocialOperation {
    // What a request is about, for those that also name a game, a user or something else.
    enum class Subject { NONE, GAME, PLAYER, OTHER };

    // A view, which doesn't own its text. The rows use literals, which live as long as the
    // program.
    std::string_view pageFunction;
    std::string_view pageCallback;  // the name by which the page calls the game with the answer
    platform::EventType event;
    // Makes a new, empty answer of the operation's class, so that code which handles any row
    // needn't know the class.
    std::shared_ptr<AbstractResponseBO> (*makeResponse)();
    const char* method = nullptr;  // for the page, which hands it to the network
    Subject subject = Subject::NONE;
    // False for the operations that are `Of<void>`. The two have to agree in each row.
    bool hasBody = true;
};

namespace Operation {

// An operation whose requests have a body of this class. Some requests have none.
template <class RequestBO>
struct Of : SocialOperation {};

using Event = SocialRequestEvent;
using Subject = SocialOperation::Subject;

// A plain function, so that its address fits `makeResponse`. The pointer to the particular class
// converts to one to the base on return.
template <class ResponseBO>
std::shared_ptr<AbstractResponseBO> Make() {
    return std::make_shared<ResponseBO>();
}

// The inner braces fill the base `SocialOperation`. The body goes to the page as one query text:
// see `UserRequestBO::Encode`.
inline constexpr Of<UserRequestBO> GET_USER_INFO{
    {"fqlQuery", "onFqlQuery", Event::USER_INFO_RECEIVED, Make<UserResponseBO>}};
inline constexpr Of<PostOpenGraphRequestBO> POST_OPEN_GRAPH{
    {"postOpenGraphRequest", "onPostOpenGraphRequest", Event::POST_SENT_RESPONSE, Make<PostResponseBO>}};
inline constexpr Of<PostRequestBO> POST_ON_WALL{
    {"postRequest", "onPostRequest", Event::POST_SENT_RESPONSE, Make<PostResponseBO>, "feed"}};
// The callback's name doesn't follow from the function's name here, which is why each row spells
// out both.
inline constexpr Of<PostWithPopupRequestBO> POST_ON_WALL_WITH_POPUP{
    {"postWithPopupRequest", "onPopupPostResponse", Event::POST_SENT_RESPONSE, Make<PostResponseBO>, "feed"}};
inline constexpr Of<PayRequestBO> MAKE_TRANSACTION{
    {"payRequest", "onPayRequest", Event::PAY_RESPONSE, Make<PayResponseBO>, "pay"}};
inline constexpr Of<AppRequestBO> SEND_GIFT{
    {"appRequest", "onAppRequest", Event::GIFT_RESPONSE, Make<AppResponseBO>, "apprequests"}};
// Differs from `SEND_GIFT` in the event only. As both share a callback name, that name alone
// doesn't tell which of them was answered.
inline constexpr Of<AppRequestBO> INVITE_FRIENDS{
    {"appRequest", "onAppRequest", Event::INVITE_RESPONSE, Make<AppResponseBO>, "apprequests"}};
// The null method and `Subject::NONE` are the defaults, written out only to reach `hasBody` behind
// them.
inline constexpr Of<void> GET_PERMISSION{{"getPermission", "onGetPermission", Event::PERMISSIONS_LOADED,
                                          Make<GetPermissionResponseBO>, nullptr, Subject::NONE, false}};
inline constexpr Of<void> GET_USER_CURRENCY{{"getCurrency", "onGetCurrency", Event::USER_CURRENCY_LOADED,
                                             Make<GetCurrencyResponseBO>, nullptr, Subject::NONE, false}};
inline constexpr Of<SetPermissionRequestBO> SET_PERMISSION{
    {"setPermission", "onSetPermission", Event::PERMISSIONS_ASKED_TO_USER, Make<SetPermissionResponseBO>,
     "permissions.request"}};
// Creating, posting and deleting an achievement take the same body, so `subject` says whether it
// is about the game, the player or something else.
inline constexpr Of<AchievementRequestBO> CREATE_ACHIEVEMENT{
    {"createAchievementRequest", "onCreateAchievementRequest", Event::CREATE_ACHIEVEMENT,
     Make<DataResponseBO>, nullptr, Subject::GAME}};
inline constexpr Of<GetAllAchievementRequestBO> GET_ALL_ACHIEVEMENT{
    {"getAllAchievementRequest", "onGetAllAchievementRequest", Event::GET_ALL_ACHIEVEMENT,
     Make<DataResponseBO>, nullptr, Subject::GAME}};
inline constexpr Of<AchievementRequestBO> POST_ACHIEVEMENT{
    {"postAchievementRequest", "onPostAchievementRequest", Event::POST_ACHIEVEMENT, Make<DataResponseBO>,
     nullptr, Subject::PLAYER}};
inline constexpr Of<AchievementRequestBO> DELETE_ACHIEVEMENT{
    {"deleteAchievementRequest", "onDeleteAchievementRequest", Event::DELETE_ACHIEVEMENT,
     Make<DataResponseBO>, nullptr, Subject::OTHER}};
inline constexpr Of<PostScoreRequestBO> POST_SCORE{{"postScoreRequest", "onPostScoreRequest",
                                                    Event::POST_SCORE, Make<PostScoreResponseBO>, nullptr,
                                                    Subject::PLAYER}};
// Has no subject, as the body names the user itself, in `mUserId`.
inline constexpr Of<GetUserScoresRequestBO> GET_USER_SCORES{
    {"getUserScores", "onGetUserScores", Event::ON_USER_SCORES_LOADED, Make<GetUserScoreResponseBO>}};
inline constexpr Of<void> GET_APPLICATION_REQUEST{{"getAppRequest", "onGetAppRequest",
                                                   Event::GET_REQUEST_RESPONSE, Make<GetAppRequestResponseBO>,
                                                   nullptr, Subject::NONE, false}};
// The body goes over as the bare id, not as an object: see `DeleteAppRequestBO::Encode`.
inline constexpr Of<DeleteAppRequestBO> DELETE_APPLICATION_REQUEST{
    {"deleteRequest", "onDeleteRequest", Event::DELETE_REQUEST_RESPONSE, Make<DeleteAppRequestResponseBO>}};
inline constexpr Of<GetPromotionEligibilityRequestBO> GET_PROMOTION_ELIGIBILITY{
    {"getPromotionEligibilityRequest", "onGetPromotionEligibilityRequest",
     Event::GET_PROMOTION_ELIGIBILITY_RESPONSE, Make<DataResponseBO>}};
// "Get" stands twice in the function's name but once in the callback's. Both are names that the
// page's script has to know, so they can't be changed on this side alone.
inline constexpr Of<GetThirdPartyUniqueIdRequestBO> GET_THIRD_PARTY_UNIQUE_ID{
    {"getGetThirdPartyUniqueIdRequest", "onGetThirdPartyUniqueIdRequest", Event::GET_THIRD_PARTY_ID_RESPONSE,
     Make<DataResponseBO>}};

}  // namespace Operation

}  // namespace social
