/*
 * Builds a map from a scene file and runs it: loading, touch, camera and the marker. LoadWorldXML
 * starts the load, and the READY event leads to OnSceneReady, which collects the nodes, opens the
 * ways, places the marker and reports success or failure as a MapEvent. From then on Update moves
 * the scene with the camera until a drag takes over, and a tap on a node gives it back. Which
 * nodes can be walked on is kept in mPathfinder, and subclasses fill in the steps through virtual
 * methods.
 */
#include "driftpeak/module/map/map/AbstractMap.hpp"

#include <algorithm>
#include <cmath>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/contextual/VEXMContextualUtil.hpp"
#include "driftpeak/module/map/enum/WorldNodeEnum.hpp"
#include "driftpeak/module/map/node/NodeClasses.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::screen::map {

using platform::Make;
using platform::Point;
using platform::TouchEvent;
using platform::TouchPhase;
using scrolling::ScrollingEngine2D;
using scrolling::ScrollingEngineEvent;
using tovra::Log;

namespace {

constexpr std::string_view NODE_LAYER = "node";
constexpr std::string_view BACKGROUND_LAYER = "background";

constexpr double MIN_DRAG_DIST = 10;  // from there on, a touch on a node is no tap
constexpr int UPDATES_UNTIL_SHOWN = 2;

}  // namespace

void AbstractMap::OnCreated() {
    DisplayContainer::OnCreated();
    using project::WorldmapManagerEvent;
    mCampaign = &common::ManagerA::Require<project::WorldmapManagerVEX>();
    mCampaign->AddEventListener(
        WorldmapManagerEvent::UNLOCK_WORLDNODE_RESPONSE,
        {this, [](const WorldmapManagerEvent& event) {
             // The offer is for the chapter that was completed, which is the one before the first that it
             // opens.
             VEXMContextualUtil::ValidateContextualDeckOffer(event.mapIdList.front() - 1);
             VEXMContextualUtil::ValidateContextualSeries2Unlock(event.mapIdList);
         }});
}

void AbstractMap::LoadWorldXML(const std::string& path) {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    mScene = AddChild(Make<ScrollingEngine2D>(stage.StageWidth(), stage.StageHeight(), NODE_CLASSES));
    mScene->SetVisible(false);
    mScene->AddEventListener(ScrollingEngineEvent::READY, {this, &AbstractMap::OnSceneReady});
    mScene->AddEventListener(ScrollingEngineEvent::FAILED,
                             {this, [this] { DispatchEvent(MapEvent(MapEvent::MAP_FAILED)); }});
    const bool isClosed = Cache().GetWorldNodeLockByTemplateId(SECOND_SERIES_CHAPTER);
    using Extent = ScrollingEngine2D::Extent;
    mScene->LoadMapXML(path, isClosed ? Extent::FIRST_BACKGROUND : Extent::ALL);
}

void AbstractMap::OnSceneReady() {
    InitNodeList();
    // StartingNode may fall back on the first node of the list, so an empty map has to stop here.
    if (mNodeList.empty()) {
        Log::Report("AbstractMap/OnSceneReady", "The map has no nodes", Log::ERROR);
        return DispatchEvent(MapEvent(MapEvent::MAP_FAILED));
    }
    BuildWays();
    AddMapSpecificElements();
    // Comes after AddMapSpecificElements, which may still close nodes, because the ways are lit by
    // what IsOpen says now.
    ShowWays();
    mPointer = CreatePointer();
    mPointer->UpdateCurrentPosition(StartingNode());
    mScene->AddToWorld(mPointer->Pointer(), mScene->LayerCount() - 1);
    for (std::size_t i = 0; i < mScene->LayerCount(); ++i) {
        auto& layer = mScene->GetLayerByIndex(i);
        // Layers such as that of the marker must not catch touches meant for the nodes and the
        // background.
        layer.SetTouchable(layer.Name() == NODE_LAYER || layer.Name() == BACKGROUND_LAYER);
    }
    for (const auto& object : mScene->GetChildListByLayerName(BACKGROUND_LAYER))
        object->Visual()->Visual()->AddEventListener(TouchEvent::TOUCH, {this, &AbstractMap::OnTouch});
    mTooltip = Make<NodeTooltip>([this](const platform::DisplayObject& touched) {
        const auto node = std::ranges::find_if(
            mNodeList, [&touched](const auto& each) { return each->Visual()->Visual().get() == &touched; });
        return node == mNodeList.end() ? std::nullopt : (*node)->Describe();
    });
    OnMapInitDone();
    DispatchEvent(MapEvent(MapEvent::MAP_INITIALISATION_DONE));
}

void AbstractMap::InitNodeList() {
    for (const auto& object : mScene->GetChildListByLayerName(NODE_LAYER))
        if (auto node = std::dynamic_pointer_cast<XMLNode>(object)) mNodeList.push_back(std::move(node));
    // Gives the list an order that doesn't depend on the scene file, except among equal names.
    // Whoever takes the first node, or the first of a type, relies on it.
    std::ranges::stable_sort(mNodeList, {}, &XMLNode::XmlNodeName);
    for (const NodePointer& node : mNodeList) {
        node->AddEventListener(NodeEvent::NODE_BEGAN,
                               {this, [this](NodeEvent& event) { BeginDrag(event.position); }});
        node->AddEventListener(NodeEvent::NODE_MOVED,
                               {this, [this](NodeEvent& event) { Drag(event.position); }});
        // The handler captures the name, because a shared pointer to the node, held by the node's
        // own listener, would keep it alive.
        node->AddEventListener(NodeEvent::NODE_SELECTED,
                               {this, [this, name = node->Name()] { OnNodeSelected(GetNodeByName(name)); }});
        InitialiseNode(node);
    }
}

// All nodes are added before the first link, since a link can name a node that comes later in the
// list. Everything is then closed, and UnlockPathCompleted opens what can be reached.
void AbstractMap::BuildWays() {
    for (const NodePointer& node : mNodeList) mPathfinder.AddNode(node->Name(), node->X(), node->Y());
    for (const NodePointer& node : mNodeList)
        for (const std::string& link : node->NodeLink()) mPathfinder.AddNeighbor(node->Name(), link);
    for (const NodePointer& node : mNodeList) mPathfinder.SetWalkableValue(node->Name(), false);
    UnlockPathCompleted();
}

void AbstractMap::UnlockPathCompleted() {
    std::vector<std::string> visited;
    const auto start = std::ranges::find(mNodeList, NodeTypes::START, &XMLNode::Type);
    if (start != mNodeList.end()) Unlock(**start, visited);
}

// Follows the links depth first. The visited list ends the walk where nodes link back to each
// other: with A and B linked both ways, B finds A visited and stops. Nodes are only opened here,
// not closed, so the walk can be repeated after a lock has gone.
void AbstractMap::Unlock(const XMLNode& node, std::vector<std::string>& visited) {
    mPathfinder.SetWalkableValue(node.Name(), true);
    visited.push_back(node.Name());
    for (const std::string& link : node.NodeLink()) {
        const NodePointer next = GetNodeByName(link);
        if (next && std::ranges::find(visited, link) == visited.end() && !IsLocked(link))
            Unlock(*next, visited);
    }
}

// One node that still names it is enough to lock it, whatever the others say.
bool AbstractMap::IsLocked(const std::string& name) const {
    return std::ranges::any_of(mNodeList, [&name](const NodePointer& node) {
        // A node of this type has nothing to do, so it locks no other node.
        if (node->Type() == NodeTypes::TRAVEL) return false;
        const auto locked = node->NodeLocked();
        return std::ranges::find(locked, name) != locked.end();
    });
}

// A thing whose two ends aren't both nodes of the map is left as it is. Otherwise its clip shows
// frame 1 if both ends are open, else frame 0.
void AbstractMap::ShowWays() {
    for (const auto& object : Things()) {
        const NodePointer from = GetNodeByName(object->GetProperty("from"));
        const NodePointer to = GetNodeByName(object->GetProperty("to"));
        if (!from || !to) continue;
        auto& dot = dynamic_cast<platform::MovieClip&>(*object->Visual()->Visual());
        dot.SetVisible(from->IsVisible() && to->IsVisible());
        dot.SetCurrentFrame(IsOpen(*from) && IsOpen(*to) ? 1 : 0);
    }
}

NodePointer AbstractMap::GetNodeByName(std::string_view name) const {
    return std::dynamic_pointer_cast<XMLNode>(mScene->GetChildByName(name));
}

NodePointer AbstractMap::RetreiveEndNode() const {
    const auto node = std::ranges::find(mNodeList, project::NodeTypes::END, &XMLNode::Type);
    return node == mNodeList.end() ? nullptr : *node;
}

void AbstractMap::ChangePointerPositionByNodeTemplateId(std::int32_t name) {
    if (const NodePointer node = GetNodeByName(std::to_string(name))) mPointer->UpdateCurrentPosition(node);
}

void AbstractMap::AddHudStory(const XMLNode& node, std::int32_t nodeId, std::int32_t mapId,
                              const HudStoryData& story) {
    const std::string id = node.GetProperty("hudstoryid");
    if (id.empty() || id == "0") return;
    if (auto* const hud = IHudModule::Find()) hud->AddNewStoryContent(nodeId, mapId, story);
}

void AbstractMap::Update() {
    if (!mPointer) return;
    mScene->Update();
    const platform::Rectangle& viewPort = mScene->ScrollingCamera().ViewPort();
    // mIsDragging stays true after the finger lifts, so the camera doesn't pull the scene back. A
    // tap on a node clears it.
    if (!mIsDragging) mScene->SetPosition(-viewPort.x, -viewPort.y);
    // The camera finds the marker's place once it is drawn, and is there with the update after that.
    if (mUpdates == 0) {
        mOutlook = std::make_shared<Outlook>(*mPointer, viewPort);
        LookAround();
        mScene->ScrollingCamera().InitFocus(mOutlook);
    }
    // The first update makes the count 1, the second makes it 2 and shows the scene. It then stays
    // at 2, so the outlook is set up only once.
    if (mUpdates < UPDATES_UNTIL_SHOWN && ++mUpdates == UPDATES_UNTIL_SHOWN) mScene->SetVisible(true);
}

void AbstractMap::LookAround() {
    const auto placeOf = [this](const NodePointer& node) {
        return node->Visual()->Visual()->GetBounds(mScene.get());
    };
    std::vector<platform::Rectangle> waiting;
    for (const NodePointer& node : mNodeList)
        if (IsWaiting(*node)) waiting.push_back(placeOf(node));
    mOutlook->LookAround(placeOf(mPointer->CurrentNode()), std::move(waiting));
}

void AbstractMap::OnTouch(const TouchEvent& event) {
    if (event.TouchedPhase() == TouchPhase::BEGAN) BeginDrag(event.GetTouch().StagePoint());
    if (event.TouchedPhase() == TouchPhase::MOVED) Drag(event.GetTouch().StagePoint());
}

void AbstractMap::BeginDrag(Point point) {
    mDragStart = mDragPoint = point;
    mDragDist = 0;
    mIsDragging = true;
}

void AbstractMap::Drag(Point point) {
    if (!mIsDragging) return;
    const auto& camera = mScene->ScrollingCamera();
    // Keeps the view inside the map: with 1000 visible of 2500, the position stays between -1500
    // and 0. For a map smaller than the view, the inner min makes both bounds 0, since clamp needs
    // a low bound that isn't above the high one.
    const auto move = [](double position, double distance, double visible, double whole) {
        return std::clamp(position + distance, std::min(visible - whole, 0.0), 0.0);
    };
    mScene->SetPosition(
        move(mScene->X(), point.x - mDragPoint.x, camera.ViewPort().width, camera.Limit().width),
        move(mScene->Y(), point.y - mDragPoint.y, camera.ViewPort().height, camera.Limit().height));
    mDragPoint = point;
    // Measured from where the touch began, not along its path: 6 across and 4 down make 10, which
    // OnNodeSelected no longer takes for a tap.
    mDragDist = std::abs(mDragStart.x - point.x) + std::abs(mDragStart.y - point.y);
}

void AbstractMap::OnNodeSelected(const NodePointer& node) {
    if (mDragDist >= MIN_DRAG_DIST) return;
    Log::Report("AbstractMap::OnNodeSelectedEvent", "Node " + node->Name() + " selected", Log::INFO);
    mIsDragging = false;
    OnNodeTapped(node);
}

// The map can go before its scene is ready, so tooltip and marker may be null. Once the marker is
// gone, Update does nothing. The outlook holds a plain reference to the marker, so it is let go
// first.
void AbstractMap::Dispose() {
    mNodeList.clear();
    if (const auto tooltip = std::exchange(mTooltip, nullptr)) tooltip->Discard();
    mOutlook.reset();
    if (mPointer) mPointer->Dispose();
    mPointer.reset();
    DisplayContainer::Dispose();
}

}  // namespace driftpeak::screen::map
