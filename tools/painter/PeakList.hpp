// The shapes of the peaks on the maps, from `content/art/peaks.txt`, which tells how to write one.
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
// Throws when a line is wrong, and says where.
PeakShapes ReadPeakShapes(const std::filesystem::path& file);

// `spruce`, `house`, `chapel`, `mill`, or `-` for a free place.
Home HomeOf(const std::string& name);

}  // namespace painter
