// The sound effects, each with the name of its file.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::project {

// Names the game's sound effects and ties them to the files that hold them. Callers pass an
// enumerator to SoundManagerVEX, which looks up its row in SOUND_EFFECTS and plays the sound
// registered under that row's name. The manager's Init walks the same table to register the
// sounds, so an effect must have its row here before it can be played.
enum class ESoundEffects {
    BUTTON_ROLL_OVER,
    ACHIEVEMENT_BIG,
    BIG_YOU_LOSE,
    DUEL_KLANG_BUTTON,
    DUEL_CARD_CLASH,
    DUEL_CARD_TO_GRAVEYARD,  // any card that moves
    DUEL_HP_GAINED,
    DUEL_HP_LOST,
    DUEL_MONSTER_BOOSTED,
    DUEL_MONSTER_CRIPPLED,
    DUEL_MONSTER_DESTROYED,
    DUEL_MONSTER_IMMUNE,
    DUEL_POWER_UP_DROPPED,
    DUEL_POWER_UP_GAUGE,
    DUEL_SWORD_TRAVEL,
    MAP_LOCK_BROKEN,
};
// The name serves twice: as the sound's id in the mixer and, between "sound/" and ".ogg", as its
// path. BUTTON_ROLL_OVER thus loads "sound/vex_sfx_button_rollOver.ogg", with the capitals kept as
// they are written here.
inline constexpr common::EnumRow<ESoundEffects> SOUND_EFFECTS[] = {
    {ESoundEffects::BUTTON_ROLL_OVER, "vex_sfx_button_rollOver"},
    {ESoundEffects::ACHIEVEMENT_BIG, "vex_sfx_achievement_big"},
    {ESoundEffects::BIG_YOU_LOSE, "vex_sfx_big_youLose"},
    {ESoundEffects::DUEL_KLANG_BUTTON, "vex_sfx_duel_klangButton"},
    {ESoundEffects::DUEL_CARD_CLASH, "vex_sfx_duel_cardClash"},
    {ESoundEffects::DUEL_CARD_TO_GRAVEYARD, "vex_sfx_duel_cardToGraveyard"},
    {ESoundEffects::DUEL_HP_GAINED, "vex_sfx_duel_hpGained"},
    {ESoundEffects::DUEL_HP_LOST, "vex_sfx_duel_hpLost"},
    {ESoundEffects::DUEL_MONSTER_BOOSTED, "vex_sfx_duel_monsterBoosted"},
    {ESoundEffects::DUEL_MONSTER_CRIPPLED, "vex_sfx_duel_monsterCrippled"},
    {ESoundEffects::DUEL_MONSTER_DESTROYED, "vex_sfx_duel_monsterDestroyed"},
    {ESoundEffects::DUEL_MONSTER_IMMUNE, "vex_sfx_duel_monsterImmune"},
    {ESoundEffects::DUEL_POWER_UP_DROPPED, "vex_sfx_duel_powerUpDropped"},
    {ESoundEffects::DUEL_POWER_UP_GAUGE, "vex_sfx_duel_powerUpGauge"},
    {ESoundEffects::DUEL_SWORD_TRAVEL, "vex_sfx_duel_swordTravel"},
    {ESoundEffects::MAP_LOCK_BROKEN, "vex_sfx_map_lock_broken"},
};
// The parameter has no name because only its type is used, to tell this table from the one for
// ESong.
constexpr auto EnumRows(ESoundEffects) { return std::span(SOUND_EFFECTS); }

}  // namespace driftpeak::project
