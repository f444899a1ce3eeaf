// How the player has done in the arena, and their deck when others fought it.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/arena/Matches.hpp"

namespace driftpeak::screen::arena {

struct StatisticsPopupData : project::PopupData {
    explicit StatisticsPopupData(std::shared_ptr<const project::PlayerRegistry> record)
        : playerInfo(std::move(record)) {}

    std::shared_ptr<const project::PlayerRegistry> playerInfo;
};

class StatisticsPopup : public popup::Popup {
public:
    StatisticsPopup() : Popup(project::ELocalizationName::DUELARENA) {}

private:
    void Draw() override;
    void DrawColumn(double x, const platform::DisplayPointer& icon, std::string_view title, std::int32_t wins,
                    std::int32_t losses);
};

}  // namespace driftpeak::screen::arena
