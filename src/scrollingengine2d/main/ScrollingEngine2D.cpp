/*
 * Loads a scene in a chain of steps, each started when the one before succeeds: `LoadMapXML` reads
 * the scene file and then its library, `LoadPictures` has the atlases loaded, and `Build` makes
 * the camera, layers and objects. The chain ends in READY, or in FAILED at the step that fails.
 * `mCamera` is null until `Build` runs, so `Update` and `ScrollingCamera` have to wait for READY.
 * Objects know their layer by its index in `mLayers`, which holds because layers are only appended
 * until `Dispose` clears them all.
 */
#include "scrollingengine2d/main/ScrollingEngine2D.hpp"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>
#include <ranges>

#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/files/FileSystem.hpp"
#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"
#include "scrollingengine2d/util/UrlUtil.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace scrolling {

using platform::Make;
using platform::ToLower;
using tovra::Log;

namespace {

constexpr double MAP_BG_SIZE = 1024;  // larger screens enlarge the scene
// Scenes of story maps are laid out smaller than they are shown, the world map isn't.
constexpr double STORY_MAP_RATIO = 1.33;
constexpr std::string_view WORLD_MAP = "worldmap";

constexpr std::string_view BACKGROUND = "background";
constexpr std::string_view BACKGROUND_OBJECTS[] = {"background", "background2"};
constexpr std::string_view SKIPPED_OBJECTS[] = {"cadena", "WorldMap"};  // what only the editor needs
constexpr std::string_view LIBRARY_CLIPS = "maplibrary_";
constexpr std::string_view BACKGROUND_CLIPS = "mapbackground_";
constexpr const char* LIBRARY_ATLAS = "asset/misc/maplibrary/maplibrary_all";
constexpr const char* BACKGROUND_FOLDER = "asset/misc/mapbackground/";

bool IsOneOf(std::span<const std::string_view> names, std::string_view name) {
    return std::ranges::find(names, name) != names.end();
}

std::string ClipOf(const pugi::xml_node& object) {
    const std::string name = ToLower(object.attribute("classname").value());
    if (IsOneOf(BACKGROUND_OBJECTS, object.attribute("name").value()))
        return std::string(BACKGROUND_CLIPS) + name;
    // This clip has a name of its own. With the usual one, it would also answer to "travelnode1".
    if (name == "travelnode10") return std::string(LIBRARY_CLIPS) + "travelnodex";
    if (name == "travelnode11") return std::string(LIBRARY_CLIPS) + "travelnodexi";
    return std::string(LIBRARY_CLIPS) + name;
}

WorldObject::Properties ReadProperties(const pugi::xml_node& parent) {
    WorldObject::Properties properties;
    // The leading dot keeps the search below `parent`, at any depth. Without it, XPath would start
    // at the root and give each object the properties of the whole scene.
    for (const auto& found : parent.select_nodes(".//property"))
        properties[found.node().attribute("name").value()] = found.node().attribute("value").value();
    return properties;
}

}  // namespace

// The scale is never below 1: a view of 1280 by 800 gives max(1.25, 0.78, 1) = 1.25, and one of
// 800 by 600 stays at 1. `mClasses` only points to the caller's list, which has to stay there as
// long as scenes are built.
ScrollingEngine2D::ScrollingEngine2D(double width, double height, std::span<const WorldObjectClass> classes,
                                     bool isEncrypted)
    : mViewPort{0, 0, width, height},
      mScaleRatio(std::max({width / MAP_BG_SIZE, height / MAP_BG_SIZE, 1.0})),
      mClasses(classes),
      mIsEncrypted(isEncrypted) {}

void ScrollingEngine2D::LoadMapXML(const std::string& path, Extent extent) {
    mExtent = extent;
    mPath = ToLower(path);
    ReadFile(mPath, [this](const pugi::xml_document& file) {
        // `ReadFile` destroys its document as soon as this handler returns, and nodes are mere
        // handles into it. The copy is shared by the handlers of the later steps and so lives
        // until `Build` is done.
        const auto scene = std::make_shared<pugi::xml_document>();
        scene->reset(file);
        std::string library = ToLower(scene->document_element().attribute("library").value());
        if (mIsEncrypted && library.ends_with(".xml")) library.replace(library.size() - 4, 4, ".cebd");
        // Nothing is taken from the library. But if a scene's library is missing, the scene was never
        // finished.
        ReadFile(UrlUtil::ResolvePath(UrlUtil::GetParent(mPath) + library),
                 [this, scene](const pugi::xml_document&) { LoadPictures(scene); });
    });
}

void ScrollingEngine2D::ReadFile(const std::string& path,
                                 std::function<void(const pugi::xml_document& file)> onRead) {
    platform::Runtime::Current().files.ReadLater(
        platform::Folder::STORAGE, path,
        {this, [this, path, onRead = std::move(onRead)](const std::optional<platform::ByteArray>& content) {
             pugi::xml_document file;
             if (!content || !file.load_buffer(content->data(), content->size()))
                 return Fail(path + (content ? " is no XML" : " is missing"));
             onRead(file);
         }});
}

// Asks for the shared library atlas and for one atlas per object in a layer named "background".
// The layer decides here, while `ClipOf` goes by the object's name, so a background object has to
// lie in that layer for its atlas to be asked for.
void ScrollingEngine2D::LoadPictures(const std::shared_ptr<const pugi::xml_document>& scene) {
    mobile::ExternalAssetManager::Names atlases = {LIBRARY_ATLAS};
    for (const pugi::xml_node layer : scene->document_element().child("layers"))
        if (ToLower(layer.attribute("name").value()) == BACKGROUND)
            for (const pugi::xml_node object : layer)
                atlases.push_back(BACKGROUND_FOLDER + std::string(BACKGROUND_CLIPS) +
                                  ToLower(object.attribute("classname").value()));
    ScrollingAssetManager::GetInstance().LoadScene(atlases,
                                                   {this, [this, scene](bool isComplete) {
                                                        if (isComplete)
                                                            return Build(scene->document_element());
                                                        Fail("A picture of " + mPath + " is missing");
                                                    }});
}

void ScrollingEngine2D::Build(const pugi::xml_node& scene) {
    mProperties = ReadProperties(scene.child("properties"));
    mCamera = Make<Camera>(mViewPort);
    // Objects wait here with their layer's index and enter the world only after all are built.
    // Their number so far is the depth of the next one, counted across layers; skipped objects
    // leave no gap in it.
    std::vector<std::pair<ObjectPointer, std::size_t>> objects;
    for (const pugi::xml_node layer : scene.child("layers")) {
        const std::size_t index = AddLayer(layer.attribute("name").value());
        for (const pugi::xml_node object : layer)
            if (!IsOneOf(SKIPPED_OBJECTS, object.attribute("name").value()))
                objects.emplace_back(BuildObject(object, static_cast<std::uint32_t>(objects.size())), index);
    }
    for (const auto& [object, layer] : objects) AddToWorld(object, layer);
    const auto* const background = GetLayerByName(BACKGROUND);
    // `LimitCamera` relies on this test, as it takes the first or last background without looking.
    // After a failure, the layers and objects built so far stay until `Dispose`.
    if (!background || background->ObjectList().empty()) return Fail(mPath + " has no background");
    LimitCamera();
    DispatchEvent(ScrollingEngineEvent(ScrollingEngineEvent::READY));
}

ScrollingEngine2D::ObjectPointer ScrollingEngine2D::BuildObject(const pugi::xml_node& source,
                                                                std::uint32_t depth) const {
    const std::string name = source.attribute("name").value();
    const auto clip = ScrollingAssetManager::GetInstance().GetMovieClip(ClipOf(source));
    const auto visual = std::make_shared<VectorialSprite>(clip);
    double x = source.attribute("x").as_double();
    double y = source.attribute("y").as_double();
    // In story maps, x = 300 with a clip 50 wide becomes 300 * 1.33 - 50 = 349. Backgrounds keep
    // their place, and so does everything in a scene whose path has "worldmap" anywhere in it.
    if (!IsOneOf(BACKGROUND_OBJECTS, name) && mPath.find(WORLD_MAP) == std::string::npos) {
        x = x * STORY_MAP_RATIO - clip->Width();
        y = y * STORY_MAP_RATIO - clip->Height();
    }
    visual->SetPosition(x, y);
    visual->SetDepth(depth);

    WorldObject::Properties properties = ReadProperties(source);
    const std::string& className = properties["baseclassname"];
    const auto definition = std::ranges::find(mClasses, className, &WorldObjectClass::name);
    // An object that names no class silently becomes a plain `WorldObject`. One that names an
    // unknown class does too, but is reported, and the scene still loads.
    if (definition == mClasses.end() && !className.empty())
        Log::Report("ScrollingEngine2D/BuildObject", "There is no class " + className, Log::ERROR);
    auto object =
        definition == mClasses.end() ? Make<WorldObject>(name, visual) : definition->create(name, visual);
    // The object has its position and depth by now, but `Parent` is still null, as `AddToWorld`
    // comes later.
    object->SetPropertyList(properties);
    return object;
}

void ScrollingEngine2D::LimitCamera() {
    const auto& backgrounds = GetLayerByName(BACKGROUND)->ObjectList();
    const VectorialSprite& last = mExtent == Extent::ALL ? *backgrounds.back() : *backgrounds.front();
    mCamera->SetLimit({0, 0, std::trunc(last.X() + last.Visual()->Width()) * mScaleRatio,
                       std::trunc(last.Y() + last.Visual()->Height()) * mScaleRatio});
}

void ScrollingEngine2D::Fail(const std::string& reason) {
    Log::Report("ScrollingEngine2D/LoadMapXML", reason, Log::ERROR);
    DispatchEvent(ScrollingEngineEvent(ScrollingEngineEvent::FAILED));
}

// Names are stored in lower case, because `GetLayerIndexByName` looks for them that way.
std::size_t ScrollingEngine2D::AddLayer(std::string_view name) {
    const auto layer = AddChild(Make<VectorialContainer>(mCamera));
    layer->SetName(ToLower(name));
    layer->SetScale(mScaleRatio);
    mLayers.push_back(layer);
    return mLayers.size() - 1;
}

std::string ScrollingEngine2D::GetProperty(std::string_view name) const {
    const auto property = mProperties.find(name);
    return property == mProperties.end() ? "" : property->second;
}

std::int32_t ScrollingEngine2D::CardSeriesLimit() const {
    return platform::LeadingInteger(GetProperty("cardSerieLimit"));
}

std::ptrdiff_t ScrollingEngine2D::GetLayerIndexByName(std::string_view name) const {
    const auto layer =
        std::ranges::find(mLayers, ToLower(name), [](const auto& each) { return each->Name(); });
    return layer == mLayers.end() ? -1 : layer - mLayers.begin();
}

VectorialContainer* ScrollingEngine2D::GetLayerByName(std::string_view name) const {
    const std::ptrdiff_t index = GetLayerIndexByName(name);
    return index < 0 ? nullptr : mLayers[static_cast<std::size_t>(index)].get();
}

void ScrollingEngine2D::AddToWorld(const ObjectPointer& object, std::size_t layer) {
    // Layer and parent are set first, so that listeners called while the layer takes the visual
    // already find them.
    object->mLayerId = layer;
    object->mParent = this;
    mWorldObjects.push_back(object);
    mLayers.at(layer)->AddObject(object->Visual());
}

void ScrollingEngine2D::RemoveFromWorld(const ObjectPointer& object) {
    // The caller may pass a reference to an element of `mWorldObjects`, which erasing would
    // overwrite or destroy. The copy also keeps the object alive for the two calls below.
    const ObjectPointer removed = object;
    if (std::erase(mWorldObjects, removed) == 0) return;
    mLayers.at(removed->LayerID())->RemoveObject(removed->Visual());
    removed->Dispose();
}

// Goes from the end, as new objects are appended. Unlike a layer's name, this one has to match in
// its letter case.
ScrollingEngine2D::ObjectPointer ScrollingEngine2D::GetChildByName(std::string_view name) const {
    const auto found = std::ranges::find(mWorldObjects.rbegin(), mWorldObjects.rend(), name,
                                         [](const auto& object) { return object->Name(); });
    return found == mWorldObjects.rend() ? nullptr : *found;
}

std::vector<ScrollingEngine2D::ObjectPointer> ScrollingEngine2D::GetChildListByLayerName(
    std::string_view name) const {
    std::vector<ObjectPointer> children;
    // The -1 of an unknown layer matches no object, so the list is then empty.
    const std::ptrdiff_t layer = GetLayerIndexByName(name);
    for (const ObjectPointer& object : mWorldObjects | std::views::reverse)
        if (static_cast<std::ptrdiff_t>(object->LayerID()) == layer) children.push_back(object);
    return children;
}

// The last loop walks `mWorldObjects` itself, so an object's `Update` must not add or remove
// objects; that would invalidate the iterators.
void ScrollingEngine2D::Update() {
    mCamera->Update();
    for (const auto& layer : mLayers | std::views::reverse) layer->Update();
    for (const auto& object : mWorldObjects | std::views::reverse) object->Update();
}

void ScrollingEngine2D::Dispose() {
    // The list is emptied before the first object goes, so a call of `RemoveFromWorld` meanwhile
    // finds nothing and can't disturb the loop. The objects go before the layers, because their
    // layer indexes need `mLayers`.
    for (const ObjectPointer& object : std::exchange(mWorldObjects, {})) {
        mLayers[object->LayerID()]->RemoveObject(object->Visual());
        object->Dispose();
    }
    mLayers.clear();
    mCamera.reset();
    DisplayContainer::Dispose();
}

}  // namespace scrolling
