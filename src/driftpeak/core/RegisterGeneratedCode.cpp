#include "driftpeak/core/RegisterGeneratedCode.hpp"

#include "driftpeak/core/avatar/Avatar.hpp"
#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "driftpeak/core/bundle/BundleMessages.hpp"
#include "driftpeak/core/crafting/Recipes.hpp"
#include "driftpeak/core/currency/CurrencyMessages.hpp"
#include "driftpeak/core/energy/Energy.hpp"
#include "driftpeak/core/inventory/InventoryMessages.hpp"
#include "driftpeak/core/representation/Assets.hpp"
#include "driftpeak/core/shop/ShopMessages.hpp"
#include "driftpeak/core/shop/Shops.hpp"
#include "driftpeak/core/zone/ZoneMessages.hpp"

namespace driftpeak::core {

void RegisterGeneratedCode() {
    RegisterAssetRecords();
    RegisterAvatarMessages();
    RegisterAvatarRecords();
    RegisterBundleMessages();
    RegisterBundleRecords();
    RegisterCraftingRecords();
    RegisterCurrencyMessages();
    RegisterEnergyRecords();
    RegisterInventoryMessages();
    RegisterInventoryRecords();
    RegisterShopMessages();
    RegisterShopRecords();
    RegisterZoneMessages();
}

}  // namespace driftpeak::core
