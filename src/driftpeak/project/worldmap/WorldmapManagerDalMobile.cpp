/*
 * Works out on the device what a server would answer, and hands each result to the manager's own
 * response methods. Completing a story node runs through a copy: the copy is changed, the world
 * node is settled if the story map is now done, and then the manager compares the copy with its
 * stored node and puts it in place. World nodes are changed directly in the shared records
 * instead. The place of the marker is read from and written to the current save.
 */
#include "driftpeak/project/worldmap/WorldmapManagerDalMobile.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

namespace driftpeak::project {

namespace {

// Clones the stars one by one as well, so that a star changed in the copy leaves the stored one as
// it was. With shared stars the manager would find no difference and count nothing. A null star
// would be dereferenced here, so the list must have been cleared before.
std::shared_ptr<StoryNode> CopyStoryNode(const StoryNode& node) {
    const auto copy = platform::CloneRecord(node);
    for (auto& star : copy->storyStars) star = platform::CloneRecord(*star);
    return copy;
}

// True for nodes that are completed by being reached. Each time counts as the first.
bool IsCompletedByReaching(NodeTypes type) { return type == NodeTypes::TREASURE || type == NodeTypes::END; }

// Whether a world node waits for nodes of this type.
bool CountsForWorldNode(NodeTypes type) {
    using enum NodeTypes;
    // The other types, such as START, TRAVEL, ELITE and ELITE_BOSS, never hold up a world node: a
    // map can be done while its elite duels are still open.
    return type == BOSS || type == DUEL || type == END || type == TREASURE || type == TUTORIAL;
}

}  // namespace

WorldmapManagerDalMobile::WorldmapManagerDalMobile(WorldmapManagerVEX& manager) : mManager(manager) {
    Receive(manager, &WorldmapManagerVEX::OnCompleteStoryNodeResponse,
            &WorldmapManagerVEX::OnWorldNodeCompletedNotification,
            &WorldmapManagerVEX::OnUnlockWorldNodeResponse, &WorldmapManagerVEX::OnUnlockStoryNodeResponse,
            &WorldmapManagerVEX::OnGetStoryMapResponse, &WorldmapManagerVEX::OnGetWorldMapResponse,
            &WorldmapManagerVEX::OnGetMapProgressionResponse,
            &WorldmapManagerVEX::OnCompleteDuelFriendResponse);
    Answer(&WorldmapManagerDalMobile::DoCompleteStoryNodeRequest,
           &WorldmapManagerDalMobile::DoUnlockWorldNodeRequest,
           &WorldmapManagerDalMobile::DoGetMapProgressionRequest,
           &WorldmapManagerDalMobile::DoSaveTravelProgressionRequest);
    PassOn<CompleteDuelFriendRequest>();
    Retire<UnlockStoryNodeRequest, FirstLoginResponse>();
    Retire<GetStoryMapRequest, GetWorldMapRequest>("ERROR : You shouln'd do any get request.");
}

void WorldmapManagerDalMobile::DoCompleteStoryNodeRequest(const CompleteStoryNodeRequest& request) {
    const auto& cache = mManager.CacheLogic();
    const auto stored = cache.GetStoryNodeById(request.storyNodeId);
    const auto nodeTemplate = stored ? cache.GetStoryNodeTemplateById(stored->storyNodeTemplateId) : nullptr;
    // An unknown node or template ends the request without a response, so the manager tells no
    // event.
    if (!nodeTemplate) return;

    // A copy, as the manager learns what is new by comparing it with the stored node.
    const auto node = CopyStoryNode(*stored);
    const bool isReached = !request.duelResult && IsCompletedByReaching(nodeTemplate->nodeTypeId);
    // A win counts as the first only while the stored node is open: winning a DUEL again gives
    // false. After a lost duel both flags are false, and the node's completion stays as it is.
    const bool isFirstTime = isReached || (request.duelResult && !stored->completed);
    if (request.duelResult || isReached) {
        node->completed = true;
        if (auto* const bundles = common::ManagerA::GetManager<BundleManagerProject>())
            bundles->CreateNodeCompleteBundle(nodeTemplate->id, isFirstTime);
    }

    // Changes the star in the copy alone. NOT_COMPLETED is skipped, so a star once earned is not
    // taken back, and an id that the node does not have changes nothing.
    const auto star = std::ranges::find(node->storyStars, request.storyNodeStarId, &StoryNodeStar::id);
    if (request.storyNodeStarCompletionType != StarCompletionTypes::NOT_COMPLETED &&
        star != node->storyStars.end())
        (*star)->completionType = request.storyNodeStarCompletionType;

    // The cache still holds the old node here, as the manager replaces it only on the response
    // below. Passing the node's id lets it count as completed already; without that, the last open
    // node would never finish the map.
    if (isFirstTime && IsStoryMapComplete(request.storyMapId, node->id))
        CompleteWorldNode(nodeTemplate->storyMapTemplateId);
    CompleteStoryNodeResponse response;
    response.completedNode = node;
    mManager.OnCompleteStoryNodeResponse(response);
}

bool WorldmapManagerDalMobile::IsStoryMapComplete(std::int32_t storyMapId, std::int32_t storyNodeId) const {
    const auto& cache = mManager.CacheLogic();
    const auto map = cache.GetStoryMapById(storyMapId);
    // Take a map with START, a completed DUEL and an open END whose id is given: START does not
    // count, DUEL is done and END matches the id, so the result is true. Nodes without a known
    // template do not count, and a map that is not stored gives false.
    return map && std::ranges::all_of(map->storyNodes, [&](const auto& node) {
               const auto nodeTemplate = cache.GetStoryNodeTemplateById(node->storyNodeTemplateId);
               return node->completed || node->id == storyNodeId || !nodeTemplate ||
                      !CountsForWorldNode(nodeTemplate->nodeTypeId);
           });
}

void WorldmapManagerDalMobile::CompleteWorldNode(std::int32_t storyMapTemplateId) {
    const auto worldNode = mManager.CacheLogic().GetWorldNodeByStoryMapTemplateId(storyMapTemplateId);
    if (!worldNode) return;
    // This is the very record in the cache, not a copy, so the change is in force before the
    // manager is notified.
    worldNode->completed = true;
    WorldNodeCompletedNotification notification;
    notification.worldNode = worldNode;
    mManager.OnWorldNodeCompletedNotification(notification);
}

void WorldmapManagerDalMobile::DoUnlockWorldNodeRequest(const UnlockWorldNodeRequest& request) {
    const auto& cache = mManager.CacheLogic();
    const auto worldMap = cache.GetWorldMapByTemplateId(WorldMap::CAMPAIGN_TEMPLATE_ID);
    UnlockWorldNodeResponse response;
    for (const std::int32_t templateId : request.worldNodeTemplatesId) {
        const auto nodeTemplate = cache.GetWorldNodeTemplateById(templateId);
        const auto node = worldMap && nodeTemplate
                              ? cache.GetWorldNodeByXmlNodeName(worldMap->id, nodeTemplate->xmlNodeName)
                              : nullptr;
        // Nodes that are open already are left out, so the response names only what is new. An id
        // given twice is reported once, since the first pass clears the lock.
        if (!node || !node->locked) continue;
        node->locked = false;
        response.unlockedNodes.push_back(node);
    }
    // Sent even if nothing was unlocked; the manager ignores an empty list.
    mManager.OnUnlockWorldNodeResponse(response);
}

void WorldmapManagerDalMobile::DoGetMapProgressionRequest(const GetMapProgressionRequest& /*request*/) {
    GetMapProgressionResponse response;
    response.mapProgression = VEXMData::CurrentSave().mapProgression;
    mManager.OnGetMapProgressionResponse(response);
}

void WorldmapManagerDalMobile::DoSaveTravelProgressionRequest(const SaveTravelProgressionRequest& request) {
    // Shares the object with the manager's cache instead of copying it, so later changes to it
    // show in the save as well.
    VEXMData::CurrentSave().mapProgression = request.mapProgression;
}

}  // namespace driftpeak::project
