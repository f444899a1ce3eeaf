/*
 * Loads an area step by step, keeps its view current in each frame, and answers questions about
 * its tiles, objects and ways. AddSteps queues the steps; a step goes on with ProcessToNextStep or
 * gives up with Fail, and the one for default pictures may wait for files first. InitArea builds
 * the map and the camera and then sets mIsLoaded, which Update and the redrawing methods check
 * before they touch either. UnloadArea takes this down again, but keeps the tile pictures, the
 * scene managers and the visitors for the next area.
 */
#include "framework/world/WorldIso.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "framework/iso/CoordinateTransform.hpp"
#include "framework/iso/scene/SceneObjectMesh.hpp"
#include "framework/iso/scene/SceneObjectResourceManager.hpp"
#include "framework/world/EItemTemplateToGeometryClassBridge.hpp"
#include "framework/world/actionzone/ActionZoneBO.hpp"
#include "framework/world/behavior/MovableBehavior.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/display/Stage.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace framework {

using common::ManagerA;
using driftpeak::core::Representations;
using platform::Point;
using platform::RoundHalfUp;
using tovra::Log;
using tovra::Point3D;

namespace {

// The largest width and height of a tile's picture, in pixels. The map's buffers grow with them.
constexpr std::int32_t LARGEST_TILE = 1024;

// The smallest size is 2 x 4: a height of 4 gives a diamond 2 high, and half of that is still 1.
// Both limits are inclusive, so 1024 passes and 1025 doesn't. Sizes of 0 or below fail, too.
bool IsTileSize(std::int32_t width, std::int32_t height) {
    // The projection halves the height of a diamond, which is half as high as its tile's picture.
    return width >= 2 && height >= 4 && width <= LARGEST_TILE && height <= LARGEST_TILE;
}

SceneObjectResourceManager& ObjectPictures() { return ManagerA::Provide<SceneObjectResourceManager>(); }

// The tile to which a place belongs. A tile reaches half a unit to each side of its whole x and y,
// so these go to the nearest number, while z goes down to its level: (2.6, 3.2, 1.9) gives (3, 3,
// 1).
Point3D CellOf(const Point3D& place) {
    return {RoundHalfUp(place._x), RoundHalfUp(place._y), std::floor(place._z)};
}

}  // namespace

// --- Loading an area ---

void WorldIso::AddSteps(util::CommandQueue& steps) {
    // The steps of the base class come first. The order of the others matters: ExtractTileList
    // needs the templates of the tileset and the size from SetTileInformation, and InitArea shows
    // what the steps before it have made.
    World::AddSteps(steps);
    steps.AddCommand([this] { ExtractTileset(); }, "ExtractTileset");
    steps.AddCommand([this] { SetTileInformation(); }, "SetTileInformation");
    steps.AddCommand([this] { ExtractTileList(); }, "ExtractTileList");
    steps.AddCommand([this] { CreateAssetInstance(); }, "CreateAssetInstance");
    steps.AddCommand([this] { LoadDefaultResources(); }, "LoadDefaultResources");
    steps.AddCommand([this] { InitArea(); }, "InitArea");
}

// An area file's tileset counts if the area has no owner; otherwise the area's own is taken. If
// that one is absent or empty, the template's takes its place. Without a readable tileset, the
// load fails.
void WorldIso::ExtractTileset() {
    const auto area = FindArea();
    const auto areaTemplate = FindAreaTemplate();
    // Only an area that nobody owns has its tiles in the file.
    const bool isFromFile = AreaRecord() && area && area->avatarId == 0;
    // Without an area, the source stays unset here, and the next line falls back on the template.
    // An empty tileset from the file leads there as well; the area's own isn't tried in between.
    auto source = isFromFile ? AreaRecord()->tileset : area ? area->tileset : std::nullopt;
    if ((!source || source->empty()) && areaTemplate) source = areaTemplate->tileset;
    auto tileset = source ? AreaTileset::Read(*source) : std::nullopt;
    if (!tileset) return Fail(EWorldCode::CORRUPTED_AREA_DATA);
    mTileset = std::move(*tileset);
    ProcessToNextStep();
}

void WorldIso::SetTileInformation() {
    // One generic lambda reads both the area's record and the template, as it needs nothing but
    // the four fields by name.
    const auto take = [this](const auto& source) {
        mTileBound = {static_cast<double>(source.tileBoundX), static_cast<double>(source.tileBoundY)};
        mTileSize = {static_cast<double>(source.tileSizeX), static_cast<double>(source.tileSizeY)};
        return IsTileSize(source.tileBoundX, source.tileBoundY) &&
               IsTileSize(source.tileSizeX, source.tileSizeY);
    };
    // A record from a file wins over the template, which doesn't back it up: if the record's sizes
    // are out of range, the step fails even if the template's would do.
    const auto areaTemplate = AreaRecord() ? nullptr : FindAreaTemplate();
    const bool isValid = AreaRecord() ? take(*AreaRecord()) : areaTemplate && take(*areaTemplate);
    if (!isValid) return Fail(EWorldCode::CORRUPTED_AREA_DATA);
    if (mTilePictures.GetTileBitmapSize() != mTileBound) {
        // The pictures were made for tiles of another size.
        mTilePictures.Clear();
        mTilePictures.SetTileBitmapSize(mTileBound);
        // Back to 2, so that LoadDefaultResources really loads both groups for the new size
        // instead of going straight on.
        mDefaultsToLoad = DEFAULT_ASSET_GROUPS;
    }
    // The projection is shared state. It must be set in this step, as MeasureOnScreen projects
    // with it as soon as CreateAssetInstance makes objects.
    CoordinateTransform::Set(CoordinateTransform::ISO_PROJECTION, static_cast<int>(mTileBound.x),
                             static_cast<int>(mTileBound.y));
    ProcessToNextStep();
}

void WorldIso::ExtractTileList() {
    // Starts the loading of the pictures but doesn't wait for it. Those that come after the map
    // has been painted are brought in by OnTilesLoaded.
    for (const std::int32_t id : mTileset.TileTemplates()) CreateTileTexture(id);
    ProcessToNextStep();
}

void WorldIso::CreateAssetInstance() {
    // The objects join the scene before there is a map. InitArea shows them later, and tells their
    // managers then.
    for (const auto& item : AreaItems()) mScene.Add(CreateSceneObject(item));
    ProcessToNextStep();
}

void WorldIso::InitArea() {
    mScrollingMap = platform::Make<ScrollingMap>(mTilePictures);
    mScrollingMap->Load(*this, StartView().start, StartView().size.value_or(ScrollingMap::DEFAULT_VIEW));
    // At index 0, the map lies beneath the other children of the world.
    AddChildAt(mScrollingMap, 0);
    // The camera refers to the map, so it is made after it, and UnloadArea lets it go before it.
    mCamera = std::make_unique<Camera>(*mScrollingMap);
    // Takes up again what UnloadArea has stopped. By now the pictures of the tiles have been asked
    // for, so they are ahead in the queue.
    ObjectPictures().Resume();
    mScene.Show(*mScrollingMap, *this);
    // The managers must be told before the visitors join below, as AllObjectInArea would then
    // contain the visitors, too, and managers must not hear of them.
    for (const GeometryPointer& object : AllObjectInArea())
        if (const auto manager = FindManagerOf(*object)) manager->AddSceneObject(object);
    for (const GeometryPointer& visitor : mVisitors) mScene.Add(visitor);
    // ForceRedraw does nothing until this is set. Map, camera and visitors are in place by now, so
    // whoever is told of the next step can use them.
    mIsLoaded = true;
    if (platform::Stage* const stage = GetStage())
        stage->SetTextFocus(nullptr);  // the keys are for the world
    ForceRedraw();
    ProcessToNextStep();
}

void WorldIso::UnloadArea() {
    World::UnloadArea();
    // Default pictures that are still on their way carry the old number. Their answers are ignored
    // from now on, and so can't push the steps of a later area forward.
    ++mLoadNumber;
    // From here on, updates and redraws turn back at their checks while the map and the camera are
    // taken down.
    mIsLoaded = false;
    // Visitors must leave the scene before the loop below disposes of what is left in it, as they
    // belong to their avatars and live on. Their walks end, as they lead over the tiles of this
    // area.
    for (const GeometryPointer& visitor : mVisitors) {
        mScene.Remove(visitor);
        const auto walk = std::dynamic_pointer_cast<MovableBehavior>(visitor->Behavior());
        if (walk) walk->Stop();
    }
    // Goes through a copy, so that the loop stays valid even if disposing of an object changes the
    // scene's list.
    for (const GeometryPointer& object : ObjectList(AllObjectInArea())) object->Dispose();
    mScene.Clear();
    ObjectPictures().Stop();  // what the next area needs comes first
    // A copy again, as a manager may add or remove managers while it lets go of its objects.
    for (ISceneManager* const manager : std::vector(mSceneManagerList)) manager->ClearSceneObject();
    mCamera.reset();
    if (mScrollingMap) {
        mScrollingMap->UnLoad();
        mScrollingMap->Discard();
        mScrollingMap.reset();
    }
    mTileset = {};
}

// --- Every frame ---

void WorldIso::Update(std::uint32_t frames) {
    if (!mIsLoaded) return;
    // The point of the world's origin in the window, taken before and after the camera's step,
    // tells how far the view has moved: from (100, 50) to (96, 52), the move is (-4, 2).
    const Point before = mScrollingMap->WorldToScreen({});
    mCamera->Update();
    mScrollingMap->Update();
    const Point after = mScrollingMap->WorldToScreen({});
    const Point move{after.x - before.x, after.y - before.y};
    if (move != Point{}) mCamera->OnViewMoved(move);
    // Goes through a copy, as an update may add or remove managers. If the area is left meanwhile,
    // the whole method must end and not just the loop, as mCamera is null then and is used below.
    for (ISceneManager* const manager : std::vector(mSceneManagerList)) {
        manager->Update(frames);
        if (!mIsLoaded) return;  // a script may have left the area
    }
    // Without a wish for a complete redraw, the scene merely catches up with what has changed, and
    // hears whether the view has moved.
    if (!mCamera->CompleteRedrawNeeded()) return mScene.Refresh(move != Point{});
    // Cleared before the redraw, so that a wish that comes up during it is kept for the next
    // frame.
    mCamera->SetCompleteRedrawNeeded(false);
    ForceRedraw();
}

void WorldIso::ForceRedraw(bool rendersMap) {
    // FillTileset relies on this check, as it may be called while no area is shown.
    if (!mIsLoaded) return;
    mScene.RefreshAll();
    if (rendersMap) mScrollingMap->RenderFullMap();
}

// --- Tiles ---

Point3D WorldIso::Size() const {
    return {static_cast<double>(mTileset.SizeX()), static_cast<double>(mTileset.SizeY()),
            static_cast<double>(mTileset.SizeZ())};
}

std::uint32_t WorldIso::GetTileData(std::int32_t x, std::int32_t y, std::int32_t z) const {
    // Places below 0 become very large numbers, and so lie outside of the area, too.
    return mTileset.Get(static_cast<std::uint32_t>(x), static_cast<std::uint32_t>(y),
                        static_cast<std::uint32_t>(z));
}

void WorldIso::SetTile(std::int32_t x, std::int32_t y, std::int32_t z, std::uint32_t word, bool isRedrawn) {
    // A place of -1 turns into 4294967295, so the one check with Has refuses places below 0 as
    // well as those beyond the far edge.
    const auto column = static_cast<std::uint32_t>(x);
    const auto row = static_cast<std::uint32_t>(y);
    const auto level = static_cast<std::uint32_t>(z);
    if (!mTileset.Has(column, row, level))
        return Log::Report(
            "com.ziruvurizor.core.iso.World::SetTile",
            "Invalid tile:[" + std::to_string(x) + ", " + std::to_string(y) + ", " + std::to_string(z) + "]",
            Log::ERROR);
    mTileset.Set(column, row, level, word);
    // The tile is changed even while no area is shown, but painting it needs the map.
    if (!isRedrawn || !mIsLoaded) return;
    // By its own offset, the tile may lie nearly a level higher, which is a quarter of its picture.
    const Point place = mScrollingMap->WorldToScreen(
        {static_cast<double>(x), static_cast<double>(y), static_cast<double>(z)}, false);
    // With tiles of 128 x 64, the zone is 80 high. It reaches from 48 above the tile's point to 32
    // below it, and 64 to each side: the whole picture, and 16 pixels on top for the offset.
    const double height = mTileBound.y * 5 / 4;
    mScrollingMap->RedrawZone(
        {place.x - mTileBound.x / 2, place.y + mTileBound.y / 2 - height, mTileBound.x, height}, true);
}

void WorldIso::FillTileset(std::uint32_t word, std::int32_t level) {
    mTileset.Fill(word, level);
    ForceRedraw();
}

platform::ByteArray WorldIso::CompressTileset() const {
    // Lists the templates that the shared picture manager knows. Some may come from earlier areas
    // with tiles of the same size, and not from this tileset.
    std::vector<std::int32_t> templates;
    for (const ResourcePointer& resource : mTilePictures.GetResourceList()) templates.push_back(resource->id);
    return mTileset.Write(templates);
}

// --- Pictures ---

void WorldIso::OnCreated() {
    World::OnCreated();
    // These listeners are set up once for the world and not for each area, so the handlers must
    // find out for themselves whether an area is shown.
    mTilePictures.AddEventListener(ResourceEvent::EMPTY_QUEUE, {this, &WorldIso::OnTilesLoaded});
    ObjectPictures().AddEventListener(ResourceEvent::ADDED_TO_CONTAINER, {this, &WorldIso::OnPictureAdded});
}

void WorldIso::OnTilesLoaded() {
    // Just leaves a mark, and the next Update paints the map. Before InitArea there is no camera
    // to mark, but InitArea paints everything anyway.
    if (mCamera) mCamera->SetCompleteRedrawNeeded(true);
}

void WorldIso::OnPictureAdded(ResourceEvent& event) {
    // Looks one level above the container that the event names. If no Geometry holds it, there is
    // no object to refresh.
    auto* const object = event.parent ? dynamic_cast<Geometry*>(event.parent->Parent()) : nullptr;
    if (!mIsLoaded || !object) return;
    mScene.AddUpdated(std::static_pointer_cast<Geometry>(object->shared_from_this()));
    // The map paints the objects of the ground itself, so it must do so again when one of them
    // gets its picture.
    if (WorldScene::IsOfGround(*object)) mScrollingMap->RedrawBackgroundObjects();
}

void WorldIso::CreateTileTexture(std::int32_t tileTemplateId) {
    // Without a template or a path, the tile gets no picture of its own, and no error is told.
    const auto tile = Inventory().FindTemplate<driftpeak::core::TileTemplate>(tileTemplateId);
    const auto path = tile ? Representation().GetAssetPathWithDefaultContext(
                                 tileTemplateId, Representations::WORLD, CurrentContext(), DefaultContext())
                           : std::nullopt;
    if (!path || path->empty()) return;
    // A tile that is known keeps its path and its properties; a second call at most asks again for
    // a picture that isn't loaded yet. To change the path, the resource must be deleted first, as
    // OnContextChanged does.
    if (!mTilePictures.HasResource(tileTemplateId)) {
        mTilePictures.AddResource(tileTemplateId, *path);
        const Tile properties({.textureFlip = tile->hFlip,
                               .collidable = tile->collision,
                               .zOffset = static_cast<std::uint32_t>(tile->offset),
                               .brightness = static_cast<std::uint32_t>(tile->brightness)});
        mTilePictures.AddResourceInfo(tileTemplateId, std::make_shared<const TileRessource>(TileRessource{
                                                          .tableId = tileTemplateId,
                                                          .name = "test",
                                                          .path = *path,
                                                          .bounds = mTileBound,
                                                          .baseColor = TileRessource::ReadColor("grey"),
                                                          .defaultProperties = properties}));
    }
    if (!mTilePictures.IsResourceLoaded(tileTemplateId))
        mTilePictures.LoadResource(tileTemplateId, tovra::LoaderPriority::HIGH);
}

void WorldIso::LoadDefaultResources(bool isForced) {
    // The counter holds how many groups are still to come. At 0, the pictures loaded for an
    // earlier area still fit, and the load goes on at once.
    if (mDefaultsToLoad == 0 && !isForced) return ProcessToNextStep();
    if (defaultTemplatePath.empty() || defaultSurfacePath.empty() || collisionPath.empty())
        return Fail(static_cast<std::uint32_t>(EIsoCode::INVALID_DEFAULT_RESOURCE));
    mDefaultsToLoad = DEFAULT_ASSET_GROUPS;
    // A new number disowns the answers of a load that is still running. Otherwise two old answers
    // could count 2 down to 0 before the new pictures are there.
    ++mLoadNumber;
    LoadDefaults({defaultTemplatePath, ".qmv", tovra::EFileType::QMV, mTilePictures.defaults,
                  EIsoCode::FAILED_TO_LOAD_TILE_TEMPLATE});
    LoadDefaults({defaultSurfacePath, ".png", tovra::EFileType::IMG, mTilePictures.surfaces,
                  EIsoCode::FAILED_TO_LOAD_SURFACE});
}

void WorldIso::LoadDefaults(const DefaultPictures& defaults) {
    tovra::LoaderFileGroup files;
    // The number has at least two digits: with the default path, type 0 is read from
    // "AreaEditorAssets/Tiles/Template00.qmv". The type is also the key under which the file comes
    // back.
    for (std::uint32_t type = 0; type < TilePictures::TYPE_COUNT; ++type)
        files.AddFile(defaults.path + (type < 10 ? "0" : "") + std::to_string(type) + defaults.extension,
                      type, defaults.fileType);
    // The given struct is a temporary, gone when the files arrive. So the answer takes along a
    // reference to the array itself, which belongs to mTilePictures, and copies of the code and
    // the number.
    const auto onLoaded = [this, &pictures = defaults.pictures, failure = defaults.failure,
                           load = mLoadNumber](const tovra::ILoader::GroupContents& contents) {
        // The number differs if the area was left, a newer load was begun or the other group has
        // failed in the meantime.
        if (load != mLoadNumber) return;
        if (!contents) {
            ++mLoadNumber;  // so that the other answers of this load are ignored: one failure is enough
            return Fail(static_cast<std::uint32_t>(failure));
        }
        // A type whose file holds neither a movie nor a picture keeps the picture that it had.
        for (const auto& [type, file] : *contents) {
            if (file.movie)
                pictures[type] = mTilePictures.MakeTile(file.movie);
            else if (file.picture)
                pictures[type] = mTilePictures.MakeTile(*file.picture);
        }
        // Both groups share the counter, so whichever comes last takes the load to the next step.
        if (--mDefaultsToLoad == 0) ProcessToNextStep();
    };
    ManagerA::LoaderManager->MassLoadFile(files, {this, onLoaded},
                                          {.priority = tovra::LoaderPriority::HIGH, .keepsPixels = true});
}

// --- What stands in the area ---

GeometryPointer WorldIso::CreateSceneObject(const driftpeak::core::ItemPointer& item) const {
    // Gives back null, so that a single return statement both logs the reason and refuses the
    // item.
    const auto refuse = [](const std::string& reason) {
        Log::Report("World :: CreateSceneObject", reason, Log::CRITICAL);
        return nullptr;
    };
    if (!item) return refuse("Invalid item");
    const auto itemTemplate = Inventory().GetTemplateById(item->itemTemplateId);
    if (!itemTemplate)
        return refuse("Template can't be found in cache for item.itemTemplateId: " +
                      std::to_string(item->itemTemplateId));
    const auto asset = Representation().GetAssetWithDefaultContext(itemTemplate->id, Representations::WORLD,
                                                                   CurrentContext(), DefaultContext());
    // Even an object without an asset gets a mesh, as InitAreaObject uses it without asking
    // whether there is one.
    std::shared_ptr<Mesh> mesh =
        // An object without a picture can't be seen.
        asset ? platform::Make<SceneObjectMesh>(asset->id) : platform::Make<Mesh>();
    // The bridge finds the function that makes an object of the fitting class. If it has none, a
    // plain Geometry still stands in the area, so the log line is a warning and no refusal.
    const auto* const create = EItemTemplateToGeometryClassBridge::GetClassBridgeByAMFType(*itemTemplate);
    if (!create)
        Log::Report("World::CreateSceneObject",
                    "Definition not found in ClassBridge for template id: " +
                        std::to_string(itemTemplate->id) + ", fallback to Geometry",
                    Log::WARNING);
    GeometryPointer object = create ? (*create)(std::move(mesh)) : platform::Make<Geometry>(std::move(mesh));
    InitAreaObject(*object, *item);
    return object;
}

void WorldIso::InitAreaObject(Geometry& object, const driftpeak::core::Item& item) const {
    // Numbers that an item leaves unset count as 0, so that they can't spoil positions and sizes.
    const auto orZero = [](double value) { return platform::IsSet(value) ? value : 0; };
    const auto itemTemplate = Inventory().GetTemplateById(item.itemTemplateId);
    object.SetDtbId(item.id);
    object.SetItemTemplateId(item.itemTemplateId);
    const double rotation = orZero(item.rotZ);
    // Headings count from 1. The upper limit is one more than their number because the cast cuts
    // off fractions: with 8 headings, 8.7 is still below 9 and becomes 8, while 0.9 and 9 get the
    // default. An unset rotation counts as 0 and gets it, too.
    const bool isTurned = rotation >= 1 && rotation < static_cast<double>(HEADINGS.size() + 1);
    object.SetOrientation(isTurned ? static_cast<int>(rotation) : DEFAULT_ORIENTATION);
    object.SetPosition3D({orZero(item.posX), orZero(item.posY), orZero(item.posZ)});

    Point3D size;
    if (const auto* const zone = dynamic_cast<const driftpeak::core::ActionZone*>(&item)) {
        size = {orZero(zone->sizeX), orZero(zone->sizeY), orZero(zone->sizeZ)};
        // The item may be a zone while its object is not, for instance a plain Geometry from the
        // fallback. Then just the size is taken over.
        if (auto* const shown = dynamic_cast<ActionZoneBO*>(&object)) {
            shown->scriptingId = zone->scriptId;
            if (const auto type =
                    std::dynamic_pointer_cast<driftpeak::core::ActionZoneTemplate>(itemTemplate))
                shown->typeId = static_cast<std::int32_t>(type->actionZoneTypeId);
        }
    }
    // A zone of size 0 in all three directions counts as having none, and takes its template's.
    // One part other than 0, as in (0, 0, 2), is enough to keep the zone's own.
    if (size == Point3D::ZERO && itemTemplate)
        size = {orZero(itemTemplate->sizeX), orZero(itemTemplate->sizeY), orZero(itemTemplate->sizeZ)};
    Mesh& mesh = *object.GetMesh();
    // The order matters: the unturned size goes in first, is then fitted to the orientation set
    // above, and MeasureOnScreen reads the result at the end.
    mesh.SetSize3D(size);
    mesh.AdjusteSizeToAngle(object.Orientation());
    object.SetLayer(item.layerId);
    MeasureOnScreen(mesh);
}

// Until its picture comes, an object may be as large as its box, and a tile more.
void WorldIso::MeasureOnScreen(Mesh& mesh) const {
    const Point3D& size = mesh.Size3D();
    const auto project = [](double x, double y, double z) {
        return CoordinateTransform::WorldToScreen({x, y, z});
    };
    // The ends of the box along x and along y lie farthest apart sideways, so they give its width.
    // The height runs from the front corner on the ground up to the back corner at the top.
    const double width = project(size._x, 0, 0).x - project(0, size._y, 0).x + mTileBound.x;
    const double height = project(size._x, size._y, 0).y - project(0, 0, size._z).y + mTileBound.y;
    // The bounds are twice the measured size, with the object's point near their middle, as the
    // picture may reach to either side of it. A width of 192.5 and a height of 160 give {-192,
    // -160, 385, 320}.
    mesh.SetScreenBounds({-std::trunc(width), -std::trunc(height), 2 * width, 2 * height});
}

void WorldIso::AddSceneManager(ISceneManager& manager) {
    // A manager that is added twice is kept once, or it would be updated twice in a frame. The
    // list doesn't own the managers, so they must be removed from it before they are destroyed.
    if (std::ranges::count(mSceneManagerList, &manager) == 0) mSceneManagerList.push_back(&manager);
}

ISceneManager* WorldIso::FindManagerOf(const Geometry& object) const {
    const auto itemTemplate = Inventory().GetTemplateById(object.ItemTemplateId());
    if (!itemTemplate) return nullptr;
    // If several managers take the same item type, the one added first gets the object.
    const auto found =
        std::ranges::find(mSceneManagerList, static_cast<std::int32_t>(itemTemplate->itemTypeId),
                          &ISceneManager::ManageableItemType);
    return found == mSceneManagerList.end() ? nullptr : *found;
}

void WorldIso::AddSceneObject(const GeometryPointer& object, bool isOfArea) {
    if (!object) return;
    // A visitor is remembered even while no area is shown, and InitArea puts it into the scene
    // later. An object of the area isn't kept in that case.
    if (!isOfArea && std::ranges::count(mVisitors, object) == 0) mVisitors.push_back(object);
    if (!mIsLoaded || !mScene.Add(object) || !isOfArea) return;
    if (const auto manager = FindManagerOf(*object)) manager->AddSceneObject(object);
}

// The object must not be null here, unlike in AddSceneObject, as it is looked into to see whether
// it belongs to the ground.
void WorldIso::AddUpdatedSceneObject(const GeometryPointer& object) {
    mScene.AddUpdated(object);
    RedrawGround(*object);
}

void WorldIso::RedrawGround(const Geometry& object) {
    // There is a camera only while the area is shown, so that is asked first. As this just leaves
    // a mark, many changes within a frame cost one redraw.
    if (mIsLoaded && WorldScene::IsOfGround(object)) mCamera->SetCompleteRedrawNeeded(true);
}

void WorldIso::RemoveSceneObject(const GeometryPointer& object, bool isOfArea) {
    const auto warn = [](const char* reason) {
        Log::Report("WorldIso::RemoveSceneObject", reason, Log::WARNING);
    };
    if (!object) return warn("Object is null");
    // The erase stands first, so that it runs whether or not an area is shown. A visitor that
    // still waits for an area is in no scene, so nothing else is left to do for it.
    const bool wasWaiting = std::erase(mVisitors, object) > 0 && !mIsLoaded;
    if (wasWaiting) return;
    if (!mScene.Remove(object)) return warn("Object is already removed from the list");
    RedrawGround(*object);
    if (!isOfArea) return;
    if (const auto manager = FindManagerOf(*object)) manager->RemoveSceneObject(object);
}

GeometryPointer WorldIso::GetSceneObjectById(std::int32_t itemId) const {
    return mScene.Objects().GetInventoryItem(itemId);
}

// The pictures of tiles are kept for later areas, so they must change even while no area is shown.
void WorldIso::OnContextChanged() {
    // CreateTileTexture leaves a known tile as it is, so the resource must go first. Then the path
    // for the new context is taken.
    for (const ResourcePointer& tile : mTilePictures.GetResourceList()) {
        mTilePictures.DeleteResource(tile->id);
        CreateTileTexture(tile->id);
    }
    if (!mIsLoaded) return;
    mScene.HideAll();
    ForceRedraw();
}

// --- Ways ---

std::unique_ptr<Path> WorldIso::FindPath(const Point3D& from, const Point3D& to) const {
    const Point3D cell = CellOf(from);
    // True if the start isn't exactly on the point of its tile: (2.3, 4, 0) lies beside (2, 4, 0).
    const bool isBeside = from != cell;
    // Nobody walks from one place of a tile to another place of the same tile.
    if (isBeside && cell._x == RoundHalfUp(to._x) && cell._y == RoundHalfUp(to._y)) return nullptr;
    util::SingleLinkedList route = FindPathNodeList(from, to);
    if (route.Length() == 0) return nullptr;
    // How far the start lies from the point of its tile: 0.3 and 0 for a start at (2.3, 4). With
    // it, the path can begin where the walker really stands, although the route itself consists of
    // tiles.
    const std::optional<Point3D> offset =
        isBeside ? std::optional(Point3D(from._x - cell._x, from._y - cell._y)) : std::nullopt;
    return std::make_unique<Path>(std::move(route), *this, offset);
}

}  // namespace framework
