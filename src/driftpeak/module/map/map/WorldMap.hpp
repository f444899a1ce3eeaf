// The map of all chapters: a tap on one tells of it, and leads there.
#pragma once

#include "driftpeak/module/map/map/AbstractMap.hpp"

namespace driftpeak::screen::map {

class WorldNode;

class WorldMap : public AbstractMap {
public:
    void LoadContent() override;
    const shared::ESettingModuleName& SettingName() const override { return shared::WORLD_MAP; }

private:
    void InitialiseNode(const NodePointer& node) override;
    void AddMapSpecificElements() override;
    bool IsOpen(const XMLNode& node) const override;
    // True for an open chapter in which the player has completed nothing yet.
    bool IsWaiting(const XMLNode& node) const override;
    std::shared_ptr<AbstractPointer> CreatePointer() override;
    NodePointer StartingNode() const override;
    void OnNodeTapped(const NodePointer& node) override;

    void EnterChapter(const WorldNode& node);
};

}  // namespace driftpeak::screen::map
