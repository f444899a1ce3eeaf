#include "driftpeak/module/map/map/WorldMap.hpp"

#include <cmath>

#include "driftpeak/module/contextual/VEXMContextualUtil.hpp"
#include "driftpeak/module/map/node/WorldNode.hpp"
#include "driftpeak/module/map/popup/WorldNodeInfoPopup.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::screen::map {

using project::EGlintModuleDefinition;
using project::IScreens;
using project::MapProgression;

namespace {

// Looks at the marker and the next chapter, until the marker leaves its place.
class Outlook : public scrolling::IFocus {
public:
    Outlook(const AbstractPointer& marker, const NodePointer& next)
        : mMarker(marker), mStart(marker.CurrentNode()), mNext(next) {}

    platform::Point FocusPoint() const override {
        const platform::Point place = mMarker.Pointer()->FocusPoint();
        if (mMarker.CurrentNode() != mStart) return place;
        const platform::Point next = mNext->FocusPoint();
        return {(place.x + next.x) / 2, (place.y + next.y) / 2};
    }

private:
    const AbstractPointer& mMarker;
    const NodePointer mStart;
    const NodePointer mNext;
};

}  // namespace

void WorldMap::LoadContent() { LoadWorldXML("asset/world/worldmap.xml"); }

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

void WorldMap::AddMapSpecificElements() {
    constexpr std::int32_t FIRST_CHAPTER = 1;
    for (const NodePointer& node : NodeList()) {
        auto& worldNode = dynamic_cast<WorldNode&>(*node);
        const auto& record = worldNode.BDWorldNode();
        const bool isFirst = record && record->worldNodeTemplateId == FIRST_CHAPTER && !record->completed;
        if (isFirst || IsNew(worldNode)) worldNode.PulseWithoutPause();
    }
}

bool WorldMap::IsNew(const WorldNode& node) const {
    const auto storyMap = Cache().GetStoryMapByTemplateId(node.MapToLoad());
    return node.IsVisible() && storyMap && Campaign().IsNewStoryMap(storyMap->id);
}

std::shared_ptr<const scrolling::IFocus> WorldMap::Focus() {
    constexpr double PART_IN_VIEW = 0.8;
    const platform::Rectangle& view = Scene().ScrollingCamera().ViewPort();
    const platform::Point place = Marker().Pointer()->FocusPoint();
    for (const NodePointer& node : NodeList()) {
        const platform::Point next = node->FocusPoint();
        if (node == Marker().CurrentNode() || !IsNew(dynamic_cast<const WorldNode&>(*node)) ||
            std::abs(next.x - place.x) > PART_IN_VIEW * view.width ||
            std::abs(next.y - place.y) > PART_IN_VIEW * view.height)
            continue;
        return mOutlook = std::make_shared<Outlook>(Marker(), node);
    }
    return AbstractMap::Focus();
}

bool WorldMap::IsOpen(const XMLNode& node) const { return node.IsVisible(); }

std::shared_ptr<AbstractPointer> WorldMap::CreatePointer() { return platform::Make<WorldMapPointer>(); }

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

void WorldMap::EnterChapter(const WorldNode& node) {
    const auto storyMap = Cache().GetStoryMapByTemplateId(node.MapToLoad());
    if (!storyMap) return;
    Progression().storyMapId = storyMap->id;
    Progression().storyNodeId = MapProgression::ENTERING_STORY_MAP;
    Progression().worldMapNodeId = node.XmlNodeName();
    IScreens::Current().LeaveFor(EGlintModuleDefinition::MAP);
}

}  // namespace driftpeak::screen::map
