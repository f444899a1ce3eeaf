// The people of a game without a real social network: "config/people.json" lists those whom the player can
// meet, and their friends among these.
#pragma once

#include <string>
#include <vector>

#include "social/FBUserBO.hpp"

namespace platform {
class FileSystem;
}

namespace driftpeak::project {

struct LocalPerson {
    social::FBUserBO user;
    std::string picture;  // a texture's name
    bool isFriend = false;
    bool plays = true;  // plays the game already; a friend who doesn't can be invited
};

// Empty, with a log line, when the file can't be read.
std::vector<LocalPerson> ReadLocalPeople(const platform::FileSystem& files);

}  // namespace driftpeak::project
