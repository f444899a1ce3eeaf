// What stands in an area: every object, and of these the ones that are in view, each covering what is behind
// it. Objects load their pictures when they come into view, and let them go when they leave.
//
// The objects are in lists, one above the other, by their layers. Those that belong to the ground are in
// none: the map paints them.
#pragma once

#include <array>
#include <map>

#include "framework/iso/ScrollingMap.hpp"
#include "framework/iso/SortedSceneObjectSet.hpp"

namespace framework {

class WorldScene {
public:
    using ObjectList = IWorldIso::ObjectList;

    WorldScene();

    // True for an object that belongs to the ground, and is painted into the map.
    static bool IsOfGround(const Geometry& object);

    // From now on, objects in view are shown above a map, within a container.
    void Show(ScrollingMap& map, platform::DisplayContainer& world);
    // Takes everything out of view, and forgets it. The objects aren't disposed.
    void Clear();

    const SortedSceneObjectSet& Objects() const { return mObjects; }
    const ObjectList& StaticBackgroundList() const { return mStaticBackground; }
    const ObjectList& StaticUndergroundList() const { return mStaticUnderground; }

    // `Add` is false if the object is there already, `Remove` if it isn't there.
    bool Add(const GeometryPointer& object);
    bool Remove(const GeometryPointer& object);
    // Must be called when an object has changed: it is put in its place with the next frame.
    void AddUpdated(const GeometryPointer& object);

    // These two bring the screen up to date: `Refresh` after each frame, which may have moved the view, and
    // `RefreshAll` when anything may have changed.
    void Refresh(bool isViewMoved);
    void RefreshAll();

    void SetVisible(bool isVisible);
    bool IsVisible() const { return mIsVisible; }
    // Takes all pictures away; the next refresh loads them anew.
    void HideAll();
    // True also for an object that only touches the edge of the view, and so isn't shown.
    bool IsAtView(const Geometry& object) const;
    // The topmost object whose picture covers a point of the window, where it isn't transparent. Null if
    // there is none. The candidates are tried first, and all objects whose area has the point join them.
    GeometryPointer GetObjectAt(platform::Point point, ObjectList& candidates) const;

private:
    // The lists of what the scene draws, from the lowest to the topmost.
    enum ListId : std::size_t { UNDERGROUND, BACKGROUND, FLOOR, OBJECTS, FOREGROUND, LIST_COUNT };

    // Null for a layer that the map paints.
    SortedDisplayList* ListOf(const Geometry& object) const;
    ObjectList* StaticListOf(const Geometry& object);
    // The area of the window that an object may cover.
    platform::Rectangle AreaOf(const Geometry& object) const;
    // Puts an object where it is now seen, or takes it away.
    void Place(const GeometryPointer& object);
    void Sort(const GeometryPointer& object);
    void Hide(Geometry& object);

    SortedSceneObjectSet mObjects;
    ObjectList mStaticBackground;
    ObjectList mStaticUnderground;
    std::array<std::shared_ptr<SortedDisplayList>, LIST_COUNT> mLists;
    std::map<std::int32_t, GeometryPointer> mUpdated;  // by instance id
    const ScrollingMap* mMap = nullptr;                // null while no area is shown
    bool mIsVisible = true;
    // Which of two objects covers the other depends on those between them. So when objects come into view,
    // the lists need some more frames to settle.
    int mFramesToSort = 0;
};

}  // namespace framework
