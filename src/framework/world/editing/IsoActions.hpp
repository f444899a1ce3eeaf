// What the editor of an isometric area can do. Each edit changes the world at once, and can be undone.
//
// An edit of an object also writes its new place or angle into the item that the object shows, as saves read
// it there. Only the item's container stays as it is until a save has ended: the inventory finds items by it.
#pragma once

#include "driftpeak/core/area/AreaAction.hpp"
#include "framework/world/WorldIso.hpp"

namespace framework {

struct EAreaIsoAction : driftpeak::core::EAreaAction {
    static constexpr std::int32_t ROTATE_AREAOBJECT = 3;
    static constexpr std::int32_t COLOR_AREAOBJECT = 4;
    static constexpr std::int32_t TEXTURE_AREATILE = 101;
    static constexpr std::int32_t COLLISION_AREATILE = 102;

    static constexpr std::int32_t ACTION_TYPE_TILE = 2;
};

struct EAreaIsoActionError : driftpeak::core::EAreaActionError {
    static constexpr std::int32_t ERROR_WORLD_OUT_OF_BOUND = 201;
    static constexpr std::int32_t ERROR_WORLD_OBJECT_UNDEFINED = 202;
};

class ActionIsoObject : public driftpeak::core::AreaItemAction {
public:
    // The object may be null: then nothing can be done with it.
    ActionIsoObject(std::int32_t actionId, WorldIso& world, driftpeak::core::ItemPointer item,
                    GeometryPointer object, std::int32_t containerIdTo)
        : AreaItemAction(actionId, std::move(item), containerIdTo),
          mWorld(world),
          mObject(std::move(object)) {}

protected:
    WorldIso& World() const { return mWorld; }
    const GeometryPointer& ActionObject() const { return mObject; }
    // These two change the world, and give an error code.
    std::int32_t Add();
    std::int32_t Remove();

private:
    WorldIso& mWorld;
    GeometryPointer mObject;
};

class ActionAddIsoObject : public ActionIsoObject {
public:
    using ActionIsoObject::ActionIsoObject;

protected:
    std::int32_t Apply() override { return Add(); }
    std::int32_t Revert() override { return Remove(); }
};

class ActionRemoveIsoObject : public ActionIsoObject {
public:
    using ActionIsoObject::ActionIsoObject;

protected:
    std::int32_t Apply() override { return Remove(); }
    std::int32_t Revert() override { return Add(); }
};

class ActionMoveIsoObject : public ActionIsoObject {
public:
    using ActionIsoObject::ActionIsoObject;

    tovra::Point3D newPos;

protected:
    std::int32_t Apply() override { return Put(newPos); }
    std::int32_t Revert() override { return Put(mOldPos); }

private:
    std::int32_t Put(const tovra::Point3D& position);

    const tovra::Point3D mOldPos{ItemData()->posX, ItemData()->posY, ItemData()->posZ};
};

class ActionRotateIsoObject : public ActionIsoObject {
public:
    using ActionIsoObject::ActionIsoObject;

    int newAngle = DEFAULT_ORIENTATION;

protected:
    std::int32_t Apply() override { return Turn(newAngle, newAngle); }
    std::int32_t Revert() override { return Turn(mOldAngle, mOldRotation); }

private:
    std::int32_t Turn(int angle, double rotation);

    const int mOldAngle = ActionObject() ? ActionObject()->Orientation() : DEFAULT_ORIENTATION;
    const double mOldRotation = ItemData()->rotZ;
};

// Changes the tiles of a rectangle. A save sends all tiles of the area, so one such edit stands for all.
class AreaTileAction : public driftpeak::core::AreaAction {
public:
    AreaTileAction(std::int32_t actionId, WorldIso& world)
        : AreaAction(actionId, EAreaIsoAction::ACTION_TYPE_TILE), mWorld(world) {}

    // Remembers the tiles as they are now, so that the edit can be undone. Gives an error code if some of
    // them are outside of the world.
    std::int32_t RegisterTileSet(const tovra::Point3D& start, platform::Point size);
    bool Exists(const std::vector<std::shared_ptr<AreaAction>>& list) const override;

protected:
    std::int32_t Apply() override;
    std::int32_t Revert() override;
    // Takes the word of a tile, and gives the changed one.
    virtual std::uint32_t Change(std::uint32_t word) const = 0;
    virtual bool IsSeen() const { return true; }

private:
    struct OldTile {
        std::int32_t x;
        std::int32_t y;
        std::int32_t z;
        std::uint32_t word;
    };

    WorldIso& mWorld;
    std::vector<OldTile> mTileSetRef;
};

class ActionTextureTile : public AreaTileAction {
public:
    using AreaTileAction::AreaTileAction;
    static constexpr std::int32_t ANY_TEXTURE = -1;

    std::int32_t textureId = 0;
    std::int32_t matchedTextureId = ANY_TEXTURE;  // only tiles with this texture are changed

protected:
    std::uint32_t Change(std::uint32_t word) const override;
};

class ActionCollisionTile : public AreaTileAction {
public:
    using AreaTileAction::AreaTileAction;

    bool collidable = false;

protected:
    std::uint32_t Change(std::uint32_t word) const override;
    bool IsSeen() const override { return false; }
};

}  // namespace framework
