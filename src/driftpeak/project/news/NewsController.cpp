/*
 * Offers the news popup while the id kept in the game settings differs from that of the current
 * news.
 */
#include "driftpeak/project/news/NewsController.hpp"

#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"

namespace driftpeak::project {

void NewsController::DisplayNews() {
    // A changed UNIQUE_NEWS_ID no longer equals the stored one, so the popup comes back.
    if (GameSettings::GetInstance().Get(EGameSettings::LAST_NEWS_SEEN) != NewsPopupData::UNIQUE_NEWS_ID)
        IScreens::Current().ShowPopup(std::make_shared<NewsPopupData>());
}

void NewsController::RememberAsSeen() {
    GameSettings::GetInstance().Set(EGameSettings::LAST_NEWS_SEEN, NewsPopupData::UNIQUE_NEWS_ID);
}

}  // namespace driftpeak::project
