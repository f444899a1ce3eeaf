// The map of a chapter: the marker walks from node to node, meets what waits there, and duels.
//
// A node is activated when the marker stops there, or when it is tapped while the marker stands on it.
#pragma once

#include "driftpeak/module/map/anim/MapAnimHandler.hpp"
#include "driftpeak/module/map/map/AbstractMap.hpp"
#include "driftpeak/module/map/pointer/StoryMapPointer.hpp"
#include "platform/loop/Timer.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::screen::map {

class DuelFriendNode;
class DuelNode;
class EndNode;

class StoryMap : public AbstractMap {
public:
    void LoadContent() override;
    const shared::ESettingModuleName& SettingName() const override { return shared::STORY_MAP; }
    void Dispose() override;

private:
    void InitialiseNode(const NodePointer& node) override;
    void AddMapSpecificElements() override;
    bool IsOpen(const XMLNode& node) const override;
    // True for open duels, lessons, treasures and the END, until they are completed.
    bool IsWaiting(const XMLNode& node) const override;
    std::shared_ptr<AbstractPointer> CreatePointer() override;
    NodePointer StartingNode() const override;
    void OnMapInitDone() override;
    void OnNodeTapped(const NodePointer& node) override;

    // The player's record of the node. Maps come in a package of their own, which may be newer than the game:
    // a node that the game doesn't know yet gets a record with the id 0, as if it was completed, so that it
    // closes no way.
    std::shared_ptr<project::StoryNode> FindRecord(const XMLNode& node) const;
    HudStoryData StoryOf(const XMLNode& node) const;
    // Lets the nodes pulse where something waits for the player.
    void ShowWhatWaits();
    // Gives each duel against a friend one of the player's friends. No friend comes twice before all have
    // come once.
    void LinkFriends();

    // Whether the player is on their way to the world map, which opens with the next frame. Nothing may
    // change their place any more.
    bool HasLeft() const;
    // Whether a popup is open, or an animation plays that leads to a duel or a treasure.
    bool IsBusy() const;
    void Walk(const NodePointer& goal);
    void OnPointerStopped(const PointerEvent& event);
    void SavePlace();

    // Begins what the marker's node offers, such as its duel.
    void Activate();
    void ActivateDuel(DuelNode& node);
    void ActivateTreasure();
    void StartTutorial();
    void EndChapter(const EndNode& node);

    // Shows what the node costs, and then goes on. Players who lack the energy are told so instead. Duels
    // take their energy themselves.
    void PayEnergy(platform::Callback<void()> onPaid);
    void OpenTreasure();
    // Opens the duel for a star that the player wants to earn, or the plain duel for 0.
    void StartDuel(std::int32_t star);
    void LoadFriendDeck(const std::shared_ptr<DuelFriendNode>& node, std::int32_t star);

    // Keeps the player from touching the map and the bars over it; not the popups.
    void Block();
    void Unblock();

    project::StoryNode& CurrentStoryNode() const { return *mMarker->CurrentNode()->BDStoryNode(); }
    // The number of the map's chapter.
    std::int32_t Chapter() const;

    const std::shared_ptr<MapAnimHandler> mAnimHandler = platform::Make<MapAnimHandler>();
    std::shared_ptr<StoryMapPointer> mMarker;
    std::shared_ptr<utils::Blocker> mBlocker;
};

}  // namespace driftpeak::screen::map
