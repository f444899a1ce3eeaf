/*
 * Moves a single clip from place to place, driven by a timer. Each tick either rests or asks
 * `FindNext` for a place that may glow and shows the clip there. `mNext` outlives a stop, so a
 * restart goes on where the round was left, while `mGlowCount` begins anew.
 */
#include "driftpeak/module/cardgame/feedback/animation/GlowAnimBO.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::cardgame {

GlowAnimBO::GlowAnimBO(DuelSession& session, const char* clip, const Rhythm& rhythm)
    : mSession(session), mRhythm(rhythm), mClip(mobile::Assets().GetMovieClip(clip)) {
    mClip->SetTouchable(false);
}

GlowAnimBO::~GlowAnimBO() { mClip->RemoveFromParent(); }

void GlowAnimBO::OnCreated() {
    mTimer = platform::Make<platform::Timer>(mRhythm.delay, 0,
                                             platform::Callback<void()>(this, &GlowAnimBO::OnTick));
}

void GlowAnimBO::UpdatePosList(std::vector<platform::Point> positions) {
    mPositions = std::move(positions);
    mMayGlow.assign(mPositions.size(), true);
    mNext = 0;
}

void GlowAnimBO::StartAnim() {
    mGlowCount = 0;
    mTimer->Restart();
    // The first glow comes at once, not only after the first delay.
    OnTick();
}

void GlowAnimBO::StopAnim() {
    mTimer->Stop();
    mClip->Stop();
    mClip->RemoveFromParent();
}

// With 3 glows in a row, a delay of 300 and a pause of 900, three ticks glow, the fourth takes the
// clip away and sets 900, and the fifth sets 300 and glows again. A tick that finds no place
// counts as a glow, too.
void GlowAnimBO::OnTick() {
    const bool isPause = mRhythm.glowsInARow > 0 && mGlowCount == mRhythm.glowsInARow;
    mTimer->SetDelay(isPause ? mRhythm.pause : mRhythm.delay);
    mGlowCount = isPause ? 0 : mGlowCount + 1;
    if (!isPause && FindNext()) return Glow();
    mClip->RemoveFromParent();
}

// Finds the next place that may glow, from `mNext` on. False if there is none; then `mNext` stays.
bool GlowAnimBO::FindNext() {
    // The two lists are set separately and may differ in length.
    const std::size_t count = std::min(mPositions.size(), mMayGlow.size());
    for (std::size_t i = 0; i < count; ++i) {
        // After the last of three places `mNext` is 3, and 3 % 3 leads back to the first.
        const std::size_t place = (mNext + i) % count;
        if (!mMayGlow[place]) continue;
        mNext = place;
        return true;
    }
    return false;
}

void GlowAnimBO::Glow() {
    const platform::Point position = mPositions[mNext++];
    mSession.layers->GetLayer(ECGLayerList::TUTO_VISUAL_FEEDBACK_LAYER).AddChild(mClip);
    mClip->SetPosition(position.x, position.y);
    mClip->Stop();
    mClip->Play();
}

}  // namespace driftpeak::screen::cardgame
