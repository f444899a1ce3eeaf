// The songs, each with the name of its file, and the places where they are played.
#pragma once

#include <cstdint>
#include <span>

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::project {

// Ties songs to their file names in one table and groups them by where they are heard. SongsOf
// hands out a view into that table, not a copy, and finds a group by its position and length
// there. A chapter number goes through SongsOfChapter to a category, and the category through
// SongsOf to its rows.
enum class ESong { WORLD_MAP, MAPS_1_TO_8, MAPS_9_TO_16, MAPS_17_TO_24, DUEL_1, DUEL_2, DUEL_3, DUEL_4 };
// SongsOf counts rows from the top, so their order is binding: a row put in before DUEL_1 would
// shift the duel songs out of their range.
inline constexpr common::EnumRow<ESong> SONGS[] = {
    {ESong::WORLD_MAP, "vex_music_world_map"},
    {ESong::MAPS_1_TO_8, "vex_music_story_map_1"},
    {ESong::MAPS_9_TO_16, "vex_music_story_map_2"},
    {ESong::MAPS_17_TO_24, "vex_music_story_map_3"},
    {ESong::DUEL_1, "vex_music_duel_1"},
    {ESong::DUEL_2, "vex_music_duel_2"},
    {ESong::DUEL_3, "vex_music_duel_3"},
    {ESong::DUEL_4, "vex_music_duel_4"},
};
// Only the argument's type matters, to pick this overload; its value is ignored.
constexpr auto EnumRows(ESong) { return std::span(SONGS); }

enum class ESongCategory { MAPS_1_TO_8, MAPS_9_TO_16, MAPS_17_TO_24, WORLD_MAP, DUELS };
constexpr std::span<const common::EnumRow<ESong>> SongsOf(ESongCategory category) {
    switch (category) {
        case ESongCategory::WORLD_MAP:
            return std::span(SONGS).subspan(0, 1);
        case ESongCategory::MAPS_1_TO_8:
            return std::span(SONGS).subspan(1, 1);
        case ESongCategory::MAPS_9_TO_16:
            return std::span(SONGS).subspan(2, 1);
        case ESongCategory::MAPS_17_TO_24:
            return std::span(SONGS).subspan(3, 1);
        case ESongCategory::DUELS:
            // Rows 4 to 7, DUEL_1 to DUEL_4. A fifth duel song needs a greater length here as well
            // as a row.
            return std::span(SONGS).subspan(4, 4);
    }
    // Reached only by a value that is none of the enumerators; the result is then an empty view.
    return {};
}
// The songs that are played on a chapter's map.
constexpr ESongCategory SongsOfChapter(std::int32_t chapter) {
    // Each bound belongs to the lower part: chapter 8 is still in the first, 9 and 16 are in the
    // second, 17 begins the third. Chapters below 1 fall into the first part and those above 24
    // into the third.
    constexpr std::int32_t PART = 8;
    return chapter <= PART       ? ESongCategory::MAPS_1_TO_8
           : chapter <= 2 * PART ? ESongCategory::MAPS_9_TO_16
                                 : ESongCategory::MAPS_17_TO_24;
}

}  // namespace driftpeak::project
