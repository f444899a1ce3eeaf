/*
 * Turns the sample's island into what a game client loads and what its server knows. WriteFiles
 * paints the tiles and things and writes them with tables that tie each picture to a template,
 * MakeTemplates describes the same things as item templates, and MakeArea and MakeItems place
 * them. They agree because they share the numbering of AllThings, the texture ids of UsedTextures
 * and the one island that Island builds. A change to the order or the ids in one of these helpers
 * therefore reaches the files, the templates and the items alike.
 */
#include "IsleArea.hpp"

#include <SDL_image.h>

#include <cmath>
#include <fstream>
#include <map>
#include <numbers>
#include <set>

#include "IsleThings.hpp"
#include "IsleWorld.hpp"
#include "driftpeak/core/representation/Assets.hpp"
#include "driftpeak/core/scripting/Scripts.hpp"
#include "framework/iso/Orientation.hpp"
#include "framework/world/AreaTileset.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"

namespace isoworld {

using namespace driftpeak::core;
using platform::Point;

namespace {

// A template of a tile has the same id as the tile's texture. The ids of all other templates begin here.
constexpr std::int32_t AREA_TEMPLATE = 3000;
constexpr std::int32_t ZONE_TEMPLATE = 3001;
// Things are numbered upwards from here in the order of AllThings. Texture ids serve as template
// ids too, so they must stay clear of this range and of the two ids above.
constexpr std::int32_t FIRST_THING_TEMPLATE = 3100;
constexpr const char* FOLDER = "asset/world/default/";

struct PlacedThing {
    const isle::Thing* thing;
    std::int32_t itemTemplate;
    Layers layer;
};

// Gives each thing its template id by its position in the joint list: the first gets 3100, the
// second 3101, and the ground things go on where the others end. The result points into the lists
// of isle::Things and isle::GroundThings, so those must outlive it.
std::vector<PlacedThing> AllThings() {
    std::vector<PlacedThing> all;
    const auto add = [&](const std::vector<isle::Thing>& things, Layers layer) {
        for (const isle::Thing& thing : things)
            all.push_back({&thing, FIRST_THING_TEMPLATE + static_cast<std::int32_t>(all.size()), layer});
    };
    add(isle::Things(), Layers::STATIC_OBJECT);
    add(isle::GroundThings(), Layers::STATIC_BACKGROUND_OBJECT);
    return all;
}

// Looks at the first figure only, so a thing needs at least one. Wells differ from other things
// twice: in the kind of their template and in their fixed item id.
bool IsWell(const isle::Thing& thing) { return thing.figures[0].starts_with("well"); }

// The island, with the tiles blocked on which something stands.
const isle::IsleWorld& Island() {
    // Built at the first call and shared from then on, so the tileset, the texture ids and the
    // heights of the items come from the same island.
    static const isle::IsleWorld island = [] {
        isle::IsleWorld world;
        // Ground things are left out here, so they block no tile.
        for (const isle::Thing& thing : isle::Things())
            for (const Point place : thing.places) world.Block(place, {thing.size._x, thing.size._y});
        return world;
    }();
    return island;
}

// Runs one counter through all three dimensions: x changes fastest, then y, then the level. If
// SIDE were 10, i = 123 would be x 3, y 2 on level 1. The set drops duplicates and keeps the ids
// in ascending order.
std::set<std::int32_t> UsedTextures() {
    std::set<std::int32_t> ids;
    for (int i = 0; i < isle::SIDE * isle::SIDE * isle::LEVELS; ++i)
        ids.insert(static_cast<std::int32_t>(framework::Tile::TEXTURE_ID.Get(
            Island().GetTileData(i % isle::SIDE, i / isle::SIDE % isle::SIDE, i / isle::SIDE / isle::SIDE))));
    // Texture 0 gets neither a file nor a template, and it isn't in the list that MakeArea hands
    // to the tileset.
    ids.erase(0);
    return ids;
}

// --- Files ---

void Save(const platform::Canvas& picture, const std::filesystem::path& path) {
    const platform::Pixels pixels = platform::MakePixels(picture.Width(), picture.Height());
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x) {
            const platform::Canvas::Pixel pixel = picture.PixelAt(x, y);
            // A pixel holds alpha in its top byte, then red, green and blue: 0xFF336699 gives
            // alpha FF, red 33, green 66 and blue 99. SDL_MapRGBA wants alpha last.
            const auto part = [pixel](int bit) { return static_cast<Uint8>(pixel >> bit); };
            const SDL_Rect place{x, y, 1, 1};
            // SDL_FillRect writes the colour without blending, so the alpha value gets into the
            // picture as it is.
            SDL_FillRect(pixels.get(), &place,
                         SDL_MapRGBA(pixels->format, part(16), part(8), part(0), part(24)));
        }
    IMG_SavePNG(pixels.get(), path.c_str());
}

// A movie with a picture for each way to look.
void SaveThing(const std::filesystem::path& stem, const std::vector<isle::ThingPicture>& byOrientation) {
    // The pictures stand side by side in one row, so the page is as wide as all together and as
    // high as the highest. Pictures of 40 by 50 and 60 by 30 need a page of 100 by 50, and the
    // second begins at x = 40.
    int width = 0, height = 0;
    for (const isle::ThingPicture& picture : byOrientation) {
        width += static_cast<int>(picture.texture->Width());
        height = std::max(height, static_cast<int>(picture.texture->Height()));
    }
    platform::Canvas page(width, height);
    std::string frames, clips;
    double x = 0;
    for (std::size_t i = 0; i < byOrientation.size(); ++i) {
        const auto& [texture, foot] = byOrientation[i];
        const auto quoted = [](double number) { return "\"" + std::to_string(std::lround(number)) + "\""; };
        // The name has its opening quote already; the closing one comes with the text that is
        // added after it. Numbers begin at 1, so the first picture is obj_1.
        const std::string name = "\"obj_" + std::to_string(i + 1);
        page.Draw(*texture, {x, 0}, page.Area());
        frames += "<SubTexture name=" + name + "\" x=" + quoted(x) +
                  " y=\"0\" width=" + quoted(texture->Width()) + " height=" + quoted(texture->Height()) +
                  "/>\n";
        // The pivot is the foot within its own picture, so it isn't shifted by the picture's x on
        // the page.
        clips += "<Clip name=" + name + "\" pivotX=" + quoted(foot.x) + " pivotY=" + quoted(foot.y) + "/>\n";
        x += texture->Width();
    }
    Save(page, stem.string() + ".png");
    std::ofstream(stem.string() + ".xml") << "<TextureAtlas>\n" << frames << clips << "</TextureAtlas>\n";
}

template <class Record>
void WriteTable(const test::TestRuntime& runtime, const std::string& path,
                const std::vector<std::shared_ptr<Record>>& records) {
    // The records become AMF first and are compressed afterwards, so a reader has to decompress
    // before it decodes.
    runtime.WriteApplicationFile(path, platform::AsText(platform::Compress(platform::WriteAmf(records))));
}

// One id serves as asset id, template id and link id at once, which is why the keys of the map
// have to be the template ids.
void WriteTables(const test::TestRuntime& runtime, const std::map<std::int32_t, std::string>& files) {
    std::vector<std::shared_ptr<Asset>> assets;
    std::vector<std::shared_ptr<ItemTemplateToAsset>> links;
    for (const auto& [id, file] : files) {
        assets.push_back(std::make_shared<Asset>());
        assets.back()->id = id;
        assets.back()->representationId = Representations::WORLD;
        assets.back()->path = file;
        links.push_back(std::make_shared<ItemTemplateToAsset>());
        links.back()->id = links.back()->itemTemplateId = links.back()->assetId = id;
    }
    WriteTable(runtime, "isle/asset.ace", assets);
    WriteTable(runtime, "isle/item_template_to_asset.ace", links);
    // No avatar has a picture file, as IsleGame paints them itself. The settings name this table
    // all the same, so it is written empty.
    WriteTable(runtime, "isle/avatar_template_to_asset.ace",
               std::vector<std::shared_ptr<AvatarTemplateToAsset>>());

    const auto teleport = std::make_shared<TeleportAction>();
    // The target is the item id of a zone, so MakeItems has to make an item with that id.
    teleport->actionZoneId = SHORE;
    const auto script = std::make_shared<Script>();
    script->id = TELEPORT_SCRIPT;
    script->actions = {teleport};
    // The empty script comes first, so the teleport script, whose id is 1, also has index 1 in the
    // list.
    const auto nothing = std::make_shared<Script>();
    WriteTable(runtime, "isle/scripts.ace", std::vector{nothing, script});
}

}  // namespace

void WriteFiles(const test::TestRuntime& runtime) {
    const std::filesystem::path folder = runtime.ApplicationFolder() / FOLDER;
    std::filesystem::create_directories(folder);
    std::map<std::int32_t, std::string> files;
    const isle::IsleTiles tiles;
    for (const std::int32_t id : UsedTextures()) {
        files[id] = "tile" + std::to_string(id) + ".png";
        // The texture id is the index into the tileset's textures, so each used id must be below
        // their number.
        Save(*tiles.textures[static_cast<std::size_t>(id)], folder / files[id]);
    }
    for (const auto& [thing, id, layer] : AllThings()) {
        std::vector<isle::ThingPicture> pictures;
        // The order of the headings becomes the order of the frames: obj_1 shows the thing along
        // the first heading.
        for (const framework::Heading& heading : framework::HEADINGS) {
            // The things were painted as they stand when they look along x.
            const double turn = std::atan2(heading.x, heading.y) - std::atan2(1, 0);
            // Paint gets degrees. The heading (1, 0) gives a turn of 0, and (0, 1) gives 0 - 90 =
            // -90.
            pictures.push_back(isle::Paint(*thing, turn * 180 / std::numbers::pi));
        }
        // The table names a .qmv file, while SaveThing writes a .png and an .xml with the same
        // stem.
        files[id] = "thing" + std::to_string(id) + ".qmv";
        SaveThing(folder / ("thing" + std::to_string(id)), pictures);
    }
    WriteTables(runtime, files);
}

std::vector<std::shared_ptr<ItemTemplate>> MakeTemplates() {
    std::vector<std::shared_ptr<ItemTemplate>> templates;
    // Returns the pointer with its own type, so that the caller can set fields which a plain
    // ItemTemplate lacks.
    const auto add = [&](auto itemTemplate, std::int32_t id, ItemTypes type) {
        itemTemplate->id = id;
        itemTemplate->itemTypeId = type;
        templates.push_back(itemTemplate);
        return itemTemplate;
    };
    const auto area = add(std::make_shared<AreaTemplate>(), AREA_TEMPLATE, ItemTypes::AREA);
    area->maxContainerItemCount = 1000;
    area->tileBoundX = area->tileBoundY = area->tileSizeX = 96;
    area->tileSizeY = 48;
    const auto zone = add(std::make_shared<ActionZoneTemplate>(), ZONE_TEMPLATE, ItemTypes::ACTION_ZONE);
    zone->sizeX = zone->sizeY = 1;
    for (const std::int32_t id : UsedTextures()) add(std::make_shared<TileTemplate>(), id, ItemTypes::TILE);
    for (const auto& [thing, id, layer] : AllThings()) {
        const std::shared_ptr<ItemTemplate> itemTemplate =
            IsWell(*thing)
                ? add(std::make_shared<InteractiveObjectTemplate>(), id, ItemTypes::INTERACTIVE_OBJECT)
                : add(std::make_shared<ItemTemplate>(), id, ItemTypes::ITEM);
        itemTemplate->sizeX = thing->size._x;
        itemTemplate->sizeY = thing->size._y;
        itemTemplate->sizeZ = thing->size._z;
    }
    return templates;
}

std::shared_ptr<Area> MakeArea(std::int32_t owner) {
    framework::AreaTileset tileset(isle::SIDE, isle::SIDE, isle::LEVELS);
    for (std::uint32_t z = 0; z < isle::LEVELS; ++z)
        for (std::uint32_t y = 0; y < isle::SIDE; ++y)
            for (std::uint32_t x = 0; x < isle::SIDE; ++x)
                tileset.Set(
                    x, y, z,
                    Island().GetTileData(static_cast<int>(x), static_cast<int>(y), static_cast<int>(z)));
    const auto textures = UsedTextures();
    const auto area = std::make_shared<Area>();
    area->id = AREA;
    area->itemTemplateId = AREA_TEMPLATE;
    area->avatarId = owner;
    // The list holds the ids in ascending order and without 0, as UsedTextures leaves them.
    area->tileset = tileset.Write(std::vector<std::int32_t>(textures.begin(), textures.end()));
    return area;
}

std::vector<std::shared_ptr<Item>> MakeItems(std::int32_t owner) {
    std::vector<std::shared_ptr<Item>> items;
    const auto add = [&](auto item, std::int32_t id, std::int32_t itemTemplate, Point place) {
        item->id = id;
        item->itemTemplateId = itemTemplate;
        item->avatarId = owner;
        item->containerId = AREA;
        item->posX = place.x;
        item->posY = place.y;
        // The height is that of the nearest tile, with halves rounded away from zero. The gate at
        // (8.5, 8.5) takes the level of tile (9, 9), and the shore at (13.5, 8.5) that of tile
        // (14, 9).
        item->posZ =
            Island().LevelAt(static_cast<int>(std::lround(place.x)), static_cast<int>(std::lround(place.y)));
        items.push_back(item);
        return item;
    };
    // Each place of a thing becomes an item with the next id, but a well takes WELL and uses up no
    // number. Ids must be unique, because the server keeps its items by id, so there is room for
    // one well. The sample finds the house, the tree and the lamp by counting from FIRST_THING, so
    // the order matters too.
    std::int32_t next = FIRST_THING;
    for (const auto& [thing, itemTemplate, layer] : AllThings())
        for (const Point place : thing->places)
            add(std::make_shared<Item>(), IsWell(*thing) ? WELL : next++, itemTemplate, place)->layerId =
                layer;
    // Both zones are as large as a tile. The place names their upper left corner.
    add(std::make_shared<ActionZone>(), GATE, ZONE_TEMPLATE, {8.5, 8.5})->scriptId = TELEPORT_SCRIPT;
    add(std::make_shared<ActionZone>(), SHORE, ZONE_TEMPLATE, {13.5, 8.5});
    return items;
}

}  // namespace isoworld
