/*
 * Runs the campaign's operations: a public call builds a request for the DAL, and the matching On
 * method takes the response, updates the cache and then tells the event. That order matters, since
 * listeners read the new state from the cache. Look-ups of maps and of the marker's place are
 * answered from the cache when it has them, without a request. Completed nodes are also reported
 * to the quests, and newly earned stars are added to the totals of the world map and the world
 * node.
 */
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

#include <algorithm>

#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/FindManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/relation/RelationManagerProject.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using Event = WorldmapManagerEvent;

void WorldmapManagerVEX::Init() {
    mDal = platform::Make<WorldmapManagerDalMobile>(*this);
    // The files load one after another, each started by the callback of the one before, and
    // InitComplete runs only after the third. A failure calls InitFailed and breaks the chain.
    LoadTemplates(
        "config/ace/worldmap/storyNodeTemplate.ace", &WorldmapCacheLogic::PutStoryNodeTemplate, [this] {
            LoadTemplates(
                "config/ace/worldmap/storyMapTemplate.ace", &WorldmapCacheLogic::PutStoryMapTemplate, [this] {
                    LoadTemplates("config/ace/worldmap/worldNodeTemplate.ace",
                                  &WorldmapCacheLogic::PutWorldNodeTemplate, [this] { InitComplete(); });
                });
        });
}

void WorldmapManagerVEX::Dispose() {
    // Init creates the DAL, so there is none if the manager is disposed of before that.
    if (mDal) mDal->Dispose();
}

template <class Template>
void WorldmapManagerVEX::LoadTemplates(const std::string& path,
                                       void (WorldmapCacheLogic::*put)(std::shared_ptr<Template>),
                                       std::function<void()> onLoaded) {
    // Captures the member pointer and the callback by value, as the parameters may be gone by the
    // time the file arrives.
    const auto onFile = [this, put, onLoaded](const tovra::FileContent& content) {
        if (!content) {
            tovra::Log::Report(
                "WorldmapManager",
                "WorldmapManager::OnAceLoaded() --> Error while loading storyNode_template.ace");
            return InitFailed();
        }
        const auto templates = common::ReadRecords<Template>(content);
        // A file that can be read but holds no records also counts as a failure.
        if (!templates || templates->empty()) {
            tovra::Log::Report("WorldmapManager", "WorldmapManager --> .ace could not be read...");
            return InitFailed();
        }
        for (const auto& entry : *templates) (mCacheLogic.*put)(entry);
        onLoaded();
    };
    common::ManagerA::LoaderManager->LoadByte(path, {this, onFile});
}

void WorldmapManagerVEX::CompleteStoryNode(std::int32_t storyNodeId, std::int32_t storyMapId,
                                           EDuelResult result, std::int32_t storyNodeStarId,
                                           StarCompletionTypes starCompletion) {
    CompleteStoryNodeRequest request;
    request.storyNodeId = storyNodeId;
    request.storyMapId = storyMapId;
    request.skipReward = result == EDuelResult::SKIP_RESULT;
    // A skipped duel counts as won. WIN_RESULT gives duelResult true and skipReward false,
    // SKIP_RESULT gives true for both, and other results give false for both.
    request.duelResult = request.skipReward || result == EDuelResult::WIN_RESULT;
    request.storyNodeStarId = storyNodeStarId;
    request.storyNodeStarCompletionType = starCompletion;
    mDal->DoAmfRequest(request);
    ReportCompletion(storyNodeId, request.duelResult);
}

void WorldmapManagerVEX::ReportCompletion(std::int32_t storyNodeId, bool isWon) const {
    const auto node = mCacheLogic.GetStoryNodeById(storyNodeId);
    const auto nodeTemplate =
        node ? mCacheLogic.GetStoryNodeTemplateById(node->storyNodeTemplateId) : nullptr;
    // Without the template there is neither a type nor an id to report, so the quests hear
    // nothing.
    if (!nodeTemplate) return;
    const auto notify = LocalQuestActionListener::Notify;
    switch (nodeTemplate->nodeTypeId) {
        // Boss fights and plain duels advance the same quests, by one for each win. Skipped duels
        // are among them, because CompleteStoryNode passes them on as won.
        case NodeTypes::BOSS:
        case NodeTypes::DUEL:
            if (isWon) notify(ActionTypes::DUEL, QuestTargetTypes::REPETITION, 1, false);
            break;
        case NodeTypes::TRAVEL:
            if (isWon) notify(ActionTypes::WIN_AMBUSH, QuestTargetTypes::REPETITION, 1, false);
            break;
        case NodeTypes::TUTORIAL:
            if (isWon)
                notify(ActionTypes::TUTORIAL, QuestTargetTypes::WORLD_NODE_TEMPLATE_ID, nodeTemplate->id,
                       false);
            break;
        // Does not ask for a win, as a treasure is completed by being reached.
        case NodeTypes::TREASURE:
            notify(ActionTypes::COLLECT_TREASURE, QuestTargetTypes::REPETITION, 1, false);
            break;
        default:
            break;
    }
    notify(ActionTypes::NODE_COMPLETED, QuestTargetTypes::WORLD_NODE_TEMPLATE_ID, nodeTemplate->id, false);
}

// Compares the incoming node with the stored one to learn what is new. The comparison has to come
// before PutStoryNode, which replaces the stored node.
void WorldmapManagerVEX::OnCompleteStoryNodeResponse(CompleteStoryNodeResponse& response) {
    const auto node = response.completedNode;
    const auto stored = node ? mCacheLogic.GetStoryNodeById(node->id) : nullptr;
    if (!stored) return;
    // Also sets the flag back to false when nothing was newly completed, so it speaks of the
    // latest response and not of an earlier one.
    mCacheLogic.SetHudStoryNeedToOpen(!stored->completed && node->completed);
    // Counts stars whose state differs between the two nodes, matched by id. If one of three stars
    // goes from NOT_COMPLETED to FULLY_COMPLETED, the result is 1. Each difference is later added
    // as a gain, which holds because the DAL never sets a star back.
    const auto changedStars = std::ranges::count_if(stored->storyStars, [&](const auto& star) {
        return std::ranges::any_of(node->storyStars, [&](const auto& other) {
            return other && other->id == star->id && other->completionType != star->completionType;
        });
    });
    // Done before the event below, so that its listeners already find the new total.
    if (changedStars > 0) CountStars(*stored, static_cast<std::int32_t>(changedStars));
    mCacheLogic.PutStoryNode(node);
    Tell(Event::COMPETE_STORYNODE_RESPONSE);
    // Reports the player's whole total after the count, not the number of new stars.
    if (changedStars > 0)
        LocalQuestActionListener::Notify(ActionTypes::HAVE_STARS, QuestTargetTypes::AMOUNT,
                                         mCacheLogic.GetPlayerNumberStarCompleted(), true);
}

// Adds the new stars in two places, the world map's total and that of the world node leading to
// this story map. If the story map or its world node is not found, only the first is raised.
void WorldmapManagerVEX::CountStars(const StoryNode& node, std::int32_t count) {
    if (const auto worldMap = mCacheLogic.GetPlayerWorldMap()) {
        worldMap->totalStarCompleted += count;
        // The map is in the cache already, but putting it again copies the total to where
        // GetPlayerNumberStarCompleted reads it. With 11 stars and a count of 1, both then say 12.
        mCacheLogic.PutWorldMap(worldMap);
    }
    const auto map = mCacheLogic.GetStoryMapById(node.storyMapId);
    const auto worldNode =
        map ? mCacheLogic.GetWorldNodeByStoryMapTemplateId(map->storyMapTemplateId) : nullptr;
    if (worldNode) worldNode->fullyCompletedTotal += count;
}

void WorldmapManagerVEX::OnWorldNodeCompletedNotification(WorldNodeCompletedNotification& notification) {
    if (!notification.worldNode) return;
    mCacheLogic.PutWorldNode(notification.worldNode);
    Tell(Event::WORLDNODE_COMPLETED_RESPONSE);
}

void WorldmapManagerVEX::UnlockWorldNode(std::vector<std::int32_t> worldNodeTemplateIds) {
    UnlockWorldNodeRequest request;
    request.worldNodeTemplatesId = std::move(worldNodeTemplateIds);
    mDal->DoAmfRequest(request);
}

void WorldmapManagerVEX::OnUnlockWorldNodeResponse(UnlockWorldNodeResponse& response) {
    // Null entries go first, because the loop dereferences each node and an otherwise empty list
    // must not lead to an event.
    std::erase(response.unlockedNodes, nullptr);
    if (response.unlockedNodes.empty()) return;
    std::vector<std::int32_t> templateIds;
    for (const auto& node : response.unlockedNodes) {
        templateIds.push_back(node->worldNodeTemplateId);
        mCacheLogic.PutWorldNode(node);
    }
    Tell(Event::UNLOCK_WORLDNODE_RESPONSE, std::move(templateIds));
}

void WorldmapManagerVEX::OnCompleteFriendDuel(EDuelResult result) {
    // A won duel is reported twice, as won and as played. Unlike in CompleteStoryNode, a skipped
    // one does not count as a win here.
    if (result == EDuelResult::WIN_RESULT)
        LocalQuestActionListener::Notify(ActionTypes::WIN_FRIEND, QuestTargetTypes::REPETITION);
    LocalQuestActionListener::Notify(ActionTypes::PLAY_FRIEND, QuestTargetTypes::REPETITION);
}

void WorldmapManagerVEX::OnCompleteDuelFriendResponse(CompleteDuelFriendResponse& response) {
    // The date is recorded only if the relations' manager is found; the event is told either way.
    if (auto* const relations = common::FindManager<RelationManagerProject>())
        relations->SetLastDuelDate(response.relationId, response.lastDuelDate);
    Tell(Event::ON_FRIEND_DUEL_COMPLETED);
}

void WorldmapManagerVEX::SaveTravelProgression(const std::shared_ptr<MapProgression>& progression) {
    // Cache and request receive the same object, so the cache and the save agree on where the
    // marker stands.
    mCacheLogic.PutMapProgression(progression);
    SaveTravelProgressionRequest request;
    request.mapProgression = progression;
    mDal->DoAmfRequest(request);
}

void WorldmapManagerVEX::ReturnToWorldMap() {
    // Starts from a fresh record, in which the story map and story node are 0, the value of
    // ON_WORLD_MAP. Only the world map and the node on it are carried over. Without a former place
    // these stay 0 too, as in a new save.
    const auto place = std::make_shared<MapProgression>();
    if (const auto former = mCacheLogic.GetMapProgression()) {
        place->worldMapId = former->worldMapId;
        place->worldMapNodeId = former->worldMapNodeId;
    }
    SaveTravelProgression(place);
}

void WorldmapManagerVEX::GetMapProgression() {
    if (mCacheLogic.GetMapProgression()) return Tell(Event::GET_MAPPROGRESSION_RESPONSE);
    mDal->DoAmfRequest(GetMapProgressionRequest());
}

void WorldmapManagerVEX::OnGetMapProgressionResponse(GetMapProgressionResponse& response) {
    if (response.mapProgression) mCacheLogic.PutMapProgression(response.mapProgression);
    // Told even if the save had no progression, so listeners must expect a null one from the
    // cache. The next GetMapProgression then asks the DAL again.
    Tell(Event::GET_MAPPROGRESSION_RESPONSE);
}

bool WorldmapManagerVEX::IsNewStoryMap(std::int32_t storyMapId) const {
    const auto map = mCacheLogic.GetStoryMapById(storyMapId);
    // A map counts as new until one of its nodes is completed. One that is not stored, or has no
    // nodes, is new as well.
    return !map || std::ranges::none_of(map->storyNodes, &StoryNode::completed);
}

void WorldmapManagerVEX::GetStoryMap(std::int32_t storyMapId) {
    if (mCacheLogic.GetStoryMapById(storyMapId)) return Tell(Event::GET_STORYMAP_RESPONSE, {storyMapId});
    GetStoryMapRequest request;
    const auto progression = mCacheLogic.GetMapProgression();
    const auto worldMap = progression ? mCacheLogic.GetWorldMapById(progression->worldMapId) : nullptr;
    if (worldMap)
        for (const auto& node : worldMap->worldNodes)
            if (node->id == storyMapId) request.worldNode = node;
    mDal->DoAmfRequest(request);
}

void WorldmapManagerVEX::OnGetStoryMapResponse(GetStoryMapResponse& response) {
    if (!response.storyMap) return;
    // Stores the map's nodes too, so they can be found by id once the event is told.
    mCacheLogic.PutStoryMap(response.storyMap);
    Tell(Event::GET_STORYMAP_RESPONSE);
}

void WorldmapManagerVEX::GetWorldMap(std::int32_t worldMapTemplateId) {
    if (mCacheLogic.GetWorldMapByTemplateId(worldMapTemplateId)) return Tell(Event::GET_WORLDMAP_RESPONSE);
    GetWorldMapRequest request;
    request.worldMapTemplateId = worldMapTemplateId;
    mDal->DoAmfRequest(request);
}

void WorldmapManagerVEX::OnGetWorldMapResponse(GetWorldMapResponse& response) {
    if (!response.worldMap) return;
    // Also makes the map's star total the player's.
    mCacheLogic.PutWorldMap(response.worldMap);
    Tell(Event::GET_WORLDMAP_RESPONSE);
}

void WorldmapManagerVEX::UnlockStoryNode(std::int32_t storyNodeId, std::int32_t worldId) {
    UnlockStoryNodeRequest request;
    request.storyNodeId = storyNodeId;
    request.worldId = worldId;
    mDal->DoAmfRequest(request);
}

void WorldmapManagerVEX::OnUnlockStoryNodeResponse(UnlockStoryNodeResponse& response) {
    if (!response.unlockedNode) return;
    // Replaces the whole node in the store and in its map. Stars are not compared here, so the
    // totals and the HUD flag stay as they are.
    mCacheLogic.PutStoryNode(response.unlockedNode);
    Tell(Event::UNLOCK_STORYNODE_RESPONSE);
}

}  // namespace driftpeak::project
