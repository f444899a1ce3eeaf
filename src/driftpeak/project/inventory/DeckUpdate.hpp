// Works out which items change when a deck gets other cards: copies go to and from the stacks in the
// inventory.
#pragma once

#include "driftpeak/project/inventory/InventoryCacheLogicKX.hpp"

namespace driftpeak::project {

class DeckUpdate {
public:
    DeckUpdate(const InventoryCacheLogicKX& cache, std::int32_t inventoryId)
        : mCache(cache), mInventoryId(inventoryId) {}

    // Gives the deck the cards that it lists. Cards that are in the deck already keep their ids; their
    // quantities may differ. Any other id stands for a card that is taken from the inventory and gets an id
    // of its own. A card whose template is gone stays in the inventory, and leaves the deck's list. The
    // stacks change at once, and the result lists them.
    std::shared_ptr<InventoryChange> Apply(FullDeck& deck);

private:
    using CardPointer = std::shared_ptr<Card>;
    using Cards = std::vector<CardPointer>;

    Cards CurrentCards(const FullDeck& deck) const;
    void CreateNewCards(FullDeck& deck, const Cards& current);
    void TakeFromStacks(const Card& card, std::int32_t quantity);
    void ReturnToStack(const Card& card, std::int32_t quantity);
    void ChangeStack(const CardPointer& stack, std::int32_t change);
    // Stacks of the same card outside of decks, also those that this update makes.
    Cards FindStacks(const Card& card) const;
    // Null, with a log line, if there is no such template.
    CardPointer CreateCard(std::int32_t itemTemplateId, std::int32_t containerId,
                           std::int32_t quantity) const;

    const InventoryCacheLogicKX& mCache;
    const std::int32_t mInventoryId;
    Cards mNewCards;
    Cards mUpdatedStacks;
    Cards mDeletedStacks;
    Cards mNewStacks;
};

}  // namespace driftpeak::project
