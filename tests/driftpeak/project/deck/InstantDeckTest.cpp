/*
 * Checks how a deck of fifteen is chosen from a collection, how single cards are scored, and which
 * deck a duel finally uses. The first tests build small collections whose card ids show how strong
 * each card is, so an expected deck can be written as a list of ids. The last test goes through
 * the settings and the inventory instead: it starts with an automatic deck, then asks for an own
 * deck that does not exist yet, then builds and selects one. The settings are one shared object,
 * so that test loads the defaults before and after its work.
 */
#include "driftpeak/project/deck/InstantDeck.hpp"

#include <gtest/gtest.h>

#include "driftpeak/project/deck/BackupCardAssociation.hpp"
#include "driftpeak/project/deck/CardValueCalculator.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "support/Economy.hpp"
#include "support/SavedPlayer.hpp"

namespace driftpeak::project {
namespace {

using Cards = InventoryManagerGame::Cards;
using enum EInstantDeckTypes;

// The templates go into this fixture's inventory and the cards refer to them only by id, so a card
// from Make has its type and series from there.
class InstantDeckTest : public testing::Test {
protected:
    // The ranges lie whole thousands apart, so the rest after division by 1000 is a card's rank
    // within its range.
    static constexpr std::int32_t MONSTERS = 2000, SPELLS = 3000;

    // Makes a collection with one copy of each card. Later cards are better.
    Cards Own(std::int32_t monsters, std::int32_t spells, CardSeries series = CardSeries::SERIE_1) {
        Cards cards;
        for (std::int32_t i = 0; i < monsters; ++i)
            cards.push_back(Make(MONSTERS + i, CardTypes::MONSTER_TYPE, series));
        for (std::int32_t i = 0; i < spells; ++i)
            cards.push_back(Make(SPELLS + i, CardTypes::SPELL_TYPE, series));
        return cards;
    }
    std::shared_ptr<Card> Make(std::int32_t templateId, CardTypes type, CardSeries series) {
        const auto definition = std::make_shared<CardTemplate>();
        definition->id = templateId;
        definition->cardTypeId = type;
        definition->cardSerieId = series;
        mInventory.Manager().CacheLogic().PutItemTemplate(definition);
        const auto card = std::make_shared<Card>();
        card->itemTemplateId = templateId;
        // For example, 3019 gets 1900 points and 2005 gets 500.
        card->atkStat = templateId % 1000 * 100;
        card->quantity = 1;
        return card;
    }
    static std::vector<std::int32_t> Ids(const Cards& cards) {
        std::vector<std::int32_t> ids;
        for (const auto& card : cards) ids.push_back(card->itemTemplateId);
        return ids;
    }

    test::Inventory mInventory;
};

TEST_F(InstantDeckTest, TakesTheBestSpellsThenMonstersThenSpells) {
    const std::vector<std::int32_t> monsters{2005, 2004, 2003, 2002, 2001, 2000};
    // The five best spells come first, then all six monsters, and the next four spells bring the
    // deck to 5 + 6 + 4 = 15.
    std::vector<std::int32_t> expected{3019, 3018, 3017, 3016, 3015};
    expected.insert(expected.end(), monsters.begin(), monsters.end());
    expected.insert(expected.end(), {3014, 3013, 3012, 3011});
    EXPECT_EQ(Ids(InstantDeck::GetInstantDeck(Own(6, 20), ATTACK)), expected);

    // With only three spells there are no five to start with, so twelve monsters, 2029 down to
    // 2018, fill the deck.
    expected = {3002, 3001, 3000};
    for (std::int32_t i = 29; i > 17; --i) expected.push_back(MONSTERS + i);
    EXPECT_EQ(Ids(InstantDeck::GetInstantDeck(Own(30, 3), BALANCED)), expected);
}

TEST_F(InstantDeckTest, IsIncompleteWithTooFewCards) {
    // None of these twelve cards is of the series that is asked for, yet all of them come back.
    EXPECT_EQ(InstantDeck::GetInstantDeck(Own(12, 0), DEFENSE, CardSeries::SERIE_2).size(), 12u);
    Cards cards = Own(30, 0);
    for (std::int32_t i = 0; i < 10; ++i)
        cards.push_back(Make(4000 + i, CardTypes::SPELL_TYPE, CardSeries::SERIE_2));
    // Here ten cards are of the right series. The thirty others do not fill the five places that
    // stay free.
    EXPECT_EQ(InstantDeck::GetInstantDeck(cards, DEFENSE, CardSeries::SERIE_2).size(), 10u);
    // After a broken setting, the kind of deck may be unknown.
    EXPECT_EQ(Ids(InstantDeck::GetInstantDeck(cards, CUSTOM_DECK)).front(), MONSTERS);
}

TEST_F(InstantDeckTest, CountsABackupCardAsTheOneThatItStandsFor) {
    Cards cards;
    // The second card is a backup of the first, and there are more copies of the third than a deck
    // may hold.
    for (const auto& [templateId, quantity] : {std::pair{82, 2}, std::pair{1456, 3}, std::pair{7, 5}}) {
        cards.push_back(std::make_shared<Card>());
        cards.back()->itemTemplateId = templateId;
        cards.back()->quantity = quantity;
    }
    // A deck takes three copies of a card. Two of 82 leave room for one 1456, which counts as the
    // same card, and the five copies of 7 are cut to three.
    EXPECT_EQ(Ids(InstantDeck::CreateUsableCardList(cards)),
              (std::vector<std::int32_t>{82, 82, 1456, 7, 7, 7}));
    // Whatever order the cards have, an automatic deck takes the player's own cards before the backup cards.
    std::ranges::reverse(cards);
    EXPECT_EQ(Ids(InstantDeck::GetInstantDeck(cards, CUSTOM_DECK)),
              (std::vector<std::int32_t>{7, 7, 7, 82, 82, 1456}));
    EXPECT_TRUE(BackupCardAssociation::GetTemplateIsBackup(1456));
    EXPECT_FALSE(BackupCardAssociation::GetTemplateIsBackup(82));
}

TEST(CardValueCalculatorTest, AddsPointsEffectsAndExperience) {
    const auto boost = std::make_shared<CardEffect>();
    boost->effect = std::make_shared<Effect>();
    boost->effect->cardEffectTypeId = CardEffectTypes::BOOST;
    boost->effect->atkModifier = 300;
    // This effect has no modifier set, and the expected sums have no term for it.
    const auto unset = std::make_shared<CardEffect>();
    unset->effect = std::make_shared<Effect>();
    unset->effect->cardEffectTypeId = CardEffectTypes::BOOST;
    CardTemplate definition;
    definition.id = 151;
    definition.effects = {boost, unset};
    Card card;
    card.atkStat = 1500;
    card.defStat = 1200;
    // The 1500 attack points give 15, doubled to 30 for ATTACK, and the 1200 defense points give
    // 6, doubled to 12 for DEFENSE. The other two terms are the same for every kind of deck.
    EXPECT_DOUBLE_EQ(CalculateScoreForCard(card, definition, ATTACK), 30 + 6 + 6 + 30);
    EXPECT_DOUBLE_EQ(CalculateScoreForCard(card, definition, BALANCED), 15 + 6 + 6 + 30);
    EXPECT_DOUBLE_EQ(CalculateScoreForCard(card, definition, DEFENSE), 15 + 12 + 6 + 30);
}

// This test uses the game's own cards.
TEST(DeckUtilTest, DuelsWithTheChosenDeck) {
    test::Economy economy;
    test::SavedPlayer::Start();
    auto& items = economy.inventory.Manager().CacheLogic();
    std::vector<std::int32_t> ofSecondSeries;
    for (const auto& item : items.GetItemTemplateByItemTypeId(core::ItemTypes::CARD))
        if (const auto card = std::dynamic_pointer_cast<CardTemplate>(item);
            card->cardSerieId == CardSeries::SERIE_2)
            ofSecondSeries.push_back(card->id);
    // Needs at least twenty cards of the second series in the game's data.
    for (std::int32_t i = 0; i < 20; ++i)
        economy.inventory.Give(1000 + i, ofSecondSeries[static_cast<std::size_t>(i)], 2);
    economy.inventory.Give(2000, 82, 1);

    auto& settings = GameSettings::GetInstance();
    settings.LoadDefaults();
    const Cards deck = DeckUtil::GetSelectedDeck(2);
    ASSERT_EQ(deck.size(), 15u);
    EXPECT_TRUE(DeckUtil::IsAllSeriesEnabledForDeck(deck));
    Cards mixed = deck;
    // Replaces the pointer instead of changing the card, because the copied list shares its cards
    // with the first deck.
    mixed.back() = std::make_shared<Card>();
    mixed.back()->itemTemplateId = 82;
    // One card of another series is enough to shut the deck out of series 2, though 14 of 15 fit.
    // Series 1 still accepts it.
    EXPECT_EQ(DeckUtil::GetFilteredCardAmount(CardSeriesFilter(CardSeries::SERIE_2), mixed), 14);
    EXPECT_FALSE(DeckUtil::IsSeriesEnabledForDeck(2, mixed));
    EXPECT_TRUE(DeckUtil::IsSeriesEnabledForDeck(1, mixed));

    // A player without a complete deck of their own duels with their first cards.
    settings.Set(EGameSettings::SELECTED_DECK_TYPE, static_cast<std::int32_t>(CUSTOM_DECK));
    // The first card given above is the first in the deck.
    EXPECT_EQ(DeckUtil::GetSelectedDeckTemplateIdArray().front(), ofSecondSeries.front());
    // The player's own deck is used in every series.
    auto& manager = economy.inventory.Manager();
    economy.inventory.Give(2001, 88, 15);
    const auto own = std::make_shared<FullDeck>();
    own->deckName = "Mine";
    own->amfCards = Cards{std::make_shared<Card>()};
    // The deck names the item in the inventory, 2001, and not the template, 88.
    own->amfCards->front()->id = 2001;
    own->amfCards->front()->quantity = 15;
    manager.BuildDeck(own);
    // Takes back the choice of an own deck, so that SelectOwnDeck has to make it.
    settings.LoadDefaults();
    // Whoever hears of the choice already finds the new deck.
    std::vector<std::int32_t> heard;
    // Reads the deck inside the event, so the test fails if the event is sent before the choice is
    // stored.
    manager.AddEventListener(InventoryManagerEventGame::DEFAULT_DECK_UPDATED,
                             [&] { heard = DeckUtil::GetSelectedDeckTemplateIdArray(); });
    DeckUtil::SelectOwnDeck(manager.GetCompleteDeckList().front()->id);
    EXPECT_EQ(heard, std::vector<std::int32_t>(15, 88));
    const Cards selected = DeckUtil::GetSelectedDeck(2);
    ASSERT_EQ(selected.size(), 15u);
    EXPECT_EQ(selected.back()->itemTemplateId, 88);
    // The one item with fifteen copies has become fifteen entries of one copy each.
    EXPECT_EQ(selected.back()->quantity, 1);
    settings.LoadDefaults();
}

}  // namespace
}  // namespace driftpeak::project
