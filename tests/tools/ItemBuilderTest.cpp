/*
 * Builds the items from the real content and checks the cards that the game relies on, then a rule
 * that ties two neighbouring effects together. The last test breaks the content in one place at a
 * time, through ExpectComplaints, and compares the builder's complaint. The first two therefore
 * fail when the content changes, the last also when a text it replaces is gone.
 */
#include "ItemBuilder.hpp"

#include <gmock/gmock.h>

#include "BrokenSources.hpp"
#include "support/Folders.hpp"

namespace {

using namespace driftpeak::project;
namespace fs = std::filesystem;

const fs::path CONTENT = test::SourceFolder() / "content" / "items";

TEST(ItemBuilder, BuildsTheGamesCards) {
    const ItemBuilder items(CONTENT);
    // Gives null both for an unknown id and for an item that is not a card.
    const auto find = [&items](std::int32_t id) {
        const auto found =
            std::ranges::find(items.templates, id, [](const auto& itemTemplate) { return itemTemplate->id; });
        return found == items.templates.end() ? nullptr : dynamic_cast<const CardTemplate*>(found->get());
    };
    // The cards of every new player, their backups, and two that lessons need.
    for (const std::int32_t id : {82, 88, 89, 91, 93, 1456, 1457, 1458, 1459, 1460}) {
        // An assertion, because the next line dereferences the result.
        ASSERT_TRUE(find(id)) << id;
        EXPECT_EQ(find(id)->cardTypeId, CardTypes::MONSTER_TYPE) << id;
    }
    for (const std::int32_t id : {94, 102}) {
        EXPECT_EQ(find(id)->cardTypeId, CardTypes::SPELL_TYPE) << id;
        EXPECT_EQ(find(id)->effects.size(), 1u) << id;
    }
}

// A card may change the amount of an effect. That holds for everything the effect does.
TEST(ItemBuilder, GivesThePartsOfAnEffectTheCardsAmount) {
    int count = 0;
    // The loop binds to a data member of the temporary builder, which keeps the builder alive
    // until the loop ends.
    for (const auto& itemTemplate : ItemBuilder(CONTENT).templates) {
        const auto card = std::dynamic_pointer_cast<CardTemplate>(itemTemplate);
        if (!card) continue;
        for (std::size_t i = 0; i < card->effects.size(); ++i) {
            const Effect& stolen = *card->effects[i]->effect;
            if (stolen.cardEffectTypeId != CardEffectTypes::OSMOSIS) continue;
            ++count;
            // The gain must directly follow the theft in the list. This stops the test before the
            // next line reads past the end when the theft comes last.
            ASSERT_LT(i + 1, card->effects.size()) << card->id;
            const CardEffect& gained = *card->effects[i + 1];
            // Both amounts must agree after the card has set its own: if it steals 300, the gain
            // must be 300 and not the default of the effect.
            EXPECT_EQ(gained.effect->atkModifier, stolen.atkModifier);
            EXPECT_EQ(gained.effect->atkOperatorId, Operators::PLUS);
            EXPECT_EQ(gained.effect->slave, stolen.master);
            EXPECT_EQ(gained.targetTypeId, TargetTypes::ACTIVE_CARD);
            EXPECT_EQ(gained.displayOrder, 0);
        }
    }
    // Without any OSMOSIS card the loop would check nothing and still pass.
    EXPECT_GT(count, 1);
}

TEST(ItemBuilder, SaysWhatTheGameCouldNotUse) {
    const std::string CARDS = "cards/drifting_peaks.json";
    const std::string EFFECTS = "effects.json";
    // The replacements break different layers. "[\n," is a stray comma that no parser accepts,
    // "MUD" is well-formed but unknown, and id 88 in place of 89 is valid alone but collides with
    // another card. "No " before the name after "into" turns it into a monster that doesn't exist,
    // without the test having to know the name. An empty replacement takes the field away, as with
    // the level.
    ExpectComplaints<ItemBuilder>(
        CONTENT,
        {
            {CARDS, "\"EARTH\"", "\"MUD\"", "\"cardElementId\" can't be \"MUD\""},
            {CARDS, "\"atkStat\"", "\"attack\"", "there is no \"attack\""},
            {CARDS, "\"id\": 89,", "\"id\": 88,", "another item has this id"},
            {CARDS, "\"Hearth Ember\"", "\"Meltwater Imp\"", "another item has this name"},
            {CARDS, "\"cardLevel\": 3, ", "", "a monster's level is 1 to 12"},
            {CARDS, "\"AQUA\"", "\"EQUIP\"", "its family has no name that players could read"},
            {CARDS, "\"into\": \"", "\"into\": \"No ", "there is no monster \"No "},
            {CARDS, "[\"recall\"", "[\"recal\"", "no such effect: recal"},
            {CARDS, "[\"hurt\", ", "[\"hurt\", \"FISH\", ", "nothing that \"FISH\" could change"},
            {CARDS, "[\n", "[\n,", "this is no JSON"},
            {EFFECTS, "{POWER}", "{MIGHT}", "nothing replaces {MIGHT}"},
            {EFFECTS, "{LEVEL}", "{ELEMENT}", "nothing replaces {ELEMENT}"},
            {EFFECTS, "\"Clean Slope\"", "\"\"", "the name is empty"},
            {EFFECTS, "\"atkModifier\": 2", "\"atkModifier\": 0.5", "its amount must be a whole number"},
            {EFFECTS, ", \"singleActivation\": true", "", "it could go on for ever"},
            {EFFECTS, "\"ACTIVE_CARD\"", "\"PLAYER\"", "nothing sets it off"},
            {EFFECTS, "\"OPPONENT_ALL_MONSTER\"", "\"OPPONENT\"", "names nothing that it could change"},
            {"items.json", "\"RARE\"", "\"RARER\"", "\"cardRarityId\" can't be \"RARER\""},
        });
}

}  // namespace
