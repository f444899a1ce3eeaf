// A side's mat: its six slots, its deck and its graveyard.
#pragma once

#include <span>
#include <vector>

#include "driftpeak/duel/CardSlot.hpp"

namespace driftpeak::duel {

class GameMatBO {
public:
    // Blocked slots are given by their number, counted from 1.
    GameMatBO(Duel& duel, Side owner, std::span<const std::int32_t> blockedCardSlots);

    // Makes a card for each template id, and shuffles them. An id without a template is logged and left out.
    void CreateDeck(std::span<const std::int32_t> templateIds, CardDefinitions& definitions);
    // The life points that the cards of the deck give to their side.
    std::int64_t CalculateDeckHP() const;

    CardList Deck() const { return ToCards(mDuel, State().deck); }
    CardList Graveyard() const { return ToCards(mDuel, State().graveyard); }

    // How many cards the player can still draw. Cards that are in the hand of a live duel's other player
    // don't count.
    std::int32_t NbrCardsInDeck() const {
        return static_cast<std::int32_t>(State().deck.size()) - State().nbrUnseenCards;
    }

    // Draws so many cards from the deck, or all that are left.
    CardList PickCard(std::int32_t count = 1);
    void ShuffleDeck();
    // Puts the cards back into the deck, shuffles it, and draws as many.
    CardList ShuffleCards(const CardList& cards);
    // Only the cards that the list names stay in the deck.
    void OrderDeckByTemplateId(std::span<const std::int32_t> templateIds);
    void SendCardToDeck(CardBO card);
    void RemoveCardFromDeck(CardBO card);

    std::span<const CardSlot> CardSlotList() const { return mCardSlotList; }
    // Null if no slot has the index.
    const CardSlot* GetCardSlotByIndex(int index) const;
    // The cards in the order of their slots. If a type is given, only cards of that type.
    CardList GetCardsOnMat(project::CardTypes type = project::CardTypes::NONE) const;
    CardList GetCardsInChannel(ECardChannel channel) const;
    void PlaceCardOnMat(CardBO card, int slot);
    void RemoveCardOnMat(CardBO card);

    void PlaceCardInGraveyard(CardBO card);
    // True if there were any dead cards.
    bool SendDeadCardsToGraveyard();
    // Ends the immunity of all cards on the mat and in the graveyard. Called at the end of a round.
    void ResetCardValues();

    // Puts the new card into the slot of the base.
    CardBO CreateFusionCard(const CardDefinition& result, CardBO base, CardBO partner);

    // The mat's part of the duel's checksum.
    std::int64_t GetChecksum() const;

private:
    PlayerState& State() const { return mDuel.state[mOwner]; }
    CardBO CreateCard(const CardDefinition& definition);

    Duel& mDuel;
    Side mOwner;
    std::vector<CardSlot> mCardSlotList;
};

}  // namespace driftpeak::duel
