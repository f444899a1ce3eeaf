// What the world map and the story maps share: a scene with nodes and the player's marker, the ways between
// the nodes, and dragging the scene with a finger.
//
// The scene has the layers "background", which a finger drags, "node", and as its last one that of the
// marker.
#pragma once

#include "driftpeak/common/hud/ESettingModuleName.hpp"
#include "driftpeak/module/hud/IHudModule.hpp"
#include "driftpeak/module/map/map/Outlook.hpp"
#include "driftpeak/module/map/pathfinding/astar/Pathfinder.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "scrollingengine2d/main/ScrollingEngine2D.hpp"

namespace driftpeak::screen::map {

class MapEvent : public platform::Event {
public:
    using Event::Event;

    // Each call of `LoadContent` is answered by one of these two.
    static constexpr platform::EventType MAP_INITIALISATION_DONE =
        "com.ziruvurizor.driftpeak.module.map.map.event.MapEvent::MAP_INITIALISATION_DONE";
    static constexpr platform::EventType MAP_FAILED =
        "com.ziruvurizor.driftpeak.module.map.map.event.MapEvent::MAP_FAILED";
};

class AbstractMap : public platform::DisplayContainer {
public:
    virtual void LoadContent() = 0;
    // Says for settings which kind of map this is.
    virtual const shared::ESettingModuleName& SettingName() const = 0;
    // Called once a frame, as soon as the map is there.
    void Update();

    const std::vector<NodePointer>& NodeList() const { return mNodeList; }
    // Null if the map has no such node.
    NodePointer GetNodeByName(std::string_view name) const;
    // The first node that ends the chapter. Null if the map has none, as the world map.
    NodePointer RetreiveEndNode() const;
    // The marker jumps to the node of this name, if there is one.
    void ChangePointerPositionByNodeTemplateId(std::int32_t name);
    std::int32_t CardSeriesLimit() const { return mScene->CardSeriesLimit(); }

    void Dispose() override;

protected:
    void OnCreated() override;

    void LoadWorldXML(const std::string& path);
    scrolling::ScrollingEngine2D& Scene() const { return *mScene; }
    // What lies between the background and the nodes, such as the ways.
    auto Things() const { return mScene->GetChildListByLayerName("things"); }

    // The steps in which the map is made from its scene. First, every node gets the player's record of it.
    // Then the ways between nodes are built. Last, the marker is put on the node where the player is.
    virtual void InitialiseNode(const NodePointer& node) = 0;
    virtual void AddMapSpecificElements() {}
    // Whether the player can go to the node.
    virtual bool IsOpen(const XMLNode& node) const = 0;
    virtual std::shared_ptr<AbstractPointer> CreatePointer() = 0;
    virtual NodePointer StartingNode() const = 0;
    // Whether something waits at the node for the player. The map opens with such nodes in view.
    virtual bool IsWaiting(const XMLNode& node) const = 0;
    virtual void OnMapInitDone() {}

    virtual void OnNodeTapped(const NodePointer& node) = 0;

    // Opens the nodes that can be reached from the START. Nodes that are locked by one that the player hasn't
    // completed stay closed.
    void UnlockPathCompleted();
    // Brings what waits near the marker into view. Must be called when the marker has come to a new place, or
    // something else waits.
    void LookAround();
    // Lights the ways between open nodes, and hides those to hidden nodes.
    void ShowWays();
    Pathfinder& Ways() { return mPathfinder; }
    const Pathfinder& Ways() const { return mPathfinder; }
    // Gives the node's story to the HUD, if the node has one.
    void AddHudStory(const XMLNode& node, std::int32_t nodeId, std::int32_t mapId, const HudStoryData& story);

    project::WorldmapManagerVEX& Campaign() const { return *mCampaign; }
    project::WorldmapCacheLogic& Cache() const { return mCampaign->CacheLogic(); }
    // The player's place on the maps. This is the record that is saved, so any change here is, too.
    project::MapProgression& Progression() const { return *Cache().GetMapProgression(); }

private:
    void OnSceneReady();
    void InitNodeList();
    void BuildWays();
    void Unlock(const XMLNode& node, std::vector<std::string>& visited);
    bool IsLocked(const std::string& name) const;

    void OnTouch(const platform::TouchEvent& event);
    void BeginDrag(platform::Point point);
    void Drag(platform::Point point);
    void OnNodeSelected(const NodePointer& node);

    project::WorldmapManagerVEX* mCampaign = nullptr;
    std::shared_ptr<scrolling::ScrollingEngine2D> mScene;
    std::vector<NodePointer> mNodeList;
    std::shared_ptr<AbstractPointer> mPointer;
    std::shared_ptr<Outlook> mOutlook;
    Pathfinder mPathfinder;
    std::shared_ptr<NodeTooltip> mTooltip;
    int mUpdates = 0;  // counts until the map is shown

    bool mIsDragging = false;  // the finger drags the scene, which stays where it was left
    platform::Point mDragStart;
    platform::Point mDragPoint;
    double mDragDist = 0;
};

}  // namespace driftpeak::screen::map
