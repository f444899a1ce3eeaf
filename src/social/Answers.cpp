/*
 * Turns the values that the page hands over into typed records. The descriptions name the fields
 * that AssignFields can fill, and the helpers below look into a value without failing when it is
 * of another kind. Each Read combines the two and returns whether the request counts as
 * successful, which FacebookNetwork passes on in its event. Read works on a fresh record: some
 * versions append to lists or leave old members standing.
 */
#include "social/Answers.hpp"

#include <algorithm>
#include <boost/algorithm/string/join.hpp>
#include <boost/algorithm/string/split.hpp>
#include <chrono>
#include <cstdio>

#include "platform/record/Describe.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace social {

using platform::Record;
using platform::UNNAMED;
using platform::Value;
using platform::ValueArray;
using platform::ValueObject;
using tovra::Log;

// ListUnknown judges by these lists. A member that is missing from the one of ScoreBO makes
// GetUserScoreResponseBO::Read refuse every answer that has it.
DESCRIBE_RECORD(UserResponseBO, Record, UNNAMED, data)
DESCRIBE_RECORD(AppResponseBO, Record, UNNAMED, request, to)
DESCRIBE_RECORD(FBApplicationBO, Record, UNNAMED, id, name, canvas_name, nameSpace, all)
DESCRIBE_RECORD(FBRequestBO, Record, UNNAMED, id, application, toId, toName, fromId, fromName, message,
                createdTime, type, all)
DESCRIBE_RECORD(GetAppRequestResponseBO, Record, UNNAMED, requestList)
DESCRIBE_RECORD(DeleteAppRequestResponseBO, Record, UNNAMED)
DESCRIBE_RECORD(GetPermissionResponseBO, Record, UNNAMED, permissions)
DESCRIBE_RECORD(SetPermissionResponseBO, Record, UNNAMED, perms)
DESCRIBE_RECORD(PostResponseBO, Record, UNNAMED, post_id)
DESCRIBE_RECORD(PayResponseBO, Record, UNNAMED, order_id, error_code, error_message)
DESCRIBE_RECORD(GetCurrencyResponseBO, Record, UNNAMED, user_currency, currency_exchange,
                currency_exchange_inverse, currency_offset)
DESCRIBE_RECORD(DataResponseBO, Record, UNNAMED, data)
DESCRIBE_RECORD(PostScoreResponseBO, DataResponseBO, UNNAMED)
DESCRIBE_RECORD(ScoreBO, Record, UNNAMED, user, score, application, type)
DESCRIBE_RECORD(GetUserScoreResponseBO, Record, UNNAMED, data)

namespace {

// Null if the value is no object, or has no such member.
const Value* Find(const Value& value, std::string_view name) {
    // TryGet gives a pointer to the shared pointer inside the value, or null for another kind,
    // hence the double step. The member found belongs to the object, so the result must not
    // outlive it.
    const auto* const object = value.TryGet<std::shared_ptr<ValueObject>>();
    return object ? (*object)->Find(name) : nullptr;
}

std::string FindText(const Value& value, std::string_view name) {
    // A missing member and one with an empty text give the same result.
    const Value* const member = Find(value, name);
    return member ? member->ToText() : "";
}

// Null if the value is no list.
const std::vector<Value>* FindElements(const Value* value) {
    // Takes a pointer so that the result of Find, which may be null, can go straight in.
    const auto* const list = value ? value->TryGet<std::shared_ptr<ValueArray>>() : nullptr;
    return list ? &(*list)->elements : nullptr;
}

// Replaces the text by the elements of the member with this name, if that is a list. Commas stand between
// them.
void TakeList(const Value& value, std::string_view name, std::string& text) {
    // Anything but a list leaves the text alone, so callers run AssignFields first and this
    // afterwards. The list ["12", "34"] becomes "12,34", and an empty list empties the text.
    const auto* const elements = FindElements(Find(value, name));
    if (!elements) return;
    std::vector<std::string> texts;
    std::ranges::transform(*elements, std::back_inserter(texts), &Value::ToText);
    text = boost::join(texts, ",");
}

// The names of the object's members that records of this type don't have.
std::vector<std::string> ListUnknown(const Value& value, const platform::RecordType& type) {
    std::vector<std::string> unknown;
    // A value that is no object has no unknown members either, so a caller that needs objects must
    // check for that itself.
    if (const auto* const object = value.TryGet<std::shared_ptr<ValueObject>>())
        for (const auto& [name, member] : (*object)->members)
            if (!type.FindField(name)) unknown.push_back(name);
    return unknown;
}

// A time such as "2012-05-04T13:00:00+01:00", in milliseconds since 1970. If the network writes the zone
// without a colon, it is a number of minutes.
std::optional<platform::Date> ReadTime(const std::string& text) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, length = 0;
    double second = 0;
    // The position stored by %n isn't counted in the result, so 6 means that all numbers were
    // read. The seconds are a real, which lets "00.5" through.
    if (std::sscanf(text.c_str(), "%d-%d-%dT%d:%d:%lf%n", &year, &month, &day, &hour, &minute, &second,
                    &length) != 6)
        return std::nullopt;
    const std::string zone = text.substr(static_cast<std::size_t>(length));
    int minutesAhead = 0;
    if (zone != "Z") {
        char sign = 0;
        int first = 0, rest = 0;
        // An empty zone makes sscanf return a negative number, so a time without a zone is
        // refused. "+01:00" gives three parts and 1 * 60 + 0 = 60 minutes ahead.
        const int parts = std::sscanf(zone.c_str(), "%c%d:%d", &sign, &first, &rest);
        if (parts < 2 || (sign != '+' && sign != '-')) return std::nullopt;
        minutesAhead = (parts == 3 ? first * 60 + rest : first) * (sign == '+' ? 1 : -1);
    }
    const std::chrono::year_month_day date{std::chrono::year(year),
                                           std::chrono::month(static_cast<unsigned>(month)),
                                           std::chrono::day(static_cast<unsigned>(day))};
    // Refuses dates that the calendar doesn't have, such as February 30, before they are turned
    // into days.
    if (!date.ok()) return std::nullopt;
    const double days = std::chrono::sys_days(date).time_since_epoch().count();
    // A zone that is ahead of UTC has a later clock, so its minutes are taken off. For
    // "2012-05-04T13:00:00+01:00" the date is day 15464, and the result is 1336132800000, which is
    // noon in UTC.
    return platform::Date{((days * 24 + hour) * 60 + minute - minutesAhead) * 60000 + second * 1000};
}

std::shared_ptr<FBApplicationBO> ReadApplication(const Value& object) {
    auto application = std::make_shared<FBApplicationBO>();
    AssignFields(*application, object);
    // The network's name for this member is a C++ keyword, so the field is spelled differently and
    // AssignFields can't match the two. Both lines stand after AssignFields to have the last word.
    application->nameSpace = FindText(object, "namespace");
    application->all = object;
    return application;
}

// Null, with a log line, if the time can't be read.
std::shared_ptr<FBRequestBO> ReadRequest(const Value& object) {
    // The fields are picked by hand because the network nests or spells them differently: "id"
    // within "to" becomes toId. Parts that are missing leave their fields empty.
    auto request = std::make_shared<FBRequestBO>();
    request->id = FindText(object, "id");
    request->message = FindText(object, "message");
    request->type = FindText(object, "type");
    request->all = object;
    if (const Value* const application = Find(object, "application"))
        request->application = ReadApplication(*application);
    if (const Value* const to = Find(object, "to")) {
        request->toId = FindText(*to, "id");
        request->toName = FindText(*to, "name");
    }
    if (const Value* const from = Find(object, "from")) {
        request->fromId = FindText(*from, "id");
        request->fromName = FindText(*from, "name");
    }
    const Value* const time = Find(object, "created_time");
    if (time) request->createdTime = ReadTime(time->ToText());
    // A request without a time is accepted and keeps createdTime empty. Only a time that is there
    // but can't be read costs the request.
    if (!time || request->createdTime) return request;
    Log::Report("FBRequestBO", "Invalid Format: cannot parse RFC3339 String.", Log::ERROR);
    return nullptr;
}

}  // namespace

bool AbstractResponseBO::Read(const Value& data) {
    // Fields are filled even if the result is false. PostResponseBO and PayResponseBO have no Read
    // of their own and use this one.
    AssignFields(*this, data);
    return data.HasValue();
}

bool UserResponseBO::Read(const Value& answer) {
    const Value* const rows = Find(answer, "data");
    if (!rows) return false;
    // Unknown members are only logged. The answer fails just when it has no "data" at all.
    if (const auto* const elements = FindElements(rows))
        for (const Value& row : *elements)
            for (const std::string& name : ListUnknown(row, FBUserBO::StaticRecordType()))
                Log::Report("FBUserBO",
                            "Failed to convert value for param " + name +
                                ", errorMessage : Users have no such member.",
                            Log::ERROR);
    AssignFields(*this, answer);
    // FacebookNetwork::OnAnswer dereferences each user without a check, so no null may stay in the
    // list.
    std::erase(data, nullptr);
    return true;
}

bool AppResponseBO::Read(const Value& answer) {
    const bool isGood = AbstractResponseBO::Read(answer);
    // Must follow the base's Read: a plain text stays as that has set it, while a list is joined
    // here.
    TakeList(answer, "to", to);
    return isGood;
}

bool GetAppRequestResponseBO::Read(const Value& answer) {
    const Value* const data = Find(answer, "data");
    // The list is either in "data" or is the answer itself. ReadRequest gives null for a bad time,
    // and the erase below drops such entries: of three requests with one bad time, two remain and
    // the answer still succeeds.
    if (const auto* const elements = FindElements(data && data->HasValue() ? data : &answer))
        std::ranges::transform(*elements, std::back_inserter(requestList), ReadRequest);
    std::erase(requestList, nullptr);
    return answer.HasValue();
}

bool GetPermissionResponseBO::Read(const Value& answer) {
    const auto* const records = FindElements(Find(answer, "data"));
    // Only the first record counts. Without one, permissions stays null, and CheckPermission then
    // finds an empty text and says no.
    if (records && !records->empty()) permissions = records->front();
    return true;
}

bool GetPermissionResponseBO::CheckPermission(EPermissions permission) const {
    // The number 1 and the text "1" both read as "1". The row is used directly, so each permission
    // asked for needs one.
    return FindText(permissions, common::GetById(permission)->enumName) == "1";
}

bool SetPermissionResponseBO::Read(const Value& answer) {
    const bool isGood = AbstractResponseBO::Read(answer);
    TakeList(answer, "perms", perms);
    return isGood;
}

std::vector<std::optional<EPermissions>> SetPermissionResponseBO::AcceptedPermissions() const {
    std::vector<std::optional<EPermissions>> accepted;
    // Splitting an empty text gives one empty name, which would come out as an unknown permission.
    if (perms.empty()) return accepted;
    std::vector<std::string> names;
    boost::split(names, perms, [](char c) { return c == ','; });
    for (const std::string& name : names) {
        const auto* const row = common::GetByName<EPermissions>(name);
        // Unknown names keep their place: of two names with the second unknown, the result has two
        // entries, the last one empty.
        accepted.push_back(row ? std::optional(row->id) : std::nullopt);
    }
    return accepted;
}

bool GetCurrencyResponseBO::Read(const Value& answer) {
    const Value* const currency = Find(answer, "currency");
    // An "error" member refuses the answer even if a currency stands beside it. The fields then
    // keep their defaults.
    if (currency && !Find(answer, "error")) {
        AssignFields(*this, *currency);
        return true;
    }
    Log::Report("com.ziruvurizor.social.network.facebook.request.currency.bo.GetCurrencyResponseBO::Init",
                "Failed to load user currency.", Log::ERROR);
    return false;
}

bool DataResponseBO::Read(const Value& answer) {
    // Keeps the whole answer, not its "data" member, which the base's Read would look for because
    // the field has that name.
    data = answer;
    return answer.HasValue();
}

bool PostScoreResponseBO::Read(const Value& answer) {
    // The data is stored before the check for an error, so a failed answer can still be looked at.
    return DataResponseBO::Read(answer) && !Find(answer, "error");
}

bool GetUserScoreResponseBO::Read(const Value& answer) {
    const Value* const scores = Find(answer, "data");
    const auto* const elements = FindElements(scores);
    // An answer without "data" is readable and has no scores. Each entry is tested for being an
    // object first, since ListUnknown finds nothing wrong with other kinds.
    const bool isReadable = answer.HasValue() && (!scores || elements) &&
                            (!elements || std::ranges::none_of(*elements, [](const Value& score) {
                                return !score.TryGet<std::shared_ptr<ValueObject>>() ||
                                       !ListUnknown(score, ScoreBO::StaticRecordType()).empty();
                            }));
    if (isReadable) return AbstractResponseBO::Read(answer);
    Log::Report("com.ziruvurizor.social.network.facebook.request.scores.bo.GetAppScoreResponseBO::Init",
                "Failed to parse response.", Log::ERROR);
    return false;
}

std::int32_t GetUserScoreResponseBO::GetScoreForApp(const std::string& applicationId) const {
    const auto found = std::ranges::find_if(data, [&](const auto& score) {
        // The first matching score wins. Scores without an application are passed over, even when
        // the id asked for is empty.
        return score->application.HasValue() && FindText(score->application, "id") == applicationId;
    });
    return found == data.end() ? 0 : (*found)->score;
}

}  // namespace social
