// The campaign: completes nodes, with their stars and rewards, unlocks others, and keeps the player's place
// on the maps. The device answers within each call, so listen first.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/duel/EDuelResult.hpp"
#include "driftpeak/project/worldmap/WorldmapCacheLogic.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerDalMobile.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerEvent.hpp"
#include "driftpeak/project/worldmap/WorldmapMessages.hpp"

namespace driftpeak::project {

class WorldmapManagerVEX : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.project.worldmap::WorldmapManagerVEX";

    void Init() override;
    void Dispose() override;

    WorldmapCacheLogic& CacheLogic() { return mCacheLogic; }

    // Completes a node after a duel. It takes the duel's result and, if the duel was for a star, that star.
    // Treasures and the ends of maps are completed by being reached, without a result. Rewards, stars, the
    // world node and the quests all follow before this returns.
    void CompleteStoryNode(std::int32_t storyNodeId, std::int32_t storyMapId,
                           EDuelResult result = EDuelResult::LOSE_RESULT, std::int32_t storyNodeStarId = 0,
                           StarCompletionTypes starCompletion = StarCompletionTypes::NOT_COMPLETED);
    void UnlockWorldNode(std::vector<std::int32_t> worldNodeTemplateIds);
    // The place is stored with the next save of the game.
    void SaveTravelProgression(const std::shared_ptr<MapProgression>& progression);
    // Takes the player from a chapter back to its node on the world map.
    void ReturnToWorldMap();
    // Call this after a duel against a friend, wherever it was.
    void OnCompleteFriendDuel(EDuelResult result);
    // True if the player has completed nothing on the map yet.
    bool IsNewStoryMap(std::int32_t storyMapId) const;

    // Events answer these. For maps that the device doesn't know, and for unlocking a story node, a server is
    // needed.
    void GetMapProgression();
    void GetStoryMap(std::int32_t storyMapId);
    void GetWorldMap(std::int32_t worldMapTemplateId);
    void UnlockStoryNode(std::int32_t storyNodeId, std::int32_t worldId);

    // Called by the data access when the server answers.
    void OnCompleteStoryNodeResponse(CompleteStoryNodeResponse& response);
    void OnWorldNodeCompletedNotification(WorldNodeCompletedNotification& notification);
    void OnUnlockWorldNodeResponse(UnlockWorldNodeResponse& response);
    void OnUnlockStoryNodeResponse(UnlockStoryNodeResponse& response);
    void OnGetStoryMapResponse(GetStoryMapResponse& response);
    void OnGetWorldMapResponse(GetWorldMapResponse& response);
    void OnGetMapProgressionResponse(GetMapProgressionResponse& response);
    void OnCompleteDuelFriendResponse(CompleteDuelFriendResponse& response);

private:
    template <class Template>
    void LoadTemplates(const std::string& path, void (WorldmapCacheLogic::*put)(std::shared_ptr<Template>),
                       std::function<void()> onLoaded);
    void CountStars(const StoryNode& node, std::int32_t count);
    void ReportCompletion(std::int32_t storyNodeId, bool isWon) const;
    void Tell(platform::EventType type, std::vector<std::int32_t> mapIds = {}) {
        DispatchEvent(WorldmapManagerEvent(type, std::move(mapIds)));
    }

    WorldmapCacheLogic mCacheLogic;
    std::shared_ptr<WorldmapManagerDalMobile> mDal;
};

}  // namespace driftpeak::project
