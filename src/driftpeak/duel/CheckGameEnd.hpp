// Finds out whether a duel has ended.
#pragma once

#include <optional>

#include "driftpeak/duel/EDuelEndResult.hpp"

namespace driftpeak::duel {

class Duel;

// A duel ends by life points, or when neither side has a card left that could change them. The limit of
// rounds only counts when a round is over.
std::optional<EDuelEndResult> CheckGameEnd(Duel& duel, bool withRoundLimit = false);

}  // namespace driftpeak::duel
