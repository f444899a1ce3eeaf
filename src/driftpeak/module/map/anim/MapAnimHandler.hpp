// The two animations of story maps: what a node costs, and an ambush. They play on the logic frames, and the
// player can't touch anything meanwhile.
#pragma once

#include "platform/display/MovieClip.hpp"
#include "platform/text/TextField.hpp"
#include "scrollingengine2d/scene/WorldObject.hpp"

namespace driftpeak::screen::map {

class MapAnimHandler : public platform::Object {
public:
    using DoneHandler = platform::Callback<void()>;

    // Plays over the marker what a node costs.
    void PlayEnergyCostAnim(const scrolling::WorldObject& marker, std::int32_t cost, DoneHandler onDone);
    // Plays the animation of an ambush in the middle of the stage.
    void PlayAmbushAnim(DoneHandler onDone);
    // Ends the animation. Its handler is not called.
    void Dispose();

private:
    // Shows an object until the clip has ended. The clip is the object itself, or a part of it.
    void Play(platform::DisplayPointer shown, std::shared_ptr<platform::MovieClip> clip, DoneHandler onDone);
    void Update(std::uint32_t frames);

    platform::DisplayPointer mShown;
    std::shared_ptr<platform::MovieClip> mClip;
    std::shared_ptr<platform::TextField> mCost;
    DoneHandler mOnDone;
};

}  // namespace driftpeak::screen::map
