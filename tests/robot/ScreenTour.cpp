/*
 * Opens a fixed list of screens one by one while a manager is switched off, and judges each by
 * what comes: the screen, a popup or a log line that names the manager. The tour hooks into the
 * trace output for as long as it lives, so it must be built before the game starts if startup
 * lines are to count. Read collects complaints, Open waits and looks, and Report turns both into a
 * verdict.
 */
#include "robot/ScreenTour.hpp"

#include <iostream>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "mobile/transition/GlintTransitionManager.hpp"
#include "platform/base/CallSafely.hpp"
#include "robot/DuelPlayer.hpp"
#include "robot/SampleDuels.hpp"

namespace robot {

using driftpeak::project::EGlintModuleDefinition;
using driftpeak::project::IScreens;
using enum EGlintModuleDefinition;

namespace {

constexpr EGlintModuleDefinition SCREENS[] = {LOGIN,    MAIN_MENU, MAP,   SHOP,     DECK_BUILDER,
                                              CRAFTING, ARENA,     GUILD, CARD_GAME};

constexpr double LOOK = 1000;
// How many frames to wait for a screen after the manager was reported missing.
constexpr int FRAMES_AFTER_ERROR = 600;

}  // namespace

ScreenTour::ScreenTour(std::string manager)
    : mManager(std::move(manager)),
      mSink(platform::SetTraceSink([this](std::string_view line) { Read(line); })) {}

// Puts the former sink back, as the lambda must not outlive this object.
ScreenTour::~ScreenTour() { platform::SetTraceSink(mSink); }

void ScreenTour::Read(std::string_view line) {
    const auto has = [line](std::string_view text) { return line.find(text) != std::string_view::npos; };
    const bool isError = has(mManager) && has("switched off");
    mHasError |= isError;
    // "isn't set" explains a missing screen, but only "switched off" also shortens the wait in
    // Open.
    if (isError || (has(mManager) && has("isn't set"))) mComplaint = line;
    if (mSink) mSink(line);
}

bool ScreenTour::Visit(test::Screen& screen, bool hasStarted) {
    bool isGood = Report("start", hasStarted);
    // If the game hasn't started, no screen is tried, and the startup log alone decides.
    if (!hasStarted) return isGood;
    // The arena is for those who are logged in.
    if (auto* const network = common::FindManager<driftpeak::project::IFacebookManagerMobile>())
        network->Login();
    for (const EGlintModuleDefinition module : SCREENS)
        isGood &= Report(common::GetById(module)->enumName, Open(screen, module));
    return isGood;
}

bool ScreenTour::Open(test::Screen& screen, EGlintModuleDefinition module) {
    // A complaint about the screen before must not excuse this one.
    mComplaint.clear();
    mHasError = false;
    auto& screens = IScreens::Current();
    screens.CloseAllPopups();
    platform::CallSafely("ScreenTour::Open", [&] {
        if (module == CARD_GAME)
            OpenSampleDuel("plain");
        else
            screens.LeaveFor(module);
    });
    const auto isOpen = [&] {
        const auto open = mobile::GlintModuleManager::GetInstance().CurrentMainModule();
        return screens.MainModule() == module && open && open->IsReady() &&
               !mobile::GlintTransitionManager::GetInstance().IsTransitionCurrentlyDisplayed();
    };
    int framesSinceError = 0;
    WaitUntil(screen, [&] {
        if (mHasError) ++framesSinceError;
        // After an error, the wait ends at the 601st check instead of running its full time.
        return isOpen() || screens.IsPopupDisplayed() || framesSinceError > FRAMES_AFTER_ERROR;
    });
    screen.Step(LOOK);
    // A line from the log tells more than the popup, so it is kept.
    if (screens.IsPopupDisplayed() && mComplaint.empty()) mComplaint = "a popup";
    // Asked anew, since the screen may have come or gone during the look.
    return isOpen();
}

bool ScreenTour::Report(std::string_view what, bool isThere) {
    // Only a screen that is missing with no complaint at all is bad.
    const bool isGood = isThere || !mComplaint.empty();
    std::cout << mManager << " off, " << what << ": "
              << (isThere  ? "there"
                  : isGood ? mComplaint
                           : "missing without a word")
              << std::endl;
    return isGood;
}

}  // namespace robot
