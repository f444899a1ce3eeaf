// Makes the game's sound effects, note by note.
#pragma once

#include <string_view>

#include "Synthesizer.hpp"

namespace synthesizer {

// One sound to be made. Its name does two jobs: it picks the notes out of EFFECT_NOTES, and it
// becomes the name of the written file. Both tables must therefore spell it alike.
struct Effect {
    std::string_view name;
    // `SetPeak` scales the finished mix to this value, echo included, so the levels of the notes
    // only settle their balance. Doubling them all would change nothing.
    double peak;  // how loud the effect is, from 0 to 1
    // How much echo is added, from 0 to 1. It also sets how long the recording runs on after its
    // last note, at two seconds for a full 1: a room of 0.35 gives 0.7 seconds.
    double room;
};

// An entry needs at least one audible note in EFFECT_NOTES, because its mix is divided by its own
// peak. The order of the entries only decides which file is written first.
constexpr Effect EFFECTS[] = {
    {"vex_sfx_button_rollOver", 0.30, 0.05},       {"vex_sfx_achievement_big", 0.75, 0.35},
    {"vex_sfx_big_youLose", 0.70, 0.40},           {"vex_sfx_duel_klangButton", 0.60, 0.30},
    {"vex_sfx_duel_cardClash", 0.80, 0.15},        {"vex_sfx_duel_cardToGraveyard", 0.45, 0.05},
    {"vex_sfx_duel_hpGained", 0.50, 0.30},         {"vex_sfx_duel_hpLost", 0.70, 0.15},
    {"vex_sfx_duel_monsterBoosted", 0.50, 0.25},   {"vex_sfx_duel_monsterCrippled", 0.50, 0.25},
    {"vex_sfx_duel_monsterDestroyed", 0.80, 0.30}, {"vex_sfx_duel_monsterImmune", 0.50, 0.35},
    {"vex_sfx_duel_powerUpDropped", 0.45, 0.10},   {"vex_sfx_duel_powerUpGauge", 0.50, 0.25},
    {"vex_sfx_duel_swordTravel", 0.50, 0.10},      {"vex_sfx_map_lock_broken", 0.60, 0.30},
};

// Ties one note to its effect. The two tables are joined by comparing names, so a note whose name
// matches no entry of EFFECTS is left out, and nothing reports it.
struct EffectNote {
    std::string_view effect;
    // Its start counts from the beginning of the effect, not from the note before.
    Note note;
};

using enum Instrument;

constexpr EffectNote EFFECT_NOTES[] = {
    {"vex_sfx_button_rollOver", {PLUCK, 0.000, 0.09, 1047, 1047, 0.8}},
    {"vex_sfx_button_rollOver", {NOISE, 0.000, 0.02, 3500, 2500, 0.3}},

    {"vex_sfx_achievement_big", {PLUCK, 0.00, 0.6, 523, 523, 0.6, -0.3}},
    {"vex_sfx_achievement_big", {PLUCK, 0.12, 0.6, 659, 659, 0.6, -0.1}},
    {"vex_sfx_achievement_big", {PLUCK, 0.24, 0.6, 784, 784, 0.6, 0.1}},
    {"vex_sfx_achievement_big", {BELL, 0.36, 1.6, 1047, 1047, 0.6, 0.2}},
    {"vex_sfx_achievement_big", {FLUTE, 0.36, 0.2, 784, 784, 0.4}},
    {"vex_sfx_achievement_big", {FLUTE, 0.60, 0.9, 1047, 1047, 0.4}},
    {"vex_sfx_achievement_big", {STRINGS, 0.30, 1.6, 262, 262, 0.4, -0.4}},
    {"vex_sfx_achievement_big", {STRINGS, 0.30, 1.6, 392, 392, 0.3, 0.4}},
    {"vex_sfx_achievement_big", {STRINGS, 0.30, 1.6, 659, 659, 0.3}},
    {"vex_sfx_achievement_big", {DRUM, 0.36, 0.5, 130, 65, 0.6}},

    {"vex_sfx_big_youLose", {BELL, 0.00, 0.8, 440, 440, 0.5, -0.2}},
    {"vex_sfx_big_youLose", {BELL, 0.30, 0.8, 349, 349, 0.5, 0.2}},
    {"vex_sfx_big_youLose", {BELL, 0.60, 0.8, 294, 294, 0.5, -0.1}},
    {"vex_sfx_big_youLose", {BELL, 0.95, 1.4, 233, 220, 0.6}},
    {"vex_sfx_big_youLose", {STRINGS, 0.50, 1.8, 147, 139, 0.5, -0.3}},
    {"vex_sfx_big_youLose", {STRINGS, 0.50, 1.8, 175, 165, 0.4, 0.3}},
    {"vex_sfx_big_youLose", {DRUM, 0.95, 0.8, 90, 40, 0.7}},

    {"vex_sfx_duel_klangButton", {BELL, 0.00, 1.1, 330, 328, 0.7, -0.1}},
    {"vex_sfx_duel_klangButton", {BELL, 0.00, 0.8, 521, 519, 0.4, 0.2}},
    {"vex_sfx_duel_klangButton", {NOISE, 0.00, 0.04, 3200, 2000, 0.5}},

    {"vex_sfx_duel_cardClash", {NOISE, 0.00, 0.22, 2400, 400, 0.8}},
    {"vex_sfx_duel_cardClash", {DRUM, 0.00, 0.35, 190, 45, 1.0}},
    {"vex_sfx_duel_cardClash", {BELL, 0.00, 0.25, 870, 840, 0.25, 0.3}},
    {"vex_sfx_duel_cardClash", {BELL, 0.01, 0.25, 1130, 1100, 0.20, -0.3}},

    {"vex_sfx_duel_cardToGraveyard", {WIND, 0.00, 0.14, 1400, 3000, 0.4}},
    {"vex_sfx_duel_cardToGraveyard", {DRUM, 0.10, 0.12, 240, 110, 0.8}},
    {"vex_sfx_duel_cardToGraveyard", {NOISE, 0.10, 0.05, 1500, 900, 0.6}},

    {"vex_sfx_duel_hpGained", {BELL, 0.00, 0.5, 784, 784, 0.5, -0.3}},
    {"vex_sfx_duel_hpGained", {BELL, 0.08, 0.5, 988, 988, 0.5}},
    {"vex_sfx_duel_hpGained", {BELL, 0.16, 0.7, 1175, 1175, 0.5, 0.3}},
    {"vex_sfx_duel_hpGained", {STRINGS, 0.00, 0.9, 392, 392, 0.3}},

    {"vex_sfx_duel_hpLost", {DRUM, 0.00, 0.40, 150, 42, 1.0}},
    {"vex_sfx_duel_hpLost", {NOISE, 0.00, 0.18, 900, 200, 0.6}},
    {"vex_sfx_duel_hpLost", {PLUCK, 0.03, 0.35, 233, 196, 0.4}},

    {"vex_sfx_duel_monsterBoosted", {FLUTE, 0.00, 0.40, 392, 784, 0.5}},
    {"vex_sfx_duel_monsterBoosted", {PLUCK, 0.10, 0.40, 587, 587, 0.5, -0.3}},
    {"vex_sfx_duel_monsterBoosted", {PLUCK, 0.20, 0.40, 784, 784, 0.5, 0.3}},
    {"vex_sfx_duel_monsterBoosted", {BELL, 0.32, 0.60, 1175, 1175, 0.4}},

    {"vex_sfx_duel_monsterCrippled", {FLUTE, 0.00, 0.50, 587, 233, 0.6}},
    {"vex_sfx_duel_monsterCrippled", {PLUCK, 0.10, 0.40, 466, 440, 0.4, 0.3}},
    {"vex_sfx_duel_monsterCrippled", {PLUCK, 0.25, 0.50, 311, 294, 0.5, -0.3}},

    {"vex_sfx_duel_monsterDestroyed", {NOISE, 0.00, 0.80, 1300, 90, 1.0}},
    {"vex_sfx_duel_monsterDestroyed", {DRUM, 0.00, 0.80, 110, 30, 1.0}},
    {"vex_sfx_duel_monsterDestroyed", {NOISE, 0.12, 0.50, 500, 120, 0.6, -0.5}},
    {"vex_sfx_duel_monsterDestroyed", {NOISE, 0.20, 0.50, 700, 150, 0.5, 0.5}},

    {"vex_sfx_duel_monsterImmune", {BELL, 0.00, 0.9, 1319, 1319, 0.5, -0.2}},
    {"vex_sfx_duel_monsterImmune", {BELL, 0.05, 0.9, 1976, 1976, 0.3, 0.2}},
    {"vex_sfx_duel_monsterImmune", {STRINGS, 0.00, 1.0, 659, 659, 0.3}},

    {"vex_sfx_duel_powerUpDropped", {PLUCK, 0.00, 0.18, 440, 660, 0.6}},
    {"vex_sfx_duel_powerUpDropped", {DRUM, 0.06, 0.14, 300, 150, 0.7}},
    {"vex_sfx_duel_powerUpDropped", {BELL, 0.08, 0.30, 1319, 1319, 0.2}},

    {"vex_sfx_duel_powerUpGauge", {WIND, 0.00, 0.90, 500, 4000, 0.5}},
    {"vex_sfx_duel_powerUpGauge", {FLUTE, 0.00, 0.75, 294, 880, 0.4}},
    {"vex_sfx_duel_powerUpGauge", {BELL, 0.70, 0.60, 1760, 1760, 0.4}},

    {"vex_sfx_duel_swordTravel", {WIND, 0.00, 0.30, 1200, 5500, 0.8}},
    {"vex_sfx_duel_swordTravel", {BELL, 0.08, 0.25, 2637, 2700, 0.08}},

    {"vex_sfx_map_lock_broken", {NOISE, 0.00, 0.10, 4500, 2500, 0.8}},
    {"vex_sfx_map_lock_broken", {BELL, 0.00, 0.30, 620, 600, 0.5}},
    {"vex_sfx_map_lock_broken", {BELL, 0.07, 0.40, 2093, 2093, 0.30, -0.5}},
    {"vex_sfx_map_lock_broken", {BELL, 0.13, 0.40, 2637, 2637, 0.25, 0.5}},
    {"vex_sfx_map_lock_broken", {BELL, 0.21, 0.50, 3136, 3136, 0.20}},
    {"vex_sfx_map_lock_broken", {DRUM, 0.00, 0.20, 200, 90, 0.6}},
};

}  // namespace synthesizer
