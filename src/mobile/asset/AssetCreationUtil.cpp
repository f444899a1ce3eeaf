/*
 * Picks a picture by its frame number from a named set, with the first picture standing in where
 * no frame is known.
 */
#include "mobile/asset/AssetCreationUtil.hpp"

#include "driftpeak/project/currency/ECurrencyTypeToCurrencyFrame.hpp"
#include "driftpeak/project/shop/EPowerup.hpp"

namespace mobile {

using driftpeak::project::ECurrencyTypeToCurrencyFrame;

std::shared_ptr<platform::Image> CreateCurrencyVisual(driftpeak::core::CurrencyTypes currency,
                                                      std::string_view set) {
    // A currency without a picture of its own shows the first one.
    const std::int32_t frame = std::max(ECurrencyTypeToCurrencyFrame::GetFrameByCurrencyTypeId(currency), 0);
    // The frame must not be negative before this cast: -1 would become a huge index.
    return Assets().GetImage(set, static_cast<std::size_t>(frame));
}

std::shared_ptr<platform::Image> CreatePowerUpVisual(std::int32_t itemTemplateId, std::string_view set) {
    const auto* const powerUp = driftpeak::project::EPowerup::GetEPowerupByTemplateId(itemTemplateId);
    // An unknown template id gives a null power-up and so shows frame 0.
    return Assets().GetImage(set, static_cast<std::size_t>(powerUp ? powerUp->visualFrame : 0));
}

}  // namespace mobile
