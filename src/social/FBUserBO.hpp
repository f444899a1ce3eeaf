// A user of the social network: the player, a friend, or anybody else.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "platform/record/Record.hpp"

namespace social {

struct CurrentLocationBO : platform::Record {
    RECORD(CurrentLocationBO)
    std::string state;
    std::string name;
    std::string city;
    std::string zip;
    std::string id;
    std::string country;
};

// All that the network's table of users holds. Its description is also the list of fields that can be asked
// for. The game itself reads the number and the names.
struct FBUserBO : platform::Record {
    RECORD(FBUserBO)
    FBUserBO() = default;
    FBUserBO(std::string number, std::string fullName, std::string firstName, std::string lastName);

    std::string uid;  // a number, kept as text: reals don't hold all of them exactly
    std::string username;
    std::string first_name;
    std::string middle_name;
    std::string last_name;
    std::string name;
    std::string pic_small;
    std::string pic_big;
    std::string pic_square;
    std::string pic;
    platform::Value affiliations = nullptr;
    std::string profile_update_time;
    std::string timezone;
    std::string religion;
    std::string birthday;
    std::string birthday_date;
    std::string sex;
    platform::Value hometown_location = nullptr;
    platform::Value meeting_sex = nullptr;
    platform::Value meeting_for = nullptr;
    std::string relationship_status;
    std::string significant_other_id;
    std::string political;
    std::shared_ptr<CurrentLocationBO> current_location;
    std::string activities;
    std::string interests;
    std::string is_app_user;
    std::string music;
    std::string tv;
    std::string movies;
    std::string books;
    std::string quotes;
    std::string about_me;
    std::string notes_count;
    std::string wall_count;
    std::string status;
    std::string online_presence;
    std::string locale;
    std::string proxied_email;
    std::string profile_url;
    std::string pic_small_with_logo;
    std::string pic_big_with_logo;
    std::string pic_square_with_logo;
    std::string pic_with_logo;
    std::string allowed_restrictions;
    std::string verified;
    std::string profile_blurb;
    std::string website;
    std::string is_blocked;
    std::string contact_email;
    std::string email;
    std::string third_party_id;
    std::string name_format;
    platform::Value video_upload_limits = nullptr;
    std::string games;
    std::string is_minor;
    platform::Value work = nullptr;
    platform::Value education = nullptr;
    platform::Value sports = nullptr;
    platform::Value favorite_athletes = nullptr;
    platform::Value favorite_teams = nullptr;
    platform::Value inspirational_people = nullptr;
    platform::Value languages = nullptr;
    std::string likes_count;
    std::string friend_count;
    std::string mutual_friend_count;
    std::string can_post;

    // Reads an object whose members have these names. The first may also be called "id", and the sex
    // "gender", as the network's own description of a user has them. Nothing if the value is no object.
    static std::optional<FBUserBO> From(const platform::Value& value);
    // The number and the names, which `From` reads again.
    platform::Value ToValue() const;
};

}  // namespace social
