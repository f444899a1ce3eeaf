// The deck builder, as a new player feels it.
#include <stdexcept>

#include "Row.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/deckbuilder/EditDeckScreen.hpp"
#include "driftpeak/project/cardfilter/FilterChoice.hpp"
#include "platform/base/Trace.hpp"
#include "support/GameContent.hpp"

using namespace driftpeak;

// Opens the deck builder, names a deck by simulated text and keys, and then times two things:
// cards moved by double taps, and the edit screen opened with its full list. The steps build on
// each other, since the second part edits the first deck that the inventory lists.
int main() {
    platform::SetTraceSink([](std::string_view) {});
    test::GameContent game{screen::ModuleTable(), screen::PopupTable()};
    project::IScreens::Current().ChangeModule(project::EGlintModuleDefinition::DECK_BUILDER);
    const auto await = [&](std::string_view text) {
        return game.runtime.RunUntil([&] { return game.screen.Shows(text); });
    };
    if (!await("Name Your Deck")) return 1;
    game.screen.Step(100);
    game.runtime.stage->OnText("Storm");
    game.runtime.stage->OnKey(platform::KeyEvent::KEY_DOWN, SDLK_RETURN);
    if (!await("Filter")) return 1;
    game.screen.Step(1000);
    game.screen.DrawOneIn(1000);  // drawing by software says nothing about a device

    const auto doubleTap = [&](platform::Point point) {
        game.screen.Tap(point);
        game.screen.Tap(point);
    };
    // One run double-taps at both places, in and out, so that the deck neither fills up nor runs
    // empty over many runs. Hence the half below: a run of 0.03 s gives 15 ms a move.
    const double moving = bench::Time([&] {
        doubleTap({70, 660});
        doubleTap({280, 195});
        return 0;
    });
    bench::Row("Decks: a card put into the deck or taken out, and saved", moving / 2 * 1e3, 16, "ms");

    const auto deck =
        common::ManagerA::Require<project::InventoryManagerGame>().GetCompleteDeckList().front();
    // Takes back the thinning of 1000 from above, so that drawing counts in this figure.
    game.screen.DrawOneIn(1);
    const double opening = bench::Time([&] {
        // The choice is one shared object, so each run sets it again. The check below expects all
        // cards, not just the player's own.
        project::FilterChoice::GetInstance().myCardOnly = false;
        const auto shown =
            game.runtime.stage->AddChild(platform::Make<screen::deckbuilder::EditDeckScreen>(deck));
        game.screen.Step(test::TestRuntime::FRAME);
        // A list that is too short would pass for a fast one, so it ends the program instead. The
        // gap in the text is a no-break space.
        if (!game.screen.Shows("772\u00A0cards")) throw std::logic_error("Not all cards are listed");
        // Without this, the screens of earlier runs would pile up on the stage and slow the later
        // ones.
        shown->Discard();
        return 0;
    });
    bench::Row("Decks: from the tap on Edit to the list of all cards", opening * 1e3, 500, "ms");
}
