// Finds out what a chapter speaks of and other sources lack: texts, and the names and faces of opponents. The
// game would show their keys, and chequered squares.
#pragma once

#include <filesystem>

#include "WorldBuilder.hpp"

// Throws with the file and the node.
void CheckChapters(const std::filesystem::path& content, const WorldBuilder& world);
