/*
 * Weighs the changes of a round into one score, where a lost card counts 100 points and a life
 * point of the player counts 1.5.
 */
#include "driftpeak/duel/RoundResult.hpp"

#include "driftpeak/duel/OperatorUtil.hpp"

namespace driftpeak::duel {

namespace {

constexpr double OPPONENT_HP_DIFF_VALUE = 1.5;
constexpr int CARD_DIED_VALUE = -100;
constexpr int KILL_OPPONENT_CARD_VALUE = 100;
constexpr int PLACED_CARD_VALUE = 10;
constexpr int AI_WIN = 1073741823;
constexpr int PLAYER_WIN = -AI_WIN;

}  // namespace

std::int32_t RoundResult::CalculateResultValue() const {
    std::int32_t value = 0;
    // Clamps after each part, so a sum beyond the range stops there, and parts added later start
    // from the limit.
    const auto add = [&value](double part) { value = ToClampedInt32(value + part); };
    add(static_cast<double>(aiHealthDifference));
    add(static_cast<double>(-playerHealthDifference) * OPPONENT_HP_DIFF_VALUE);
    add(aiCardsDead * CARD_DIED_VALUE);
    add(playerCardsDead * KILL_OPPONENT_CARD_VALUE);
    add(nbrAIPlacedCards * PLACED_CARD_VALUE);
    add(spellCardPlacementValue);
    if (playerWin) add(PLAYER_WIN);
    if (aiWin) add(AI_WIN);
    return value;
}

}  // namespace driftpeak::duel
