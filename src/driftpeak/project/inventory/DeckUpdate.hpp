// Works out which items change when a deck gets other cards: copies go to and from the stacks in the
// inventory.
#pragma once

#include "driftpeak/project/inventory/InventoryCacheLogicKX.hpp"

namespace driftpeak::project {

class DeckUpdate {
public:
    DeckUpdate(const InventoryCacheLogicKX& cache, std::int32_t inventoryId)
        : mCache(cache), mInventoryId(inventoryId) {}

    // The deck's cards are those that it shall have: cards that it has keep their ids, with other quantities
    // perhaps, and any other id stands for a card to be taken from the inventory. Those get ids of their own.
    // One whose template is gone stays in the inventory, and leaves the deck's list. The stacks change at
    // once, and are listed.
    std::shared_ptr<InventoryChange> Apply(FullDeck& deck);

private:
    using CardPointer = std::shared_ptr<Card>;
    using Cards = std::vector<CardPointer>;

    Cards CurrentCards(const FullDeck& deck) const;
    void TakeNewCards(FullDeck& deck, const Cards& current);
    void TakeFromStack(const Card& card, std::int32_t quantity);
    void ReturnToStack(const Card& card, std::int32_t quantity);
    void ChangeStack(const CardPointer& stack, std::int32_t change);
    // Loose cards of the same template.
    Cards FindStacks(const Card& card) const;
    // Null, with a log line, when there is no such template.
    CardPointer CreateCard(std::int32_t itemTemplateId, std::int32_t containerId,
                           std::int32_t quantity) const;

    const InventoryCacheLogicKX& mCache;
    const std::int32_t mInventoryId;
    Cards mNewCards;
    Cards mUpdatedStacks;
    Cards mDeletedStacks;  // a stack that was emptied and filled again is in both
    Cards mNewStacks;
};

}  // namespace driftpeak::project
