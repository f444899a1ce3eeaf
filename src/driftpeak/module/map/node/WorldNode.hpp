// A chapter on the world map. Open ones draw the eye with a pulse from time to time.
#pragma once

#include "driftpeak/module/map/node/XMLNode.hpp"

namespace driftpeak::screen::map {

class WorldNode : public XMLNode {
public:
    WorldNode(std::string name, VisualPointer visual)
        : XMLNode(std::move(name), std::move(visual), NodeTypes::WORLD) {}

    void SetPropertyList(const Properties& properties) override;
    // The template of the chapter's story map.
    std::int32_t MapToLoad() const { return GetInteger("maptoload"); }
    bool IsSideMap() const;
    // The template of the world node that opens this one when its chapter is completed; 0 for none.
    std::int32_t UnlockByNodeId() const { return GetInteger("UnlockByNodeId"); }
    std::int32_t CardSerieLimit() const { return GetInteger("cardSerieLimit"); }

    const std::shared_ptr<project::WorldNode>& BDWorldNode() const { return mWorldNode; }
    // Shows the chapter as the player's record has it: not at all while it is locked.
    void SetBDWorldNode(std::shared_ptr<project::WorldNode> node);

    std::optional<NodeDescription> Describe() const override;

private:
    std::shared_ptr<project::WorldNode> mWorldNode;
    std::shared_ptr<platform::TextField> mLabel;
};

}  // namespace driftpeak::screen::map
