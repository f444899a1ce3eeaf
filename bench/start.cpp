// The whole game on a new device: until the first screen is up, how smoothly the loading screen runs
// meanwhile, and how long the player then waits for the arena, for the first duel and for the way back.
#include <algorithm>
#include <utility>

#include "Game.hpp"
#include "Row.hpp"

namespace {

using driftpeak::project::EGlintModuleDefinition;

bool IsReady(EGlintModuleDefinition screen) {
    const auto& screens = mobile::GlintModuleManager::GetInstance();
    return screens.MainModuleDefinition() == screen && screens.CurrentMainModule() &&
           screens.CurrentMainModule()->IsReady();
}

}  // namespace

int main() {
    bench::Game game("driftpeak_measure_start");
    double lastFrame = game.Now();
    double longestFrame = 0;
    game.RunUntil([&] {
        const double now = game.Now();
        longestFrame = std::max(longestFrame, now - std::exchange(lastFrame, now));
        return game.HasStarted();
    });
    bench::Row("Start: the first screen is up after the program's start", game.Now(), 1500, "ms");
    bench::Row("Start: the longest frame of the loading screen", longestFrame, 100, "ms");

    driftpeak::project::NewsController::RememberAsSeen();
    for (const char* const button : {"Log In", "login_arena"}) game.TapOn(button);
    double tap = game.Now();
    game.RunUntil([] { return IsReady(EGlintModuleDefinition::ARENA); });
    bench::Row("Arena: its screen is ready after the tap on its button", game.Now() - tap, 1000, "ms");

    for (const char* const button :
         {"hud_back", "mainmenu_storymode", "node 1", "Go There", "popup_close_btn", "node 2"})
        game.TapOn(button);
    tap = game.Now();
    game.RunUntil(bench::Game::IsCardDealt);
    bench::Row("Duel: the first card is dealt after the tap on a node", game.Now() - tap, 1000, "ms");

    for (const char* const button : {"Forfeit", "Give Up"}) game.TapOn(button);
    tap = game.Now();
    game.RunUntil([] { return IsReady(EGlintModuleDefinition::MAP); });
    bench::Row("Duel: the map is ready after the duel was given up", game.Now() - tap, 400, "ms");
}
