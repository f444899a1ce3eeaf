/*
 * Plays several runs of the game against a fake prompt to check how often the player is asked for
 * a rating. Every run builds a new AppRating around the same prompt, so the count for a version
 * has to be remembered outside that object. The settings are loaded once before the first run and
 * not again between runs.
 */
#include "driftpeak/project/rating/AppRating.hpp"

#include <gtest/gtest.h>

#include "driftpeak/project/settings/GameSettings.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::project {
namespace {

// A prompt whose player puts the answer off each time.
struct LaterPrompt : IRatingPrompt {
    void SetUp(const std::string&, const Texts&, const Rules&, Handlers given) override { handlers = given; }
    void OnLaunch() override {}
    void CountSignificantEvent() override {}
    bool CanBeShown() const override { return true; }
    void Show() override {
        ++shown;
        handlers.onDisplayed();
        handlers.onLater();
    }
    Handlers handlers;
    int shown = 0;
};

TEST(AppRating, AsksOnceARunAndThreeTimesAVersion) {
    test::TestRuntime runtime;
    test::RegistryScope registry;
    GameSettings::GetInstance().LoadDefaults();
    const auto prompt = std::make_shared<LaterPrompt>();
    const auto play = [&](const std::string& version) {
        const auto rating = platform::Make<AppRating>();
        rating->Init(prompt, version);
        // Neither call may ask. A prompt here would spend the run's one question before the count
        // is read, and play would return 0 instead of 1.
        rating->ValidateScoreMultiplier(8);
        rating->ValidateWeeklyArenaRating(9999);
        const int before = prompt->shown;
        rating->ValidateScoreMultiplier(16);
        rating->ValidateWeeklyArenaRating(10000);
        rating->ValidateKlangLegend();
        return prompt->shown - before;
    };
    for (const int shown : {1, 1, 1, 0}) EXPECT_EQ(play("1.0.0"), shown);
    EXPECT_EQ(play("1.1.0"), 1);

    // On a device without a store, nothing is asked.
    const auto silent = platform::Make<AppRating>();
    silent->Init(nullptr, "1.1.0");
    silent->ValidateKlangLegend();
    // Three prompts for 1.0.0 and one for 1.1.0 make 4.
    EXPECT_EQ(prompt->shown, 4);
}

}  // namespace
}  // namespace driftpeak::project
