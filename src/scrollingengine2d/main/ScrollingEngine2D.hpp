// A scene that is larger than the screen: layers of objects, read from a file, and a camera over them.
//
//     <map library="maplibrary.xml">
//       <layers>
//         <layer name="background"><o name="background" classname="chapter1" x="0" y="0"/></layer>
//         <layer name="node">
//           <o name="1" classname="startnode" x="120" y="310">
//             <property name="baseclassname" value="…StartNode"/>
//           </o>
//         </layer>
//       </layers>
//       <properties><property name="cardSerieLimit" value="1"/></properties>
//     </map>
//
// Later layers lie above earlier ones. The clip of an object is "maplibrary_" and its classname, and of those
// named "background" or "background2" it is "mapbackground_" and the classname, from an atlas of that name.
// The layer "background" gives the scene its size. Paths are relative to the game's storage, in lower case.
//
// The scene moves only when whoever shows it moves it, to where the camera's view port is.
#pragma once

#include <functional>

#include "scrollingengine2d/display/VectorialContainer.hpp"
#include "scrollingengine2d/scene/WorldObject.hpp"

namespace pugi {
class xml_node;
class xml_document;
}  // namespace pugi

namespace scrolling {

class ScrollingEngineEvent : public platform::Event {
public:
    using Event::Event;

    // Each call of `LoadMapXML` is answered by READY or FAILED.
    static constexpr platform::EventType READY = "READY";
    static constexpr platform::EventType FAILED = "FAILED";
};

class ScrollingEngine2D : public platform::DisplayContainer {
public:
    using ObjectPointer = std::shared_ptr<WorldObject>;

    // Takes the size of the part that is seen, and the classes that the scene's objects can have. If the
    // scene is encrypted, its library ends in ".cebd" instead of ".xml".
    ScrollingEngine2D(double width, double height, std::span<const WorldObjectClass> classes,
                      bool isEncrypted = false);

    // How far the camera goes: over all backgrounds, or over the first while the others are closed.
    enum class Extent { ALL, FIRST_BACKGROUND };
    // Loads a scene. Its camera, layers and objects are there when READY is told.
    void LoadMapXML(const std::string& path, Extent extent = Extent::ALL);

    Camera& ScrollingCamera() const { return *mCamera; }
    // The value of a property of the scene itself. Empty if the scene has no such property.
    std::string GetProperty(std::string_view name) const;
    // The series whose decks are allowed here. 0 allows any.
    std::int32_t CardSeriesLimit() const;

    // Adds a layer, and gives its index.
    std::size_t AddLayer(std::string_view name);
    std::size_t LayerCount() const { return mLayers.size(); }
    VectorialContainer& GetLayerByIndex(std::size_t index) const { return *mLayers.at(index); }
    // Finds a layer by its name, in any letter case. -1 or null if there is none.
    std::ptrdiff_t GetLayerIndexByName(std::string_view name) const;
    VectorialContainer* GetLayerByName(std::string_view name) const;

    void AddToWorld(const ObjectPointer& object, std::size_t layer);
    void RemoveFromWorld(const ObjectPointer& object);
    // The newest object of this name, or null.
    ObjectPointer GetChildByName(std::string_view name) const;
    // The objects of a layer, the newest first.
    std::vector<ObjectPointer> GetChildListByLayerName(std::string_view name) const;

    void Update();
    void Dispose() override;

private:
    void ReadFile(const std::string& path, std::function<void(const pugi::xml_document& file)> onRead);
    void LoadPictures(const std::shared_ptr<const pugi::xml_document>& scene);
    void Build(const pugi::xml_node& scene);
    ObjectPointer BuildObject(const pugi::xml_node& source, std::uint32_t depth) const;
    void LimitCamera();
    void Fail(const std::string& reason);

    const platform::Rectangle mViewPort;
    const double mScaleRatio;  // by which all layers are scaled
    const std::span<const WorldObjectClass> mClasses;
    const bool mIsEncrypted;
    std::string mPath;
    Extent mExtent = Extent::ALL;
    WorldObject::Properties mProperties;
    std::shared_ptr<Camera> mCamera;
    std::vector<std::shared_ptr<VectorialContainer>> mLayers;
    std::vector<ObjectPointer> mWorldObjects;
};

}  // namespace scrolling
