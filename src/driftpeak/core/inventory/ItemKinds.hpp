// The kinds of items. Ids above 0 are those of the card game, the others those of the framework under it.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

// What kind of thing a template makes.
enum class ItemTypes : std::int32_t {
    HARVESTABLE = -8,
    ACTION_ZONE = -7,
    TILE = -6,
    AREA = -5,
    WEARABLE = -4,
    INTERACTIVE_OBJECT = -3,
    CURRENCY = -2,
    CONSUMABLE = -1,
    // Zero still belongs to the framework's kinds. The game's own begin at 1.
    ITEM = 0,
    DECK = 1,
    CARD = 2,
    DECKSLOT = 3,
};

}  // namespace driftpeak::core

// These rows also name the server's classes for a template and for an item of the kind.
template <>
struct common::EnumRow<driftpeak::core::ItemTypes> {
    // This specialization has to come before ITEM_TYPES, the first use of the type, and so the
    // namespace is closed and opened again around it. Keep the order of the fields, since rows are
    // filled by position.
    driftpeak::core::ItemTypes id;
    std::string_view enumName;
    double resourceNameId;
    // The views don't own their text. They may point at the rows' string literals because those
    // live as long as the program.
    std::string_view itemTemplateClasspath;
    std::string_view itemInstanceClasspath;
};

namespace driftpeak::core {

// Each of the twelve kinds has one row. The compiler doesn't check this, so a new enumerator needs
// its row added by hand. Framework kinds have class paths under core.inventory, the game's three
// under project.inventory, and those three have 0 as their resource id.
inline constexpr common::EnumRow<ItemTypes> ITEM_TYPES[] = {
    ENUM_ROW(ItemTypes, HARVESTABLE, 1298562621, "com.ziruvurizor.amf.core.inventory.HarvestableTemplate",
             "com.ziruvurizor.amf.core.inventory.Harvestable"),
    ENUM_ROW(ItemTypes, ACTION_ZONE, 1286474285, "com.ziruvurizor.amf.core.inventory.ActionZoneTemplate",
             "com.ziruvurizor.amf.core.inventory.ActionZone"),
    ENUM_ROW(ItemTypes, TILE, 1286474286, "com.ziruvurizor.amf.core.inventory.TileTemplate",
             "com.ziruvurizor.amf.core.inventory.Tile"),
    ENUM_ROW(ItemTypes, AREA, 1286474287, "com.ziruvurizor.amf.core.inventory.AreaTemplate",
             "com.ziruvurizor.amf.core.inventory.Area"),
    ENUM_ROW(ItemTypes, WEARABLE, 1286474288, "com.ziruvurizor.amf.core.inventory.WearableTemplate",
             "com.ziruvurizor.amf.core.inventory.Wearable"),
    ENUM_ROW(ItemTypes, INTERACTIVE_OBJECT, 1286474289,
             "com.ziruvurizor.amf.core.inventory.InteractiveObjectTemplate",
             "com.ziruvurizor.amf.core.inventory.InteractiveObject"),
    ENUM_ROW(ItemTypes, CURRENCY, 1286474290, "com.ziruvurizor.amf.core.inventory.CurrencyTemplate",
             "com.ziruvurizor.amf.core.inventory.Currency"),
    ENUM_ROW(ItemTypes, CONSUMABLE, 1286474291, "com.ziruvurizor.amf.core.inventory.ConsumableTemplate",
             "com.ziruvurizor.amf.core.inventory.Consumable"),
    ENUM_ROW(ItemTypes, ITEM, 1286474292, "com.ziruvurizor.amf.core.inventory.ItemTemplate",
             "com.ziruvurizor.amf.core.inventory.Item"),
    ENUM_ROW(ItemTypes, DECK, 0, "com.ziruvurizor.amf.project.inventory.DeckTemplate",
             "com.ziruvurizor.amf.project.inventory.Deck"),
    ENUM_ROW(ItemTypes, CARD, 0, "com.ziruvurizor.amf.project.inventory.CardTemplate",
             "com.ziruvurizor.amf.project.inventory.Card"),
    ENUM_ROW(ItemTypes, DECKSLOT, 0, "com.ziruvurizor.amf.project.inventory.DeckSlotTemplate",
             "com.ziruvurizor.amf.project.inventory.DeckSlot"),
};
// The unnamed argument only selects the overload by its type, and its value is never read. Generic
// code can so get from an enum to its table. The function has to stay in the enum's namespace to
// be found through the argument. The span doesn't own the rows, but they are static and outlive
// it.
constexpr auto EnumRows(ItemTypes) { return std::span(ITEM_TYPES); }

// What kind of container an item forms. The ids of the game's own containers are also their template ids.
enum class ContainerTypes : std::int32_t {
    // These numbers overlap those of ItemTypes but mean other things: -4 is CURRENCY here and
    // WEARABLE there. Never cast one enum to the other.
    CURRENCY = -4,
    AREA = -3,
    // The MORPHOLOGIES row uses the same number, -2, as the template id of the container for what
    // a body wears. Change both together.
    LOOK = -2,
    INVENTORY = -1,
    NONE = 0,
    DECK = 1,
};
// DECK is given no resource id, unlike the other rows, so don't count on every container having
// one.
inline constexpr common::EnumRow<ContainerTypes> CONTAINER_TYPES[] = {
    ENUM_ROW(ContainerTypes, CURRENCY, 1286474296), ENUM_ROW(ContainerTypes, AREA, 1286474295),
    ENUM_ROW(ContainerTypes, LOOK, 1286474294),     ENUM_ROW(ContainerTypes, INVENTORY, 1286474293),
    ENUM_ROW(ContainerTypes, NONE, 1287440093),     ENUM_ROW(ContainerTypes, DECK),
};
constexpr auto EnumRows(ContainerTypes) { return std::span(CONTAINER_TYPES); }

// The values above 0 are the game's own currencies, and their rows below have no resource id. Zero
// is INGAME, so a zeroed field reads as that currency, not as "no currency".
enum class CurrencyTypes : std::int32_t {
    FACEBOOK_CREDITS = -2,
    RMT = -1,
    INGAME = 0,
    CARD_PIECE = 1,
    HOLIDAY = 2,
};
inline constexpr common::EnumRow<CurrencyTypes> CURRENCY_TYPES[] = {
    ENUM_ROW(CurrencyTypes, FACEBOOK_CREDITS, 1297972996),
    ENUM_ROW(CurrencyTypes, RMT, 1286474318),
    ENUM_ROW(CurrencyTypes, INGAME, 1286474317),
    ENUM_ROW(CurrencyTypes, CARD_PIECE),
    ENUM_ROW(CurrencyTypes, HOLIDAY),
};
constexpr auto EnumRows(CurrencyTypes) { return std::span(CURRENCY_TYPES); }

// No enumerator has the value 3, so an id can't serve as an index into CONSUMABLE_TYPES: MORE_GIFT
// is 4, but its row is at index 3.
enum class ConsumableTypes : std::int32_t {
    DEFAULT = 0,
    POWER_UP = 1,
    ENERGY_BOOST = 2,
    MORE_GIFT = 4,
};
// The first row is written out because its name is "Default", in mixed case, while the macro gets
// nothing but the enumerator. A search by name has to use this spelling.
inline constexpr common::EnumRow<ConsumableTypes> CONSUMABLE_TYPES[] = {
    {ConsumableTypes::DEFAULT, "Default", 1290095395},
    ENUM_ROW(ConsumableTypes, POWER_UP),
    ENUM_ROW(ConsumableTypes, ENERGY_BOOST),
    ENUM_ROW(ConsumableTypes, MORE_GIFT),
};
constexpr auto EnumRows(ConsumableTypes) { return std::span(CONSUMABLE_TYPES); }

// What an avatar can wear.
enum class WearableTypes : std::int32_t {
    DEFAULT = 0,
    CLOTHES = 1,
    HAT = 2,
    WEAPON = 3,
};
// Here ids and row positions agree, from 0 to 3. That doesn't hold for the tables with negative
// ids, so find rows by id.
inline constexpr common::EnumRow<WearableTypes> WEARABLE_TYPES[] = {
    ENUM_ROW(WearableTypes, DEFAULT, 1286983810),
    ENUM_ROW(WearableTypes, CLOTHES, 1292873430),
    ENUM_ROW(WearableTypes, HAT, 1292873431),
    ENUM_ROW(WearableTypes, WEAPON, 1292873432),
};
constexpr auto EnumRows(WearableTypes) { return std::span(WEARABLE_TYPES); }

// The kinds of furniture in the isometric world.
enum class Categories : std::int32_t {
    ROOF = -4,
    WALL = -3,
    FURNITURE = -2,
    FLOOR = -1,
    DEFAULT = 0,
};
// The rows run from the lowest id upward, so index 0 is ROOF, with id -4, and DEFAULT comes last.
inline constexpr common::EnumRow<Categories> CATEGORIES[] = {
    ENUM_ROW(Categories, ROOF, 1286474314),      ENUM_ROW(Categories, WALL, 1286474313),
    ENUM_ROW(Categories, FURNITURE, 1286474312), ENUM_ROW(Categories, FLOOR, 1286474311),
    ENUM_ROW(Categories, DEFAULT, 1291144892),
};
constexpr auto EnumRows(Categories) { return std::span(CATEGORIES); }

// Where the isometric world draws an item.
enum class Layers : std::int32_t {
    // The numbers rise from under the ground, -7, to the foreground, 0, so they also form an order
    // of depth. A new layer in between would need the others renumbered, or the order is lost.
    STATIC_UNDERGROUND_OBJECT = -7,
    DYNAMIC_UNDERGROUND_OBJECT = -6,
    FLOOR_OBJECT = -5,
    DYNAMIC_BACKGROUND_OBJECT = -4,
    STATIC_BACKGROUND_OBJECT = -3,
    ANIMATED_OBJECT = -2,
    STATIC_OBJECT = -1,
    FOREGROUND_OBJECT = 0,
};
// Sorted by id without gaps, so a row's index is its id plus 7: FLOOR_OBJECT, -5, is at index 2.
inline constexpr common::EnumRow<Layers> LAYERS[] = {
    ENUM_ROW(Layers, STATIC_UNDERGROUND_OBJECT, 1301428269),
    ENUM_ROW(Layers, DYNAMIC_UNDERGROUND_OBJECT, 1301428268),
    ENUM_ROW(Layers, FLOOR_OBJECT, 1286474310),
    ENUM_ROW(Layers, DYNAMIC_BACKGROUND_OBJECT, 1286474309),
    ENUM_ROW(Layers, STATIC_BACKGROUND_OBJECT, 1286474308),
    ENUM_ROW(Layers, ANIMATED_OBJECT, 1286474307),
    ENUM_ROW(Layers, STATIC_OBJECT, 1286474306),
    ENUM_ROW(Layers, FOREGROUND_OBJECT, 1286474305),
};
constexpr auto EnumRows(Layers) { return std::span(LAYERS); }

// The phases count downward: GROWING is -1, LIVING -2 and DECAYING -3. A comparison by number
// therefore puts a later phase before an earlier one. Zero, the value of a cleared field, means no
// phase.
enum class HarvestablePhases : std::int32_t {
    DECAYING = -3,
    LIVING = -2,
    GROWING = -1,
    NONE = 0,
};
inline constexpr common::EnumRow<HarvestablePhases> HARVESTABLE_PHASES[] = {
    ENUM_ROW(HarvestablePhases, DECAYING, 1298573862),
    ENUM_ROW(HarvestablePhases, LIVING, 1298573861),
    ENUM_ROW(HarvestablePhases, GROWING, 1298573860),
    ENUM_ROW(HarvestablePhases, NONE, 1298573859),
};
constexpr auto EnumRows(HarvestablePhases) { return std::span(HARVESTABLE_PHASES); }

// A cleared field reads as DEFAULT, so teleportation has to be chosen explicitly.
enum class ActionZoneTypes : std::int32_t {
    TELEPORTATION = -1,
    DEFAULT = 0,
};
inline constexpr common::EnumRow<ActionZoneTypes> ACTION_ZONE_TYPES[] = {
    ENUM_ROW(ActionZoneTypes, TELEPORTATION, 1286474316),
    ENUM_ROW(ActionZoneTypes, DEFAULT, 1286474315),
};
constexpr auto EnumRows(ActionZoneTypes) { return std::span(ACTION_ZONE_TYPES); }

// The isometric world has only one value yet for each of these kinds.
enum class TileTypes : std::int32_t { DEFAULT = 0 };
// Even a single value gets a table and an EnumRows overload, so code that works on rows can treat
// this enum like the larger ones.
inline constexpr common::EnumRow<TileTypes> TILE_TYPES[] = {ENUM_ROW(TileTypes, DEFAULT, 1290095298)};
constexpr auto EnumRows(TileTypes) { return std::span(TILE_TYPES); }

enum class AreaTypes : std::int32_t { DEFAULT = 0 };
inline constexpr common::EnumRow<AreaTypes> AREA_TYPES[] = {ENUM_ROW(AreaTypes, DEFAULT, 1290095268)};
constexpr auto EnumRows(AreaTypes) { return std::span(AREA_TYPES); }

enum class InteractiveObjectTypes : std::int32_t { DEFAULT = 0 };
// Named "Default" as in CONSUMABLE_TYPES, whereas the tile and area rows leave the name to the
// macro.
inline constexpr common::EnumRow<InteractiveObjectTypes> INTERACTIVE_OBJECT_TYPES[] = {
    {InteractiveObjectTypes::DEFAULT, "Default", 1287413099}};
constexpr auto EnumRows(InteractiveObjectTypes) { return std::span(INTERACTIVE_OBJECT_TYPES); }

enum class HarvestableTypes : std::int32_t { DEFAULT = 0 };
inline constexpr common::EnumRow<HarvestableTypes> HARVESTABLE_TYPES[] = {
    ENUM_ROW(HarvestableTypes, DEFAULT, 1301327363)};
constexpr auto EnumRows(HarvestableTypes) { return std::span(HARVESTABLE_TYPES); }

enum class Subcategories : std::int32_t { DEFAULT = 0 };
inline constexpr common::EnumRow<Subcategories> SUBCATEGORIES[] = {
    ENUM_ROW(Subcategories, DEFAULT, 1286983812)};
constexpr auto EnumRows(Subcategories) { return std::span(SUBCATEGORIES); }

enum class SortCategories : std::int32_t { DEFAULT = 0 };
inline constexpr common::EnumRow<SortCategories> SORT_CATEGORIES[] = {
    ENUM_ROW(SortCategories, DEFAULT, 1286983811)};
constexpr auto EnumRows(SortCategories) { return std::span(SORT_CATEGORIES); }

// The shape of a body, which says what it can wear.
enum class Morphologies : std::int32_t { DEFAULT = 0 };

}  // namespace driftpeak::core

// Like the row for ItemTypes, this specialization must be declared before the table that uses it.
// It adds a template id to the id, name and resource id.
template <>
struct common::EnumRow<driftpeak::core::Morphologies> {
    driftpeak::core::Morphologies id;
    std::string_view enumName;
    double resourceNameId;
    std::int32_t itemTemplateId;  // the template of the container that holds what the body wears
};

namespace driftpeak::core {

// The last number, -2, equals ContainerTypes::LOOK, whose ids double as template ids.
inline constexpr common::EnumRow<Morphologies> MORPHOLOGIES[] = {
    {Morphologies::DEFAULT, "DEFAULT", 1286982388, -2}};
constexpr auto EnumRows(Morphologies) { return std::span(MORPHOLOGIES); }

// NONE is the only named slot, but the underlying type is fixed, so a variable can hold any 32-bit
// number. A slot number that arrives as data may thus have no row in SLOTS.
enum class Slots : std::int32_t { NONE = 0 };
inline constexpr common::EnumRow<Slots> SLOTS[] = {{Slots::NONE, "NONE", 1298584886}};
constexpr auto EnumRows(Slots) { return std::span(SLOTS); }

}  // namespace driftpeak::core
