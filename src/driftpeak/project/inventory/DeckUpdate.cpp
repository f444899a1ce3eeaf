/*
 * Compares the cards that a deck has in the cache with those that it lists, and moves the
 * difference between the deck and the inventory's stacks. Cards of the deck are changed as copies,
 * while stacks are changed in place. Along the way, the member lists gather what is new, updated
 * or used up, and the result is put together from them at the end. They are never cleared, so each
 * update needs an object of its own.
 */
#include "driftpeak/project/inventory/DeckUpdate.hpp"

#include <algorithm>
#include <ranges>

#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/VEXMData.hpp"

namespace driftpeak::project {

namespace {

void AddOnce(auto& list, const auto& element) {
    if (std::ranges::find(list, element) == list.end()) list.push_back(element);
}

void Append(auto& list, const auto& others) { list.insert(list.end(), others.begin(), others.end()); }

}  // namespace

std::shared_ptr<InventoryChange> DeckUpdate::Apply(FullDeck& deck) {
    const Cards current = CurrentCards(deck);
    // A deck without a list counts as one with an empty list: all its cards go back. The copy also
    // keeps the entries as they were given, as `CreateNewCards` replaces them in the deck.
    const Cards wanted = deck.amfCards.value_or(Cards());
    Cards changed;
    Cards removed;
    for (const auto& card : current) {
        const auto entry = std::ranges::find(wanted, card->id, &Card::id);
        if (entry != wanted.end() && (*entry)->quantity == card->quantity) continue;
        // The cached card keeps its old quantity, which `returning` needs for the difference.
        const auto copy = ObjectGenerator::CopyItem(*card);
        if (entry != wanted.end()) copy->quantity = (*entry)->quantity;
        (entry == wanted.end() ? removed : changed).push_back(copy);
    }

    CreateNewCards(deck, current);
    // Copies come back before others go, as those may be the same ones.
    const auto returning = [&current](const Card& card) {
        // Positive if the deck gives copies back, negative if it needs more: from 3 to 1 gives 2,
        // from 1 to 3 gives -2.
        return (*std::ranges::find(current, card.id, &Card::id))->quantity - card.quantity;
    };
    for (const auto& card : changed)
        if (returning(*card) > 0) ReturnToStack(*card, returning(*card));
    for (const auto& card : removed) ReturnToStack(*card, card->quantity);
    for (const auto& card : changed)
        if (returning(*card) < 0) TakeFromStacks(*card, -returning(*card));
    for (const auto& card : mNewCards) TakeFromStacks(*card, card->quantity);
    // A stack made for returned copies may be used up again by the cards taken after it. It was
    // never in the inventory, so it isn't reported at all.
    std::erase_if(mNewStacks, [](const auto& stack) { return stack->quantity <= 0; });

    const auto change = std::make_shared<InventoryChange>();
    Append(change->addedItems, mNewCards);
    Append(change->addedItems, mNewStacks);
    Append(change->updatedItems, changed);
    Append(change->updatedItems, mUpdatedStacks);
    Append(change->deletedItems, removed);
    Append(change->deletedItems, mDeletedStacks);
    return change;
}

DeckUpdate::Cards DeckUpdate::CurrentCards(const FullDeck& deck) const {
    return core::PickKind<Card>(mCache.GetItemListByContainerId(deck.id).value_or(core::ItemList()));
}

void DeckUpdate::CreateNewCards(FullDeck& deck, const Cards& current) {
    if (!deck.amfCards) return;
    for (CardPointer& entry : *deck.amfCards) {
        if (std::ranges::find(current, entry->id, &Card::id) != current.end()) continue;
        // The new card takes the entry's place in the deck, so the deck's list and `mNewCards`
        // share one object. A null stays in the list until the loop is over, as erasing would
        // upset the iteration.
        entry = CreateCard(entry->itemTemplateId, deck.id, entry->quantity);
        if (entry) mNewCards.push_back(entry);
    }
    std::erase(*deck.amfCards, nullptr);
}

void DeckUpdate::TakeFromStacks(const Card& card, std::int32_t quantity) {
    for (const auto& stack : FindStacks(card) | std::views::reverse) {
        // Never takes more than the stack has, and nothing from one below 0. To take 3 from stacks
        // of 5 and 2, the last gives its 2 and the first gives 1.
        const std::int32_t taken = std::min(quantity, std::max(stack->quantity, 0));
        if (taken > 0) ChangeStack(stack, -taken);
        quantity -= taken;
    }
}

void DeckUpdate::ChangeStack(const CardPointer& stack, std::int32_t change) {
    stack->quantity += change;
    // New stacks are reported as added, whatever their quantity becomes, and so stay out of the
    // other two lists.
    if (std::ranges::find(mNewStacks, stack) != mNewStacks.end()) return;
    const bool isEmpty = stack->quantity <= 0;
    // A stack can change sides within one update: with 1 copy, 2 returned make it updated, and 3
    // taken then make it deleted. It must end up in one list only.
    std::erase(isEmpty ? mUpdatedStacks : mDeletedStacks, stack);
    AddOnce(isEmpty ? mDeletedStacks : mUpdatedStacks, stack);
}

void DeckUpdate::ReturnToStack(const Card& card, std::int32_t quantity) {
    if (const Cards stacks = FindStacks(card); !stacks.empty()) return ChangeStack(stacks.front(), quantity);
    // Copied from the card and not made from its template, which may be gone.
    const auto stack = ObjectGenerator::CopyItem(card);
    stack->id = VEXMData::GetNextId();
    stack->containerId = mInventoryId;
    stack->quantity = quantity;
    mNewStacks.push_back(stack);
}

DeckUpdate::Cards DeckUpdate::FindStacks(const Card& card) const {
    // Stacks from the cache come first, so returned copies go to one of them if there is any.
    auto stacks = core::PickKind<Card>(mCache.GetItemListByItemTemplateId(mInventoryId, card.itemTemplateId));
    std::ranges::copy_if(mNewStacks, std::back_inserter(stacks),
                         [&card](const auto& stack) { return stack->itemTemplateId == card.itemTemplateId; });
    return stacks;
}

DeckUpdate::CardPointer DeckUpdate::CreateCard(std::int32_t itemTemplateId, std::int32_t containerId,
                                               std::int32_t quantity) const {
    const auto card = std::dynamic_pointer_cast<Card>(
        ObjectGenerator::CreateItemFromTemplateId(itemTemplateId, VEXMData::GetNextId()));
    if (!card) return nullptr;
    card->containerId = containerId;
    card->quantity = quantity;
    return card;
}

}  // namespace driftpeak::project
