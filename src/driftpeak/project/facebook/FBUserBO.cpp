/*
 * Converts a user between the record and a loosely typed object, filling gaps on the way in, so
 * that what `ToValue` writes can be read back by `From`.
 */
#include "driftpeak/project/facebook/FBUserBO.hpp"

namespace driftpeak::project {

using platform::Value;
using platform::ValueObject;

std::optional<FBUserBO> FBUserBO::From(const Value& value) {
    const auto* const object = value.TryGet<std::shared_ptr<ValueObject>>();
    if (!object) return std::nullopt;
    // A missing member counts as empty text, which the two fallbacks below rely on.
    const auto text = [&](std::string_view name) {
        const Value* const member = (*object)->Find(name);
        return member ? member->ToText() : "";
    };
    FBUserBO user{text("uid"), text("name"), text("first_name"), text("last_name")};
    if (user.uid.empty()) user.uid = text("id");
    // For example, "Ada" and "Lovelace" give "Ada Lovelace".
    if (user.name.empty()) user.name = user.first_name + ' ' + user.last_name;
    return user;
}

Value FBUserBO::ToValue() const {
    const auto object = std::make_shared<ValueObject>();
    object->members = {{"uid", uid}, {"name", name}, {"first_name", first_name}, {"last_name", last_name}};
    return object;
}

}  // namespace driftpeak::project
