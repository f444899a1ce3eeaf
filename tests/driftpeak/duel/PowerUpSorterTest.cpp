/*
 * Checks that PowerUpSorter puts power-up templates and items in order of their effects. The texts
 * stand in the expected order, and each becomes a template and an item that share an id equal to
 * its place in that list. The templates are sorted downwards and then upwards again, while the
 * items start out reversed and are sorted through a lookup by id.
 */
#include "driftpeak/duel/PowerUpSorter.hpp"

#include <gmock/gmock.h>

#include <algorithm>

#include "support/CardText.hpp"

namespace driftpeak::duel {
namespace {

TEST(PowerUpSorter, SortsByWhatTheyDo) {
    const std::string inOrder[] = {
        "life +200 PLAYER",      "life +500 PLAYER",
        "life x2 PLAYER",        "life -100 OPPONENT",
        "attack +500 PLAYER",    "attack -500 OPPONENT",
        "destroy OPPONENT_CARD", "destroy OPPONENT_ALL_CHANNEL",
        "immune OPPONENT_CARD",
    };
    std::vector<std::shared_ptr<const project::PowerUpTemplate>> powerUps;
    std::vector<std::shared_ptr<project::Item>> items;
    for (const std::string& text : inOrder) {
        const auto source = test::ReadCard("0 [:" + text + "]")->effects.front();
        const auto powerUp = std::make_shared<project::PowerUpTemplate>();
        powerUp->id = static_cast<std::int32_t>(powerUps.size());
        powerUp->effect = source->effect;
        // A text that says nothing about attack can leave this modifier unset, so it gets a
        // definite 0 before sorting.
        if (!platform::IsSet(powerUp->effect->atkModifier)) powerUp->effect->atkModifier = 0;
        powerUp->targetTypeId = source->targetTypeId;
        powerUps.push_back(powerUp);
        items.push_back(std::make_shared<project::PowerUp>());
        items.back()->itemTemplateId = powerUp->id;
    }
    const auto sorted = powerUps;
    const auto sortedItems = items;
    const auto getTemplateById = [&sorted](std::int32_t id) { return sorted[static_cast<std::size_t>(id)]; };

    PowerUpSorter::SortByEffect(powerUps, true);
    EXPECT_THAT(powerUps, testing::ElementsAreArray(sorted.rbegin(), sorted.rend()));
    PowerUpSorter::SortByEffect(powerUps);
    EXPECT_EQ(powerUps, sorted);
    std::ranges::reverse(items);
    PowerUpSorter::SortItemByEffect(items, getTemplateById);
    EXPECT_EQ(items, sortedItems);
}

}  // namespace
}  // namespace driftpeak::duel
