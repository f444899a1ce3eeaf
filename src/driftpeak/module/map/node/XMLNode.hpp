// A node of a map: what the scene says of it, its record, and what a touch on it does.
//
// The properties of a node are texts, and stand in the scene by exact names. A missing number is 0.
#pragma once

#include <vector>

#include "driftpeak/duel/DuelData.hpp"
#include "driftpeak/module/map/node/NodeEvent.hpp"
#include "driftpeak/module/map/node/NodePulse.hpp"
#include "driftpeak/module/map/tooltip/NodeTooltip.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/input/Touch.hpp"
#include "scrollingengine2d/scene/WorldObject.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::map {

using duel::DuelData;
using project::NodeTypes;

class XMLNode : public scrolling::WorldObject {
public:
    using Names = std::vector<std::string>;

    XMLNode(std::string name, VisualPointer visual, NodeTypes type)
        : WorldObject(std::move(name), std::move(visual)), mType(type) {}

    NodeTypes Type() const { return mType; }
    // The name as a number, by which records know the node.
    std::int32_t XmlNodeName() const { return LeadingInteger(Name()); }

    void SetPropertyList(const Properties& properties) override;
    std::int32_t EnergyCost() const { return mEnergyCost; }
    // The names of the nodes to which the marker can go from here.
    const Names& NodeLink() const { return mNodeLink; }
    // The nodes that stay closed until this one is completed.
    virtual Names NodeLocked() const { return {}; }

    // For the nodes of story maps: the player's record, which the map gives it.
    const std::shared_ptr<project::StoryNode>& BDStoryNode() const { return mStoryNode; }
    void SetBDStoryNode(std::shared_ptr<project::StoryNode> node) { mStoryNode = std::move(node); }

    // What a duel at this node is opened with.
    virtual DuelData GetDuelData() const;

    // What the tooltip says when the mouse points at the node. Nothing for nodes without a tooltip.
    virtual std::optional<NodeDescription> Describe() const { return std::nullopt; }

    // Lays a sign over the node: the first says that the player can't come here yet, the second that they
    // have completed it.
    virtual void ShowUnknown() {}
    void ShowCheckMark() { AddOverlay("maplibrary_piccheck", 52, 37); }
    // Nodes that the player can't reach yet are shown dim.
    void ShowOpen(bool isOpen);
    // Lets the node pulse while something waits there for the player.
    void ShowPulse(bool isVisible);
    // Lets the node pulse all the time. Used for the node where a new player begins.
    void PulseWithoutPause();
    void Update() override;

    bool IsVisible() const { return Clip().Visible(); }

protected:
    void OnCreated() override;

    static std::int32_t LeadingInteger(const std::string& text);
    std::int32_t GetInteger(std::string_view property) const;
    double GetNumber(std::string_view property) const;
    // Splits a property at its commas. If the node has no such property, the list has one entry: an empty
    // text, or 0.
    Names GetList(std::string_view property) const;
    std::vector<std::int32_t> GetIntegerList(std::string_view property) const;
    // The names of nodes that a property lists. "0" and an empty property name none.
    Names GetNodeNames(std::string_view property) const;

    platform::MovieClip& Clip() const;
    // Adds a clip over the node, at a place relative to the node's own clip. It takes no touches.
    std::shared_ptr<platform::MovieClip> AddOverlay(std::string_view clip, double x, double y);
    // Adds a picture in the middle of the node's medal. It grows dim and is pressed together with the medal.
    void AddFace(std::string_view picture);
    void AddToNode(const platform::DisplayPointer& object, double x, double y);
    std::shared_ptr<platform::TextField> AddLabel(const utils::GlintTextFormat& format, std::string text);

private:
    void OnTouch(platform::TouchEvent& event);
    void ShowPressed(bool isPressed);

    const NodeTypes mType;
    std::int32_t mEnergyCost = 0;
    Names mNodeLink;
    std::shared_ptr<project::StoryNode> mStoryNode = std::make_shared<project::StoryNode>();
    std::shared_ptr<platform::Image> mFace;
    std::shared_ptr<NodePulse> mPulse;
};
using NodePointer = std::shared_ptr<XMLNode>;

}  // namespace driftpeak::screen::map
