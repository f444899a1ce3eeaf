/*
 * Keeps the objects of an area and decides which are on screen. An object enters through `Add`
 * and, once a map is given by `Show`, is placed: its spot in the window is worked out from the
 * map, and by that it is shown or hidden. `Refresh` repeats this for what has changed, or for
 * everything if the view has moved, and then sorts the lists for some frames. The display status
 * ties these steps together, as pictures are loaded only on the way from culled to visible.
 */
#include "framework/world/WorldScene.hpp"

#include <algorithm>
#include <ranges>

namespace framework {

using platform::Point;
using platform::Rectangle;
using Layers = driftpeak::core::Layers;

namespace {

constexpr int FRAMES_TO_SETTLE = 2;

}  // namespace

WorldScene::WorldScene() {
    std::ranges::generate(mLists, [] { return platform::Make<SortedDisplayList>(); });
}

// The lowest list goes into the map's own underground layer, and the others into the container in
// the order of `ListId`, so that order decides what covers what. Objects added earlier aren't
// placed here, but by the next refresh that takes the view as moved.
void WorldScene::Show(ScrollingMap& map, platform::DisplayContainer& world) {
    mMap = &map;
    map.UndergroundLayer().AddChild(mLists[UNDERGROUND]);
    for (const auto& list : mLists | std::views::drop(BACKGROUND)) world.AddChild(list);
}

void WorldScene::Clear() {
    for (const auto& list : mLists) {
        list->Clear();
        list->RemoveFromParent();
    }
    mObjects.Clear();
    mStaticBackground.clear();
    mStaticUnderground.clear();
    mUpdated.clear();
    mMap = nullptr;
    mFramesToSort = 0;
}

bool WorldScene::IsOfGround(const Geometry& object) {
    return object.Layer() == Layers::STATIC_BACKGROUND_OBJECT ||
           object.Layer() == Layers::STATIC_UNDERGROUND_OBJECT;
}

SortedDisplayList* WorldScene::ListOf(const Geometry& object) const {
    if (IsOfGround(object)) return nullptr;
    switch (object.Layer()) {
        case Layers::DYNAMIC_UNDERGROUND_OBJECT:
            return mLists[UNDERGROUND].get();
        case Layers::DYNAMIC_BACKGROUND_OBJECT:
            return mLists[BACKGROUND].get();
        case Layers::FLOOR_OBJECT:
            return mLists[FLOOR].get();
        case Layers::FOREGROUND_OBJECT:
            return mLists[FOREGROUND].get();
        default:
            return mLists[OBJECTS].get();
    }
}

WorldScene::ObjectList* WorldScene::StaticListOf(const Geometry& object) {
    if (object.Layer() == Layers::STATIC_BACKGROUND_OBJECT) return &mStaticBackground;
    return object.Layer() == Layers::STATIC_UNDERGROUND_OBJECT ? &mStaticUnderground : nullptr;
}

// Without a map the object is only kept, as a place in the window can't be worked out yet.
bool WorldScene::Add(const GeometryPointer& object) {
    if (!object || !mObjects.Insert(object)) return false;
    if (ObjectList* const list = StaticListOf(*object)) list->push_back(object);
    if (mMap) Place(object);
    return true;
}

bool WorldScene::Remove(const GeometryPointer& object) {
    if (!object || !mObjects.Remove(object->InstanceId())) return false;
    mUpdated.erase(object->InstanceId());
    Hide(*object);
    // `Hide` does nothing for a culled object and leaves ground objects their picture, so the
    // picture is let go here in any case.
    object->UnloadMesh();
    std::erase(mStaticBackground, object);
    std::erase(mStaticUnderground, object);
    return true;
}

// The map is keyed by instance id, so an object that changes several times before a refresh is
// handled once.
void WorldScene::AddUpdated(const GeometryPointer& object) {
    object->SetPreComputedDepth(Geometry::NO_DEPTH);
    mUpdated[object->InstanceId()] = object;
}

// Needs a map. The bounds of the picture are relative to the object, so with bounds starting at
// (-20, -50) and a place at (100, 80), the area starts at (80, 30).
Rectangle WorldScene::AreaOf(const Geometry& object) const {
    const Rectangle& bounds = object.GetMesh()->ScreenBounds();
    const Point place = mMap->WorldToScreen(object.Position3D());
    return {place.x + bounds.x, place.y + bounds.y, bounds.width, bounds.height};
}

// Edges count here, unlike in `Place`: with a view from 0 to 800, an object whose area starts at x
// = 800 is at the view, but isn't shown.
bool WorldScene::IsAtView(const Geometry& object) const {
    if (!mMap) return false;
    const Rectangle& view = mMap->ViewRect();
    const Rectangle area = AreaOf(object);
    return area.x <= view.Right() && area.Right() >= view.x && area.y <= view.Bottom() &&
           area.Bottom() >= view.y;
}

void WorldScene::Place(const GeometryPointer& object) {
    object->SetNeedUpdate(false);
    const Point place = mMap->WorldToScreen(object->Position3D());
    object->SetPosition2D(place);
    object->SetPosition(place.x, place.y);
    const bool isAskedToLeave = object->DisplayStatus() == ECullingState::REQUESTCULLING;
    const Rectangle& view = mMap->ViewRect();
    const Rectangle area = AreaOf(*object);
    // An object that has nothing to show yet is in view if its place is.
    const bool isInView =
        area.x < view.Right() && area.Right() > view.x && area.y < view.Bottom() && area.Bottom() > view.y;
    if (isAskedToLeave || object->IsDisposed() || !isInView) return Hide(*object);
    // Whatever is visible already has its picture and its list, so only its position had to
    // change.
    if (object->DisplayStatus() != ECullingState::CULLED) return;
    object->SetDisplayStatus(ECullingState::VISIBLE);
    object->LoadMesh();
    Sort(object);
    // Set again with each object that comes into view, so the count starts anew from the last of
    // them.
    mFramesToSort = FRAMES_TO_SETTLE;
}

void WorldScene::Sort(const GeometryPointer& object) {
    if (SortedDisplayList* const list = ListOf(*object)) list->AddObject(object);
}

void WorldScene::Hide(Geometry& object) {
    if (object.DisplayStatus() == ECullingState::CULLED) return;
    object.SetDisplayStatus(ECullingState::CULLED);
    object.RemoveFromParent();
    // What belongs to the ground keeps its picture, as the map may paint it ahead.
    if (!IsOfGround(object)) object.UnloadMesh();
}

void WorldScene::Refresh(bool isViewMoved) {
    if (!mMap) return;
    // Read before anything is placed. An object that comes into view during this refresh therefore
    // has all lists sorted in the next two.
    const bool sortsAll = mFramesToSort > 0;
    if (sortsAll) --mFramesToSort;
    if (isViewMoved)
        for (const GeometryPointer& object : mObjects.GetCompleteArray()) Place(object);
    // The map is emptied before the loop, so a change reported meanwhile waits for the next
    // refresh.
    for (const GeometryPointer& object : std::exchange(mUpdated, {}) | std::views::values) {
        // The object may have been reported without being in the scene, or another may now have
        // its id.
        if (mObjects.Get(object->InstanceId()) != object) continue;
        if (!isViewMoved) Place(object);
        if (object->DisplayStatus() == ECullingState::VISIBLE) Sort(object);
    }
    if (!sortsAll) return;
    for (const GeometryPointer& object : mObjects.GetCompleteArray() | std::views::reverse)
        if (object->DisplayStatus() == ECullingState::VISIBLE) Sort(object);
}

void WorldScene::RefreshAll() {
    // Sorts everything at least this once, without cutting short a longer settling that is under
    // way.
    mFramesToSort = std::max(mFramesToSort, 1);
    Refresh(true);
}

void WorldScene::SetVisible(bool isVisible) {
    mIsVisible = isVisible;
    for (const auto& list : mLists) list->SetVisible(isVisible);
}

void WorldScene::HideAll() {
    for (const GeometryPointer& object : mObjects.GetCompleteArray()) {
        Hide(*object);
        // Needed for ground objects, and for those that were culled before, as `Hide` leaves both
        // their pictures.
        object->UnloadMesh();
    }
}

// Walks from the topmost list down, and within a list from the last child, which is drawn above
// the others, so the first hit is the topmost. The cheap test of the bounds picks the candidates,
// and only these are tested by picture. Those the caller brings along skip the test of the bounds.
GeometryPointer WorldScene::GetObjectAt(Point point, ObjectList& candidates) const {
    if (!mIsVisible) return nullptr;
    const auto fromObject = [point](const Geometry& object) {
        return Point{point.x - object.X(), point.y - object.Y()};
    };
    // Objects below the ground can be found, too, as they may be seen through it.
    for (const ListId id : {FOREGROUND, OBJECTS, FLOOR, BACKGROUND, UNDERGROUND})
        for (std::size_t i = mLists[id]->NumChildren(); i-- > 0;) {
            const auto object = std::static_pointer_cast<Geometry>(mLists[id]->GetChildAt(i));
            if (object->Visible() && object->GetMesh()->ScreenBounds().Contains(fromObject(*object)))
                candidates.push_back(object);
        }
    const auto found = std::ranges::find_if(candidates, [&](const GeometryPointer& object) {
        return object->GetMesh()->Covers(fromObject(*object));
    });
    return found == candidates.end() ? nullptr : *found;
}

}  // namespace framework
