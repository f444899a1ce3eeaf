// Asks the player to rate the game, when something good has just happened: once a run at most, and no more
// for a version that they have put off three times. Without a prompt, as on a PC, nothing is ever asked.
#pragma once

#include <memory>

#include "driftpeak/project/rating/IRatingPrompt.hpp"
#include "platform/base/Object.hpp"

namespace driftpeak::project {

class AppRating : public platform::Object {
public:
    static AppRating& GetInstance();

    void Init(std::shared_ptr<IRatingPrompt> prompt, const std::string& gameVersion);
    // Call this when the game starts, and when it comes back from the background.
    void OnLaunch();

    // Call this when a duel of the campaign was won.
    void ValidateNodeCompletion();
    // Takes the arena's bonus for wins in a row.
    void ValidateScoreMultiplier(std::int32_t multiplier);
    // Call this when a booster held a legend.
    void ValidateKlangLegend();
    void ValidateWeeklyArenaRating(std::int32_t rating);

private:
    void Check();

    std::shared_ptr<IRatingPrompt> mPrompt;
    bool mWasDisplayed = false;
};

}  // namespace driftpeak::project
