// The player's marker, with their picture: stands on a node.
#pragma once

#include "driftpeak/module/map/node/XMLNode.hpp"

namespace driftpeak::screen::map {

class AbstractPointer : public platform::EventDispatcher, public platform::IDisposable {
public:
    // Takes how far the marker stands from the corner of its node's clip, and how large it is.
    AbstractPointer(platform::Point offset, double scale) : mOffset(offset), mScale(scale) {}

    // The marker as an object of the scene, whose camera follows it.
    const std::shared_ptr<scrolling::WorldObject>& Pointer() const { return mPointer; }
    const NodePointer& CurrentNode() const { return mCurrentNode; }
    // Puts the marker on a node at once, without a way there.
    void UpdateCurrentPosition(const NodePointer& node);

    void Dispose() override { RemoveEventListeners(); }

protected:
    void OnCreated() override;

private:
    const platform::Point mOffset;
    const double mScale;
    std::shared_ptr<scrolling::WorldObject> mPointer;
    NodePointer mCurrentNode;
};

// The marker on the world map: it jumps from node to node.
class WorldMapPointer : public AbstractPointer {
public:
    WorldMapPointer() : AbstractPointer({7, -15}, 0.65) {}
};

}  // namespace driftpeak::screen::map
