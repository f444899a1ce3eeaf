// The records of what makes up an isometric world. An area is an item too: a container, in which the things
// that stand in it lie.
#pragma once

#include <optional>

#include "driftpeak/core/inventory/Items.hpp"

namespace driftpeak::core {

struct AreaTemplate : ItemTemplate {
    RECORD(AreaTemplate)
    std::int32_t tileBoundX = 0;
    std::int32_t tileBoundY = 0;
    std::int32_t tileSizeX = 0;
    std::int32_t tileSizeY = 0;
    std::optional<platform::ByteArray> tileset;  // all tiles of the area, compressed
    AreaTypes areaTypeId{};
    double spawnX = platform::UNSET;
    double spawnY = platform::UNSET;
    double spawnZ = platform::UNSET;
    double spawnSizeX = platform::UNSET;
    double spawnSizeY = platform::UNSET;
    double spawnSizeZ = platform::UNSET;
    std::int32_t maxAvatarCount = 0;
};
struct Area : Item {
    RECORD(Area)
    std::optional<platform::ByteArray> tileset;  // unless it is empty, it takes the place of the template's
    double spawnX = platform::UNSET;
    double spawnY = platform::UNSET;
    double spawnZ = platform::UNSET;
    double spawnSizeX = platform::UNSET;
    double spawnSizeY = platform::UNSET;
    double spawnSizeZ = platform::UNSET;
    std::int32_t maxAvatarCount = 0;
};

struct TileTemplate : ItemTemplate {
    RECORD(TileTemplate)
    std::int32_t brightness = 0;
    std::int32_t slope = 0;
    bool collision = false;
    bool hFlip = false;
    std::int32_t offset = 0;
    TileTypes tileTypeId{};
};
struct Tile : Item {
    RECORD(Tile)
};

// A place that runs a script when somebody enters it.
struct ActionZoneTemplate : ItemTemplate {
    RECORD(ActionZoneTemplate)
    ActionZoneTypes actionZoneTypeId{};
};
struct ActionZone : Item {
    RECORD(ActionZone)
    bool active = false;
    double sizeX = platform::UNSET;  // unless all three sizes are 0, they take the place of the template's
    double sizeY = platform::UNSET;
    double sizeZ = platform::UNSET;
    std::int32_t scriptId = 0;
};

// A thing that avatars use, one in each of its slots, while others wait in a queue.
struct InteractiveObjectTemplate : ItemTemplate {
    RECORD(InteractiveObjectTemplate)
    std::int32_t slotCount = 0;
    std::int32_t maxSlotQueueCount = 0;
    std::int32_t maxGlobalQueueCount = 0;
    double delay = platform::UNSET;
    double runtime = platform::UNSET;
    InteractiveObjectTypes interactiveObjectTypeId{};
};
struct InteractiveObject : Item {
    RECORD(InteractiveObject)
};

// A thing that grows, lives and decays, and can be gathered.
struct HarvestableTemplate : ItemTemplate {
    RECORD(HarvestableTemplate)
    double timeToGrow = platform::UNSET;
    double timeToLive = platform::UNSET;
    double timeToDecay = platform::UNSET;
    double growPhaseCount = platform::UNSET;
    double livePhaseCount = platform::UNSET;
    double decayPhaseCount = platform::UNSET;
    HarvestableTypes harvestableTypeId{};
    std::int32_t resultItemTemplateId = 0;
    std::int32_t baseQuantity = 0;
};
struct Harvestable : Item {
    RECORD(Harvestable)
    HarvestablePhases harvestablePhaseId{};
    std::optional<platform::Date> phaseStartDate;
};

struct WearableTemplate : ItemTemplate {
    RECORD(WearableTemplate)
    WearableTypes wearableTypeId{};
};
struct Wearable : Item {
    RECORD(Wearable)
    Slots slotId{};
};
// These two say which wearables fit a slot, and which bodies have it.
struct SlotToWearableType : platform::Record {
    RECORD(SlotToWearableType)
    std::int32_t id = 0;
    WearableTypes wearableTypeId{};
    Slots slotId{};
};
struct MorphologyToSlot : platform::Record {
    RECORD(MorphologyToSlot)
    std::int32_t id = 0;
    Morphologies morphologyId{};
    Slots slotId{};
};

// What a single item costs, whatever its template does.
struct ItemConversion : platform::Record {
    RECORD(ItemConversion)
    std::int32_t id = 0;
    std::int32_t itemId = 0;
    CurrencyTypes currencyTypeId{};
    std::int32_t cost = 0;
    std::int32_t value = 0;
};

void RegisterWorldItemRecords();

}  // namespace driftpeak::core
