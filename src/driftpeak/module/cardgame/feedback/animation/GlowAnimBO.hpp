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
        double delay;  // from glow to glow; milliseconds
        int glowsInARow = 0;
        double pause = 0;  // after these; with 0 of them, there is none
    };

    GlowAnimBO(DuelSession& session, const char* clip, const Rhythm& rhythm);
    ~GlowAnimBO() override;

    // In the stage's space. All of them may glow.
    void UpdatePosList(std::vector<platform::Point> positions);
    // Which of them may; without any, nothing glows until there is one again.
    void UpdateGlowList(std::vector<bool> mayGlow) { mMayGlow = std::move(mayGlow); }

    // Begins behind the place that glowed last.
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
