// The pictures that stand for currencies and power-ups everywhere in the game.
#pragma once

#include "driftpeak/core/inventory/ItemKinds.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace mobile {

// The name chooses another set of the same pictures, such as "common_currencies_icon_large".
std::shared_ptr<platform::Image> CreateCurrencyVisual(driftpeak::core::CurrencyTypes currency,
                                                      std::string_view set = "common_currencies_icon");
std::shared_ptr<platform::Image> CreatePowerUpVisual(std::int32_t itemTemplateId,
                                                     std::string_view set = "common_powerup_icons");

}  // namespace mobile
