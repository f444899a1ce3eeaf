/*
 * Moves one side's cards between deck, slots and graveyard. These places hold card indices in the
 * duel's state, while the object itself keeps just the duel, its side and the slot objects.
 * CreateDeck makes the cards and shuffles them, PickCard draws from the front, and PlaceCardOnMat
 * and RemoveCardOnMat keep a card's slot and its listener in step. A fusion adds a further card to
 * the state during the duel, and no method here takes a card out of that list, so indices stay
 * valid.
 */
#include "driftpeak/duel/GameMatBO.hpp"

#include <algorithm>

#include "platform/base/RandomSource.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::duel {

namespace {

// Adds a card, or the plain cards from which fusions made it.
void AddIngredients(CardList& ingredients, CardBO card) {
    // A fusion is not listed itself, only what it was made of. As its own list was built in the
    // same way, the result stays flat: a fusion of A and B that fuses with C gives A, B and C.
    if (!card.IsFusionResult()) ingredients.push_back(card);
    const CardList own = card.IngredientCardList();
    ingredients.insert(ingredients.end(), own.begin(), own.end());
}

}  // namespace

GameMatBO::GameMatBO(Duel& duel, Side owner, std::span<const std::int32_t> blockedCardSlots)
    : mDuel(duel), mOwner(owner) {
    // Slots count from 0 but blocked numbers from 1, so a blocked 3 concerns the slot with index
    // 2.
    for (int slot = 0; slot < NBR_CARD_SLOTS; ++slot)
        mCardSlotList.emplace_back(duel, owner, slot, std::ranges::count(blockedCardSlots, slot + 1) == 0);
}

void GameMatBO::CreateDeck(std::span<const std::int32_t> templateIds, CardDefinitions& definitions) {
    for (const std::int32_t id : templateIds) {
        if (const CardDefinition* const definition = definitions.Get(id))
            State().deck.push_back(CreateCard(*definition).Index());
        else
            tovra::Log::Report(
                "GameMatBO::CreateDeck",
                "Card with template id " + std::to_string(id) + " was not found in the ace file.",
                tovra::Log::ERROR);
    }
    ShuffleDeck();
}

CardBO GameMatBO::CreateCard(const CardDefinition& definition) {
    DuelState& state = mDuel.state;
    // Counted before the new card is added, so the ids of a side run 0, 1, 2 and so on. Both sides
    // use the same numbers; only the index tells all cards of the duel apart.
    const auto cardId = std::ranges::count(state.cards, mOwner, &CardState::owner);
    state.cards.push_back({.definition = &definition,
                           .cardId = static_cast<std::int32_t>(cardId),
                           .attackPower = definition.attack,
                           .firstTrigger = static_cast<std::uint32_t>(state.triggers.size()),
                           .owner = mOwner});
    // Must come after firstTrigger has been read from the old size. If the state holds 5 triggers
    // and the definition has 2, the card owns numbers 5 and 6.
    state.triggers.resize(state.triggers.size() + definition.triggers.size());
    return {mDuel, static_cast<CardIndex>(state.cards.size() - 1)};
}

std::int64_t GameMatBO::CalculateDeckHP() const {
    std::int64_t sum = 0;
    for (const CardBO card : Deck()) sum += card.Definition().defense;
    return sum;
}

CardList GameMatBO::PickCard(std::int32_t count) {
    auto& deck = State().deck;
    // A negative count draws nothing, and 5 from a deck of 3 draws 3.
    const auto end = deck.begin() + std::clamp<std::ptrdiff_t>(count, 0, std::ssize(deck));
    const CardList picked = ToCards(mDuel, {deck.begin(), end});
    deck.erase(deck.begin(), end);
    return picked;
}

void GameMatBO::ShuffleDeck() {
    auto& deck = State().deck;
    // Each place gets a random card from those not yet placed, and the rotation shifts the rest
    // back by one without changing their order. With A B C D left and 0.5 drawn, the offset is 2
    // and the result C A B D. The random number must stay below 1, or the offset would point past
    // the last card. Each card of the deck takes one number from the duel's random source.
    for (auto place = deck.begin(); place != deck.end(); ++place) {
        const auto left = static_cast<double>(deck.end() - place);
        const auto drawn = place + static_cast<std::ptrdiff_t>(mDuel.random.Next() * left);
        std::rotate(place, drawn, drawn + 1);
    }
}

CardList GameMatBO::ShuffleCards(const CardList& cards) {
    // The cards go back before the shuffle, so some of them may be drawn again, and the deck
    // always holds enough to draw as many as were given.
    for (const CardBO card : cards) SendCardToDeck(card);
    ShuffleDeck();
    return PickCard(static_cast<std::int32_t>(cards.size()));
}

void GameMatBO::OrderDeckByTemplateId(std::span<const std::int32_t> templateIds) {
    std::vector<CardIndex> left = std::move(State().deck);
    // A vector that was moved from has no guaranteed content, so it is emptied before cards are
    // added.
    State().deck.clear();
    for (const std::int32_t id : templateIds) {
        const auto card = std::ranges::find(
            left, id, [this](CardIndex index) { return mDuel.state[index].definition->templateId; });
        if (card == left.end()) continue;
        State().deck.push_back(*card);
        // A card that has been taken can't be found again: an id that is named twice takes two
        // cards, or is skipped the second time if there is only one.
        left.erase(card);
    }
}

void GameMatBO::SendCardToDeck(CardBO card) { State().deck.push_back(card.Index()); }

void GameMatBO::RemoveCardFromDeck(CardBO card) { std::erase(State().deck, card.Index()); }

const CardSlot* GameMatBO::GetCardSlotByIndex(int index) const {
    return index >= 0 && index < NBR_CARD_SLOTS ? &mCardSlotList[static_cast<std::size_t>(index)] : nullptr;
}

CardList GameMatBO::GetCardsOnMat(project::CardTypes type) const {
    CardList cards;
    for (const CardIndex index : State().slots) {
        if (index == NO_CARD) continue;
        const CardBO card(mDuel, index);
        if (type == project::CardTypes::NONE || card.Definition().type == type) cards.push_back(card);
    }
    return cards;
}

CardList GameMatBO::GetCardsInChannel(ECardChannel channel) const {
    CardList cards;
    for (const int index : {FirstCardSlotIndex(channel), SecondCardSlotIndex(channel)}) {
        const CardSlot* const slot = GetCardSlotByIndex(index);
        if (slot && slot->ContainedCard()) cards.push_back(slot->ContainedCard());
    }
    return cards;
}

void GameMatBO::PlaceCardOnMat(CardBO card, int slot) {
    // The slot must be free, since a card that still lay there would keep its own slot number and
    // its listener.
    State().slots[static_cast<std::size_t>(slot)] = card.Index();
    mDuel.state[card.Index()].slot = static_cast<std::int8_t>(slot);
    mDuel.state.listeners.push_back({card.Definition().eventTypes, card.Index()});
}

void GameMatBO::RemoveCardOnMat(CardBO card) {
    // The card must lie on the mat, and its slot has to be read before the next line sets it to
    // -1.
    State().slots[static_cast<std::size_t>(card.CurrentCardSlot())] = NO_CARD;
    mDuel.state[card.Index()].slot = -1;
    std::erase_if(mDuel.state.listeners,
                  [card](const DuelState::Listener& listener) { return listener.card == card.Index(); });
}

void GameMatBO::PlaceCardInGraveyard(CardBO card) {
    if (!card.IsInGraveyard()) State().graveyard.push_back(card.Index());
}

bool GameMatBO::SendDeadCardsToGraveyard() {
    bool isAnyDead = false;
    for (const CardSlot& slot : mCardSlotList) {
        CardBO card = slot.ContainedCard();
        if (!card || !card.IsDead()) continue;
        isAnyDead = true;
        card.PlayCardDestroyed();
        card.SendToGraveyard();
        card.PlayCardGoesToGraveyard();
    }
    return isAnyDead;
}

void GameMatBO::ResetCardValues() {
    for (CardBO card : GetCardsOnMat()) card.SetImmune(false);
    for (const CardIndex card : State().graveyard) mDuel.state[card].isInvincible = false;
}

CardBO GameMatBO::CreateFusionCard(const CardDefinition& result, CardBO base, CardBO partner) {
    CardBO fusion = CreateCard(result);
    // Asked before the ingredients are marked dead below: one immune ingredient is enough to make
    // the new card immune.
    fusion.SetImmune(base.IsInvincible() || partner.IsInvincible());
    // The slot is noted first because removing the base forgets it. The base must also leave
    // before the fusion is placed, as a later removal would empty the slot again. The partner's
    // slot is not touched here.
    const int slot = base.CurrentCardSlot();
    RemoveCardOnMat(base);
    base.SetCardToFuseWith({});

    CardList ingredients;
    AddIngredients(ingredients, base);
    AddIngredients(ingredients, partner);
    fusion.SetIngredientCardList(ingredients);
    for (CardBO card : {base, partner}) card.SetDead();

    PlaceCardOnMat(fusion, slot);
    fusion.ActivateTriggers();
    return fusion;
}

// Cards on the mat are not part of this sum.
std::int64_t GameMatBO::GetChecksum() const { return SumAttackPower(Deck()) + SumAttackPower(Graveyard()); }

}  // namespace driftpeak::duel
