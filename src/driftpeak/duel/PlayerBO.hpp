// One side of a duel, with its life points, hand and mat.
#pragma once

#include <span>
#include <vector>

#include "driftpeak/duel/GameMatBO.hpp"
#include "driftpeak/duel/PlayerHandBO.hpp"
#include "driftpeak/duel/PowerUpSocketContainer.hpp"

namespace driftpeak::duel {

// The computer opponent's search, as the rules see it.
class ICardGameAI {
public:
    virtual ~ICardGameAI() = default;
    // Called once the side's cards are placed, to add to `RoundResult::spellCardPlacementValue`.
    virtual void CalculateCardPlacementValue() = 0;
};

class PlayerBO {
public:
    static constexpr std::int32_t MAX_HP = 2'000'000'000;

    PlayerBO(Duel& duel, Side side, std::span<const std::int32_t> blockedCardSlots);

    operator DuelObject() const { return mSide; }
    Side GetSide() const { return mSide; }
    GameMatBO& GameMat() { return mGameMat; }
    PlayerHandBO& PlayerHand() { return mPlayerHand; }

    std::int32_t HP() const { return State().hp; }
    void SetHP(std::int64_t hp);  // the value is kept between 0 and `MAX_HP`
    // The life points with which the side started.
    std::int32_t TotalHP() const { return mTotalHP; }
    void SetTotalHP(std::int32_t totalHP);

    bool IsInvincible() const { return State().isInvincible; }
    void SetImmune(bool isImmune = true) { State().isInvincible = isImmune; }

    std::int32_t GetNBRMissingCard() const;
    // Fills the hand from the deck, as long as there are cards.
    void PickMissingCards();

    // The slots where the opponent's cards go in the coming round. If two cards share a slot, the first is
    // the base of the fusion.
    CardPlacements chosenCards;
    // Lays the chosen cards, and gives those that found their place.
    CardPlacements PlaceChosenCards(bool leaveHand);
    ICardGameAI* ai = nullptr;

    // The places where power-ups can be laid: the side itself, and each of its slots.
    PowerUpSocketContainer& PwrUpSocketContainer() { return mSocketContainers.front(); }
    PowerUpSocketContainer& PwrUpSocketContainer(const CardSlot& slot) {
        return mSocketContainers[static_cast<std::size_t>(slot.CardSlotIndex()) + 1];
    }

    // This side's part of the duel's checksum.
    std::int64_t GetChecksum() const;

private:
    PlayerState& State() const { return mDuel.state[mSide]; }
    bool PlaceCard(CardBO card, int slotIndex, bool leavesHand);

    Duel& mDuel;
    Side mSide;
    GameMatBO mGameMat;
    PlayerHandBO mPlayerHand;
    std::vector<PowerUpSocketContainer> mSocketContainers;
    std::int32_t mTotalHP = 0;
};

}  // namespace driftpeak::duel
