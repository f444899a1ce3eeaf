// The kinds of decks with which the player can duel.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::project {

enum class EInstantDeckTypes : std::int32_t {
    // Made from the best cards that he owns.
    ATTACK = 0,
    DEFENSE = 1,
    BALANCED = 2,
    // His default deck.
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
