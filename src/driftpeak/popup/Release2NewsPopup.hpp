// Tells of the second series of cards, and leads to the world map.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

class Release2NewsPopup : public Popup {
private:
    mobile::ExternalAssetManager::Names ExternalAssetList() const override {
        return {"asset/module/shop/shop_all_1"};  // the boosters' covers
    }
    void Draw() override;
    void DrawPictures();
    void GoToWorldMap();
    // If the player leaves by the Back key instead, the news come again.
    void CloseForGood();
};

}  // namespace driftpeak::popup
