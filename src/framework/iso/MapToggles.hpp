// What the map of an isometric world shows. Editors switch it.
#pragma once

#include <cstdint>

namespace framework {

struct MapToggles {
    bool brightness = true;          // tiles are as bright as they say
    bool zOffset = true;             // tiles lie higher by their offset
    bool flip = true;                // tiles are mirrored if they say so
    bool collision = false;          // where nobody can walk is marked
    bool templates = false;          // each tile is shown by the default picture of its type
    bool bgObject = true;            // the objects that are painted into the ground are there
    bool tileVisual = true;          // there are tiles at all
    bool fillRect = true;            // what was there is cleared before something is painted
    bool shadowLayer = false;        // only one level is bright, those above are hidden
    std::uint32_t currentLayer = 0;  // the level that stays bright

    // Kept for the editor itself. The map shows nothing of it.
    std::uint32_t brushType = 9;
    std::uint32_t brushTexture = 1;

    bool operator==(const MapToggles&) const = default;
};

}  // namespace framework
