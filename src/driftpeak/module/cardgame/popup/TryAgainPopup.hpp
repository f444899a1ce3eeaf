// Tells the player that they lost, and offers the duel once more. Answers OK for that, and CLOSE for the map.
#pragma once

#include "driftpeak/popup/InfoPopup.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"

namespace driftpeak::screen::cardgame {

struct TryAgainPopupData : project::InfoPopupData {
    using InfoPopupData::InfoPopupData;

    std::string backToMapText;
    std::string tryAgainText;
    std::int32_t energyCost = 0;  // what another try costs
};

class TryAgainPopup : public popup::InfoPopup {
protected:
    void AddButtons() override;
};

}  // namespace driftpeak::screen::cardgame
