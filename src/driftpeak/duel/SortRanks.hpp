// The orders in which lists of power-ups stand: a lower rank comes first.
#pragma once

#include "driftpeak/project/inventory/CardVocabulary.hpp"

namespace driftpeak::duel {

constexpr int SortRank(project::Operators operatorId) {
    using enum project::Operators;
    return operatorId == PLUS     ? 0
           : operatorId == TIMES  ? 1
           : operatorId == MINUS  ? 2
           : operatorId == DIVIDE ? 3
                                  : 4;
}

constexpr int SortRank(project::CardTypes type) {
    using enum project::CardTypes;
    return type == MONSTER_TYPE ? 0 : type == SPELL_TYPE ? 1 : 2;
}

// Types that name a single target, or those of one lane, come before types that name many or none.
constexpr int SortRank(project::TargetTypes type) {
    using enum project::TargetTypes;
    switch (type) {
        case OPPONENT_ALL_CHANNEL:
        case PLAYER_ALL_CHANNEL:
        case ALL_CARDS:
            return 1;
        default:
            return type >= ACTIVE_CARD && type <= ACTIVE_CHANNEL ? 0 : 1;
    }
}

}  // namespace driftpeak::duel
