// The screen modules of the game: full screens, and panels that open over one.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::project {

// Gives each screen and panel a value for code to pass around, while the table below ties that
// value to its text. The texts can't be derived from the enumerators: CARD_GAME is "cardbattle",
// and DECK_BUILDER loses its underscore.
enum class EGlintModuleDefinition {
    LOGIN,
    CRAFTING,
    CARD_GAME,
    DECK_BUILDER,
    FILTER,
    MAIN_MENU,
    SHOP,
    MAP,
    HUD,
    ARENA,
    CHEAT,
    DUEL_GROUND,
    GUILD,
};
inline constexpr common::EnumRow<EGlintModuleDefinition> GLINT_MODULE_DEFINITIONS[] = {
    {EGlintModuleDefinition::LOGIN, "login"},
    {EGlintModuleDefinition::CRAFTING, "crafting"},
    {EGlintModuleDefinition::CARD_GAME, "cardbattle"},
    {EGlintModuleDefinition::DECK_BUILDER, "deckbuilder"},
    {EGlintModuleDefinition::FILTER, "filter"},
    {EGlintModuleDefinition::MAIN_MENU, "mainmenu"},
    {EGlintModuleDefinition::SHOP, "shop"},
    {EGlintModuleDefinition::MAP, "map"},
    {EGlintModuleDefinition::HUD, "hud"},
    {EGlintModuleDefinition::ARENA, "arena"},
    {EGlintModuleDefinition::CHEAT, "cheat"},
    {EGlintModuleDefinition::DUEL_GROUND, "duelground"},
    {EGlintModuleDefinition::GUILD, "guild"},
};
// The unnamed argument only selects the overload by its type, so generic code can find this table
// from the enum alone.
constexpr auto EnumRows(EGlintModuleDefinition) { return std::span(GLINT_MODULE_DEFINITIONS); }

}  // namespace driftpeak::project
