/*
 * Sets up a player's possessions with the managers that change them, either on definitions given
 * by a test or on the built content. Both constructors first put the content files into the
 * runtime's application folder and then call InitManagers, which hands over the paths in CONFIG,
 * registers the managers and runs the loop until they are initialised. Count then reads the
 * inventory's cache, where the effects of purchases and rewards show.
 */
#include "support/Economy.hpp"

#include <fstream>
#include <pugixml.hpp>

#include "common/core/dal/RecordFile.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "platform/base/Bytes.hpp"
#include "support/Folders.hpp"

namespace test {

using namespace driftpeak::project;
using common::ManagerA;

namespace {

// These paths are relative to the application folder and must match those that the constructors
// fill, or the managers would look for files that aren't there.
constexpr const char* CONFIG = R"(<config>
    <shop><var name="shop_path" value="shop/shop.ace"/></shop>
    <bundle><var name="bundle_folder" value="shop/bundle_template.ace"/></bundle>
    <loot><var name="loot_template_path" value="shop/loot_template.ace"/></loot>
    <crafting><var name="crafting_path" value="shop/recipe.ace"/></crafting>
</config>)";

// Encodes the records as AMF first and compresses the result, so a reader has to inflate before it
// decodes.
template <class Records>
void Write(const TestRuntime& runtime, const std::string& path, const Records& records) {
    runtime.WriteApplicationFile(path, platform::AsText(platform::Compress(platform::WriteAmf(records))));
}

}  // namespace

// The files must be written before InitManagers, since the managers are started there.
Economy::Economy(const EconomyData& data) {
    Write(inventory.runtime, "shop/shop.ace", data.shops);
    Write(inventory.runtime, "shop/bundle_template.ace", data.bundles);
    Write(inventory.runtime, "shop/loot_template.ace", data.loots);
    Write(inventory.runtime, "shop/recipe.ace", data.recipes);
    InitManagers();
}

Economy::Economy() {
    // Without the recursive option this copies the files directly in the folder, but not the
    // content of subfolders.
    std::filesystem::copy(ApplicationFolder() / "shop", inventory.runtime.ApplicationFolder() / "shop");
    std::ifstream file(ApplicationFolder() / "inventory/item_template.ace", std::ios::binary);
    const std::string content(std::istreambuf_iterator<char>(file), {});
    auto& items = inventory.Manager().CacheLogic();
    // Cleared first, so that the cache ends up with the templates of the built content alone.
    items.ClearItemTemplate();
    const auto templates =
        common::ReadRecords<ItemTemplate>(std::make_shared<platform::ByteArray>(platform::ToBytes(content)));
    for (const auto& itemTemplate : *templates) items.PutItemTemplate(itemTemplate);
    // Registered and initialised before InitManagers, so that the other managers can already find
    // the player when they start.
    const auto player = platform::Make<PlayerManagerKX>();
    ManagerA::SetManager(PlayerManagerKX::DEFINITION, player);
    player->Init();
    InitManagers();
}

// Registers all managers before the first Init, so that one can look up another whatever their
// order in the list.
void Economy::InitManagers() {
    pugi::xml_document config;
    config.load_string(CONFIG);
    inventory.registry.util->ReadConfig(config);
    ManagerA::SetManager(EnergyManager::DEFINITION, energy);
    ManagerA::SetManager(CurrencyManagerProject::DEFINITION, currencies);
    ManagerA::SetManager(BundleManagerProject::DEFINITION, bundles);
    ManagerA::SetManager(LootManagerVEX::DEFINITION, loots);
    ManagerA::SetManager(CraftingManagerKX::DEFINITION, crafting);
    ManagerA::SetManager(ShopManagerProject::DEFINITION, shop);
    const std::initializer_list<common::AbstractManager*> managers = {
        energy.get(), currencies.get(), bundles.get(), loots.get(), crafting.get(), shop.get()};
    for (auto* const manager : managers) manager->Init();
    // Init may finish only later, through the loop, so this waits for all of them. The raw
    // pointers stay valid because the members own the managers.
    inventory.runtime.RunUntil(
        [&] { return std::ranges::all_of(managers, &common::AbstractManager::IsInit); });
    // CountEnergy dereferences the current energy, so there must be a record even before a test
    // sets one.
    energy->SetCurrentEnergy(std::make_shared<driftpeak::core::Energy>());
}

// Adds up quantities, not entries, over two containers of the selected avatar: stacks of 3 and 2
// give 5. A template that the player doesn't own gives 0.
std::int32_t Economy::Count(std::int32_t itemTemplateId) const {
    std::int32_t count = 0;
    const auto& items = inventory.Manager().CacheLogic();
    for (const auto type :
         {driftpeak::core::ContainerTypes::INVENTORY, driftpeak::core::ContainerTypes::CURRENCY})
        for (const auto& item : items.GetItemListByItemTemplateId(
                 items.GetFloatingContainer(driftpeak::core::SelectedAvatarId(), type)->id, itemTemplateId))
            count += item->quantity;
    return count;
}

// The first argument picks the overload: a plain integer makes an item product, a CurrencyTypes
// value a currency product. The type id must agree with the class that is made.
std::shared_ptr<driftpeak::core::ProductTemplate> Product(std::int32_t itemTemplateId,
                                                          std::int32_t quantity) {
    const auto product = std::make_shared<driftpeak::core::ProductTemplateItemTemplate>();
    product->productTypeId = driftpeak::core::ProductTypes::ITEM_TEMPLATE;
    product->itemTemplateId = itemTemplateId;
    product->quantity = quantity;
    return product;
}

std::shared_ptr<driftpeak::core::ProductTemplate> Product(driftpeak::core::CurrencyTypes currency,
                                                          std::int32_t amount) {
    const auto product = std::make_shared<driftpeak::core::ProductTemplateCurrencyTemplate>();
    product->productTypeId = driftpeak::core::ProductTypes::CURRENCY_TEMPLATE;
    product->currencyTypeId = currency;
    product->quantity = amount;
    return product;
}

}  // namespace test
