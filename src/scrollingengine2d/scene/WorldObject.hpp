// An object of a scene: its name, what is seen of it, and the properties that the scene gives it.
#pragma once

#include <map>
#include <span>
#include <string>

#include "scrollingengine2d/camera/Camera.hpp"
#include "scrollingengine2d/display/VectorialSprite.hpp"

namespace scrolling {

class ScrollingEngine2D;

class WorldObject : public platform::EventDispatcher, public platform::IDisposable, public IFocus {
public:
    using Properties = std::map<std::string, std::string, std::less<>>;
    using VisualPointer = std::shared_ptr<VectorialSprite>;

    WorldObject(std::string name, VisualPointer visual)
        : mName(std::move(name)), mVisual(std::move(visual)) {}
    ~WorldObject() override { IgnoreContacts(); }

    const std::string& Name() const { return mName; }
    const VisualPointer& Visual() const { return mVisual; }
    double X() const { return mVisual->X(); }
    double Y() const { return mVisual->Y(); }

    // Called once, when the object has its place.
    virtual void SetPropertyList(const Properties& properties) { mProperties = properties; }
    // Empty if the object has no such property.
    std::string GetProperty(std::string_view name) const;

    // Null until the object is in a scene.
    ScrollingEngine2D* Parent() const { return mParent; }
    std::size_t LayerID() const { return mLayerId; }

    platform::Point FocusPoint() const override;
    virtual void Update() {}
    void Dispose() override;

protected:
    // ADDED_TO_STAGE is told when the camera begins to see the object, and REMOVED_FROM_STAGE when it no
    // longer does.
    void OnCreated() override;

private:
    friend class ScrollingEngine2D;

    void IgnoreContacts();

    const std::string mName;
    const VisualPointer mVisual;
    Properties mProperties;
    ScrollingEngine2D* mParent = nullptr;
    std::size_t mLayerId = 0;
};

// A class that scenes can name for their objects.
struct WorldObjectClass {
    std::string_view name;
    std::shared_ptr<WorldObject> (*create)(std::string name, WorldObject::VisualPointer visual);
};
template <class Object>
std::shared_ptr<WorldObject> CreateWorldObject(std::string name, WorldObject::VisualPointer visual) {
    return platform::Make<Object>(std::move(name), std::move(visual));
}

}  // namespace scrolling
