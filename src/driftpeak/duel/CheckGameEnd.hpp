// Has a duel ended?
#pragma once

#include <optional>

#include "driftpeak/duel/EDuelEndResult.hpp"

namespace driftpeak::duel {

class Duel;

// By life points, or when neither side has a card left that could change them. The round limit only counts
// when a round is over.
std::optional<EDuelEndResult> CheckGameEnd(Duel& duel, bool withRoundLimit = false);

}  // namespace driftpeak::duel
