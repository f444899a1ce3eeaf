/*
 * Checks the card tables, the validation of decks and the AMF round trip of card templates. Rows
 * are looked up by id or name, faults are compared as text, and a template is written and read
 * back through a pointer to its base class to see that its own class and nested objects survive.
 */
#include "driftpeak/project/inventory/Cards.hpp"

#include <gtest/gtest.h>

#include "platform/amf/Amf.hpp"
#include "support/FaultOf.hpp"

namespace driftpeak::project {
namespace {

TEST(CardVocabulary, FindsItsRows) {
    // The ids have gaps: 30 has no row while 32 has one, so an id can't serve as an index.
    EXPECT_EQ(common::GetList<EffectTriggers>().size(), 31u);
    EXPECT_EQ(common::GetById(EffectTriggers(30)), nullptr);
    EXPECT_EQ(common::GetById(EffectTriggers(32))->enumName, "ON_FUSION");
    EXPECT_EQ(common::GetByName<CardFamilies>("EQUIP")->id, CardFamilies(23));
    EXPECT_EQ(common::GetById(CardSeries::SERIE_1)->resourceNameId, 9753986499888);
    EXPECT_EQ(common::GetById(core::ConsumableTypes(3)), nullptr);
}

TEST(Cards, NameWhatAServerWouldRefuse) {
    FullDeck deck;
    deck.deckName = "Twenty-five letters: \u00e4\u00f6\u00fc\u00df";  // 25 characters, but more bytes
    // The name just fits with 25 characters, so the fault reported is that of the description,
    // which isn't set yet.
    EXPECT_EQ(test::FaultOf(deck), "Error : this.deckDescription must be within 1 to 75 in FullDeck.");
    deck.deckDescription = "Mine";
    EXPECT_EQ(test::FaultOf(deck), "");
    *deck.deckName += "!";
    // The added mark makes 26 characters, one too many.
    EXPECT_EQ(test::FaultOf(deck), "Error : this.deckName must be within 1 to 25 in FullDeck.");
    EXPECT_THROW(Card().Validate(), std::invalid_argument);
}

TEST(Cards, TravelWithTheirClassAndAllTheyHold) {
    // Both sets of records are registered before anything is written or read, since the class of
    // each object has to be known by then.
    core::RegisterInventoryRecords();
    RegisterInventoryRecords();
    const auto card = std::make_shared<CardTemplate>();
    card->id = card->itemTemplateId = 94;
    card->cardElementId = CardElements::WIND;
    card->effects = {std::make_shared<CardEffect>()};
    card->effects[0]->effect = std::make_shared<Effect>();
    card->effects[0]->effect->atkModifier = 120;
    const std::vector<std::shared_ptr<ItemTemplate>> templates{card};

    const auto read =
        platform::ReadAmf<std::vector<std::shared_ptr<ItemTemplate>>>(platform::WriteAmf(templates));
    ASSERT_TRUE(read);
    // The list is typed for ItemTemplate, so this cast succeeds only if the reader built a
    // CardTemplate.
    const auto copy = std::dynamic_pointer_cast<CardTemplate>(read->at(0));
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->id, 94);
    EXPECT_EQ(copy->cardElementId, CardElements::WIND);
    EXPECT_EQ(copy->effects.at(0)->effect->atkModifier, 120);
    // Fields that were never set come back unset.
    EXPECT_FALSE(platform::IsSet(copy->sizeX));
    EXPECT_FALSE(copy->fusionData);
}

}  // namespace
}  // namespace driftpeak::project
