// Shows the player what they can take next: a glow that goes from one place to the next, over and over.
//
// The kinds are `CardGlowAnim`, `PowerUpSocketGlowAnim` and `PowerUpGlowAnim`.
#pragma once

#include <vector>

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/loop/Timer.hpp"

namespace driftpeak::screen::cardgame {

class GlowAnimBO : public platform::Object {
public:
    struct Rhythm {
        double delay;  // from one glow to the next, in milliseconds
        int glowsInARow = 0;
        double pause = 0;  // a longer wait, after so many glows; there is none if their number is 0
    };

    GlowAnimBO(DuelSession& session, const char* clip, const Rhythm& rhythm);
    ~GlowAnimBO() override;

    // Sets the places, in the stage's space. From now on, all of them may glow.
    void UpdatePosList(std::vector<platform::Point> positions);
    // Says which of the places may glow. If there is none, the animation waits until there is one again.
    void UpdateGlowList(std::vector<bool> mayGlow) { mMayGlow = std::move(mayGlow); }

    // Starts the animation, at the place after the one that glowed last.
    void StartAnim();
    void StopAnim();

protected:
    void OnCreated() override;

    DuelSession& mSession;

private:
    void OnTick();
    bool FindNext();
    void Glow();

    const Rhythm mRhythm;
    const std::shared_ptr<platform::MovieClip> mClip;
    std::shared_ptr<platform::Timer> mTimer;
    std::vector<platform::Point> mPositions;
    std::vector<bool> mMayGlow;
    std::size_t mNext = 0;
    int mGlowCount = 0;
};

}  // namespace driftpeak::screen::cardgame
