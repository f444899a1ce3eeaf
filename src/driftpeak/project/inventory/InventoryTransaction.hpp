// Works out one change of the player's possessions before anything of it shows. All that is given and taken
// is counted on the same copies, so that a card may be an ingredient and the product, too.
//
//     InventoryTransaction transaction(inventory);
//     transaction.Take(COINS, 50);
//     transaction.Give(card, 1);
//     inventory.ParseInventoryChange(transaction.MakeChange());
#pragma once

#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::project {

class InventoryTransaction {
public:
    explicit InventoryTransaction(const InventoryManagerGame& inventory) : mInventory(inventory) {}

    // Gives the stack or the currency, as it will be after the change. Null, with a log line, if there is no
    // such template.
    core::ItemPointer Give(std::int32_t itemTemplateId, std::int32_t quantity);
    core::ItemPointer Give(core::CurrencyTypes currency, std::int32_t amount);
    // Gives an item that has been made already. It joins the player's stack, or else keeps its id.
    void Give(const core::Item& item);
    // False if the player has fewer outside of decks. Then nothing is taken.
    bool Take(std::int32_t itemTemplateId, std::int32_t quantity);

    // Lists the changed items, in the order in which they were first used.
    std::shared_ptr<InventoryChange> MakeChange() const;

private:
    struct Stack {
        core::ItemPointer item;       // a copy of the player's item
        std::int32_t quantityBefore;  // `NEW` if the player doesn't have the item yet
    };
    static constexpr std::int32_t NEW = -1;

    // The stack that has grown. Null if the player has none that an item of the template could join.
    core::ItemPointer AddToStack(const ItemTemplate& itemTemplate, std::int32_t quantity);
    // The stacks of a template, copied at their first use.
    core::ItemList FindStacks(const ItemTemplate& itemTemplate);

    const InventoryManagerGame& mInventory;
    std::vector<Stack> mStacks;
};

}  // namespace driftpeak::project
