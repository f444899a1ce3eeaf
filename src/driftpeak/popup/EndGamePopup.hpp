// The story is at its end, for now: congratulates the player, and counts what they have done.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

class EndGamePopup : public Popup {
private:
    mobile::ExternalAssetManager::Names ExternalAssetList() const override {
        return {"asset/popup/endgamepopup/endgamepopup_all"};
    }
    void Draw() override;
};

}  // namespace driftpeak::popup
