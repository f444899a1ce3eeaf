// A duel that teaches something: it begins at once, and brings the player's deck.
#pragma once

#include "driftpeak/module/map/node/DuelNode.hpp"

namespace driftpeak::screen::map {

class TutorialNode : public DuelNode {
public:
    TutorialNode(std::string name, VisualPointer visual)
        : DuelNode(std::move(name), std::move(visual), NodeTypes::TUTORIAL) {}

    void SetPropertyList(const Properties& properties) override {
        DuelNode::SetPropertyList(properties);
        AddLabel({.x = 6, .y = 40, .width = 75, .height = 20, .size = 14},
                 project::Localize(project::ELocalizationName::MAP, "TUTORIAL"));
    }
};

}  // namespace driftpeak::screen::map
