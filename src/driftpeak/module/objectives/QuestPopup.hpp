// The player's open objectives: what is asked for, how far they are, and what they get for it.
#pragma once

#include <deque>

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/questvex/Quests.hpp"
#include "mobile/adaptativeui/ElementScroller.hpp"

namespace driftpeak::screen {

struct QuestPopupData : project::PopupData {};

class QuestPopup : public popup::Popup {
public:
    QuestPopup() : Popup(project::ELocalizationName::QUEST) {}

private:
    void Draw() override;
    // Writes how many objectives are left until the player's next level.
    void DrawHeader();
    void AddList();
    // Called once a frame: each adds a single row, as there may be many.
    void AddNextRow();
    // For developers: completes the quest that was tapped.
    void OnTapped(const mobile::ScrollerEvent& event);

    std::deque<std::shared_ptr<project::Quest>> mQuestsToDraw;
    std::shared_ptr<mobile::ElementScroller> mList;
};

}  // namespace driftpeak::screen
