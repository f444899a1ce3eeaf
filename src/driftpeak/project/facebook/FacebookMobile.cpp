/*
 * Builds requests to the network's graph, sends them and keeps the session in a sealed store. The
 * public calls turn a path and fields into a URL, most by way of `Api` or `PostData`, and `Send`
 * issues it and hands the parsed answer with its status to the handler. The session methods are
 * static and share one store with `Send`, which reads the token anew for each request. So a
 * session must be kept before a request that needs it, and a newly kept one counts from the next
 * request on.
 */
#include "driftpeak/project/facebook/FacebookMobile.hpp"

#include "platform/Runtime.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/base/Text.hpp"
#include "platform/crypto/ProtectedStore.hpp"
#include "platform/data/Json.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/net/Network.hpp"
#include "tovraToolKit/data/SharedObjectManager.hpp"

namespace driftpeak::project {

using platform::FormFields;
using platform::Runtime;
using platform::Value;
using platform::ValueArray;
using platform::ValueObject;

namespace {

constexpr std::chrono::seconds TIME_OUT(15);
constexpr const char* TOKEN = "token";
constexpr const char* EXPIRY = "expDate";  // in milliseconds since 1970

platform::ProtectedStore Store() { return {Runtime::Current().files, "settings/diskCache"}; }

// Older versions of the game kept the token among the settings, where anybody could read it.
void SealOldToken() {
    const auto settings = platform::Make<tovra::SharedObjectManager>();
    settings->Init("diskCache");
    const Value token = settings->GetValue(TOKEN);
    if (!token.HasValue()) return;
    // The old settings are cleared only when the store holds a token. One that is there already
    // wins over the old one. If `Set` fails, the settings stay, and the next creation tries again.
    if (Store().Get(TOKEN) || Store().Set(TOKEN, token.ToText())) settings->RemoveAllValue();
}

}  // namespace

void FacebookMobile::OnCreated() {
    Object::OnCreated();
    SealOldToken();
}

std::optional<FacebookMobile::Session> FacebookMobile::GetSession() {
    const auto token = Store().Get(TOKEN);
    if (!token) return std::nullopt;
    const auto expiry = Store().Get(EXPIRY);
    // A token without a stored date counts as one that never expires.
    if (!expiry) return Session{*token, {}};
    const platform::Date date{platform::TextToNumber(*expiry)};
    // The date itself is already too late: a token with the expiry 5000 is returned while the
    // clock reads 4999, but not at 5000.
    if (date.time <= Runtime::Current().clock.CalendarNow()) return std::nullopt;
    return Session{*token, date};
}

void FacebookMobile::KeepSession(const Session& session) {
    // Without this, a session that has no expiry date would inherit the date of the one before it.
    ForgetSession();
    Store().Set(TOKEN, session.accessToken);
    if (session.expireDate) Store().Set(EXPIRY, platform::NumberToText(session.expireDate->time));
}

void FacebookMobile::ForgetSession() {
    Store().Remove(TOKEN);
    Store().Remove(EXPIRY);
}

void FacebookMobile::Api(const std::string& path, FormFields fields, Handler onAnswer) {
    // Replaces a locale among the caller's fields. `PostData` adds none.
    if (!mLocale.empty()) fields["locale"] = mLocale;
    Send(mGraphUrl + path + '?' + platform::EncodeForm(fields), "GET", onAnswer);
}

void FacebookMobile::PostData(const std::string& path, FormFields fields, Handler onAnswer) {
    // The fields travel in the URL here, too, as `Send` gives a request no body.
    Send(mGraphUrl + path + '?' + platform::EncodeForm(fields), "POST", onAnswer);
}

void FacebookMobile::DeleteObject(const std::string& path, Handler onAnswer) {
    // The deletion goes out as a POST, and the field "method" says what is meant.
    PostData(path, {{"method", "delete"}}, std::move(onAnswer));
}

void FacebookMobile::CallRestApi(const std::string& method, FormFields fields, Handler onAnswer) {
    fields["format"] = "json";
    Api("/method/" + method, std::move(fields), std::move(onAnswer));
}

void FacebookMobile::FqlQuery(const std::string& query, Handler onAnswer) {
    Api("/fql", {{"q", query}}, std::move(onAnswer));
}

void FacebookMobile::FqlMultiQuery(const std::map<std::string, std::string>& queries, Handler onAnswer) {
    const auto named = std::make_shared<ValueObject>();
    for (const auto& [name, query] : queries) named->Set(name, query);
    // All questions become one JSON object, from name to question, which takes the place of the
    // single question in `FqlQuery`.
    FqlQuery(platform::ToJson(named), std::move(onAnswer));
}

void FacebookMobile::BatchRequest(const std::vector<BatchEntry>& entries, Handler onAnswer) {
    const auto batch = std::make_shared<ValueArray>();
    for (const BatchEntry& entry : entries) {
        const auto request = std::make_shared<ValueObject>();
        request->Set("method", entry.method);
        // The batch wants paths relative to the graph: "/me" and "me" both become "me?", followed
        // by the fields.
        const std::size_t slash = entry.path.starts_with('/') ? 1 : 0;
        request->Set("relative_url", entry.path.substr(slash) + '?' + platform::EncodeForm(entry.fields));
        batch->elements.emplace_back(request);
    }
    PostData("/", {{"batch", platform::ToJson(batch)}}, std::move(onAnswer));
}

std::string FacebookMobile::PageUrl(const Value& answer, std::string_view direction) {
    // Passes null on, so that the nested call below needs no check: an answer that is no object,
    // or has no "paging", ends as an empty URL.
    const auto find = [](const Value* value, std::string_view name) -> const Value* {
        const auto* const object = value ? value->TryGet<std::shared_ptr<ValueObject>>() : nullptr;
        return object ? (*object)->Find(name) : nullptr;
    };
    const Value* const url = find(find(&answer, "paging"), direction);
    return url ? url->ToText() : "";
}

void FacebookMobile::OpenPage(const Value& answer, std::string_view direction, const Handler& onAnswer) {
    // The URL is empty if there is no such page; it then fails the test below, and the handler
    // gets an undefined answer with status 0 before this call returns. The slash in the test
    // matters: without it, a longer host name that merely begins with the graph's address would
    // pass.
    const std::string url = PageUrl(answer, direction);
    // Only the network may see the token, whatever address its answer names.
    if (!url.starts_with(mGraphUrl + '/')) return onAnswer(Value(), 0);
    Send(url, "GET", onAnswer);
}

void FacebookMobile::Send(const std::string& url, const std::string& method, const Handler& onAnswer) {
    // Holds its own copy of the handler, since the answer may come after the caller's reference
    // has ended.
    const auto onComplete = [onAnswer](const platform::HttpResponse& response) {
        // A body that isn't JSON gives an undefined answer even with a good status, so handlers
        // have to look at the answer and not at the status alone.
        const auto answer =
            response.IsOk() ? platform::ParseJson(platform::AsText(response.body)) : std::nullopt;
        onAnswer(answer.value_or(Value()), response.status);
    };
    Runtime::Current().network.Send(
        {.url = url,
         .method = method,
         .headers = {{"Authorization", "Bearer " + Store().Get(TOKEN).value_or("")}},
         .timeout = TIME_OUT},
        {.onComplete = {this, onComplete}});
}

}  // namespace driftpeak::project
