// Prints the chapters as whoever writes or balances them wants to see them: a row for each node, with what it
// gives the first time, and below it who waits there, with their deck and the challenges for the stars.
#pragma once

#include <filesystem>
#include <iosfwd>

#include "WorldBuilder.hpp"

void PrintChapterTables(const std::filesystem::path& content, const WorldBuilder& world, std::ostream& out);
