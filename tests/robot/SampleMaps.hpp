// Maps as players see them after days of play: the robot goes there at once.
#pragma once

#include <cstdint>

namespace robot {

// Opens the world map with all chapters before this one done, and this one open.
void OpenWorldMap(std::int32_t chapter);
// Opens a chapter with its nodes up to this one completed, and a star on every other duel. The marker stands
// there, or on the chapter's START for 0. False when there is no such chapter.
bool OpenChapter(std::int32_t chapter, std::int32_t node);
// Gives the deck that players bring along from the first series: some chapters take no other.
void GiveSecondSeriesDeck();

}  // namespace robot
