#include "driftpeak/module/map/node/NodePulse.hpp"

#include <cmath>

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::screen::map {

void NodePulse::OnCreated() {
    constexpr double SIZE = 64;  // the size of the nodes for which the pulse is painted
    DisplayContainer::OnCreated();
    mHalo = AddChild(mobile::Assets().GetImage("map_worldnodehalo"));
    mClip = AddChild(mobile::Assets().GetMovieClip("map_worldnodepulseanim"));
    for (const platform::DisplayPointer& picture : {mHalo, platform::DisplayPointer(mClip)})
        picture->SetPosition(-24.7, -30.15);
    SetScale(mNodeSize / SIZE);
    Reset();
}

void NodePulse::GoOnWithoutPause() {
    mHasPauses = false;
    mDelay = 0;
}

void NodePulse::Reset() {
    constexpr double SHORTEST_DELAY = 150;
    constexpr double LONGEST_DELAY = 500;
    mClip->SetCurrentFrame(0);
    mClip->SetVisible(false);
    mDelay = mHasPauses ? tovra::Random().Integer(SHORTEST_DELAY, LONGEST_DELAY) : 0;
}

void NodePulse::Update() {
    constexpr double BREATH = 25;  // updates
    // Each change has the whole map drawn, so there are no more than the eye can tell apart.
    constexpr double STEPS = 32;
    mHalo->SetAlpha(std::round((0.8 + 0.2 * std::sin(++mAge / BREATH)) * STEPS) / STEPS);
    if (mDelay >= 0) return mClip->SetVisible(--mDelay < 0);
    if (mClip->CurrentFrame() + 1 >= mClip->NumFrames()) return Reset();
    mClip->SetCurrentFrame(mClip->CurrentFrame() + 1);
}

}  // namespace driftpeak::screen::map
