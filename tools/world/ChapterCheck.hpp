// Finds texts, and names and faces of opponents, that a chapter names but no source has. Without this check,
// the game would show the keys of the texts, and chequered squares for the faces.
#pragma once

#include <filesystem>

#include "WorldBuilder.hpp"

// Throws with the file and the node if something is missing.
void CheckChapters(const std::filesystem::path& content, const WorldBuilder& world);
