// Shows the starter deck that the player has just bought.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/shop/EStarterPack.hpp"

namespace driftpeak::popup {

struct StarterDeckBoughtPopupData : project::PopupData {
    explicit StarterDeckBoughtPopupData(const project::EStarterPack& deck) : starterPackInfo(deck) {}

    const project::EStarterPack& starterPackInfo;
};

class StarterDeckBoughtPopup : public Popup {
public:
    StarterDeckBoughtPopup() : Popup(project::ELocalizationName::SHOP) {}

private:
    void Draw() override;
};

}  // namespace driftpeak::popup
