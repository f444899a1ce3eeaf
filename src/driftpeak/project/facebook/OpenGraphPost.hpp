// News for the social network: what the player has just done in the game.
#pragma once

#include <string>

namespace driftpeak::project {

struct AbstractOpenGraphPost {
    std::string actionName;
    std::string postObject;
    std::string postLink;  // of the page about the object, among the game's own pages
};

struct WinDuelOpenGraphPost : AbstractOpenGraphPost {
    WinDuelOpenGraphPost() : AbstractOpenGraphPost{"win", "duel", "/og/duelwon.html"} {}
};

struct GetHelpOpenGraphPost : AbstractOpenGraphPost {
    GetHelpOpenGraphPost() : AbstractOpenGraphPost{"get", "help", "/og/help.html"} {}
};

}  // namespace driftpeak::project
