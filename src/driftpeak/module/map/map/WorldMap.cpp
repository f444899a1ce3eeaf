/*
 * Shows the chapters as nodes and leads into the one the player picks. InitialiseNode ties each
 * node to its record, and the later steps, from the first chapter's pulse to the popup, rely on
 * that. A tap moves the marker and asks the player in a popup; only a yes there writes the new
 * place to the progression and leaves for the chapter.
 */
#include "driftpeak/module/map/map/WorldMap.hpp"

#include "driftpeak/module/contextual/VEXMContextualUtil.hpp"
#include "driftpeak/module/map/node/WorldNode.hpp"
#include "driftpeak/module/map/popup/WorldNodeInfoPopup.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::screen::map {

using project::EGlintModuleDefinition;
using project::IScreens;
using project::MapProgression;

void WorldMap::LoadContent() { LoadWorldXML("asset/world/worldmap.xml"); }

// The lock is lifted before the check for the story entry, so a chapter that opens here gets its
// entry on the same load. A node without a record gets none.
void WorldMap::InitialiseNode(const NodePointer& node) {
    auto& worldNode = dynamic_cast<WorldNode&>(*node);
    const auto record = Cache().GetWorldNodeByXmlNodeName(Progression().worldMapId, node->XmlNodeName());
    // A chapter can be opened by another one that has no way to it.
    if (record && record->locked && worldNode.UnlockByNodeId() != 0 &&
        Cache().GetUnlockByLinkedNodeTemplateId(worldNode.UnlockByNodeId())) {
        record->locked = false;
        VEXMContextualUtil::ValidateContextualSeries2Unlock({record->worldNodeTemplateId});
    }
    worldNode.SetBDWorldNode(record);
    if (record && !record->locked && !worldNode.IsSideMap())
        AddHudStory(*node, record->id, record->worldMapId,
                    {"World Map",
                     project::Localize(project::ELocalizationName::MAP, node->GetProperty("hudstoryid"))});
}

// A mist shows just while the node named by its "hides" property is invisible. If no node has that
// name, the mist stays as it is.
void WorldMap::AddMapSpecificElements() {
    constexpr std::int32_t FIRST_CHAPTER = 1;
    for (const NodePointer& node : NodeList()) {
        auto& worldNode = dynamic_cast<WorldNode&>(*node);
        const auto& record = worldNode.BDWorldNode();
        if (record && record->worldNodeTemplateId == FIRST_CHAPTER && !record->completed)
            worldNode.PulseWithoutPause();
    }
    for (const auto& mist : Things())
        if (const NodePointer hidden = GetNodeByName(mist->GetProperty("hides")))
            mist->Visual()->Visual()->SetVisible(!hidden->IsVisible());
}

bool WorldMap::IsWaiting(const XMLNode& node) const {
    const auto storyMap = Cache().GetStoryMapByTemplateId(dynamic_cast<const WorldNode&>(node).MapToLoad());
    return node.IsVisible() && storyMap && Campaign().IsNewStoryMap(storyMap->id);
}

bool WorldMap::IsOpen(const XMLNode& node) const { return node.IsVisible(); }

std::shared_ptr<AbstractPointer> WorldMap::CreatePointer() { return platform::Make<WorldMapPointer>(); }

// EnterChapter stores the node's XmlNodeName as this id, so the marker starts at the chapter
// entered last. If no node has that name, the first one is taken, so the list must not be empty.
NodePointer WorldMap::StartingNode() const {
    const auto node = GetNodeByName(std::to_string(Progression().worldMapNodeId));
    return node ? node : NodeList().front();
}

void WorldMap::OnNodeTapped(const NodePointer& node) {
    if (IScreens::Current().IsPopupDisplayed()) return;
    const auto worldNode = std::dynamic_pointer_cast<WorldNode>(node);
    ChangePointerPositionByNodeTemplateId(node->XmlNodeName());
    const auto info = std::make_shared<WorldNodeInfoPopupData>();
    info->mapToLoad = worldNode->MapToLoad();
    info->worldNode = worldNode->BDWorldNode();
    info->cardSeriesLimitation = worldNode->CardSerieLimit();
    IScreens::Current().ShowPopup(info, {this, [this, worldNode](const project::PopupAnswer& answer) {
                                             if (answer.Get<bool>() == true) EnterChapter(*worldNode);
                                         }});
}

// Without a record of the story map nothing is written and the player stays here. Otherwise the
// whole place is set before LeaveFor.
void WorldMap::EnterChapter(const WorldNode& node) {
    const auto storyMap = Cache().GetStoryMapByTemplateId(node.MapToLoad());
    if (!storyMap) return;
    Progression().storyMapId = storyMap->id;
    Progression().storyNodeId = MapProgression::ENTERING_STORY_MAP;
    Progression().worldMapNodeId = node.XmlNodeName();
    IScreens::Current().LeaveFor(EGlintModuleDefinition::MAP);
}

}  // namespace driftpeak::screen::map
