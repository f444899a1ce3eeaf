/*
 * Turns the scene's properties and the player's record into the look and the tooltip of a chapter.
 * SetPropertyList has to run first, because it creates the label that SetBDWorldNode shows or
 * hides. The record then decides visibility, frame and pulse. Describe reads the same record, so
 * it needs one that isn't null.
 */
#include "driftpeak/module/map/node/WorldNode.hpp"

#include "common/core/engine/EGameEnvironments.hpp"
#include "driftpeak/module/map/enum/WorldNodeEnum.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"

namespace driftpeak::screen::map {

namespace {

// The clip's frames for a node at rest. Behind each one stands the frame of its pressed look.
enum RestFrame : std::size_t { FRAME_YELLOW = 0, FRAME_GREEN = 2, FRAME_BLUE = 4, FRAME_PINK = 6 };

}  // namespace

void WorldNode::SetPropertyList(const Properties& properties) {
    XMLNode::SetPropertyList(properties);
    mLabel = AddLabel({.x = 2, .y = 65, .width = 60, .height = 37, .size = 27}, GetProperty("displayname"));
}

bool WorldNode::IsSideMap() const {
    // A missing property and "0" mean no. Other texts mean yes, even "false".
    const std::string side = GetProperty("sidemap");
    return !side.empty() && side != "0";
}

void WorldNode::SetBDWorldNode(std::shared_ptr<project::WorldNode> node) {
    mWorldNode = std::move(node);
    // No record counts as locked, and a locked chapter isn't shown as completed, whatever its
    // record says.
    const bool isVisible = mWorldNode && !mWorldNode->locked;
    const bool isCompleted = isVisible && mWorldNode->completed;
    Clip().SetVisible(isVisible);
    // The label isn't a child of the clip, so hiding the clip alone would leave it on the map.
    mLabel->SetVisible(isVisible);
    if (IsSideMap())
        Clip().SetCurrentFrame(isCompleted ? FRAME_PINK : FRAME_BLUE);
    else
        Clip().SetCurrentFrame(isCompleted ? FRAME_GREEN : FRAME_YELLOW);
    ShowPulse(isVisible && !isCompleted);
}

std::optional<NodeDescription> WorldNode::Describe() const {
    // A node whose maptoload is 5 builds the enum from 4.
    const WorldNodeEnum place{MapToLoad() - 1};
    const std::string chapter = std::to_string(place.id);
    std::string text =
        project::Localize(project::ELocalizationName::MAP, "WORLD_NODE_INFO_MAP_ID_" + chapter);
    if (!common::IsReleased())
        text += "\nDebug Start Date : " + GetProperty("UnlockStartDate") +
                "\nDebug End Date : " + GetProperty("UnlockStartEnd");
    return NodeDescription{
        .name = project::Localize(project::ELocalizationName::WORLD_MAP, "NAME_CHAPTER" + chapter),
        .text = std::move(text),
        .stars =
            std::to_string(mWorldNode->fullyCompletedTotal) + "/" + std::to_string(mWorldNode->starTotal),
        .picture = place.Background(),
        .isCompleted = mWorldNode->completed};
}

}  // namespace driftpeak::screen::map
