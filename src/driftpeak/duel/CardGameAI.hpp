// The computer opponent's search: tries out every way to lay its cards, and takes the best.
//
// It works in small steps, so that the player can go on choosing meanwhile. Between two steps the duel is as
// the player sees it.
#pragma once

#include <limits>
#include <optional>
#include <vector>

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundResult.hpp"

namespace driftpeak::duel {

class CardGameAI : public ICardGameAI {
public:
    // The search can play for the player's side, too.
    explicit CardGameAI(Duel& duel, Side side = Side::OPPONENT);
    ~CardGameAI() override;
    CardGameAI(const CardGameAI&) = delete;
    CardGameAI& operator=(const CardGameAI&) = delete;

    // Prepares a search with the cards that the side's hand holds now.
    void SetupToRun();
    // Tries one more move. False once all were tried.
    bool ProcessPossibilities();
    // The best move that was tried. If any move lays a card, this one does.
    const CardPlacements& BestMove() const { return mBest.move; }

    // Gives points for spells that lie where they do the most.
    void CalculateCardPlacementValue() override;

private:
    struct Tried {
        CardPlacements move;
        std::int32_t value = std::numeric_limits<std::int32_t>::min();
        bool placesCards = false;
    };

    // A card with the slots that it fits.
    struct CardToSlotAssociation {
        CardBO card;
        std::vector<int> availableCardSlots;
    };
    void GenerateAssociations(const std::vector<CardToSlotAssociation>& cards, std::size_t first,
                              const CardPlacements& move);
    bool MayTake(int slot, CardBO card, const CardPlacements& move) const;

    RoundResult TestPossibility(const CardPlacements& move);
    static bool IsBetter(const Tried& tried, const Tried& best);

    Duel& mDuel;
    PlayerBO& mPlayer;
    std::vector<CardPlacements> mMoves;  // the moves that are still to be tried; the last one comes next
    std::optional<DuelState> mBefore;    // a member only to reuse its memory
    Tried mBest;
};

}  // namespace driftpeak::duel
