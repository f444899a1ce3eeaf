// The arena's boards: of this week and of all time, with everybody or with friends alone.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "mobile/adaptativeui/scroller/OptimizedScroller.hpp"
#include "mobile/display/CheckBox.hpp"
#include "platform/display/MovieClip.hpp"

namespace driftpeak::screen::arena {

struct LeaderboardPopupData : project::PopupData {};

class LeaderboardPopup : public popup::Popup {
public:
    LeaderboardPopup() : Popup(project::ELocalizationName::DUELARENA) {}

private:
    enum class ELeaderboardTab { WEEKLY_TAB, HALL_OF_FAME_TAB };

    void Draw() override;
    void AddList();
    std::shared_ptr<platform::MovieClip> AddTab(ELeaderboardTab tab, double x, std::string_view picture,
                                                std::string_view text);
    void AddFriendsOnlyBox();

    void FetchBoards();
    void SelectTab(ELeaderboardTab tab);
    void ShowBoard();

    ELeaderboardTab mTab = ELeaderboardTab::WEEKLY_TAB;
    std::vector<std::shared_ptr<platform::MovieClip>> mTabs;  // in the order above
    std::shared_ptr<mobile::CheckBox> mFriendsOnly;
    std::shared_ptr<mobile::OptimizedScroller> mList;
    platform::DisplayPointer mWaiting;  // shown over the list while the server is asked
};

}  // namespace driftpeak::screen::arena
