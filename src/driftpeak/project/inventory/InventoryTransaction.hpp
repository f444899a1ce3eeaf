// Works out one change of the player's possessions before anything of it shows. All that is given and taken
// is counted on the same copies, so that a card may be an ingredient and the product, too.
//
//     InventoryTransaction transaction(inventory);
//     transaction.Take(COINS, 50);
//     transaction.Give(card, 1);
//     inventory.ParseInventoryChange(transaction.MakeChange());
#pragma once

#include <span>

#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::project {

class InventoryTransaction {
public:
    explicit InventoryTransaction(const InventoryManagerGame& inventory) : mInventory(inventory) {}

    // The stack or the currency as it will be. Null, with a log line, when there is no such template.
    core::ItemPointer Give(std::int32_t itemTemplateId, std::int32_t quantity);
    core::ItemPointer Give(core::CurrencyTypes currency, std::int32_t amount);
    // False, and nothing is taken, when the player doesn't have that many outside of decks.
    bool Take(std::int32_t itemTemplateId, std::int32_t quantity);

    // In the order in which the stacks were first used.
    std::shared_ptr<InventoryChange> MakeChange() const;

private:
    struct Stack {
        core::ItemPointer item;       // a copy
        std::int32_t quantityBefore;  // `NEW` for one that the player doesn't have yet
    };
    static constexpr std::int32_t NEW = -1;

    // Those of a template, copied at their first use.
    core::ItemList FindStacks(const ItemTemplate& itemTemplate);

    const InventoryManagerGame& mInventory;
    std::vector<Stack> mStacks;
};

}  // namespace driftpeak::project
