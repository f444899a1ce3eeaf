// What there is to win in the arena: today for five duels, and this week for points.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/questvex/Quests.hpp"
#include "mobile/display/ClippedSprite.hpp"

namespace driftpeak::screen::arena {

struct ArenaRewardPopupData : project::PopupData {};

class ArenaRewardPopup : public popup::Popup {
public:
    ArenaRewardPopup() : Popup(project::ELocalizationName::DUELARENA) {}

private:
    void Draw() override;
    void DrawDailyReward();
    void DrawWeeklyGoals();
    void AddHeading(double y, std::string_view title, std::string_view text);
    // Shows which currency a quest pays, and how much. The picture's left edge is at `x`.
    void AddReward(std::int32_t questTemplateId, double x, double y, double height, platform::Color color);
    // Fills the meter up to the highest goal that this week's points reach.
    void FillMeter();

    std::shared_ptr<mobile::ClippedSprite> mMeter;
};

}  // namespace driftpeak::screen::arena
