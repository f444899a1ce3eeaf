/*
 * Reads the people of the local network from a JSON list among the application's files. Entries
 * which give no user are skipped, so one bad entry doesn't cost the others.
 */
#include "driftpeak/project/facebook/LocalPeople.hpp"

#include "platform/base/Bytes.hpp"
#include "platform/data/Json.hpp"
#include "platform/files/FileSystem.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using platform::Value;

namespace {

constexpr const char* PATH = "config/people.json";

}  // namespace

std::vector<LocalPerson> ReadLocalPeople(const platform::FileSystem& files) {
    const auto content = files.Read(platform::Folder::APPLICATION, PATH);
    const auto json = content ? platform::ParseJson(platform::AsText(*content)) : std::nullopt;
    // A missing file, broken JSON and a root that is no list all end as null here, and share the
    // one log line below.
    const auto* const list = json ? json->TryGet<std::shared_ptr<platform::ValueArray>>() : nullptr;
    if (!list) {
        tovra::Log::Report("ReadLocalPeople", std::string(PATH) + " can't be read.", tovra::Log::ERROR);
        return {};
    }
    std::vector<LocalPerson> people;
    for (const Value& value : (*list)->elements) {
        const auto user = social::FBUserBO::From(value);
        if (!user) continue;
        // The dereference relies on `From` giving a user only for a value that is an object.
        const auto& object = **value.TryGet<std::shared_ptr<platform::ValueObject>>();
        const auto member = [&object](std::string_view name, const Value& otherwise) {
            const Value* const found = object.Find(name);
            return found ? *found : otherwise;
        };
        // An entry with nothing but the user's own data becomes somebody who plays, is no friend
        // and has no picture.
        people.push_back({.user = *user,
                          .picture = member("picture", "").ToText(),
                          .isFriend = member("friend", false).ToBool(),
                          .plays = member("plays", true).ToBool()});
    }
    return people;
}

}  // namespace driftpeak::project
