// Has a duel ended?
#pragma once

#include <optional>

#include "driftpeak/module/cardgame/rules/EDuelEndResult.hpp"

namespace driftpeak::screen::cardgame {

class Duel;

// By life points, or when neither side has a card left that could change them. The round limit only counts
// when a round is over.
std::optional<EDuelEndResult> CheckGameEnd(Duel& duel, bool withRoundLimit = false);

}  // namespace driftpeak::screen::cardgame
