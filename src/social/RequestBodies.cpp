/*
 * Turns requests into the values that the page's script gets. The descriptions below list each
 * request's members by name, and `ToObject` walks that list to build the plain object that is the
 * default `Encode`. Requests that the page wants as a query, a path or a differently named member
 * override `Encode` instead. `IsValid` belongs before `Encode`, as it refuses bodies that would
 * encode badly and may lower a number.
 */
#include "social/RequestBodies.hpp"

#include <algorithm>
#include <boost/algorithm/string/join.hpp>

#include "platform/base/Text.hpp"
#include "platform/record/Describe.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace social {

using platform::Record;
using platform::UNNAMED;
using platform::Value;
using platform::ValueObject;
using tovra::StringUtil::Format;

// The names listed here become the keys of the object that `ToObject` builds, so a new member has
// to be added to its line as well as to the struct.
DESCRIBE_RECORD(UserRequestBO, Record, UNNAMED, userIds, selectList)
DESCRIBE_RECORD(AppRequestBO, Record, UNNAMED, message, to, filters, exclude_ids, max_recipients, data, title)
DESCRIBE_RECORD(DeleteAppRequestBO, Record, UNNAMED, applicationRequestId)
DESCRIBE_RECORD(SetPermissionRequestBO, Record, UNNAMED, permissionList)
DESCRIBE_RECORD(WallAction, Record, UNNAMED, name, link)
DESCRIBE_RECORD(PostRequestBO, Record, UNNAMED, redirectURI, display, from, to, source, link, picture, name,
                message, caption, description, actions)
DESCRIBE_RECORD(PostWithPopupRequestBO, Record, UNNAMED, from, to, message, link, picture, source, name,
                caption, description, properties, actions, ref)
DESCRIBE_RECORD(PostOpenGraphRequestBO, Record, UNNAMED, appName, appUrl, actionName, objectName, objectType,
                start_time, end_time, expires_in, place, tags, image, ref, message, no_feed_story)
DESCRIBE_RECORD(OrderInfoBO, Record, UNNAMED, title, description, image_url, product_url, itemTemplateId,
                shopId, containerIdFrom, containerIdTo, quantity, avatarId)
DESCRIBE_RECORD(PayRequestBO, Record, UNNAMED, redirect_uri, action, order_info, dev_purchase_params, product,
                app_id, purchase_type)
DESCRIBE_RECORD(AchievementRequestBO, Record, UNNAMED, achievement, access_token)
DESCRIBE_RECORD(GetAllAchievementRequestBO, Record, UNNAMED, access_token)
DESCRIBE_RECORD(PostScoreRequestBO, Record, UNNAMED, score)
DESCRIBE_RECORD(GetUserScoresRequestBO, Record, UNNAMED, mUserId)
DESCRIBE_RECORD(GetPromotionEligibilityRequestBO, Record, UNNAMED, userId, accessToken)
DESCRIBE_RECORD(GetThirdPartyUniqueIdRequestBO, Record, UNNAMED, externalId, accessToken)

namespace {

// Scripts know objects, but no records.
Value ToObject(const Record& record) {
    // Recurses into members that are records themselves, as `order_info` of a `PayRequestBO`.
    // Records must not contain themselves, or this would never end.
    const auto object = std::make_shared<ValueObject>();
    for (const platform::Field& field : record.GetRecordType().Fields()) {
        const Value value = field.operations->get(field.Of(record));
        // Null if the member holds something other than a record. Only the member's own value is
        // tested, so a list is handed on as it is.
        const auto* const inner = value.TryGet<std::shared_ptr<Record>>();
        object->Set(field.name, inner ? ToObject(**inner) : value);
    }
    return object;
}

}  // namespace

Value AbstractRequestBO::Encode() const { return ToObject(*this); }

Value UserRequestBO::Encode() const {
    // Holds when no ids are given: all whom the network lists as friends of the player who is
    // logged in.
    std::string condition = "IN (SELECT uid2 FROM friend WHERE uid1 = me())";
    if (userIds) {
        std::vector<std::string> ids;
        std::ranges::transform(*userIds, std::back_inserter(ids), platform::NumberToText);
        // Ids 7 and 8 give "IN (7, 8)", a single 7 gives "= 7". An empty list would leave the
        // brackets empty, which `IsValid` refuses.
        condition = ids.size() == 1 ? "= " + ids.front() : "IN (" + boost::join(ids, ", ") + ")";
    }
    return Format("SELECT {0} FROM user WHERE uid {1}", selectList.value_or("*"), condition);
}

bool AppRequestBO::IsValid() {
    if (message.empty() || platform::CountUnits(message) > MAX_MESSAGE_LENGTH) return false;
    // Comes after the test of the message, so a refused request keeps its number. 80 becomes 50,
    // while 20 stays.
    max_recipients = std::min(max_recipients, MAX_RECIPIENTS_DEFAULT);
    return true;
}

Value SetPermissionRequestBO::Encode() const {
    const auto object = std::make_shared<ValueObject>();
    // The page reads "perms" and not the member's name, so the default encoding wouldn't do. "a"
    // and "b" become "a,b", without a space.
    object->Set("perms", boost::join(permissionList, ","));
    return object;
}

Value GetPromotionEligibilityRequestBO::Encode() const {
    // User "12" with token "T" gives "/12?fields=is_eligible_promo&access_token=T".
    return Format("/{0}?fields=is_eligible_promo&access_token={1}", userId, accessToken);
}

Value GetThirdPartyUniqueIdRequestBO::Encode() const {
    // Here the id is a parameter and not part of the path: "12" with "T" gives
    // "?ids=12&fields=third_party_id&access_token=T".
    return Format("?ids={0}&fields=third_party_id&access_token={1}", externalId, accessToken);
}

}  // namespace social
