// The nodes of story maps without a duel of their own.
#pragma once

#include "driftpeak/module/map/node/XMLNode.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"

namespace driftpeak::screen::map {

// Where a chapter begins, and its story is told.
class StartNode : public XMLNode {
public:
    StartNode(std::string name, VisualPointer visual)
        : XMLNode(std::move(name), std::move(visual), NodeTypes::START) {}

    void SetPropertyList(const Properties& properties) override {
        XMLNode::SetPropertyList(properties);
        AddLabel({.x = 6, .y = 37, .width = 75, .height = 26, .size = 20},
                 project::Localize(project::ELocalizationName::MAP, "STORY"));
    }
};

// Leads back to the world map, and opens chapters there.
class EndNode : public XMLNode {
public:
    EndNode(std::string name, VisualPointer visual)
        : XMLNode(std::move(name), std::move(visual), NodeTypes::END) {}

    void SetPropertyList(const Properties& properties) override {
        XMLNode::SetPropertyList(properties);
        AddLabel({.x = 9, .y = 35, .width = 71, .height = 30, .size = 24},
                 project::Localize(project::ELocalizationName::MAP, "END"));
    }
    // The templates of the world map's nodes that this end of a chapter opens.
    std::vector<std::int32_t> WordIdUnlock() const { return GetIntegerList("worldId"); }
    bool IsLastOfStory() const { return GetProperty("worldId") == "0"; }
};

class TreasureNode : public XMLNode {
public:
    TreasureNode(std::string name, VisualPointer visual)
        : XMLNode(std::move(name), std::move(visual), NodeTypes::TREASURE) {}

    std::optional<NodeDescription> Describe() const override {
        return NodeDescription{.name = project::Localize(project::ELocalizationName::MAP, "TREASURE"),
                               .energyCost = EnergyCost()};
    }
    void ShowUnknown() override { AddOverlay("maplibrary_unknown", 0, 0); }
};

// Takes the player to another teleport node, far away on the same map.
class TeleportNode : public XMLNode {
public:
    TeleportNode(std::string name, VisualPointer visual)
        : XMLNode(std::move(name), std::move(visual), NodeTypes::TELEPORT) {}

    std::optional<NodeDescription> Describe() const override {
        return NodeDescription{.name = project::Localize(project::ELocalizationName::MAP, "TELEPORT"),
                               .energyCost = EnergyCost()};
    }
    void ShowUnknown() override { AddOverlay("maplibrary_unknown", 0, 0); }
};

// A stop on the way, where others may lie in wait.
class TravelNode : public XMLNode {
public:
    TravelNode(std::string name, VisualPointer visual)
        : XMLNode(std::move(name), std::move(visual), NodeTypes::TRAVEL) {}

    Names NodeLocked() const override {
        return BDStoryNode()->completed ? Names() : GetNodeNames("nodelocked");
    }
    // How probable an ambush is, from 0 to 1.
    double Ambush() const { return GetNumber("ambush"); }
    DuelData GetDuelData() const override {
        DuelData duel = XMLNode::GetDuelData();
        duel.cardGameContext = duel::ECardGameContext::AMBUSH_CONTEXT;
        return duel;
    }
};

}  // namespace driftpeak::screen::map
