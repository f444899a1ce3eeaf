// The kinds of decks with which the player can duel.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::project {

enum class EInstantDeckTypes : std::int32_t {
    // These three are made from the best cards that the player owns.
    ATTACK = 0,
    DEFENSE = 1,
    BALANCED = 2,
    // The deck that the player has chosen as the default one.
    CUSTOM_DECK = 3,
};
inline constexpr common::EnumRow<EInstantDeckTypes> INSTANT_DECK_TYPES[] = {
    {EInstantDeckTypes::ATTACK, "Attack"},
    {EInstantDeckTypes::DEFENSE, "Defense"},
    {EInstantDeckTypes::BALANCED, "Balanced"},
    {EInstantDeckTypes::CUSTOM_DECK, "Custom"},
};
constexpr auto EnumRows(EInstantDeckTypes) { return std::span(INSTANT_DECK_TYPES); }

}  // namespace driftpeak::project
