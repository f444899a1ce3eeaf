/*
 * Turns edits of the shown area into actions that can be registered with the base manager, and
 * adds the tiles to its saves. Edits of items become actions on scene objects, and edits of tiles
 * become actions on a rectangle that first records the old tiles. Refused edits come back as error
 * codes and are not registered. A save runs as a queue of steps, in which the tileset step waits
 * for the server's response before the next one starts.
 */
#include "framework/world/editing/AreaIsoManager.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "framework/world/WorldManager.hpp"

namespace framework {

using common::ManagerA;
using driftpeak::core::ContainerTypes;
using Error = EAreaIsoActionError;

namespace {

// The container into which things go that are taken out of an area: the inventory of whoever owns the area.
// Nothing if nobody does.
std::optional<std::int32_t> FindOwnersInventory(std::int32_t areaId) {
    // An area is an item in the cache too, and its `avatarId` leads to the owner's inventory. An
    // area that isn't cached gives the same result as one without an inventory.
    const auto& cache = ManagerA::Require<driftpeak::core::InventoryManager>().CacheLogic();
    const auto area = cache.GetItemById(areaId);
    const auto inventory =
        area ? cache.GetFloatingContainer(area->avatarId, ContainerTypes::INVENTORY) : nullptr;
    return inventory ? std::optional(inventory->id) : std::nullopt;
}

}  // namespace

WorldIso& AreaIsoManager::World() { return ManagerA::Require<WorldManager>().GetWorld(); }

// The scene object is made here but isn't in the world yet; `ActionIsoObject::Add` puts it there
// after its checks.
AreaIsoManager::ActionPointer AreaIsoManager::CreateAddAction(const ItemPointer& item) {
    return std::make_shared<ActionAddIsoObject>(EAreaIsoAction::ADD_AREAOBJECT, World(), item,
                                                World().CreateSceneObject(item), AreaId());
}

AreaIsoManager::ActionPointer AreaIsoManager::CreateMoveAction(const ItemPointer& item,
                                                               const tovra::Point3D& position) {
    const auto action = std::make_shared<ActionMoveIsoObject>(EAreaIsoAction::MOVE_AREAOBJECT, World(), item,
                                                              World().GetSceneObjectById(item->id), AreaId());
    // The constructor doesn't take the new position, so it has to be set before the action is
    // handed out.
    action->newPos = position;
    return action;
}

AreaIsoManager::ActionPointer AreaIsoManager::CreateRemoveAction(const ItemPointer& item) {
    const auto inventory = FindOwnersInventory(AreaId());
    // This action can't be done, and gives an error code that says so.
    if (!inventory)
        return std::make_shared<driftpeak::core::AreaItemAction>(EAreaIsoAction::REMOVE_AREAOBJECT, item, 0);
    // The last argument is the inventory here, where adding, moving and turning pass the area: it
    // is the container the item ends up in.
    return std::make_shared<ActionRemoveIsoObject>(EAreaIsoAction::REMOVE_AREAOBJECT, World(), item,
                                                   World().GetSceneObjectById(item->id), *inventory);
}

std::int32_t AreaIsoManager::RotateAreaObject(const ItemPointer& item, double angle) {
    const std::int32_t code = ValidateAction(item);
    if (code != Error::ERROR_NONE) return code;
    // With eight headings, angles from 1 to just under 9 pass. An angle of 8.7 is cut to 8 below,
    // while 0.9 and 9 are refused, and so is a value that is not a number, as both comparisons
    // fail.
    const bool isWayToLook = angle >= 1 && angle < static_cast<double>(HEADINGS.size() + 1);
    if (!isWayToLook) return Error::ERROR_WORLD_OUT_OF_BOUND;
    const auto action = std::make_shared<ActionRotateIsoObject>(
        EAreaIsoAction::ROTATE_AREAOBJECT, World(), item, World().GetSceneObjectById(item->id), AreaId());
    action->newAngle = static_cast<int>(angle);
    return RegisterAction(action);
}

std::int32_t AreaIsoManager::ChangeTileTexture(const tovra::Point3D& start, platform::Point size,
                                               std::int32_t textureId, std::int32_t matchedTextureId) {
    // The textures are set before registering, because `ActionTextureTile::Change` reads them to
    // work out each new tile.
    const auto action = std::make_shared<ActionTextureTile>(EAreaIsoAction::TEXTURE_AREATILE, World());
    action->textureId = textureId;
    action->matchedTextureId = matchedTextureId;
    return RegisterTileAction(action, start, size);
}

std::int32_t AreaIsoManager::ChangeTileCollision(const tovra::Point3D& start, platform::Point size,
                                                 bool collidable) {
    const auto action = std::make_shared<ActionCollisionTile>(EAreaIsoAction::COLLISION_AREATILE, World());
    action->collidable = collidable;
    return RegisterTileAction(action, start, size);
}

// The order matters: editing has to be allowed before any tile is recorded, and the rectangle has
// to be recorded before the action is registered, since applying and reverting both work from that
// record. The first error ends the edit.
std::int32_t AreaIsoManager::RegisterTileAction(const std::shared_ptr<AreaTileAction>& action,
                                                const tovra::Point3D& start, platform::Point size) {
    std::int32_t code = ValidateEditing();
    if (code == Error::ERROR_NONE) code = action->RegisterTileSet(start, size);
    return code == Error::ERROR_NONE ? RegisterAction(action) : code;
}

// Just the ids, the rotation and the position are filled in; other fields keep the defaults of a
// new item.
AreaIsoManager::ItemPointer AreaIsoManager::GeometryToItem(const Geometry& object) {
    const auto item = std::make_shared<driftpeak::core::Item>();
    item->id = object.DtbId();
    item->itemTemplateId = object.ItemTemplateId();
    item->rotZ = object.Orientation();
    item->posX = object.Position3D()._x;
    item->posY = object.Position3D()._y;
    item->posZ = object.Position3D()._z;
    return item;
}

void AreaIsoManager::AddSaveSteps(util::CommandQueue& steps) {
    // The steps of the base come first, so the tileset is sent after them.
    AreaManager::AddSaveSteps(steps);
    // The world may be showing another area than the one being saved. Its tiles must not be stored
    // under that area's id, so an empty array is kept instead, and the step then ends the save as
    // failed.
    const bool isShown = World().IsLoaded() && World().DtbId() == SavedAreaId();
    // The tiles are taken as they are now. What is edited while the save waits belongs to the next save.
    steps.AddCommand(
        [this, tileset = isShown ? World().CompressTileset() : platform::ByteArray()] {
            // The world has left the area, and knows no more of its tiles than the server.
            if (tileset.empty()) return DispatchSaveAll(false);
            driftpeak::core::UpdateTilesetRequest request;
            request.areaId = SavedAreaId();
            request.tileset = tileset;
            // Sending doesn't finish the step. `OnUpdateTilesetResponse` moves the queue on, or
            // ends the save if the response is not valid.
            SendSaveRequest(request);
        },
        "Save the tileset");
}

void AreaIsoManager::OnUpdateTilesetResponse(driftpeak::core::UpdateTilesetResponse& response) {
    // A response that arrives when no save is running is dropped, so that it can't set off a step.
    if (!IsSaving()) return;
    if (ValidateResponse(response))
        ProcessNextCommand();
    else
        DispatchSaveAll(false);
}

}  // namespace framework
