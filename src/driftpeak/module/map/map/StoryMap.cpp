/*
 * Runs one chapter's map, where the player walks the marker from node to node to fight, open
 * treasures and end the chapter. A tap goes through OnNodeTapped to Walk or Activate, and the
 * marker's stop event leads to Activate as well, or to an ambush duel. Activate picks the deed by
 * node type, and for duels and treasures PayEnergy comes before the deed. Progression holds the
 * current map and node, and the same record tells through HasLeft that the chapter is over. Block
 * and Unblock keep touches away during animations and while a friend's deck loads.
 */
#include "driftpeak/module/map/map/StoryMap.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "driftpeak/module/cardgame/CardBattleModule.hpp"
#include "driftpeak/module/cardgame/flowhandling/FlowHandlerTable.hpp"
#include "driftpeak/module/map/MapTexts.hpp"
#include "driftpeak/module/map/node/NodeClasses.hpp"
#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/popup/EndGamePopupData.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::screen::map {

using common::ManagerA;
using platform::Make;
using project::EGlintModuleDefinition;
using project::ELocalizationName;
using project::IScreens;
using project::Localize;
using project::MapProgression;
using project::PopupManagerUtil;

namespace {

// How far the layers of the nodes and of the marker are moved.
constexpr double MAP_X_OFFSET = 55;
constexpr double MAP_Y_OFFSET = 60;

constexpr double FRIEND_DECK_TIME_OUT = 8000;

void ShowInfo(std::string_view title, std::string_view text) {
    PopupManagerUtil::ShowInfo(Localize(ELocalizationName::MAP, title),
                               Localize(ELocalizationName::MAP, text));
}

}  // namespace

std::int32_t StoryMap::Chapter() const { return ChapterOf(Progression().storyMapId); }

// The saved progression must already name the story map, as the path is made from it: chapter 3
// loads asset/world/map3_level1.xml.
void StoryMap::LoadContent() { LoadWorldXML("asset/world/map" + std::to_string(Chapter()) + "_level1.xml"); }

void StoryMap::InitialiseNode(const NodePointer& node) {
    node->SetBDStoryNode(FindRecord(*node));
    const project::StoryNode& record = *node->BDStoryNode();
    const bool isDone =
        record.completed && node->Type() != NodeTypes::END && node->Type() != NodeTypes::TRAVEL;
    if (isDone) node->ShowCheckMark();
    if (auto* const duelNode = dynamic_cast<DuelNode*>(node.get())) {
        if (isDone) duelNode->ShowStars();
        const auto nodeTemplate = Cache().GetStoryNodeTemplateById(record.storyNodeTemplateId);
        if (nodeTemplate && nodeTemplate->nodeTypeId == NodeTypes::BOSS) duelNode->ShowCrown();
    }
    if (isDone || node->Type() == NodeTypes::START)
        AddHudStory(*node, record.id, record.storyMapId, StoryOf(*node));
}

// Never returns null, so InitialiseNode can read the record unchecked. A node without a saved one
// gets a record that counts as completed, so that nothing seems to wait there.
std::shared_ptr<project::StoryNode> StoryMap::FindRecord(const XMLNode& node) const {
    const std::int32_t mapId = Progression().storyMapId;
    if (auto known = Cache().GetStoryNodeByXmlNodeName(mapId, node.XmlNodeName())) return known;
    auto record = std::make_shared<project::StoryNode>();
    record->storyMapId = mapId;
    record->completed = true;
    return record;
}

HudStoryData StoryMap::StoryOf(const XMLNode& node) const {
    const std::string section = ChapterSection(Progression().storyMapId);
    return {Localize(section, "NAME_CHAPTER" + std::to_string(Chapter())),
            Localize(section, node.GetProperty("hudstoryid"))};
}

// BuildWays has already opened what can be reached, and ShowWays comes next, so nodes closed here
// have dark ways from the start.
void StoryMap::AddMapSpecificElements() {
    for (const NodePointer& node : NodeList())
        for (const std::string& name : node->NodeLocked())
            if (const NodePointer locked = GetNodeByName(name)) {
                Ways().SetWalkableValue(name, false);
                locked->ShowUnknown();
            }
    LinkFriends();
}

bool StoryMap::IsOpen(const XMLNode& node) const {
    const auto* const place = Ways().GetNode(node.Name());
    return place && place->isWalkable;
}

// An open END node that isn't completed counts as waiting, while START, TRAVEL and TELEPORT nodes
// never do.
bool StoryMap::IsWaiting(const XMLNode& node) const {
    const bool hasDeed = node.Type() != NodeTypes::START && node.Type() != NodeTypes::TRAVEL &&
                         node.Type() != NodeTypes::TELEPORT;
    return hasDeed && IsOpen(node) && !node.BDStoryNode()->completed;
}

void StoryMap::ShowWhatWaits() {
    for (const NodePointer& node : NodeList()) {
        node->ShowOpen(IsOpen(*node));
        node->ShowPulse(IsWaiting(*node));
    }
}

// Draws from the friends who are left and refills the list when it is empty. With three friends
// and five friend nodes, the first three nodes get different friends and the last two come from a
// new round.
void StoryMap::LinkFriends() {
    const auto friends = project::IFacebookManagerMobile::FindFriendsWhoPlay();
    auto left = friends;
    for (const NodePointer& node : NodeList()) {
        auto* const friendNode = dynamic_cast<DuelFriendNode*>(node.get());
        if (!friendNode || friends.empty()) continue;
        friendNode->LinkFriendToNode(*tovra::Random().GetArrayElement(left, true));
        if (left.empty()) left = friends;
    }
}

std::shared_ptr<AbstractPointer> StoryMap::CreatePointer() {
    mMarker = Make<StoryMapPointer>([this](const std::string& name) { return GetNodeByName(name); });
    mMarker->AddEventListener(PointerEvent::POINTER_STOP_MOVING, {this, &StoryMap::OnPointerStopped});
    return mMarker;
}

// Goes from the saved node id to its template and from there to the node's name. If either step
// finds nothing, the first node of the sorted list serves, which exists because OnSceneReady
// rejects an empty map.
NodePointer StoryMap::StartingNode() const {
    const auto found =
        Cache().GetStoryNodeTemplateByStoryNodeId(Progression().storyMapId, Progression().storyNodeId);
    const auto node = found ? GetNodeByName(std::to_string(found->xmlNodeName)) : nullptr;
    return node ? node : NodeList().front();
}

void StoryMap::OnMapInitDone() {
    for (const char* const name : {"node", "pointer"})
        if (auto* const layer = Scene().GetLayerByName(name))
            layer->SetPosition(MAP_X_OFFSET * layer->ScaleX(), MAP_Y_OFFSET * layer->ScaleY());
    ShowWhatWaits();
    // The story popup opens by itself only when the player enters a new map, not when he comes
    // back to a saved node.
    if (Progression().storyNodeId == MapProgression::ENTERING_STORY_MAP &&
        Campaign().IsNewStoryMap(Progression().storyMapId))
        if (auto* const hud = IHudModule::Find()) hud->DisplayStoryPopup();
}

bool StoryMap::HasLeft() const { return Progression().storyNodeId == MapProgression::ON_WORLD_MAP; }

bool StoryMap::IsBusy() const { return mBlocker || IScreens::Current().IsPopupDisplayed(); }

void StoryMap::OnNodeTapped(const NodePointer& node) {
    // A second finger may have lain on the node when the first one opened a popup. The marker must stay where
    // the player has accepted something.
    if (HasLeft() || IsBusy()) return;
    // A tap during a walk only stops the marker, whichever node was hit, and saves the node it is
    // at.
    if (mMarker->IsMoving()) {
        mMarker->StopMoving();
        return SavePlace();
    }
    if (node != mMarker->CurrentNode()) return Walk(node);
    if (node->Type() == NodeTypes::TELEPORT) return mMarker->MovePointer();
    Activate();
}

void StoryMap::Walk(const NodePointer& goal) {
    auto route = Ways().FindPath(mMarker->CurrentNode()->Name(), goal->Name());
    if (route.empty()) return ShowInfo("map_hold_it", "map_clear_a_path");
    // The walk may end in a duel, so the pictures are requested before the marker sets off.
    cardgame::CardBattleModule::LoadPicturesAhead();
    mMarker->MovePointer(std::move(route));
}

void StoryMap::OnPointerStopped(const PointerEvent& event) {
    // After EndChapter, SavePlace would overwrite ON_WORLD_MAP with a story node and so undo the
    // departure.
    if (HasLeft()) return;
    SavePlace();
    LookAround();
    if (!event.wasAmbushed) return Activate();
    Block();
    mAnimHandler->PlayAmbushAnim({this, [this] {
                                      Unblock();
                                      // An ambush goes straight to the duel: no offer, no energy
                                      // check, and 0 for no chosen star.
                                      StartDuel(0);
                                  }});
}

void StoryMap::SavePlace() {
    if (CurrentStoryNode().id == 0) return;  // the save doesn't know this node
    Progression().storyMapId = CurrentStoryNode().storyMapId;
    Progression().storyNodeId = CurrentStoryNode().id;
}

void StoryMap::Activate() {
    const NodePointer node = mMarker->CurrentNode();
    switch (node->Type()) {
        case NodeTypes::DUEL:
            return ActivateDuel(dynamic_cast<DuelNode&>(*node));
        case NodeTypes::TREASURE:
            return ActivateTreasure();
        case NodeTypes::TUTORIAL:
            return StartTutorial();
        case NodeTypes::END:
            return EndChapter(dynamic_cast<const EndNode&>(*node));
        case NodeTypes::START:
            if (auto* const hud = IHudModule::Find()) hud->DisplayStoryPopup();
            return;
        default:
            return;
    }
}

void StoryMap::ActivateDuel(DuelNode& node) {
    node.OfferDuel({this, [this](std::int32_t star) {
                        PayEnergy({this, [this, star] { StartDuel(star); }});
                    }});
}

void StoryMap::ActivateTreasure() {
    if (CurrentStoryNode().completed) return ShowInfo("map_reward_claimed", "map_already_claimed_treasure");
    PayEnergy({this, &StoryMap::OpenTreasure});
}

// Checks the energy and plays the cost, but deducts nothing itself. With a cost of 5, an energy of
// 5 is enough, while 4 brings up the popup and onPaid is not called. A cost of 0 or a missing
// energy manager goes on at once.
void StoryMap::PayEnergy(platform::Callback<void()> onPaid) {
    const std::int32_t cost = mMarker->CurrentNode()->EnergyCost();
    const auto* const energies = ManagerA::GetManager<project::EnergyManager>();
    if (cost <= 0 || !energies) return onPaid();
    const auto& energy = energies->CurrentEnergy();
    if (!energy || energy->energy < cost) {
        PopupManagerUtil::ShowOutOfEnergyPopup();
        return;
    }
    Block();
    mAnimHandler->PlayEnergyCostAnim(*mMarker->Pointer(), cost, {this, [this, onPaid] {
                                                                     // The blocker goes before onPaid runs, because
                                                                     // StartDuel may put up a new one while a friend's
                                                                     // deck loads, and a later Unblock would remove that.
                                                                     Unblock();
                                                                     onPaid();
                                                                 }});
}

void StoryMap::OpenTreasure() {
    if (auto* const reporting = common::FindManager<core::ReportingManager>())
        reporting->QuickReport(core::AnalyticEventTypes::OPEN_A_TREASURE);
    const NodePointer node = mMarker->CurrentNode();
    const std::int32_t id = CurrentStoryNode().id;
    Campaign().CompleteStoryNode(id, CurrentStoryNode().storyMapId);
    node->SetBDStoryNode(Cache().GetStoryNodeById(id));  // the campaign has replaced the node's record
    if (auto* const energies = ManagerA::GetManager<project::EnergyManager>())
        energies->DoConsumeEneryRequest(CurrentStoryNode().storyNodeTemplateId, true);
    node->ShowCheckMark();
    AddHudStory(*node, id, CurrentStoryNode().storyMapId, StoryOf(*node));
    // With the treasure taken, more nodes may be within reach. The walkable values must be updated
    // first, as the three calls below all depend on them.
    UnlockPathCompleted();
    ShowWays();
    ShowWhatWaits();
    LookAround();
}

void StoryMap::StartTutorial() {
    DuelData duel = mMarker->CurrentNode()->GetDuelData();
    duel.selectedTutorial =
        cardgame::GetTutorialByWorldId(Chapter() + 1).value_or(duel::EFlowHandlerList::NONE);
    IScreens::Current().LeaveFor(EGlintModuleDefinition::CARD_GAME, std::move(duel));
}

void StoryMap::StartDuel(std::int32_t star) {
    const NodePointer node = mMarker->CurrentNode();
    // LoadFriendDeck calls this method again once the deck is set, and then the duel goes ahead.
    if (const auto friendNode = std::dynamic_pointer_cast<DuelFriendNode>(node);
        friendNode && !friendNode->DeckLoaded())
        return LoadFriendDeck(friendNode, star);

    DuelData duel = node->GetDuelData();
    if (star > 0) {
        duel.activedStar = star;
        const auto& stars = node->BDStoryNode()->storyStars;
        // Stars count from 1 here but their order from 0, so star 2 looks for starOrder 1. If
        // there is none, starCompletion keeps its value.
        const auto chosen = std::ranges::find(stars, star - 1, &project::StoryNodeStar::starOrder);
        if (chosen != stars.end()) duel.starCompletion = static_cast<std::int32_t>((*chosen)->completionType);
    }
    const auto powerUps = ManagerA::Require<project::InventoryManagerGame>().GetCompletePowerUpsList();
    duel.playerPowerUpList.assign(powerUps.begin(), powerUps.end());
    duel.selectedDeck = project::DeckUtil::GetSelectedDeck(CardSeriesLimit());
    IScreens::Current().LeaveFor(EGlintModuleDefinition::CARD_GAME, std::move(duel));
}

void StoryMap::LoadFriendDeck(const std::shared_ptr<DuelFriendNode>& node, std::int32_t star) {
    // Both the server's answer and the timeout end here. The first sets the deck and starts the
    // duel, the second finds the deck loaded and does nothing.
    const auto onDeck = [this, node, star](const std::string& deck) {
        if (node->DeckLoaded()) return;
        node->SetDeck(deck);
        Unblock();
        StartDuel(star);
    };
    // Comes before the early return, because onDeck takes the blocker away again and may run at
    // once.
    Block();
    auto* const arena = common::FindManager<project::ArenaManagerVEX>();
    if (!node->Friend() || !arena || !project::VEXMLogin::IsConnected()) return onDeck("");
    // A server that is slow to answer must not keep the player waiting.
    platform::Runtime::Current().loop.CallLater(FRIEND_DECK_TIME_OUT, {this, [onDeck] { onDeck(""); }});
    arena->GetFriendDeckByExternalId(node->Friend()->ExternalId, {this, onDeck});
}

void StoryMap::EndChapter(const EndNode& node) {
    Campaign().CompleteStoryNode(CurrentStoryNode().id, CurrentStoryNode().storyMapId);
    if (node.IsLastOfStory())
        IScreens::Current().ShowPopup(std::make_shared<project::EndGamePopupData>());
    else
        Campaign().UnlockWorldNode(node.WordIdUnlock());
    Progression().storyMapId = 0;
    // From here on HasLeft is true, so taps and marker events during the departure are ignored.
    Progression().storyNodeId = MapProgression::ON_WORLD_MAP;
    IScreens::Current().LeaveFor(EGlintModuleDefinition::MAP);
}

// There is one blocker at most, so a second Block adds nothing and a single Unblock clears it.
void StoryMap::Block() {
    using mobile::LayerElementManager;
    if (mBlocker) return;
    const platform::Stage& stage = platform::Runtime::Current().stage;
    mBlocker = LayerElementManager::GetLayer(project::EElementLayerList::HUD)
                   .AddChild(Make<utils::Blocker>(stage.StageWidth(), stage.StageHeight()));
}

void StoryMap::Unblock() {
    if (const auto blocker = std::exchange(mBlocker, nullptr)) blocker->Discard();
}

// The blocker lies in the HUD layer, not in this map, so it must be removed by hand. Ending the
// animation drops its handler, so the duel or treasure that was to follow it doesn't start on a
// map that is gone.
void StoryMap::Dispose() {
    Unblock();
    mAnimHandler->Dispose();
    AbstractMap::Dispose();
}

}  // namespace driftpeak::screen::map
