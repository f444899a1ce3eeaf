// Crafting's list of all recipes.
#include "Row.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "platform/base/Trace.hpp"
#include "support/GameContent.hpp"

using namespace driftpeak;

// Times fetching the recipes together with sorting them, those with the highest availability
// first.
int main() {
    platform::SetTraceSink([](std::string_view) {});
    const test::GameContent game;
    const auto& crafting = common::ManagerA::Require<project::CraftingManagerKX>();
    const double sorting = bench::Time([&] {
        auto recipes = crafting.CacheLogic().GetRecipeList();
        // The sort asks for the availability of both sides at each comparison, so the figure
        // includes many calls for one recipe. Equal recipes keep their order.
        std::ranges::stable_sort(recipes, std::greater(),
                                 [&](const auto& recipe) { return crafting.GetRecipeAvailability(*recipe); });
        return recipes.size();
    });
    bench::Row("Crafting: all recipes sorted by what the player has", sorting * 1e3, 20, "ms");
}
