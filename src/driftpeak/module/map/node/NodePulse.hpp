// Draws the eye to a node where something waits: a halo that breathes, and from it a ring that opens from
// time to time.
#pragma once

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/MovieClip.hpp"

namespace driftpeak::screen::map {

class NodePulse : public platform::DisplayContainer {
public:
    // The pulse has its upper left corner where the node has its own.
    explicit NodePulse(double nodeSize) : mNodeSize(nodeSize) {}

    // From now on, one ring follows the other without a pause.
    void GoOnWithoutPause();
    // Called once a frame.
    void Update();

protected:
    void OnCreated() override;

private:
    // Hides the ring, until it is time for the next one.
    void Reset();

    const double mNodeSize;
    std::shared_ptr<platform::DisplayObject> mHalo;
    std::shared_ptr<platform::MovieClip> mClip;
    std::int32_t mAge = 0;    // how long the pulse has been there, in updates
    std::int32_t mDelay = 0;  // updates until the next ring opens; below 0 while one plays
    bool mHasPauses = true;
};

}  // namespace driftpeak::screen::map
