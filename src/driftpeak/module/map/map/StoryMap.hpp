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
    void Dispose() override;

private:
    void InitialiseNode(const NodePointer& node) override;
    void AddMapSpecificElements() override;
    bool IsOpen(const XMLNode& node) const override;
    std::shared_ptr<AbstractPointer> CreatePointer() override;
    NodePointer StartingNode() const override;
    void OnMapInitDone() override;
    void OnNodeTapped(const NodePointer& node) override;

    HudStoryData StoryOf(const XMLNode& node) const;
    // The duels, lessons and treasures that the player can go to, and the END.
    void ShowWhatWaits();
    // Each friend once, before one comes again.
    void LinkFriends();

    void Walk(const NodePointer& goal);
    void OnPointerStopped(const PointerEvent& event);
    void SavePlace();

    // Begins what the node offers at which the marker stands.
    void Activate();
    void ActivateDuel(DuelNode& node);
    void ActivateTreasure();
    void StartTutorial();
    void EndChapter(const EndNode& node);

    // Shows the cost, and then goes on; or tells the player that they lack energy. Duels take theirs
    // themselves.
    void PayEnergy(platform::Callback<void()> onPaid);
    void OpenTreasure();
    // The star that the player wants to earn, or 0 for the plain duel.
    void StartDuel(std::int32_t star);
    void LoadFriendDeck(const std::shared_ptr<DuelFriendNode>& node, std::int32_t star);

    // Keeps the player from touching the map and the bars over it; not the popups.
    void Block();
    void Unblock();

    project::StoryNode& CurrentStoryNode() const { return *mMarker->CurrentNode()->BDStoryNode(); }
    // Behind the first chapter comes the second, and so on.
    std::int32_t Chapter() const;

    const std::shared_ptr<MapAnimHandler> mAnimHandler = platform::Make<MapAnimHandler>();
    std::shared_ptr<StoryMapPointer> mMarker;
    std::shared_ptr<utils::Blocker> mBlocker;
};

}  // namespace driftpeak::screen::map
