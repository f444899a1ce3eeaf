// The game's music, written as scores.
//
// A bar has eight steps, and each step has a character. In melodies, 1 to 7 are the notes of the scale, and a
// to g the notes an octave higher; a point holds the last note. Chords have one figure for each bar: the note
// of the scale on which the chord stands. Accompaniments count from that note: 1, 3 and 5 are the notes of
// the chord, and 8 is an octave above the first one. For drums, o is low, x is high, and h is soft.
#pragma once

#include <array>
#include <string_view>

#include "Synthesizer.hpp"

namespace synthesizer {

// The steps of a scale, in half-tones from its first note.
using Scale = std::array<int, 7>;
constexpr Scale MAJOR = {0, 2, 4, 5, 7, 9, 11};
constexpr Scale MINOR = {0, 2, 3, 5, 7, 8, 10};
constexpr Scale DORIAN = {0, 2, 3, 5, 7, 9, 10};
constexpr Scale PHRYGIAN = {0, 1, 3, 5, 7, 8, 10};

using enum Instrument;

struct Phrase {
    std::string_view chords;
    std::string_view melody;
};

// A song has two phrases, which are played in the order A A B A.
struct Song {
    std::string_view name;
    double beatsPerMinute;
    double tonic;  // the frequency of the scale's first note, in Hz
    Scale scale;
    Instrument lead;
    std::string_view accompaniment;
    std::string_view drums;
    Phrase a;
    Phrase b;
};

constexpr Song SONGS[] = {
    {.name = "vex_music_world_map",
     .beatsPerMinute = 100,
     .tonic = 293.66,
     .scale = MAJOR,
     .lead = FLUTE,
     .accompaniment = "13585853",
     .drums = "o..hx..h",
     .a = {"1564", "3.5.a..57..5b...a.6.c.b.a..6.5.."},
     .b = {"4536", "6.a.d.c.b.7.5.7.7.b.c...c.b.a..7"}},
    {.name = "vex_music_story_map_1",
     .beatsPerMinute = 92,
     .tonic = 261.63,
     .scale = MAJOR,
     .lead = PLUCK,
     .accompaniment = "1.5.8.5.",
     .drums = "o...h...",
     .a = {"1415", "5..35.a.6..4a...5..35.3.2.5.7..."},
     .b = {"6425", "a.b.c..ba.6.4...4.6.b..a7.5.2..."}},
    {.name = "vex_music_story_map_2",
     .beatsPerMinute = 88,
     .tonic = 329.63,
     .scale = PHRYGIAN,
     .lead = FLUTE,
     .accompaniment = "1..5.8.5",
     .drums = "o..ox.h.",
     .a = {"1217", "5..6543.4.2.6...5.345...4.2.7..."},
     .b = {"6217", "a..7a.b.b.6.4...3.2.1.3.2......."}},
    {.name = "vex_music_story_map_3",
     .beatsPerMinute = 76,
     .tonic = 261.63,
     .scale = MINOR,
     .lead = BELL,
     .accompaniment = "1.3.5.3.",
     .drums = "o.......",
     .a = {"1645", "5...3...a...6...4.6.a...7...5..."},
     .b = {"6371", "c...a...c...7...b...7.5.5......."}},
    {.name = "vex_music_duel_1",
     .beatsPerMinute = 132,
     .tonic = 293.66,
     .scale = MINOR,
     .lead = PLUCK,
     .accompaniment = "11581158",
     .drums = "o.hxo.xh",
     .a = {"1167", "a.5.a.b.c.b.a.5.a.6.a.c.b.7.4.7."},
     .b = {"4617", "d.c.d.a.c.a.6.a.a.b.c.5.b...7..."}},
    {.name = "vex_music_duel_2",
     .beatsPerMinute = 126,
     .tonic = 329.63,
     .scale = DORIAN,
     .lead = FLUTE,
     .accompaniment = "15815815",
     .drums = "o.hoxh.h",
     .a = {"1414", "5.5.a.5.6...4.6.5.5.a.7.a.b.6..."},
     .b = {"7451", "b...7.b.a...6.4.7.a.b.7.5......."}},
    {.name = "vex_music_duel_3",
     .beatsPerMinute = 138,
     .tonic = 246.94,
     .scale = MINOR,
     .lead = BELL,
     .accompaniment = "18151815",
     .drums = "oohxoohx",
     .a = {"1637", "a...c...a.6.a...7...5...b.7.b..."},
     .b = {"4153", "d...a...c.a.5...b...7...7.5.3..."}},
    {.name = "vex_music_duel_4",
     .beatsPerMinute = 120,
     .tonic = 261.63,
     .scale = PHRYGIAN,
     .lead = PLUCK,
     .accompaniment = "11811511",
     .drums = "o.xho.xx",
     .a = {"1121", "5.6.5.3.a...5...6.6.b.6.5...3.1."},
     .b = {"6721", "a.a.c.a.b...7...6.4.2.4.5......."}},
};

}  // namespace synthesizer
