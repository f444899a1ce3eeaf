// Sells energy, over the whole screen: the three largest packs of the shop, for the hard currency. It stays
// open for more.
#pragma once

#include "driftpeak/core/inventory/Items.hpp"
#include "driftpeak/popup/FullScreenPopup.hpp"

namespace driftpeak::popup {

class EnergyPopup : public FullScreenPopup {
public:
    EnergyPopup() : FullScreenPopup(project::ELocalizationName::ENERGY) {}

private:
    mobile::ExternalAssetManager::Names ExternalAssetList() const override;
    void Draw() override;
    void DrawAmounts();
    // Draws a pack, and gives the row's corner. The first row is for the largest pack, which is the best
    // offer.
    platform::Point DrawRow(std::size_t row, double y);
    void DrawPack(const core::ConsumableTemplate& pack, platform::Point corner);

    std::shared_ptr<platform::TextField> mOutOfEnergy;
};

}  // namespace driftpeak::popup
