// What is new in the game: offered on the first screen until the player has answered it.
#pragma once

#include <string_view>

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct NewsPopupData : PopupData {
    // Tells these news from later ones.
    static constexpr std::string_view UNIQUE_NEWS_ID = "Release2NewsPopup";
};

struct NewsController {
    // Shows the news, if the player hasn't answered them yet.
    static void DisplayNews();
    // From now on, the news aren't offered any more.
    static void RememberAsSeen();
};

}  // namespace driftpeak::project
