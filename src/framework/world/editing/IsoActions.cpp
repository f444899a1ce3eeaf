/*
 * Carries out single edits on the world and reports each result as an error code. Object edits
 * change the scene object and, when it is moved or turned, the item's data with it. Tile edits
 * record the old word of each tile when they are registered; `Apply` and `Revert` both work from
 * that record through `Change`, which a subclass supplies.
 */
#include "framework/world/editing/IsoActions.hpp"

#include <algorithm>

namespace framework {

using Error = EAreaIsoActionError;
using tovra::Point3D;

namespace {

// The far borders count as inside: in a world 10 wide, x = 10 passes and 10.1 doesn't.
bool IsInside(const WorldIso& world, const Point3D& place) {
    const Point3D size = world.Size();
    return place._x >= 0 && place._y >= 0 && place._z >= 0 && place._x <= size._x && place._y <= size._y &&
           place._z <= size._z;
}

}  // namespace

std::int32_t ActionIsoObject::Add() {
    if (!mObject) return Error::ERROR_WORLD_OBJECT_UNDEFINED;
    if (!IsInside(mWorld, mObject->Position3D())) return Error::ERROR_WORLD_OUT_OF_BOUND;
    // The check goes by the item's id, not by the object, so one item can't get two objects in the
    // world.
    if (mWorld.GetSceneObjectById(ItemId())) return Error::ERROR_ACTION_ALREADY_EXIST;
    mWorld.AddSceneObject(mObject);
    return Error::ERROR_NONE;
}

std::int32_t ActionIsoObject::Remove() {
    mWorld.RemoveSceneObject(mObject);
    return Error::ERROR_NONE;
}

std::int32_t ActionMoveIsoObject::Put(const Point3D& position) {
    if (!IsInside(World(), position)) return Error::ERROR_WORLD_OUT_OF_BOUND;
    // An item that was removed and put back has another object than before.
    const GeometryPointer object = World().GetSceneObjectById(ItemId());
    if (!object) return Error::ERROR_WORLD_OBJECT_UNDEFINED;
    object->SetPosition3D(position);
    World().AddUpdatedSceneObject(object);
    // The item's data follows after the checks, so a refused move leaves item and object as they
    // were.
    ItemData()->posX = position._x;
    ItemData()->posY = position._y;
    ItemData()->posZ = position._z;
    return Error::ERROR_NONE;
}

// The two values go to different places: `angle` turns the object, and `rotation` is stored in the
// item.
std::int32_t ActionRotateIsoObject::Turn(int angle, double rotation) {
    if (!ActionObject()) return Error::ERROR_WORLD_OBJECT_UNDEFINED;
    ActionObject()->Rotate(angle);
    World().AddUpdatedSceneObject(ActionObject());
    ItemData()->rotZ = rotation;
    return Error::ERROR_NONE;
}

std::int32_t AreaTileAction::RegisterTileSet(const Point3D& start, platform::Point size) {
    const Point3D world = mWorld.Size();
    // In a world 10 wide, a start of 7 with a size of 3 passes and covers columns 7, 8 and 9; a
    // start of 8 would reach 11 and is refused. The level is an index, so it has to stay below the
    // height.
    const bool isInside = start._x >= 0 && start._y >= 0 && start._z >= 0 && start._x + size.x <= world._x &&
                          start._y + size.y <= world._y && start._z < world._z;
    if (!isInside) {
        SetErrorCode(Error::ERROR_WORLD_OUT_OF_BOUND);
        return ErrorCode();
    }
    // Fractions are cut off, so a start of 2.5 records from tile 2.
    const auto x = static_cast<std::int32_t>(start._x);
    const auto y = static_cast<std::int32_t>(start._y);
    const auto z = static_cast<std::int32_t>(start._z);
    for (std::int32_t i = x; i < x + static_cast<std::int32_t>(size.x); ++i)
        for (std::int32_t j = y; j < y + static_cast<std::int32_t>(size.y); ++j)
            mTileSetRef.push_back({i, j, z, mWorld.GetTileData(i, j, z)});
    return Error::ERROR_NONE;
}

bool AreaTileAction::Exists(const std::vector<std::shared_ptr<AreaAction>>& list) const {
    return std::ranges::count(list, EAreaIsoAction::ACTION_TYPE_TILE, &AreaAction::ActionType) > 0;
}

// New words come from the recorded ones, not from the world, so applying again after `Revert`
// gives the same tiles. Tiles that wouldn't change are passed over.
std::int32_t AreaTileAction::Apply() {
    for (const OldTile& tile : mTileSetRef)
        if (const std::uint32_t word = Change(tile.word); word != tile.word)
            mWorld.SetTile(tile.x, tile.y, tile.z, word, IsSeen());
    return Error::ERROR_NONE;
}

std::int32_t AreaTileAction::Revert() {
    // `Change` is asked again to find the tiles that `Apply` touched. The settings of the action
    // therefore have to stay the same between the two.
    for (const OldTile& tile : mTileSetRef)
        if (Change(tile.word) != tile.word) mWorld.SetTile(tile.x, tile.y, tile.z, tile.word, IsSeen());
    return Error::ERROR_NONE;
}

std::uint32_t ActionTextureTile::Change(std::uint32_t word) const {
    Tile tile;
    tile.SetData(word);
    const bool isMeant =
        matchedTextureId == ANY_TEXTURE || tile.TextureId() == static_cast<std::uint32_t>(matchedTextureId);
    // With 4 as the matched texture and 7 as the new one, a tile with texture 4 gets 7 and one
    // with 5 keeps it. A negative `textureId` changes no texture.
    if (isMeant && textureId >= 0) tile.SetTextureId(static_cast<std::uint32_t>(textureId));
    return tile.Data();
}

std::uint32_t ActionCollisionTile::Change(std::uint32_t word) const {
    Tile tile;
    tile.SetData(word);
    tile.SetCollidable(collidable);
    return tile.Data();
}

}  // namespace framework
