/*
 * Narrows lists of card templates, owned cards and shop items to those that the catalogue knows
 * and the filters let through. Each call builds a Sieve, which indexes the catalogue by item
 * template id, and then asks it about one record after the other. Cards and shop items are first
 * resolved to their card template through the inventory's cache. The Sieve points into the shop's
 * cache and at the caller's filters, so it lives only as long as the call.
 */
#include "driftpeak/project/cardfilter/CardFiltering.hpp"

#include <unordered_map>
#include <unordered_set>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "tovraToolKit/collection/StableSort.hpp"

namespace driftpeak::project::CardFiltering {

namespace {

// Tests the cards of a list against the filters. It looks through the catalogue once for the whole list.
class Sieve {
public:
    Sieve(std::span<const Filter> filters, bool ignoresBackorder)
        : mFilters(filters), mIgnoresBackorder(ignoresBackorder) {
        const auto& catalogue = common::ManagerA::Require<ShopManagerProject>().CacheLogic();
        for (const auto& shop : catalogue.GetShopList())
            for (const auto& group : shop->shopItemGroups)
                for (const auto& shopItem : group->shopItem) {
                    // Creates the entry at first sight, so a card that stands only in LOOT groups
                    // is in the catalogue, too, though without a price.
                    Entries& entries = mEntries[shopItem->itemTemplateId];
                    // Catalogue order decides: the first entry of a card is the one whose
                    // backorder flag counts, whatever group it is in.
                    if (!entries.first) entries.first = shopItem.get();
                    // If a card comes first in a LOOT group and then in another, `first` is the
                    // LOOT entry and `price` the second one.
                    if (!entries.price && ShopItemGroupEnum{group->id} != ShopItemGroupEnum::LOOT)
                        entries.price = shopItem.get();
                }
    }

    // Without filters, only the presence in the catalogue and the backorder flag decide.
    bool Passes(const CardTemplate& cardTemplate) const {
        const auto found = mEntries.find(cardTemplate.id);
        if (found == mEntries.end()) return false;
        const Entries& entries = found->second;
        return (mIgnoresBackorder || !entries.first->backorder) &&
               std::ranges::all_of(mFilters, [&](const Filter& filter) {
                   return filter.Passes({cardTemplate, entries.price});
               });
    }

private:
    struct Entries {
        const core::ShopItem* first = nullptr;
        const core::ShopItem* price = nullptr;
    };

    const std::span<const Filter> mFilters;
    const bool mIgnoresBackorder;
    std::unordered_map<std::int32_t, Entries> mEntries;
};

// Filters records that belong to card templates, such as cards.
template <class Records>
Records FilterByTemplate(const Records& records, const Sieve& sieve) {
    const auto& items = common::ManagerA::Require<InventoryManagerGame>().CacheLogic();
    Records result;
    for (const auto& record : records) {
        // A record for which no card template is found is dropped.
        const auto cardTemplate = items.FindTemplate<CardTemplate>(record->itemTemplateId);
        if (cardTemplate && sieve.Passes(*cardTemplate)) result.push_back(record);
    }
    return result;
}

}  // namespace

CardTemplateList FilterCardTemplateList(const CardTemplateList& templates, std::span<const Filter> filters,
                                        bool ignoresBackorder) {
    const Sieve sieve(filters, ignoresBackorder);
    // Remembers addresses, not ids. Without filters it stays unused and repeats are kept: A, B, A
    // stays as it is, but becomes A, B as soon as there is a filter.
    std::unordered_set<const CardTemplate*> taken;
    CardTemplateList result;
    for (const auto& cardTemplate : templates)
        if (sieve.Passes(*cardTemplate) && (filters.empty() || taken.insert(cardTemplate.get()).second))
            result.push_back(cardTemplate);
    return result;
}

CardTemplateListData GenerateCardTemplateDataList(
    bool ownedOnly, std::span<const Filter> filters,
    const std::function<bool(const CardTemplate&, const CardTemplate&)>& isBefore,
    const CardTemplateList& keepList) {
    auto& inventory = common::ManagerA::Require<InventoryManagerGame>();
    auto cards =
        FilterCardTemplateList(core::PickKind<CardTemplate>(
                                   inventory.CacheLogic().GetItemTemplateByItemTypeId(core::ItemTypes::CARD)),
                               filters, true);
    // The sort is stable, so cards that rank equal stay in the order of the templates.
    if (isBefore) tovra::StableSort(cards, [&](const auto& a, const auto& b) { return isBefore(*a, *b); });
    return CardTemplateListUtil::GenerateCardTemplateDataListFromCardTemplateList(inventory, cards, ownedOnly,
                                                                                  keepList);
}

InventoryManagerGame::Cards FilterCardList(const InventoryManagerGame::Cards& cards,
                                           std::span<const Filter> filters, bool ignoresBackorder) {
    return FilterByTemplate(cards, Sieve(filters, ignoresBackorder));
}

std::vector<std::shared_ptr<ShopItem>> FilterShopItemList(
    const std::vector<std::shared_ptr<ShopItem>>& shopItems, std::span<const Filter> filters) {
    // Items on backorder are left out here, and several items for one card all stay.
    return FilterByTemplate(shopItems, Sieve(filters, false));
}

}  // namespace driftpeak::project::CardFiltering
