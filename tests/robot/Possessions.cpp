/*
 * Counts what the selected avatar owns as a map from item template to quantity, and judges whether
 * the difference of two such counts is exactly a purchase, a sale or a new set of opponents.
 * Currencies are counted under their template ids like any other item, so a price and the goods
 * fit into one map. The judges compare whole maps, which works because Subtract leaves no zero
 * entries behind. Nothing is stored here: each lookup goes to the caches of the managers, which
 * must be there before the first call.
 */
#include "robot/Possessions.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/arena/EArenaConst.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"

namespace robot {

using common::ManagerA;
using namespace driftpeak::core;
namespace project = driftpeak::project;

namespace {

const InventoryCacheLogic& Items() { return ManagerA::Require<project::InventoryManagerGame>().CacheLogic(); }

// Searches the currency templates one by one. A currency without a template gives 0, and amounts
// for it then gather under the key 0.
std::int32_t TemplateOf(CurrencyTypes currency) {
    for (const auto& definition :
         PickKind<CurrencyTemplate>(Items().GetItemTemplateByItemTypeId(ItemTypes::CURRENCY)))
        if (definition->currencyTypeId == currency) return definition->id;
    return 0;
}

bool IsCard(std::int32_t id) { return Items().FindTemplate<project::CardTemplate>(id) != nullptr; }

// True for things that become energy, as the player never has those.
bool IsEnergy(std::int32_t id) {
    const auto consumable = Items().FindTemplate<ConsumableTemplate>(id);
    return consumable && consumable->consumableTypeId == ConsumableTypes::ENERGY_BOOST;
}

// True if these are nine cards, and the booster promises each of them.
bool IsFromBooster(const project::EBoosterPackInfo& pack, const Possessions& cards) {
    constexpr std::int32_t CARDS = 9;
    // Copies of a card count through their quantity, so two of one card and seven of another make
    // nine. A card that was lost, or one that the pack doesn't list, ends the check at once.
    std::int32_t count = 0;
    for (const auto& [id, quantity] : cards) {
        if (quantity < 0 || std::ranges::count(pack.cardTemplateIds, id) == 0) return false;
        count += quantity;
    }
    return count == CARDS;
}

}  // namespace

Possessions CountPossessions() {
    Possessions possessions;
    // Several items can share a template, so their quantities are added up. Containers are left
    // out.
    for (const auto& item : Items().GetItemListByAvatarId(SelectedAvatarId()))
        if (!Items().IsContainer(item)) possessions[item->itemTemplateId] += item->quantity;
    return possessions;
}

// A key that only the second map has starts from 0 and turns negative: {5: 3} minus {5: 3, 8: 2}
// gives {8: -2}. The entry for 5 must go, or the comparisons with exact maps would fail.
Possessions Subtract(const Possessions& from, const Possessions& part) {
    Possessions difference = from;
    for (const auto& [id, quantity] : part) difference[id] -= quantity;
    std::erase_if(difference, [](const auto& entry) { return entry.second == 0; });
    return difference;
}

std::string ToText(const Possessions& difference) {
    std::string text;
    for (const auto& [id, quantity] : difference) {
        const auto itemTemplate = Items().GetTemplateById(id);
        if (!text.empty()) text += ", ";
        text += itemTemplate
                    ? project::Localize(project::ELocalizationName::INVENTORY, itemTemplate->resourceNameId)
                    : std::to_string(id);
        // A negative number brings its own sign, so only the plus has to be written.
        text += (quantity > 0 ? " +" : " ") + std::to_string(quantity);
    }
    return text;
}

// Money is entered under its template id, to be comparable with a count. Energy is skipped because
// it never shows up in one.
Possessions ProductsOf(const BundleTemplate& bundle) {
    Possessions products;
    for (const auto& product : bundle.products) {
        if (const auto* const currency = dynamic_cast<const ProductTemplateCurrencyTemplate*>(product.get()))
            products[TemplateOf(currency->currencyTypeId)] += currency->quantity;
        const auto* const item = dynamic_cast<const ProductTemplateItemTemplate*>(product.get());
        if (item && !IsEnergy(item->itemTemplateId)) products[item->itemTemplateId] += item->quantity;
    }
    return products;
}

// A template that is both used and made is netted: three used and one made give -2.
Possessions ChangeBy(const Recipe& recipe) {
    Possessions change;
    for (const auto& ingredient : recipe.ingredients)
        change[ingredient->itemTemplateId] -= ingredient->quantity;
    for (const auto& product : recipe.products) change[product->itemTemplateId] += product->quantity;
    return change;
}

bool IsPurchase(const project::ShopItem& shopItem, const Possessions& change) {
    const ShopItemConversion& price = *shopItem.shopItemConversions.front();
    // Taking away a negative price adds it back. With a cost of 100, a change of {money: -100,
    // card: 1} leaves {card: 1}, which must then match the goods alone.
    const Possessions goods = Subtract(change, {{TemplateOf(price.currencyTypeId), -price.cost}});
    if (const auto* const pack = project::EBoosterPackInfo::GetBoosterByShopItemId(shopItem.id))
        return IsFromBooster(*pack, goods);
    if (shopItem.shopItemTypeId == project::ShopItemTypes::BUNDLE) {
        const auto bundle = ManagerA::Require<project::BundleManagerProject>().CacheLogic().FindTemplate(
            &project::BundleShopItemTemplate::shopItemId, shopItem.id);
        return bundle && goods == ProductsOf(*bundle);
    }
    // Energy leaves no trace in the count, so nothing but the price may have changed.
    return IsEnergy(shopItem.itemTemplateId) ? goods.empty()
                                             : goods == Possessions{{shopItem.itemTemplateId, 1}};
}

bool IsSale(const Possessions& change) {
    const std::int32_t coins = TemplateOf(CurrencyTypes::INGAME);
    const auto card = std::ranges::find_if(change, [](const auto& entry) { return IsCard(entry.first); });
    // One entry must be the card and the other the coins, so a sale of two different cards at once
    // is refused. The test against the end has to come before the card's quantity is read.
    if (change.size() != 2 || card == change.end() || card->second > 0) return false;
    const auto shopItem = ManagerA::Require<project::ShopManagerProject>().GetCardShopItem(card->first);
    // The quantity is negative here, so three copies sold at a value of 20 must bring 60 coins.
    return shopItem && change.contains(coins) &&
           change.at(coins) == -card->second * shopItem->shopItemConversions.front()->value;
}

bool IsNewSet(const Possessions& change) {
    return change == Possessions{{TemplateOf(CurrencyTypes::RMT), -project::EArenaConst::PAY_NEW_DUEL_COST}};
}

}  // namespace robot
