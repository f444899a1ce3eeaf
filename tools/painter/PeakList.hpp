// Reads the shapes of the peaks on the maps from `content/art/peaks.txt`, which tells how to write one.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "picture/Drifter.hpp"

namespace painter {

struct PeakShape {
    std::vector<Rock> rocks;
    std::string source;
};
using PeakShapes = std::map<std::string, PeakShape, std::less<>>;
// If a line is wrong, it throws with the line's place.
PeakShapes ReadPeakShapes(const std::filesystem::path& file);

// Knows `spruce`, `house`, `chapel`, `mill`, and `-` for a free place.
Home HomeOf(const std::string& name);

}  // namespace painter
