// The ways of a player who buys: from the shop's menu to what it sells, and from a booster's price to its
// first card.
#include <stdexcept>

#include "Row.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "platform/base/Trace.hpp"
#include "support/GameContent.hpp"

using namespace driftpeak;
using project::IScreens;

int main() {
    platform::SetTraceSink([](std::string_view) {});
    test::GameContent game{screen::ModuleTable(), screen::PopupTable()};
    // So that no rewards for quests appear in between.
    common::ManagerA::Require<project::QuestManagerVEX>().CacheLogic().ClearQuest();
    // Enough for the booster to be bought again and again in the last measurement.
    common::ManagerA::Require<project::CurrencyManagerProject>().UpdateCurrency(
        core::CurrencyTypes::INGAME, 10'000'000, project::MoneyTypes::MONEY_SELL);
    IScreens::Current().ChangeModule(project::EGlintModuleDefinition::SHOP);

    // Runs the game until the named thing is on the screen. If it doesn't come, the exception ends
    // the program, so that a failed wait is never taken for a time.
    const auto await = [&](std::string_view what) {
        if (!game.runtime.RunUntil([&] { return game.screen.Shows(what); }))
            throw std::logic_error("There is no " + std::string(what));
    };
    // Returns the milliseconds from the tap until the result shows. The wait for the button and
    // the step after it come before the clock starts, so what is left of the previous screen
    // change isn't counted.
    const auto timeTap = [&](std::string_view button, std::string_view result) {
        await(button);
        game.screen.Step(1000);
        const auto tap = [&] {
            game.screen.TapOn(button);
            await(result);
            return 0;
        };
        return bench::TimeOnce(tap) * 1e3;
    };
    // Takes the middle one of 15 times, so that a few slow rounds, such as a first one that still
    // has to load something, don't decide the figure.
    const auto median = [](const auto& measure) {
        std::vector<double> times;
        for (int i = 0; i < 15; ++i) times.push_back(measure());
        return bench::Median(std::move(times));
    };

    double longest = 0;
    // The first pair is written out because the element type is deduced from it. Each pair holds a
    // button of the menu and something that shows only once its page is there.
    for (const auto& [button, result] : {std::pair{"shop_booster_btn", "buy 657"},
                                         {"shop_cards_btn", "772 Cards"},
                                         {"shop_powerups_btn", "buy 10215"},
                                         {"shop_deals_btn", "buy 455"}})
        longest = std::max(longest, median([&, &button = button, &result = result] {
                               const double time = timeTap(button, result);
                               // Goes back to the menu, where the next round looks for its button
                               // again. This comes after the time is taken.
                               IScreens::Current().Back();
                               return time;
                           }));
    bench::Row("Shop: from the tap in its menu to what it sells", longest, 500, "ms");

    // Only opens the page with the booster, so its time is dropped. The rounds below start from
    // that page.
    timeTap("shop_booster_btn", "buy 657");
    bench::Row("Shop: from the tap on a booster's price to its first card", median([&] {
                   const double time = timeTap("buy 657", "Best Card");
                   // Uncovers the price button again for the next round.
                   IScreens::Current().CloseAllPopups();
                   return time;
               }),
               500, "ms");
}
