// An isometric world that tests walk and build in: a lawn, without any pictures. The player owns the area,
// and the server is a stand-in.
#pragma once

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "framework/world/WorldManager.hpp"
#include "framework/world/editing/AreaIsoManager.hpp"
#include "support/AreaServer.hpp"
#include "support/Inventory.hpp"
#include "support/Movie.hpp"

namespace test {

using driftpeak::core::ItemPointer;

// A test usually puts items on the server with Put, calls Enter or Load, and then lets time pass
// with Step. Nothing happens between these calls by itself: requests are answered when Serve is
// called, and logic frames pass only in Step.
class IsoWorld {
public:
    static constexpr std::int32_t AREA = 500;
    static constexpr std::int32_t AREA_TEMPLATE = 50;
    static constexpr std::int32_t TREE = 51;
    static constexpr std::int32_t ZONE = 52;
    static constexpr std::uint32_t SIDE = 24;
    static constexpr std::uint32_t LEVELS = 2;

    IsoWorld() {
        AddTemplates();
        // Writes 32 small movies, two for each of the sixteen types, with a single green tile in
        // each. The number has two digits: type 7 gives "template07" and "surface07", type 12
        // gives "template12" and "surface12".
        for (int type = 0; type < 16; ++type)
            for (const std::string name : {"template", "surface"})
                WriteMovie(game.runtime,
                           "areaeditorassets/tiles/" + name + (type < 10 ? "0" : "") + std::to_string(type),
                           {{"tile", GREEN}});
        // The managers are registered before areas and worlds are started, so that they can find
        // one another there during Init.
        common::ManagerA::SetManager(driftpeak::core::RepresentationManager::DEFINITION,
                                     platform::Make<driftpeak::core::RepresentationManager>());
        common::ManagerA::SetManager(framework::AreaIsoManager::DEFINITION, areas);
        common::ManagerA::SetManager(framework::WorldManager::DEFINITION, worlds);
        areas->Init();
        areas->Activate();
        worlds->Init();
        avatars.Activate();
        // The cast is needed because shared_from_this gives a pointer to the base class that
        // declares it, not to a display object.
        game.runtime.stage->AddChild(
            std::static_pointer_cast<platform::DisplayObject>(worlds->GetWorld().shared_from_this()));
        // The server gets a copy, so that a change to the player's own inventory record doesn't
        // silently change the server's as well.
        server.items[Inventory::INVENTORY_ID] = platform::CloneRecord(*game.Find(Inventory::INVENTORY_ID));
    }

    // Puts an item into the area, as the server has it.
    template <class Item = driftpeak::core::Item>
    std::shared_ptr<Item> Put(std::int32_t id, const tovra::Point3D& place, std::int32_t itemTemplate = TREE,
                              std::int32_t container = AREA) {
        // Only the server's items change here. The client's cache and the world are left alone, so
        // an item that is put after loading isn't in the world by this call.
        const auto item = std::make_shared<Item>();
        item->id = id;
        item->itemTemplateId = itemTemplate;
        item->avatarId = Inventory::AVATAR;
        item->containerId = container;
        item->posX = place._x;
        item->posY = place._y;
        item->posZ = place._z;
        item->layerId = driftpeak::core::Layers::STATIC_OBJECT;
        // The server holds the same record that the test gets back, so later changes to it are
        // changes on the server. An id that is used again replaces the former item.
        server.items[id] = item;
        return item;
    }
    void Serve() { server.Serve(*game.registry.channel); }
    void Load(const std::optional<platform::Point>& viewSize = std::nullopt) {
        World().LoadArea(AREA, nullptr, {.start = {}, .size = viewSize});
        WaitForFiles();
    }
    // Waits until the area is shown, or can't be: the server answers at once, but the pictures of tiles come
    // from files.
    void WaitForFiles() {
        bool isOver = false;
        // The listener must be there before Serve, because the answer comes at once and an event
        // may be sent during that call.
        World().AwaitEvent({framework::WorldEvent::WORLD_READY, framework::WorldEvent::WORLD_LOADING_FAILED},
                           [&] { isOver = true; });
        Serve();
        // IsLoaded also ends the wait if the world was ready before this call, when no further
        // event would come.
        game.runtime.RunUntil([&] { return isOver || World().IsLoaded(); });
    }
    // The answer to joining is delivered before the area is loaded, so the two steps don't
    // overlap.
    void Enter() {
        areas->JoinArea(AREA);
        Serve();
        Load();
    }
    // Lets so many logic frames pass.
    void Step(int frames = 1) {
        // The shared update manager goes first in each frame, then the world, both by one frame.
        // Zero or a negative number does nothing.
        for (; frames > 0; --frames) {
            common::UpdateManager::GetInstance().Update(1);
            World().Update(1);
        }
    }
    framework::WorldIso& World() const { return worlds->GetWorld(); }
    std::shared_ptr<framework::AvatarIso> AddPlayer(const tovra::Point3D& place) {
        const auto record = avatars.GetAvatarAMF(Inventory::AVATAR);
        // The place is written into the cached record, since the avatar is created from that
        // record. The result is null if the created avatar isn't an AvatarIso.
        record->x = place._x;
        record->y = place._y;
        record->z = place._z;
        return std::dynamic_pointer_cast<framework::AvatarIso>(
            avatars.CreateAvatarFromCache(Inventory::AVATAR, true));
    }

    // The order of these members matters. The constructor of game starts the runtime and registers
    // the avatar manager, which the next member looks up at once. They are destroyed in reverse,
    // so game outlives the others.
    Inventory game;
    driftpeak::core::AvatarManager& avatars = common::ManagerA::Require<driftpeak::core::AvatarManager>();
    std::shared_ptr<framework::AreaIsoManager> areas = platform::Make<framework::AreaIsoManager>();
    std::shared_ptr<framework::WorldManager> worlds = platform::Make<framework::WorldManager>();
    AreaServer server{MakeArea()};

private:
    // Static, because it runs while the members are still being initialised and may not use any of
    // them.
    static std::shared_ptr<driftpeak::core::Area> MakeArea() {
        framework::AreaTileset lawn(SIDE, SIDE, LEVELS);
        lawn.Fill(framework::Tile::CreateTile({.textureId = 1}), 0);
        const auto area = std::make_shared<driftpeak::core::Area>();
        area->id = AREA;
        area->itemTemplateId = AREA_TEMPLATE;
        area->avatarId = Inventory::AVATAR;
        area->tileset = lawn.Write({});
        return area;
    }
    void AddTemplates() const {
        using namespace driftpeak::core;
        // Puts a template straight into the cache, without a file, and returns it with its own
        // type, so that members which only an area template has can be set afterwards.
        const auto add = [this](auto itemTemplate, std::int32_t id, ItemTypes type) {
            itemTemplate->id = id;
            itemTemplate->itemTypeId = type;
            itemTemplate->sizeX = itemTemplate->sizeY = itemTemplate->sizeZ = 1;
            game.Manager().CacheLogic().PutItemTemplate(itemTemplate);
            return itemTemplate;
        };
        const auto area = add(std::make_shared<AreaTemplate>(), AREA_TEMPLATE, ItemTypes::AREA);
        area->maxContainerItemCount = 10000;
        // A tile is 96 wide and 48 high, the usual two to one of an isometric view.
        area->tileBoundX = area->tileBoundY = area->tileSizeX = 96;
        area->tileSizeY = 48;
        add(std::make_shared<ItemTemplate>(), TREE, ItemTypes::ITEM);
        add(std::make_shared<ActionZoneTemplate>(), ZONE, ItemTypes::ACTION_ZONE);
    }
};

}  // namespace test
