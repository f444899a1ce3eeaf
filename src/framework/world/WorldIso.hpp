// The isometric world: the tiles of an area, what stands on them, and the ways between two places.
//
// Whoever shows it puts it on the stage, loads an area and calls `Update` in each logic frame. To see the
// player, set the camera's position when the world is ready, and bind the camera to them then.
#pragma once

#include "common/core/manager/ManagerA.hpp"
#include "framework/iso/Camera.hpp"
#include "framework/iso/EIsoCode.hpp"
#include "framework/iso/ISceneManager.hpp"
#include "framework/iso/Path.hpp"
#include "framework/iso/PathFinder.hpp"
#include "framework/iso/TileRessourceManager.hpp"
#include "framework/world/AreaTileset.hpp"
#include "framework/world/World.hpp"
#include "framework/world/WorldScene.hpp"

namespace framework {

class WorldIso : public World, public IWorldIso, public tovra::IUpdatable {
public:
    using Path = framework::Path;  // the way of somebody who walks, not the path of an event
    using Point3D = tovra::Point3D;

    using World::World;

    void UnloadArea() override;
    // True while the area is shown.
    bool IsLoaded() const { return mIsLoaded; }
    void Update(std::uint32_t frames) override;
    // Puts all objects in their places. With `rendersMap`, the map is painted anew, too.
    void ForceRedraw(bool rendersMap = true);

    // These two are there while the area is shown.
    ScrollingMap& Map() const { return *mScrollingMap; }
    Camera& CurrentCamera() const { return *mCamera; }
    // Lets another camera move the map, until the area is left. It must not be null.
    void SetCurrentCamera(std::unique_ptr<Camera> camera) { mCamera = std::move(camera); }

    Point3D Size() const override;
    platform::Point TileBound() const override { return mTileBound; }
    platform::Point TileSize() const override { return mTileSize; }
    // These two turn places of the world into points of the window, and back. For the way back, the caller
    // must add the size of a tile to the point.
    platform::Point WorldToScreen(const Point3D& place) const { return mScrollingMap->WorldToScreen(place); }
    Point3D ScreenToWorld(platform::Point point) const { return mScrollingMap->ScreenToWorld(point); }

    // --- Tiles ---

    std::uint32_t GetTileData(std::int32_t x, std::int32_t y, std::int32_t z) const override;
    // Changes a tile. With `isRedrawn`, it is painted anew at once.
    void SetTile(std::int32_t x, std::int32_t y, std::int32_t z, std::uint32_t word, bool isRedrawn = false);
    // Sets every tile of a level, or of all levels if the given one is below 0.
    void FillTileset(std::uint32_t word, std::int32_t level = 0);
    // All tiles with their templates, as areas keep them.
    platform::ByteArray CompressTileset() const;
    // Loads the picture of a tile template.
    void CreateTileTexture(std::int32_t tileTemplateId);
    // Loads the pictures for tiles that have none of their own: once, as all areas with tiles of one size
    // share them. An editor can load them anew, and then hears again that the world is ready.
    void LoadDefaultResources(bool isForced = false);
    // Where the default pictures lie. Behind each path comes a number, and the file's extension.
    std::string defaultTemplatePath = "AreaEditorAssets/Tiles/Template";
    std::string defaultSurfacePath = "AreaEditorAssets/Tiles/Surface";
    // Where the picture lies that marks tiles on which nobody can walk. The world needs the path, as it needs
    // the other two, but leaves it to an editor to load the picture.
    std::string collisionPath = "AreaEditorAssets/Tiles/Collision";

    // --- What stands in the area ---

    // Makes the object that shows an item, without putting it anywhere. Null, with a log line, if the item
    // has no template.
    GeometryPointer CreateSceneObject(const driftpeak::core::ItemPointer& item) const;
    // Gives an object the place and the size that its item says.
    void InitAreaObject(Geometry& object, const driftpeak::core::Item& item) const;
    // Adds an object to the world. An object of the area ends with the area. Any other is a visitor: the
    // object of an avatar, which belongs to the avatar. Visitors stay for the next area, and scene managers
    // don't hear of them.
    void AddSceneObject(const GeometryPointer& object, bool isOfArea = true);
    void RemoveSceneObject(const GeometryPointer& object, bool isOfArea = true);
    // The object that stands for an item; null if the item has none.
    GeometryPointer GetSceneObjectById(std::int32_t itemId) const;
    const ObjectList& AllObjectInArea() const { return mScene.Objects().GetCompleteArray(); }
    // Must be called when an object has changed: it is put in its place with the next update.
    void AddUpdatedSceneObject(const GeometryPointer& object);
    // True also for an object that only touches the edge of the view, and so isn't shown.
    bool IsGeometryInViewport(const Geometry& object) const { return mScene.IsAtView(object); }
    // The topmost object at a point of the window, where its picture isn't transparent. Null if there is
    // none. Candidates that are given are tried first, and all objects whose area has the point join them.
    GeometryPointer GetObjectUnderMouse(platform::Point point, ObjectList& candidates) const {
        return mScene.GetObjectAt(point, candidates);
    }
    GeometryPointer GetObjectUnderMouse(platform::Point point) const {
        ObjectList candidates;
        return GetObjectUnderMouse(point, candidates);
    }
    bool ToggleViewObject() const { return mScene.IsVisible(); }
    void SetToggleViewObject(bool isVisible) { mScene.SetVisible(isVisible); }
    // Kept for whoever shows the world: whether they list its objects, too.
    bool toggleObjectListInfo = true;
    const ObjectList& StaticBackgroundList() const override { return mScene.StaticBackgroundList(); }
    const ObjectList& StaticUndergroundList() const override { return mScene.StaticUndergroundList(); }

    // Adds a manager that takes care of all objects of one item type.
    void AddSceneManager(ISceneManager& manager);
    void RemoveSceneManager(ISceneManager& manager) { std::erase(mSceneManagerList, &manager); }
    const std::vector<ISceneManager*>& SceneManagerList() const { return mSceneManagerList; }

    // --- Ways ---

    // Who finds the ways. In large areas, the search may need more tiles than usual.
    IPathFinder& GetPathFinder() const { return *mPathFinder; }
    void SetPathFinder(std::unique_ptr<IPathFinder> finder) { mPathFinder = std::move(finder); }
    // The way from one place to another. Null if there is none.
    std::unique_ptr<Path> FindPath(const Point3D& from, const Point3D& to) const;
    util::SingleLinkedList FindPathNodeList(const Point3D& from, const Point3D& to) const override {
        return mPathFinder->FindPath(*this, from, to);
    }

protected:
    void OnCreated() override;
    void AddSteps(util::CommandQueue& steps) override;
    void OnContextChanged() override;

private:
    // There are two groups of default pictures: tiles, and their surfaces.
    static constexpr int DEFAULT_ASSET_GROUPS = 2;
    // Pictures for all types of tiles, and what to tell if they can't be had.
    struct DefaultPictures {
        std::string path;
        const char* extension;
        tovra::EFileType fileType;
        std::array<TilePictures::Picture, TilePictures::TYPE_COUNT>& pictures;
        EIsoCode failure;
    };
    void LoadDefaults(const DefaultPictures& defaults);
    void OnTilesLoaded();
    void OnPictureAdded(ResourceEvent& event);

    // The steps in which an area is loaded, in their order.
    void ExtractTileset();
    void SetTileInformation();
    void ExtractTileList();
    void CreateAssetInstance();
    void InitArea();

    void MeasureOnScreen(Mesh& mesh) const;
    // Has the map painted anew if the object belongs to the ground.
    void RedrawGround(const Geometry& object);
    // Null if nobody takes care of objects of this kind.
    ISceneManager* FindManagerOf(const Geometry& object) const;

    // The pictures of tiles, which all areas share.
    TileRessourceManager& mTilePictures = common::ManagerA::Provide<TileRessourceManager>();
    int mDefaultsToLoad = DEFAULT_ASSET_GROUPS;
    int mLoadNumber = 0;  // counts the loads, so that late answers to an earlier one can be told apart
    AreaTileset mTileset;
    platform::Point mTileBound;
    platform::Point mTileSize;
    WorldScene mScene;
    ObjectList mVisitors;
    std::shared_ptr<ScrollingMap> mScrollingMap;
    std::unique_ptr<Camera> mCamera;
    std::unique_ptr<IPathFinder> mPathFinder = std::make_unique<PathFinder>();
    std::vector<ISceneManager*> mSceneManagerList;
    bool mIsLoaded = false;
};

}  // namespace framework
