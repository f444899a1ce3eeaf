/*
 * Checks the card filters from the single card up to whole lists. A filter judges a card together
 * with its shop item, which may be null when the filter doesn't ask for a price. The first tests
 * take filters from the context menu or build them by hand and try them on single cards. The last
 * ones send card templates and owned cards through a small catalogue, where being on offer, being
 * on backorder and the price decide as well.
 */
#include "driftpeak/project/cardfilter/CardFiltering.hpp"

#include <gtest/gtest.h>

#include "driftpeak/project/cardfilter/EContextMenu.hpp"
#include "support/Economy.hpp"

namespace driftpeak::project {
namespace {

using core::CurrencyTypes;
using enum CardEffectTypes;

// The first item of this name, in any category.
const SubMenuItem& FindItem(std::string_view textId) {
    // Looks at an item before the items inside it, and no deeper than that one level.
    for (const auto& category : EContextMenu::GetList())
        for (const auto& item : category.subMenuItemList) {
            if (item.textId == textId) return item;
            for (const auto& inner : item.subMenuItemList)
                if (inner.textId == textId) return inner;
        }
    // A mistyped name ends the test here, as there is no item to return a reference to.
    throw std::invalid_argument(std::string(textId));
}

// Each type given becomes an effect entry of its own, also when it is repeated.
std::shared_ptr<CardTemplate> MakeCard(std::int32_t id, std::initializer_list<CardEffectTypes> effects = {}) {
    const auto card = std::make_shared<CardTemplate>();
    card->id = id;
    card->itemTypeId = core::ItemTypes::CARD;
    card->cardTypeId = CardTypes::MONSTER_TYPE;
    for (const CardEffectTypes type : effects) {
        card->effects.push_back(std::make_shared<CardEffect>());
        card->effects.back()->effect = std::make_shared<Effect>();
        card->effects.back()->effect->cardEffectTypeId = type;
    }
    return card;
}

TEST(EContextMenuTest, FiltersByWhatItsItemsName) {
    const auto card = [](auto change, std::initializer_list<CardEffectTypes> effects = {}) {
        const auto made = MakeCard(1, effects);
        // The effects exist before the change runs, so a change can reach into them, as the
        // friendship case does with effects[1].
        change(*made);
        return made;
    };
    const auto same = [](CardTemplate&) {};
    const auto power = [&](std::int32_t atk) { return card([atk](auto& it) { it.atkStat = atk; }); };
    const auto spell = [&](bool selfDestruct) {
        return card([selfDestruct](auto& it) {
            it.cardTypeId = CardTypes::SPELL_TYPE;
            it.selfDestruct = selfDestruct;
        });
    };
    // Each pair lies as close to the filter's border as possible: an attack of 2000 still belongs
    // to POWER_FILTER_4 and 2001 to the next. An effect of type NONE isn't counted, so HEAL with
    // NONE is a card with one effect and NONE alone is a card without any. For a friendship card
    // one such effect among several is enough.
    const struct {
        std::string_view textId;
        std::shared_ptr<CardTemplate> passes;
        std::shared_ptr<CardTemplate> fails;
    } cases[] = {
        {"POWER_FILTER_1", power(500), power(0)},
        {"POWER_FILTER_4", power(2000), power(2001)},
        {"POWER_FILTER_5", power(2001), power(2000)},
        {"HP_FILTER_1", power(0), card([](auto& it) { it.defStat = 501; })},
        {"SPELL_CARD_TYPE", spell(true), spell(false)},
        {"CONTINOUS_SPELLS", spell(false), spell(true)},
        {"FRIENDSHIP_MONSTER_CARD_TYPE",
         card([](auto& it) { it.effects[1]->effect->friendEffect = true; }, {BOOST, HEAL}),
         card(same, {BOOST})},
        {"DIVINE_FAMILY", card([](auto& it) { it.cardFamilyId = CardFamilies::DIVINE_BEAST; }), power(0)},
        {"WIND_ATTRIBUTE", card([](auto& it) { it.cardElementId = CardElements::WIND; }), power(0)},
        {"LEVEL_FILTER_11", card([](auto& it) { it.cardLevel = 11; }),
         card([](auto& it) { it.cardLevel = 12; })},
        {"SERIES_2_FILTER", card([](auto& it) { it.cardSerieId = CardSeries::SERIE_2; }), power(0)},
        {"KLANG_LEGENDS_CARDS", card([](auto& it) { it.cardRarityId = CardRarities::KLANG_LEGEND; }),
         power(0)},
        {"WITH_EFFECT", card(same, {HEAL, NONE}), card(same, {HEAL, BOOST})},
        {"MULTIPLE_EFFECTS", card(same, {HEAL, BOOST}), card(same, {HEAL})},
        {"NO_EFFECTS", card(same, {NONE}), card(same, {HEAL})},
        {"HURT_EFFECT_ALL", card(same, {EXPLOSION}), card(same, {ACID_JET, BLOODLUST})},
        {"DESTROY_EFFECT_ALL", card(same, {HEAL, EXPLOSION}), card(same, {HEAL})},
        {"ACID_JET_EFFECT", card(same, {ACID_JET}), card(same, {BLOODLUST})},
        {"RESURRECT_EFFECT", card(same, {RESURRECT}), card(same, {NECRO})},
    };
    // None of these filters needs a price, so they must work with a null shop item.
    for (const auto& [textId, passes, fails] : cases) {
        const Filter& filter = FindItem(textId).associatedFilter;
        EXPECT_TRUE(filter.Passes({*passes, nullptr})) << textId;
        EXPECT_FALSE(filter.Passes({*fails, nullptr})) << textId;
    }
    // The way back from a nested item leads to the category that holds it.
    EXPECT_EQ(EContextMenu::GetEContextMenuFromSubMenuItem(FindItem("NECRO_EFFECT")).textId,
              "EFFECTS_FILTER_NAME");
}

TEST(CardFiltersTest, TakesAnyOfSeveralIds) {
    const auto card = MakeCard(1);
    card->cardFamilyId = CardFamilies::FISH;
    card->cardSerieId = CardSeries::SERIE_2;
    card->defensive = true;
    // One matching id is enough. NONE among the series lets this SERIE_2 card through, which
    // SERIE_1 alone doesn't. The nature filter passes the defensive card by default and with its
    // first flag, but not with the second alone.
    const std::pair<Filter, bool> cases[] = {
        {CardFamilyFilter({CardFamilies::AQUA, CardFamilies::FISH}), true},
        {CardFamilyFilter({CardFamilies::AQUA, CardFamilies::ROCK}), false},
        {CardSeriesFilter({CardSeries::SERIE_1, CardSeries::NONE}), true},
        {CardSeriesFilter(CardSeries::SERIE_1), false},
        {CardNatureFilter(), true},
        {CardNatureFilter(true, false), true},
        {CardNatureFilter(false, true), false},
    };
    for (const auto& [filter, passes] : cases)
        EXPECT_EQ(filter.Passes({*card, nullptr}), passes) << &filter - &cases[0].first;

    // With a single conversion in the price, each currency is tried against each other one, and
    // only equal pairs may pass.
    core::ShopItem price;
    price.shopItemConversions = {std::make_shared<core::ShopItemConversion>()};
    for (const auto& sold : core::CURRENCY_TYPES)
        for (const auto& wanted : core::CURRENCY_TYPES) {
            price.shopItemConversions[0]->currencyTypeId = sold.id;
            EXPECT_EQ(CardCurrencyTypeFilter(wanted.id).Passes({*card, &price}), sold.id == wanted.id)
                << sold.enumName << ' ' << wanted.enumName;
        }
    for (const auto& series : CARD_SERIES) {
        card->cardSerieId = series.id;
        EXPECT_TRUE(CardSeriesFilter(series.id).Passes({*card, nullptr})) << series.enumName;
        EXPECT_EQ(CardSeriesFilter(CardSeries::DIVINE).Passes({*card, nullptr}),
                  series.id == CardSeries::DIVINE);
    }
}

class CardFilteringTest : public testing::Test {
protected:
    // SOLD is in both groups of the shop, BACKORDERED only among the cards and IN_BOOSTERS only
    // among the loot. UNKNOWN has a template but is in no group.
    static constexpr std::int32_t SOLD = 1000, BACKORDERED = 1001, IN_BOOSTERS = 1002, UNKNOWN = 1003;

    static std::shared_ptr<core::ShopItemGroup> MakeGroup(ShopItemGroupEnum id,
                                                          std::initializer_list<std::int32_t> cards) {
        const auto group = std::make_shared<core::ShopItemGroup>();
        group->id = static_cast<std::int32_t>(id);
        for (const std::int32_t card : cards) {
            const auto shopItem = std::make_shared<ShopItem>();
            shopItem->itemTemplateId = card;
            shopItem->backorder = card == BACKORDERED;
            shopItem->shopItemConversions = {std::make_shared<core::ShopItemConversion>()};
            shopItem->shopItemConversions[0]->currencyTypeId = CurrencyTypes::INGAME;
            group->shopItem.push_back(shopItem);
        }
        return group;
    }
    static test::EconomyData MakeCatalogue() {
        test::EconomyData data;
        data.shops[0]->shopItemGroups = {MakeGroup(ShopItemGroupEnum::LOOT, {SOLD, IN_BOOSTERS}),
                                         MakeGroup(ShopItemGroupEnum::CARD, {SOLD, BACKORDERED})};
        return data;
    }
    CardFilteringTest() {
        for (const std::int32_t id : {SOLD, BACKORDERED, IN_BOOSTERS, UNKNOWN}) {
            // The effect is there twice on purpose: a card that matches with both must still be
            // listed once.
            mTemplates.push_back(MakeCard(id, {BOOST, BOOST}));
            mEconomy.inventory.Manager().CacheLogic().PutItemTemplate(mTemplates.back());
        }
    }
    template <class Records>
    static std::vector<std::int32_t> Ids(const Records& records) {
        std::vector<std::int32_t> ids;
        for (const auto& record : records) ids.push_back(record->id);
        return ids;
    }

    test::Economy mEconomy{MakeCatalogue()};
    CardTemplateList mTemplates;
};

TEST_F(CardFilteringTest, KeepsWhatTheCatalogueOffers) {
    using Ids = std::vector<std::int32_t>;
    const auto filter = [&](std::vector<Filter> filters, bool ignoresBackorder) {
        // The alias above hides the fixture's function of the same name, so it has to be called
        // through this.
        return this->Ids(CardFiltering::FilterCardTemplateList(mTemplates, filters, ignoresBackorder));
    };
    // SOLD now stands in the list twice. Without filters both entries stay, but as soon as there
    // is a filter each template comes out once.
    mTemplates.push_back(mTemplates[0]);
    EXPECT_EQ(filter({}, false), (Ids{SOLD, IN_BOOSTERS, SOLD}));
    EXPECT_EQ(filter({}, true), (Ids{SOLD, BACKORDERED, IN_BOOSTERS, SOLD}));
    EXPECT_EQ(filter({CardEffectFilter({BOOST})}, false), (Ids{SOLD, IN_BOOSTERS}));
    // IN_BOOSTERS has a price in this currency too, but only in the loot group, and that one
    // doesn't count as a price for the card.
    EXPECT_EQ(filter({CardEffectFilter({BOOST}), CardCurrencyTypeFilter(CurrencyTypes::INGAME)}, true),
              (Ids{SOLD, BACKORDERED}));
    EXPECT_EQ(filter({CardCurrencyTypeFilter(CurrencyTypes::CARD_PIECE)}, true), Ids{});
}

TEST_F(CardFilteringTest, KeepsEveryCopyOfACardThatPasses) {
    InventoryManagerGame::Cards cards;
    for (const std::int32_t templateId : {SOLD, UNKNOWN, SOLD, BACKORDERED, 99999}) {
        cards.push_back(std::make_shared<Card>());
        // The size is taken after the card was added, so the ids run from 1 to 5.
        cards.back()->id = static_cast<std::int32_t>(cards.size());
        cards.back()->itemTemplateId = templateId;
    }
    const Filter filter = CardEffectFilter({BOOST});
    // Owned cards are kept copy by copy, unlike templates, so both cards of SOLD remain. Card 4
    // stays because backorder is ignored. Card 2 isn't in the catalogue, and card 5 has an id
    // without a template, which must be passed over.
    EXPECT_EQ(Ids(CardFiltering::FilterCardList(cards, {&filter, 1}, true)),
              (std::vector<std::int32_t>{1, 3, 4}));
}

}  // namespace
}  // namespace driftpeak::project
