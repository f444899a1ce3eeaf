/*
 * Converts users between the network's objects and typed records. From reads by field name first
 * and then fills gaps from other names, while ToValue writes a small object that From can read
 * back.
 */
#include "social/FBUserBO.hpp"

#include <boost/algorithm/string/trim.hpp>

#include "platform/record/Describe.hpp"

namespace social {

using platform::Record;
using platform::UNNAMED;
using platform::Value;
using platform::ValueObject;

// UserResponseBO::Read logs each member of a user that the second list doesn't name, so a new
// field belongs both in the struct and here.
DESCRIBE_RECORD(CurrentLocationBO, Record, UNNAMED, state, name, city, zip, id, country)
DESCRIBE_RECORD(FBUserBO, Record, UNNAMED, uid, username, first_name, middle_name, last_name, name, pic_small,
                pic_big, pic_square, pic, affiliations, profile_update_time, timezone, religion, birthday,
                birthday_date, sex, hometown_location, meeting_sex, meeting_for, relationship_status,
                significant_other_id, political, current_location, activities, interests, is_app_user, music,
                tv, movies, books, quotes, about_me, notes_count, wall_count, status, online_presence, locale,
                proxied_email, profile_url, pic_small_with_logo, pic_big_with_logo, pic_square_with_logo,
                pic_with_logo, allowed_restrictions, verified, profile_blurb, website, is_blocked,
                contact_email, email, third_party_id, name_format, video_upload_limits, games, is_minor, work,
                education, sports, favorite_athletes, favorite_teams, inspirational_people, languages,
                likes_count, friend_count, mutual_friend_count, can_post)

FBUserBO::FBUserBO(std::string number, std::string fullName, std::string firstName, std::string lastName)
    : uid(std::move(number)),
      first_name(std::move(firstName)),
      last_name(std::move(lastName)),
      name(std::move(fullName)) {}

std::optional<FBUserBO> FBUserBO::From(const Value& value) {
    const auto* const object = value.TryGet<std::shared_ptr<ValueObject>>();
    if (!object) return std::nullopt;
    FBUserBO user;
    AssignFields(user, value);
    // The other name is used only while the field is empty. An object with "uid" 5 and "id" 7
    // keeps 5, so this must come after AssignFields.
    const auto orElse = [&](std::string& field, std::string_view otherName) {
        const Value* const member = field.empty() ? (*object)->Find(otherName) : nullptr;
        if (member) field = member->ToText();
    };
    orElse(user.uid, "id");
    orElse(user.sex, "gender");
    // Some people have only one name.
    if (user.name.empty()) user.name = boost::trim_copy(user.first_name + ' ' + user.last_name);
    return user;
}

Value FBUserBO::ToValue() const {
    const auto object = std::make_shared<ValueObject>();
    // Just these four members survive a round trip through From. The number goes out as "uid", so
    // the fallback to "id" isn't needed on the way back.
    object->members = {{"uid", uid}, {"name", name}, {"first_name", first_name}, {"last_name", last_name}};
    return object;
}

}  // namespace social
