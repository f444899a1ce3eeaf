// A side's mat: its six slots, its deck and its graveyard.
#pragma once

#include <span>
#include <vector>

#include "driftpeak/duel/CardSlot.hpp"

namespace driftpeak::duel {

class GameMatBO {
public:
    // The slots are blocked by number, counted from 1.
    GameMatBO(Duel& duel, Side owner, std::span<const std::int32_t> blockedCardSlots);

    // One card for each template, shuffled. A template that does not exist is logged and left out.
    void CreateDeck(std::span<const std::int32_t> templateIds, CardDefinitions& definitions);
    // What the cards of the deck add to their side's life points.
    std::int64_t CalculateDeckHP() const;

    CardList Deck() const { return ToCards(mDuel, State().deck); }
    CardList Graveyard() const { return ToCards(mDuel, State().graveyard); }

    // The first cards of the deck, as many as there are.
    CardList PickCard(std::int32_t count = 1);
    void ShuffleDeck();
    // Puts the cards back into the deck, shuffles it, and draws as many.
    CardList ShuffleCards(const CardList& cards);
    // Only the cards that the list names stay in the deck.
    void OrderDeckByTemplateId(std::span<const std::int32_t> templateIds);
    void SendCardToDeck(CardBO card);
    void RemoveCardFromDeck(CardBO card);

    std::span<const CardSlot> CardSlotList() const { return mCardSlotList; }
    // Null for an index that no slot has.
    const CardSlot* GetCardSlotByIndex(int index) const;
    // In the order of the slots; of one type, where it is given.
    CardList GetCardsOnMat(project::CardTypes type = project::CardTypes::NONE) const;
    CardList GetCardsInChannel(ECardChannel channel) const;
    void PlaceCardOnMat(CardBO card, int slot);
    void RemoveCardOnMat(CardBO card);

    void PlaceCardInGraveyard(CardBO card);
    // Says whether there were any.
    bool SendDeadCardsToGraveyard();
    // Immunity ends with the round.
    void ResetCardValues();

    // Takes the slot of the base.
    CardBO CreateFusionCard(const CardDefinition& result, CardBO base, CardBO partner);

    // Part of the number by which both devices of a live duel compare their states.
    std::int64_t GetChecksum() const;

private:
    PlayerState& State() const { return mDuel.state[mOwner]; }
    CardBO CreateCard(const CardDefinition& definition);

    Duel& mDuel;
    Side mOwner;
    std::vector<CardSlot> mCardSlotList;
};

}  // namespace driftpeak::duel
