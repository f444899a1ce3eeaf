// What each request to the social network says. The page's script reads the members by these names.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace social {

struct AbstractRequestBO : platform::Record {
    // False if the request can't be sent as it is. Lowers numbers that are above the network's limits.
    virtual bool IsValid() { return true; }
    // What the page gets: an object with all members, unless the request says it otherwise.
    virtual platform::Value Encode() const;
};

// --- Users ---

// Without numbers, it asks for all friends of the player.
struct UserRequestBO : AbstractRequestBO {
    RECORD(UserRequestBO)
    std::optional<std::vector<double>> userIds;
    // Names of members of `FBUserBO`, with commas between them. Without it, all are read.
    std::optional<std::string> selectList;

    bool IsValid() override { return !userIds || !userIds->empty(); }
    platform::Value Encode() const override;
};

// --- Gifts, invitations and what came of them ---

struct AppRequestBO : AbstractRequestBO {
    RECORD(AppRequestBO)
    static constexpr std::size_t MAX_MESSAGE_LENGTH = 60;
    static constexpr std::uint32_t MAX_RECIPIENTS_DEFAULT = 50;

    std::string message;
    std::string to;
    std::string filters;
    std::optional<std::vector<platform::Value>> exclude_ids;
    std::uint32_t max_recipients = MAX_RECIPIENTS_DEFAULT;
    platform::Value data = nullptr;
    std::string title;

    bool IsValid() override;
};
struct DeleteAppRequestBO : AbstractRequestBO {
    RECORD(DeleteAppRequestBO)
    std::string applicationRequestId;

    bool IsValid() override { return !applicationRequestId.empty(); }
    platform::Value Encode() const override { return applicationRequestId; }
};

// --- Permissions ---

struct SetPermissionRequestBO : AbstractRequestBO {
    RECORD(SetPermissionRequestBO)
    std::vector<std::string> permissionList;  // by the names of `EPermissions`

    bool IsValid() override { return !permissionList.empty(); }
    platform::Value Encode() const override;
};

// --- Posts ---

struct WallAction : platform::Record {
    RECORD(WallAction)
    std::string name;
    std::string link;
};
struct PostRequestBO : AbstractRequestBO {
    RECORD(PostRequestBO)
    std::string redirectURI;
    std::string display;
    std::string from;
    std::string to;
    std::string source;
    std::string link;
    std::string picture;
    std::optional<std::string> name = "";  // a link needs one, if only an empty one
    std::string message;
    std::string caption;
    std::string description;
    std::shared_ptr<WallAction> actions;

    bool IsValid() override { return link.empty() || name; }
};
// Shown to the player before it is posted.
struct PostWithPopupRequestBO : AbstractRequestBO {
    RECORD(PostWithPopupRequestBO)
    std::string from;
    std::string to;
    std::string message;
    std::string link;
    std::string picture;
    std::string source;
    std::string name;
    std::string caption;
    std::string description;
    platform::Value properties = nullptr;
    std::shared_ptr<WallAction> actions;
    std::string ref;
};
struct PostOpenGraphRequestBO : AbstractRequestBO {
    RECORD(PostOpenGraphRequestBO)
    // The network refuses a request without these five, but takes empty texts.
    std::optional<std::string> appName = "";
    std::optional<std::string> appUrl = "";
    std::optional<std::string> actionName = "";
    std::optional<std::string> objectName = "";
    std::optional<std::string> objectType = "";
    std::int32_t start_time = 0;
    std::int32_t end_time = 0;
    std::int32_t expires_in = 0;
    platform::Value place = nullptr;
    std::string tags;
    std::string image;
    std::optional<std::string> ref;
    std::optional<std::string> message;
    bool no_feed_story = false;

    bool IsValid() override { return appName && appUrl && actionName && objectName && objectType; }
};

// --- Payments ---

// Something that is paid with the social network's credits. Its server delivers it.
struct OrderInfoBO : platform::Record {
    RECORD(OrderInfoBO)
    std::string title;
    std::string description;
    std::string image_url;
    std::string product_url;
    double itemTemplateId = platform::UNSET;
    std::int32_t shopId = 0;
    std::int32_t containerIdFrom = 0;
    std::int32_t containerIdTo = 0;
    std::int32_t quantity = 0;
    std::int32_t avatarId = 0;
};
struct PayRequestBO : AbstractRequestBO {
    RECORD(PayRequestBO)
    // What the player can do on the page on which they pay.
    static constexpr const char* ACTION_BUY_ITEM = "buy_item";
    static constexpr const char* ACTION_BUY_CREDITS = "buy_credits";
    static constexpr const char* ACTION_EARN_CREDITS = "earn_credits";
    static constexpr const char* ACTION_EARN_CURRENCY = "earn_currency";

    std::string redirect_uri;
    std::string action;
    std::shared_ptr<OrderInfoBO> order_info;
    platform::Value dev_purchase_params = nullptr;
    std::string product;
    std::optional<std::string> app_id;  // filled in when the request is sent
    std::optional<std::string> purchase_type;
};

// --- Achievements and scores ---

struct AchievementRequestBO : AbstractRequestBO {
    RECORD(AchievementRequestBO)
    std::string achievement;
    std::string access_token;
};
struct GetAllAchievementRequestBO : AbstractRequestBO {
    RECORD(GetAllAchievementRequestBO)
    std::string access_token;
};
struct PostScoreRequestBO : AbstractRequestBO {
    RECORD(PostScoreRequestBO)
    std::int32_t score = 0;
};
struct GetUserScoresRequestBO : AbstractRequestBO {
    RECORD(GetUserScoresRequestBO)
    std::string mUserId;
};

// --- What the network knows of an account ---

// Whether a user may have a promotion.
struct GetPromotionEligibilityRequestBO : AbstractRequestBO {
    RECORD(GetPromotionEligibilityRequestBO)
    std::string userId;
    std::string accessToken;

    bool IsValid() override { return !userId.empty() && !accessToken.empty(); }
    platform::Value Encode() const override;
};
// The id by which other companies may know a user.
struct GetThirdPartyUniqueIdRequestBO : AbstractRequestBO {
    RECORD(GetThirdPartyUniqueIdRequestBO)
    std::string externalId;
    std::string accessToken;

    bool IsValid() override { return !externalId.empty() && !accessToken.empty(); }
    platform::Value Encode() const override;
};

}  // namespace social
