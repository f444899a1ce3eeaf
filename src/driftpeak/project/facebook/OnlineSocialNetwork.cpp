/*
 * Logs the player in through the network's web pages and reads their account from its graph.
 * `Login` opens a page, whose answer reaches `OnReturned`; this keeps the token and hands over to
 * `Restore`, which reads the user and then, through `ReadFriends`, the friends. A session from an
 * earlier run enters the same path at `Restore`. The token isn't held in this class but passes
 * through the store of `FacebookMobile`, and the account reaches the handler only when both reads
 * have succeeded.
 */
#include "driftpeak/project/facebook/OnlineSocialNetwork.hpp"

#include <boost/algorithm/string/join.hpp>

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/crypto/Random.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/net/Network.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using platform::FormFields;
using platform::Runtime;
using platform::Value;
using platform::ValueArray;
using platform::ValueObject;

namespace {

// Bounds the logout request alone. Those to the graph have their own limit in `FacebookMobile`.
constexpr std::chrono::seconds TIME_OUT(15);
// The column names must match what `ReadFriend` looks for: without "is_app_user", each friend
// would count as one who doesn't play.
constexpr const char* FRIENDS_QUERY =
    "SELECT uid, name, first_name, is_app_user FROM user WHERE uid IN (SELECT uid2 FROM friend WHERE uid1 = "
    "me())";

// Makes 24 lowercase letters, one from each random byte: 27 gives 27 % 26 = 1 and so "b". Such
// letters need no escaping in a URL.
std::string MakeState() {
    std::string state;
    for (const std::byte byte : platform::MakeSecureRandomBytes(24))
        state += static_cast<char>('a' + std::to_integer<int>(byte) % 26);
    return state;
}

// Null if the row holds no user. Looking up the further column relies on `From` giving a user only
// for an object.
std::shared_ptr<FriendData> ReadFriend(const Value& row) {
    const auto user = FBUserBO::From(row);
    if (!user) return nullptr;
    const Value* const plays = (*row.TryGet<std::shared_ptr<ValueObject>>())->Find("is_app_user");
    auto found = std::make_shared<FriendData>();
    found->Name = user->name;
    found->FirstName = user->first_name;
    found->ExternalId = user->uid;
    found->IsAppUser = plays && plays->ToBool();
    return found;
}

// The network answers so if it doesn't accept a token, or no longer does.
bool IsRefusal(int status) { return status == 400 || status == 401 || status == 403; }

void ReportMissingData() {
    tovra::Log::Report("OnlineSocialNetwork", "Couldn't find the user's data.", tovra::Log::WARNING);
}

}  // namespace

// `Login` and `Invite` need the page, `Restore` and `FindUser` the graph, so none of them may be
// called before this.
void OnlineSocialNetwork::OnCreated() {
    Object::OnCreated();
    mPage = platform::Make<BrowserPage>();
    mGraph = platform::Make<FacebookMobile>(mSettings.graphUrl);
}

bool OnlineSocialNetwork::HasStoredSession() const { return FacebookMobile::GetSession().has_value(); }

void OnlineSocialNetwork::Login(AccountHandler onAccount) {
    RequestExtendedPermissions({EFacebookPermissions::READ_STREAM, EFacebookPermissions::READ_FRIENDLISTS},
                               std::move(onAccount));
}

// Asks for the given permissions, joined by commas, as in "read_stream,read_friendlists". The
// redirect address has a scheme made of "fb" and the app's id: 123 gives "fb123".
void OnlineSocialNetwork::RequestExtendedPermissions(const std::vector<std::string>& permissions,
                                                     AccountHandler onAccount) {
    mPage->Open(
        mSettings.pagesUrl + "/dialog/oauth",
        {{"client_id", mSettings.appId},
         {"type", "user_agent"},
         {"redirect_uri", "fb" + mSettings.appId + "://authorize"},
         {"state", MakeState()},
         {"display", "touch"},
         {"sdk", "ios"},
         {"scope", boost::join(permissions, ",")}},
        {this, [this, onAccount](const BrowserPage::Answer& answer) { OnReturned(answer, onAccount); }});
}

// No answer, or one with an error, is a failed login but no refusal. An answer that has neither an
// error nor a token counts as a refusal.
void OnlineSocialNetwork::OnReturned(const BrowserPage::Answer& answer, const AccountHandler& onAccount) {
    if (!answer || answer->contains("error")) return onAccount(std::nullopt, false);
    if (!answer->contains("access_token")) return onAccount(std::nullopt, true);
    FacebookMobile::Session session{answer->at("access_token"), {}};
    const auto seconds = answer->find("expires_in");
    // The lifetime comes in seconds, the clock counts milliseconds: "3600" puts the expiry
    // 3,600,000 after now. If it is missing or zero, the session gets no date and so never
    // expires.
    if (const double left = seconds == answer->end() ? 0 : platform::LeadingInteger(seconds->second);
        left > 0)
        session.expireDate = platform::Date{Runtime::Current().clock.CalendarNow() + left * 1000};
    // Has to come before `Restore`, which looks for the session in the store and whose requests
    // take the token from there.
    FacebookMobile::KeepSession(session);
    Restore(onAccount);
}

void OnlineSocialNetwork::Restore(AccountHandler onAccount) {
    // An expired session counts as none, so no request is made with it.
    if (!HasStoredSession()) return onAccount(std::nullopt, true);
    mGraph->Api("/me", {}, {this, [this, onAccount](const Value& answer, int status) {
                                const auto user = FBUserBO::From(answer);
                                if (user && !user->uid.empty()) return ReadFriends(*user, onAccount);
                                ReportMissingData();
                                // Only a refusal costs the token. After a 401 the player has to
                                // log in again; after a 500 the token stays, and a later `Restore`
                                // can try it once more.
                                if (IsRefusal(status)) FacebookMobile::ForgetSession();
                                onAccount(std::nullopt, true);
                            }});
}

void OnlineSocialNetwork::ReadFriends(const FBUserBO& user, const AccountHandler& onAccount) {
    // The user is copied, as the reference ends before the answer comes.
    const auto onRead = [user, onAccount](const Value& answer, int) {
        const auto* const object = answer.TryGet<std::shared_ptr<ValueObject>>();
        const Value* const data = object ? (*object)->Find("data") : nullptr;
        const auto* const rows = data ? data->TryGet<std::shared_ptr<ValueArray>>() : nullptr;
        // Without a list the whole login fails, although the user is known by now; the token
        // stays. An empty list is no failure: it gives an account without friends.
        if (!rows) {
            ReportMissingData();
            return onAccount(std::nullopt, false);
        }
        Account account{.user = user};
        for (const Value& row : (*rows)->elements)
            if (auto found = ReadFriend(row)) account.friends.push_back(std::move(found));
        onAccount(account, false);
    };
    mGraph->FqlQuery(FRIENDS_QUERY, {this, onRead});
}

void OnlineSocialNetwork::Logout(platform::Callback<void()> onDone) {
    // The token has to be read before it is forgotten, because the request below names it.
    const auto session = FacebookMobile::GetSession();
    const FormFields fields{{"confirm", "1"}, {"access_token", session ? session->accessToken : ""}};
    // Forgotten before the request is sent, so the device's session is over whatever the network
    // answers. `onDone` isn't told the result, either.
    FacebookMobile::ForgetSession();
    Runtime::Current().network.Send(
        {.url = mSettings.pagesUrl + "/logout.php?" + platform::EncodeForm(fields), .timeout = TIME_OUT},
        {.onComplete = {this, [onDone] { onDone(); }}});
}

void OnlineSocialNetwork::FindUser(const std::string& uid, IFacebookManagerMobile::UserHandler onUser) {
    mGraph->Api('/' + platform::EncodeUrlPart(uid), {{"fields", "first_name,last_name"}},
                {this, [uid, onUser](const Value& answer, int) {
                     // An answer without a user gives a default one. The number is then set from
                     // the request in both cases, so the handler can tell whom it asked for.
                     auto user = FBUserBO::From(answer).value_or(FBUserBO());
                     user.uid = uid;
                     onUser(user);
                 }});
}

void OnlineSocialNetwork::Invite(const std::vector<std::string>& uids,
                                 platform::Callback<void(bool)> onDone) {
    const auto text = [](std::string_view key) { return Localize(ELocalizationName::POPUP, key); };
    FormFields fields{{"app_id", mSettings.appId},
                      {"redirect_uri", "fb" + mSettings.appId + "://apprequests"},
                      {"display", "touch"},
                      {"sdk", "ios"},
                      {"message", text("popup_invite_request_message")},
                      {"title", text("popup_invite_request_title")}};
    // Without this field, the page isn't told whom to invite. Two friends are sent as "12,34".
    if (!uids.empty()) fields["to"] = boost::join(uids, ",");
    mPage->Open(mSettings.pagesUrl + "/dialog/apprequests", fields,
                {this, [onDone](const BrowserPage::Answer& answer) {
                     // Only an answer that names a request counts as sent; a page that gives no
                     // answer reports false.
                     onDone(answer && answer->contains("request"));
                 }});
}

// Only puts the address together. No request is made, and the token isn't part of it.
std::string OnlineSocialNetwork::PictureUrl(const std::string& uid, const std::string& shape) const {
    return mSettings.graphUrl + '/' + platform::EncodeUrlPart(uid) + "/picture?" +
           platform::EncodeForm({{"type", shape}});
}

}  // namespace driftpeak::project
