// The area manager of the isometric world, with its editor: things are put into the area, moved, turned and
// taken away, and its tiles are changed.
//
// Every edit gives one of `EAreaIsoActionError`. `Undo`, `RollBackAll` and `SaveAll` are those of the base.
#pragma once

#include "driftpeak/core/area/AreaManager.hpp"
#include "framework/world/editing/IsoActions.hpp"

namespace framework {

class AreaIsoManager : public driftpeak::core::AreaManager {
public:
    using ItemPointer = driftpeak::core::ItemPointer;

    // The angle is one of the eight ways to look. Saves don't tell it: the server keeps no angles.
    std::int32_t RotateAreaObject(const ItemPointer& item, double angle);
    // These two change a rectangle of tiles on one level.
    std::int32_t ChangeTileTexture(const tovra::Point3D& start, platform::Point size, std::int32_t textureId,
                                   std::int32_t matchedTextureId = ActionTextureTile::ANY_TEXTURE);
    std::int32_t ChangeTileCollision(const tovra::Point3D& start, platform::Point size, bool collidable);

    // A new item that an object of the world could show. Nobody knows it yet.
    static ItemPointer GeometryToItem(const Geometry& object);

    void OnUpdateTilesetResponse(driftpeak::core::UpdateTilesetResponse& response) override;

protected:
    using ActionPointer = std::shared_ptr<driftpeak::core::AreaItemAction>;

    ActionPointer CreateAddAction(const ItemPointer& item) override;
    ActionPointer CreateMoveAction(const ItemPointer& item, const tovra::Point3D& position) override;
    ActionPointer CreateRemoveAction(const ItemPointer& item) override;
    void AddSaveSteps(util::CommandQueue& steps) override;

private:
    static WorldIso& World();
    std::int32_t RegisterTileAction(const std::shared_ptr<AreaTileAction>& action,
                                    const tovra::Point3D& start, platform::Point size);
};

}  // namespace framework
