// The chapters of the world map.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

namespace driftpeak::screen::map {

struct WorldNodeEnum {
    std::int32_t id;  // the chapter's number, which is in the names of its files and texts
    bool isSideMap = false;

    // The id of the template of the chapter's story map.
    constexpr std::int32_t MapToLoad() const { return id + 1; }
    // The picture of the chapter: a file without its extension.
    std::string Background() const { return "asset/misc/mappreview/mappreview_preview" + std::to_string(id); }
};
inline constexpr bool SIDE = true;
inline constexpr WorldNodeEnum WORLD_NODES[] = {
    {1},        {2},        {3},        {4},        {5},        {6},        {7},
    {8},        {9},        {10},       {11},       {12},       {13},       {14},
    {15},       {16},       {17},       {18},       {19},       {20},       {21},
    {22},       {23},       {24},       {25, SIDE}, {26, SIDE}, {27, SIDE}, {28, SIDE},
    {29, SIDE}, {30, SIDE}, {31, SIDE}, {32, SIDE}, {33},       {34},       {35},
    {36},       {39},       {40},       {46, SIDE}, {49, SIDE}, {50, SIDE}, {57, SIDE},
};

// The chapter with which the second series of cards begins. From there on, the world map shows more than its
// first background.
inline constexpr std::int32_t SECOND_SERIES_CHAPTER = 33;

// Null if there is no such chapter.
constexpr const WorldNodeEnum* GetWorldNodeEnumById(std::int32_t id) {
    const auto* const found = std::ranges::find(WORLD_NODES, id, &WorldNodeEnum::id);
    return found == std::end(WORLD_NODES) ? nullptr : found;
}
constexpr const WorldNodeEnum* GetWorldNodeEnumByMapToLoad(std::int32_t mapToLoad) {
    return GetWorldNodeEnumById(mapToLoad - 1);
}

}  // namespace driftpeak::screen::map
