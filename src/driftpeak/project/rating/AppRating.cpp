/*
 * Turns good moments in the game into a chance to show the store's rating prompt. Init has to come
 * first, as it hands over the prompt; until then Check gives up at its first test. The Validate
 * methods judge their own event, by chance, multiplier or rating where there is something to
 * judge, and go on to Check, which holds the limits they share. The prompt's callbacks feed those
 * limits, one through mWasDisplayed, the other through a count in the settings.
 */
#include "driftpeak/project/rating/AppRating.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::project {

namespace {

constexpr IRatingPrompt::Rules RULES{
    .minimumLaunches = 2, .minimumEvents = 0, .minimumDays = 0, .coolDownDays = 1};
constexpr std::int32_t MAX_LATER_INCREMENT = 3;
constexpr double NODE_COMPLETION_CHANCE_RATE = 20;  // in per cent
constexpr std::int32_t BEST_MULTIPLIER = 16;
constexpr std::int32_t GATE_ARENA_RATING = 10000;

GameSettings& Settings() { return GameSettings::GetInstance(); }
void Report(const std::string& message) { tovra::Log::Report("AppRating", message, tovra::Log::INFO); }
std::string Text(std::string_view key) { return Localize(ELocalizationName::POPUP, key); }

}  // namespace

AppRating& AppRating::GetInstance() {
    static const auto instance = platform::Make<AppRating>();
    return *instance;
}

void AppRating::Init(std::shared_ptr<IRatingPrompt> prompt, const std::string& gameVersion) {
    mPrompt = std::move(prompt);
    mWasDisplayed = false;
    if (!mPrompt) return;
    // A new version starts the count of refusals afresh: a player who stands at 3, where Check
    // stops, goes back to 0 and can be asked again.
    if (Settings().Get(EGameSettings::APP_RATING_VERSION) != gameVersion) {
        Settings().Set(EGameSettings::APP_RATING_VERSION, gameVersion);
        Settings().Set(EGameSettings::APP_RATING_LATER_INCREMENT, 0);
    }
    // The flag is set when the prompt reports its display, not when Show is called, so a Show that
    // displays nothing leaves a later try open.
    const auto onDisplayed = [this] {
        Report("Displaying prompt");
        mWasDisplayed = true;
    };
    const auto onLater = [] {
        Report("'Not Now' has been selected");
        const std::int32_t count = Settings().Get(EGameSettings::APP_RATING_LATER_INCREMENT);
        Settings().Set(EGameSettings::APP_RATING_LATER_INCREMENT, count + 1);
    };
    mPrompt->SetUp(common::ManagerA::Util->GetVar("client", "store_application_id").value_or(""),
                   {.title = Text("RATE_APP_TITLE"),
                    .message = Text("RATE_APP_DESC"),
                    .rateNow = Text("RATE_APP_YES_BTN"),
                    .later = Text("RATE_APP_NO_BTN"),
                    .never = Text("RATE_APP_NEVER_BTN")},
                   RULES, {.onDisplayed = {this, onDisplayed}, .onLater = {this, onLater}});
    OnLaunch();
}

void AppRating::OnLaunch() {
    if (mPrompt) mPrompt->OnLaunch();
}

void AppRating::ValidateNodeCompletion() {
    Report("20 % chance");
    // A draw of 19.9 goes on to Check, one of 20 does not. The text reported above is fixed and
    // must be changed along with the rate.
    if (tovra::Random().Float(0, 100) < NODE_COMPLETION_CHANCE_RATE) Check();
}

void AppRating::ValidateScoreMultiplier(std::int32_t multiplier) {
    Report("Score multiplier: " + std::to_string(multiplier));
    if (multiplier == BEST_MULTIPLIER) Check();
}

void AppRating::ValidateKlangLegend() {
    Report("Automatic");
    Check();
}

void AppRating::ValidateWeeklyArenaRating(std::int32_t rating) {
    Report("Rating: " + std::to_string(rating));
    if (rating >= GATE_ARENA_RATING) Check();
}

void AppRating::Check() {
    Report("Checking if rating prompt can be displayed");
    if (!mPrompt || mWasDisplayed ||
        Settings().Get(EGameSettings::APP_RATING_LATER_INCREMENT) >= MAX_LATER_INCREMENT)
        return;
    // Counted before CanBeShown is asked, and so even when the prompt then stays hidden.
    mPrompt->CountSignificantEvent();
    if (mPrompt->CanBeShown()) mPrompt->Show();
}

}  // namespace driftpeak::project
