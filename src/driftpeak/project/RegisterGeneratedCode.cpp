#include "driftpeak/project/RegisterGeneratedCode.hpp"

#include "driftpeak/project/bundle/GameBundles.hpp"
#include "driftpeak/project/crafting/CraftingMessages.hpp"
#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"
#include "driftpeak/project/loot/Loots.hpp"
#include "driftpeak/project/shop/ShopItems.hpp"

namespace driftpeak::project {

void RegisterGeneratedCode() {
    RegisterBundleRecords();
    RegisterCraftingRecords();
    RegisterInventoryRecords();
    RegisterDeckMessages();
    RegisterLootRecords();
    RegisterShopRecords();
}

}  // namespace driftpeak::project
