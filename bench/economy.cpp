// Boosters with the game's own cards, for a player with a large collection.
#include "support/Economy.hpp"

#include "Row.hpp"
#include "platform/base/Trace.hpp"
#include "support/SavedPlayer.hpp"

namespace {

using namespace driftpeak::project;

// Gives the player five copies of each card, then times the opening of one kind of booster.
constexpr std::int32_t BOOSTER = 657;

}  // namespace

int main() {
    platform::SetTraceSink([](std::string_view) {});
    test::Economy economy;
    test::SavedPlayer::Start();
    auto& items = economy.inventory.Manager().CacheLogic();
    // Numbers the stacks 1, 2, 3 and so on, apart from the template ids, so that each card gets a
    // stack of its own.
    std::int32_t itemId = 1;
    for (const auto& card : items.GetItemTemplateByItemTypeId(driftpeak::core::ItemTypes::CARD))
        economy.inventory.Give(itemId++, card->id, 5);

    const double opening = bench::Time([&] {
        economy.loots->CreateBooster(BOOSTER);
        return 0;
    });
    // Seconds become microseconds: 0.00015 prints as 150.
    bench::Row("Economy: opening a booster", opening * 1e6, 200, "us");
}
