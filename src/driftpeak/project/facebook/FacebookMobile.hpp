// The data of a social network on the web, which it calls its graph: reads, writes and deletes objects there,
// and asks questions about them.
//
// Every request carries the token, which proves what the player allows the game. It is kept sealed on the
// device until the player logs out or the network refuses it.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "platform/base/Callback.hpp"
#include "platform/data/FormFields.hpp"
#include "platform/record/Value.hpp"

namespace driftpeak::project {

// What a player can allow the game to do.
namespace EFacebookPermissions {
inline constexpr const char* READ_STREAM = "read_stream";
inline constexpr const char* READ_FRIENDLISTS = "read_friendlists";
inline constexpr const char* PUBLISH_ACTIONS = "publish_actions";
}  // namespace EFacebookPermissions

class FacebookMobile : public platform::Object {
public:
    struct Session {
        std::string accessToken;
        std::optional<platform::Date> expireDate;  // nothing if the token never expires
    };
    // Takes the network's whole answer. The answer is undefined unless the HTTP status is 200.
    using Handler = platform::Callback<void(const platform::Value& answer, int status)>;

    explicit FacebookMobile(std::string graphUrl) : mGraphUrl(std::move(graphUrl)) {}

    // Nothing if the device keeps no session, or if the session has expired.
    static std::optional<Session> GetSession();
    static void KeepSession(const Session& session);
    static void ForgetSession();

    // The language of the answers: "en_GB".
    void SetLocale(std::string locale) { mLocale = std::move(locale); }

    void Api(const std::string& path, platform::FormFields fields, Handler onAnswer);
    void PostData(const std::string& path, platform::FormFields fields, Handler onAnswer);
    void DeleteObject(const std::string& path, Handler onAnswer);
    void CallRestApi(const std::string& method, platform::FormFields fields, Handler onAnswer);

    // Asks a question in a language like SQL. Of several questions at once, each has a name, by which the
    // others can use its answer.
    void FqlQuery(const std::string& query, Handler onAnswer);
    void FqlMultiQuery(const std::map<std::string, std::string>& queries, Handler onAnswer);

    // Sends several requests as one. The answer is a list, with an element for each.
    struct BatchEntry {
        std::string path;
        std::string method = "GET";
        platform::FormFields fields;
    };
    void BatchRequest(const std::vector<BatchEntry>& entries, Handler onAnswer);

    // An answer with a long list holds only a page of it. These lead to the pages around it.
    static bool HasNext(const platform::Value& answer) { return !PageUrl(answer, "next").empty(); }
    static bool HasPrevious(const platform::Value& answer) { return !PageUrl(answer, "previous").empty(); }
    void NextPage(const platform::Value& answer, Handler onAnswer) { OpenPage(answer, "next", onAnswer); }
    void PreviousPage(const platform::Value& answer, Handler onAnswer) {
        OpenPage(answer, "previous", onAnswer);
    }

protected:
    void OnCreated() override;

private:
    static std::string PageUrl(const platform::Value& answer, std::string_view direction);
    void OpenPage(const platform::Value& answer, std::string_view direction, const Handler& onAnswer);
    void Send(const std::string& url, const std::string& method, const Handler& onAnswer);

    const std::string mGraphUrl;
    std::string mLocale;
};

}  // namespace driftpeak::project
