// The items of the isometric world, under the names that a server of this game has for them.
#pragma once

#include "driftpeak/core/inventory/WorldItems.hpp"

namespace driftpeak::project {

// Inside this namespace the plain name means this struct and hides the core one, so the base has
// to be written with `core::`. The structs below follow the same pattern.
struct AreaTemplate : core::AreaTemplate {
    // Takes the name of the struct around it, so a struct made by copying another must change
    // both.
    RECORD(AreaTemplate)
    bool projectSpecific = false;
};
// Extends the core item, not the template above. A pointer to it converts to `core::Area`, so code
// written for the core type can hold it.
struct Area : core::Area {
    RECORD(Area)
    bool projectSpecific = false;
};
struct TileTemplate : core::TileTemplate {
    RECORD(TileTemplate)
    bool projectSpecific = false;
};
struct Tile : core::Tile {
    RECORD(Tile)
    bool projectSpecific = false;
};
struct ActionZoneTemplate : core::ActionZoneTemplate {
    RECORD(ActionZoneTemplate)
    bool projectSpecific = false;
};
struct ActionZone : core::ActionZone {
    RECORD(ActionZone)
    bool projectSpecific = false;
};
struct InteractiveObjectTemplate : core::InteractiveObjectTemplate {
    RECORD(InteractiveObjectTemplate)
    bool projectSpecific = false;
};
struct InteractiveObject : core::InteractiveObject {
    RECORD(InteractiveObject)
    bool projectSpecific = false;
};
struct HarvestableTemplate : core::HarvestableTemplate {
    RECORD(HarvestableTemplate)
    bool projectSpecific = false;
};
struct Harvestable : core::Harvestable {
    RECORD(Harvestable)
    bool projectSpecific = false;
};
struct WearableTemplate : core::WearableTemplate {
    RECORD(WearableTemplate)
    bool projectSpecific = false;
};
struct Wearable : core::Wearable {
    RECORD(Wearable)
    bool projectSpecific = false;
};

struct ItemParameter : core::ItemParameter {
    RECORD(ItemParameter)
    bool projectSpecific = false;
};
struct ItemTemplateParameter : core::ItemTemplateParameter {
    RECORD(ItemTemplateParameter)
    bool projectSpecific = false;
};

// Registers the whole package at once, so a new record needs a description in the source file but
// no call of its own.
void RegisterWorldItemRecords();

}  // namespace driftpeak::project
