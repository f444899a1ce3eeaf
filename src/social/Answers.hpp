// What the page answers to requests. Each answer reads itself from what the social network said.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "platform/base/Numbers.hpp"
#include "social/EPermissions.hpp"
#include "social/FBUserBO.hpp"

namespace social {

struct AbstractResponseBO : platform::Record {
    // Fills the members from the data's members of the same names. False if the data says that the request
    // failed.
    virtual bool Read(const platform::Value& data);
};

struct UserResponseBO : AbstractResponseBO {
    RECORD(UserResponseBO)
    std::vector<std::shared_ptr<FBUserBO>> data;

    bool Read(const platform::Value& answer) override;
};

// --- Gifts, invitations and what came of them ---

struct AppResponseBO : AbstractResponseBO {
    RECORD(AppResponseBO)
    std::optional<std::string> request;
    std::string to;  // the numbers of the receivers, with commas between them

    bool Read(const platform::Value& data) override;
};

struct FBApplicationBO : platform::Record {
    RECORD(FBApplicationBO)
    std::string id;
    std::string name;
    std::string canvas_name;
    std::string nameSpace;
    platform::Value all = nullptr;  // the object with all that the network told
};
// A gift or an invitation that the player has got.
struct FBRequestBO : platform::Record {
    RECORD(FBRequestBO)
    std::string id;
    std::shared_ptr<FBApplicationBO> application;
    std::string toId;
    std::string toName;
    std::string fromId;
    std::string fromName;
    std::string message;
    std::optional<platform::Date> createdTime;
    std::string type;
    platform::Value all = nullptr;  // the object with all that the network told
};
struct GetAppRequestResponseBO : AbstractResponseBO {
    RECORD(GetAppRequestResponseBO)
    std::vector<std::shared_ptr<FBRequestBO>> requestList;

    bool Read(const platform::Value& answer) override;
};
struct DeleteAppRequestResponseBO : AbstractResponseBO {
    RECORD(DeleteAppRequestResponseBO)
    bool Read(const platform::Value& data) override { return data == platform::Value(true); }
};

// --- Permissions ---

struct GetPermissionResponseBO : AbstractResponseBO {
    RECORD(GetPermissionResponseBO)
    platform::Value permissions = nullptr;  // an object: 1 or "1" for each that is granted

    bool CheckPermission(EPermissions permission) const;
    // An answer without permissions grants none.
    bool Read(const platform::Value& answer) override;
};
struct SetPermissionResponseBO : AbstractResponseBO {
    RECORD(SetPermissionResponseBO)
    std::string perms;  // the names of the granted permissions, with commas between them

    // The granted permissions. One that the game doesn't know is an empty entry.
    std::vector<std::optional<EPermissions>> AcceptedPermissions() const;
    bool Read(const platform::Value& answer) override;
};

// --- Posts and payments ---

struct PostResponseBO : AbstractResponseBO {
    RECORD(PostResponseBO)
    double post_id = platform::UNSET;
};
// A payment that failed was answered all the same: it has an error code.
struct PayResponseBO : AbstractResponseBO {
    RECORD(PayResponseBO)
    std::optional<std::string> order_id;
    std::optional<std::string> error_code;
    std::optional<std::string> error_message;
};
// The player's own currency, and what the network's credits are worth in it.
struct GetCurrencyResponseBO : AbstractResponseBO {
    RECORD(GetCurrencyResponseBO)
    std::string user_currency;
    double currency_exchange = platform::UNSET;
    double currency_exchange_inverse = platform::UNSET;
    double currency_offset = platform::UNSET;

    bool Read(const platform::Value& answer) override;
};

// --- Achievements, scores and accounts ---

// For answers that the game hands on as they are.
struct DataResponseBO : AbstractResponseBO {
    RECORD(DataResponseBO)
    platform::Value data = nullptr;

    bool Read(const platform::Value& answer) override;
};
struct PostScoreResponseBO : DataResponseBO {
    RECORD(PostScoreResponseBO)
    bool Read(const platform::Value& answer) override;
};

struct ScoreBO : platform::Record {
    RECORD(ScoreBO)
    platform::Value user = nullptr;
    std::int32_t score = 0;
    platform::Value application = nullptr;
    std::string type;
};
struct GetUserScoreResponseBO : AbstractResponseBO {
    RECORD(GetUserScoreResponseBO)
    std::vector<std::shared_ptr<ScoreBO>> data;

    // 0 if the user has none there.
    std::int32_t GetScoreForApp(const std::string& applicationId) const;
    // One score that can't be read makes the whole answer fail.
    bool Read(const platform::Value& answer) override;
};

}  // namespace social
