// Finds what is wrong with an effect of a card: one that the game could only ever pass over, one that would
// set itself off again and again, and a text that would show a number in place of a name.
#pragma once

#include <string>

#include "driftpeak/project/inventory/Cards.hpp"

// Throw with the reason if something is wrong.
void CheckEffect(const driftpeak::project::CardEffect& effect);
void CheckEffectText(const std::string& text, const driftpeak::project::CardEffect& effect);
