// The island of the isometric engine's sample, as a game has it: an area with items, whose pictures lie in
// files.
#pragma once

#include "driftpeak/core/inventory/WorldItems.hpp"
#include "support/AreaServer.hpp"
#include "support/TestRuntime.hpp"

namespace isoworld {

constexpr std::int32_t AREA = 5000;
constexpr std::int32_t WELL = 5001;
constexpr std::int32_t GATE = 5002;   // the zone from which people are taken to the shore
constexpr std::int32_t SHORE = 5003;  // the zone where they arrive
constexpr std::int32_t FIRST_THING = 5100;

constexpr std::int32_t TELEPORT_SCRIPT = 1;

// Paints everything and writes it where the game looks for its files, with the tables that say which picture
// stands for what.
void WriteFiles(const test::TestRuntime& runtime);

// The templates of all items on the island.
std::vector<std::shared_ptr<driftpeak::core::ItemTemplate>> MakeTemplates();

// The area and the items in it, as the server has them.
std::shared_ptr<driftpeak::core::Area> MakeArea(std::int32_t owner);
std::vector<std::shared_ptr<driftpeak::core::Item>> MakeItems(std::int32_t owner);

}  // namespace isoworld
