/*
 * Builds the table of filters that the filter screen offers and finds the category that an entry
 * belongs to. The table is made once, on the first call, and is never changed after that, so
 * references and pointers to its entries hold for the rest of the run. Others may therefore keep
 * an entry's address as the player's choice and hand it back later to learn its category. The
 * lookup depends on this identity: it accepts the entries of the table themselves, not copies of
 * them.
 */
#include "driftpeak/project/cardfilter/EContextMenu.hpp"

#include <algorithm>
#include <stdexcept>

namespace driftpeak::project {

// The table is a local static, so the language builds it on the first call, once, even if several
// threads call at the same time. Later calls only return the reference. Bind the result to a
// reference as well: the entries of a copied vector have other addresses, and the lookup below
// would refuse them.
const std::vector<EContextMenu>& EContextMenu::GetList() {
    using enum CardEffectTypes;
    // The number after a category's text is its picture, not its place: the card types come third
    // with picture 4, the families fourth with picture 3. Ranges include both ends, so they must
    // not overlap: a power of 500 passes the first power filter, 501 the second, and from 2001 on
    // there is no upper limit. WITH_EFFECT means exactly one effect; a card with two passes
    // MULTIPLE_EFFECTS instead. A group has a filter of its own, which isn't computed from its
    // finer entries, so the kinds are written in both places. A card with SOOTHE passes
    // HEAL_EFFECT_ALL and SOOTHE_EFFECT, but not HEAL_EFFECT.
    static const std::vector<EContextMenu> LIST = {
        {"POWER_FILTER_NAME",
         1,
         {
             {"POWER_FILTER_1", CardPowerFilter(1, 500)},
             {"POWER_FILTER_2", CardPowerFilter(501, 1000)},
             {"POWER_FILTER_3", CardPowerFilter(1001, 1500)},
             {"POWER_FILTER_4", CardPowerFilter(1501, 2000)},
             {"POWER_FILTER_5", CardPowerFilter(2001)},
         }},
        {"HP_FILTER_NAME",
         2,
         {
             {"HP_FILTER_1", CardLifePointsFilter(0, 500)},
             {"HP_FILTER_2", CardLifePointsFilter(501, 1000)},
             {"HP_FILTER_3", CardLifePointsFilter(1001, 1500)},
             {"HP_FILTER_4", CardLifePointsFilter(1501, 2000)},
             {"HP_FILTER_5", CardLifePointsFilter(2001)},
         }},
        {"CARD_TYPE_FILTER_NAME",
         4,
         {
             {"MONSTER_CARD_TYPE", CardTypeFilter(CardTypes::MONSTER_TYPE)},
             {"FRIENDSHIP_MONSTER_CARD_TYPE", CardEffectIsFriendshipFilter()},
             {"SPELL_CARD_TYPE", CardTypeFilterSpells(false)},
             {"CONTINOUS_SPELLS", CardTypeFilterSpells(true)},
         }},
        {"FAMILY_FILTER_NAME",
         3,
         {
             {"AQUA_FAMILY", CardFamilyFilter(CardFamilies::AQUA)},
             {"BEAST_FAMILY", CardFamilyFilter(CardFamilies::BEAST)},
             {"BEAST_WARRIOR_FAMILY", CardFamilyFilter(CardFamilies::BEAST_WARRIOR)},
             {"DINOSAUR_FAMILY", CardFamilyFilter(CardFamilies::DINOSAUR)},
             {"DIVINE_FAMILY", CardFamilyFilter(CardFamilies::DIVINE_BEAST)},
             {"DRAGON_FAMILY", CardFamilyFilter(CardFamilies::DRAGON)},
             {"FAIRY_FAMILY", CardFamilyFilter(CardFamilies::FAIRY)},
             {"FIEND_FAMILY", CardFamilyFilter(CardFamilies::FIEND)},
             {"FISH_FAMILY", CardFamilyFilter(CardFamilies::FISH)},
             {"INSECT_FAMILY", CardFamilyFilter(CardFamilies::INSECT)},
             {"MACHINE_FAMILY", CardFamilyFilter(CardFamilies::MACHINE)},
             {"PLANT_FAMILY", CardFamilyFilter(CardFamilies::PLANT)},
             {"PSYCHIC_FAMILY", CardFamilyFilter(CardFamilies::PSYCHIC)},
             {"PYRO_FAMILY", CardFamilyFilter(CardFamilies::PYRO)},
             {"REPTILE_FAMILY", CardFamilyFilter(CardFamilies::REPTILE)},
             {"ROCK_FAMILY", CardFamilyFilter(CardFamilies::ROCK)},
             {"SEA_SERPENT_FAMILY", CardFamilyFilter(CardFamilies::SEA_SERPENT)},
             {"SPELLCASTER_FAMILY", CardFamilyFilter(CardFamilies::SPELLCASTER)},
             {"THUNDER_FAMILY", CardFamilyFilter(CardFamilies::THUNDER)},
             {"WARRIOR_FAMILY", CardFamilyFilter(CardFamilies::WARRIOR)},
             {"WINGED_BEAST_FAMILY", CardFamilyFilter(CardFamilies::WINGED_BEAST)},
             {"ZOMBIE_FAMILY", CardFamilyFilter(CardFamilies::ZOMBIE)},
         }},
        {"ATTRIBUTE_FILTER_NAME",
         5,
         {
             {"DARK_ATTRIBUTE", CardElementFilter(CardElements::DARK)},
             {"EARTH_ATTRIBUTE", CardElementFilter(CardElements::EARTH)},
             {"FIRE_ATTRIBUTE", CardElementFilter(CardElements::FIRE)},
             {"LIGHT_ATTRIBUTE", CardElementFilter(CardElements::LIGHT)},
             {"WATER_ATTRIBUTE", CardElementFilter(CardElements::WATER)},
             {"WIND_ATTRIBUTE", CardElementFilter(CardElements::WIND)},
         }},
        {"EFFECTS_FILTER_NAME",
         6,
         {
             {"WITH_EFFECT", CardEffectAmountFilter(1, 1)},
             {"MULTIPLE_EFFECTS", CardEffectAmountFilter(2)},
             {"NO_EFFECTS", CardEffectAmountFilter(0, 0)},
             {"DESTROY_EFFECT_ALL",
              CardEffectFilter({ANNIHILATE_MONSTERS, ANNIHILATE_TYPE, ANNIHILATE_SPELLS, BIG_EXPLOSION,
                                DESTROY_MONSTER, DESTROY_SPELL, EXPLOSION, FRAGILE, SACRIFICE_ALL_MONSTERS,
                                SACRIFICE_ALL_SPELLS, SACRIFICE_ALL_TYPE, SACRIFICE_MONSTER, SACRIFICE_SPELL,
                                SELF_DESTRUCT, SHARED_FATE, SHARE_FATE_ALL, SNEAK}),
              {
                  {"ANNIHILATE_MONSTERS_EFFECT", CardEffectFilter({ANNIHILATE_MONSTERS, ANNIHILATE_TYPE})},
                  {"ANNIHILATE_SPELLS_EFFECT", CardEffectFilter({ANNIHILATE_SPELLS})},
                  {"BIG_EXPLOSION", CardEffectFilter({BIG_EXPLOSION})},
                  {"DESTROY_MONSTER_EFFECT", CardEffectFilter({DESTROY_MONSTER})},
                  {"DESTROY_SPELL_EFFECT", CardEffectFilter({DESTROY_SPELL})},
                  {"EXPLOSION", CardEffectFilter({EXPLOSION})},
                  {"FRAGILE_EFFECT", CardEffectFilter({FRAGILE})},
                  {"SACRIFICE_ALL_MONSTER_EFFECT",
                   CardEffectFilter({SACRIFICE_ALL_MONSTERS, SACRIFICE_ALL_TYPE})},
                  {"SACRIFICE_ALL_SPELL_EFFECT", CardEffectFilter({SACRIFICE_ALL_SPELLS})},
                  {"SACRIFICE_MONSTER_EFFECT", CardEffectFilter({SACRIFICE_MONSTER})},
                  {"SACRIFICE_SPELL_EFFECT", CardEffectFilter({SACRIFICE_SPELL})},
                  {"SELF_DESTRUCT_EFFECT", CardEffectFilter({SELF_DESTRUCT})},
                  {"SHARED_FATE_EFFECT", CardEffectFilter({SHARED_FATE, SHARE_FATE_ALL})},
                  {"SNEAK_EFFECT", CardEffectFilter({SNEAK})},
              }},
             {"IMMUNE_EFFECT_ALL",
              CardEffectFilter({BREAK_IMMUNITY, IMMUNE, IMMUNE_ALL, IMMUNE_ALL_TYPE, SPIRIT_PROTECTION}),
              {
                  {"BREAK_IMMUNITY_EFFECT", CardEffectFilter({BREAK_IMMUNITY})},
                  {"IMMUNE_EFFECT", CardEffectFilter({IMMUNE})},
                  {"IMMUNE_ALL_EFFECT", CardEffectFilter({IMMUNE_ALL, IMMUNE_ALL_TYPE})},
                  {"SPIRIT_PROTECTION", CardEffectFilter({SPIRIT_PROTECTION})},
              }},
             {"HEAL_EFFECT_ALL",
              CardEffectFilter({FAREWELL, HEAL, HEAL_OPPONENT, SOOTHE}),
              {
                  {"FAREWELL_EFFECT", CardEffectFilter({FAREWELL})},
                  {"HEAL_EFFECT", CardEffectFilter({HEAL})},
                  {"HEAL_OPPONENT_EFFECT", CardEffectFilter({HEAL_OPPONENT})},
                  {"SOOTHE_EFFECT", CardEffectFilter({SOOTHE})},
              }},
             {"HURT_EFFECT_ALL",
              CardEffectFilter({BACKFIRE, BIG_EXPLOSION, EXPLOSION, FIRST_STRIKE, HURT_OPPONENT, MIRROR,
                                ORDERED_ASSAULT, PARTING_GIFT, SHOCK, SORROW}),
              {
                  {"ACID_JET_EFFECT", CardEffectFilter({ACID_JET})},
                  {"BACKFIRE_EFFECT", CardEffectFilter({BACKFIRE})},
                  {"BIG_EXPLOSION", CardEffectFilter({BIG_EXPLOSION})},
                  {"BLOODLUST_EFFECT", CardEffectFilter({BLOODLUST})},
                  {"EXPLOSION", CardEffectFilter({EXPLOSION})},
                  {"FIRST_STRIKE_EFFECT", CardEffectFilter({FIRST_STRIKE})},
                  {"HURT_OPPONENT_EFFECT", CardEffectFilter({HURT_OPPONENT})},
                  {"MIRROR_EFFECT", CardEffectFilter({MIRROR})},
                  {"ORDERED_ASSAULT", CardEffectFilter({ORDERED_ASSAULT})},
                  {"PARTING_GIFT_EFFECT", CardEffectFilter({PARTING_GIFT})},
                  {"SHOCK_EFFECT", CardEffectFilter({SHOCK})},
                  {"SORROW_EFFECT", CardEffectFilter({SORROW})},
              }},
             {"BOOST_EFFECT_ALL",
              CardEffectFilter({BOOST, BOOST_ALL, ATTRIBUTE_BOOST, TYPE_BOOST, COURAGE, DRAIN, EMPATHY,
                                GROWTH, LAST_STAND, OSMOSIS, POWER_REDISTRIBUTION, RAGE}),
              {
                  {"BOOST_EFFECT", CardEffectFilter({BOOST})},
                  {"BOOST_ALL_EFFECT", CardEffectFilter({BOOST_ALL, ATTRIBUTE_BOOST, TYPE_BOOST})},
                  {"COURAGE_EFFECT", CardEffectFilter({COURAGE})},
                  {"DRAIN_EFFECT", CardEffectFilter({DRAIN})},
                  {"EMPATHY_EFFECT", CardEffectFilter({EMPATHY})},
                  {"GROWTH", CardEffectFilter({GROWTH})},
                  {"LAST_STAND_EFFECT", CardEffectFilter({LAST_STAND})},
                  {"OSMOSIS_EFFECT", CardEffectFilter({OSMOSIS})},
                  {"POWER_REDISTRIBUTION", CardEffectFilter({POWER_REDISTRIBUTION})},
                  {"RAGE_EFFECT", CardEffectFilter({RAGE})},
              }},
             {"CRIPPLE_EFFECT_ALL",
              CardEffectFilter(
                  {CRIPPLE, CRIPPLE_ALL, EMPATHY, FEEBLE, FEEBLE_ALL, OSMOSIS, REQUIEM, TIMIDITY}),
              {
                  {"CRIPPLE_EFFECT", CardEffectFilter({CRIPPLE})},
                  {"CRIPPLE_ALL_EFFECT", CardEffectFilter({CRIPPLE_ALL})},
                  {"EMPATHY_EFFECT", CardEffectFilter({EMPATHY})},
                  {"FEEBLE_EFFECT", CardEffectFilter({FEEBLE})},
                  {"FEEBLE_ALL_EFFECT", CardEffectFilter({FEEBLE_ALL})},
                  {"OSMOSIS_EFFECT", CardEffectFilter({OSMOSIS})},
                  {"REQUIEM_EFFECT", CardEffectFilter({REQUIEM})},
                  {"TIMIDITY_EFFECT", CardEffectFilter({TIMIDITY})},
              }},
             {"GRAVEYARD_EFFECT",
              CardEffectFilter({NECRO, RESURRECT}),
              {
                  {"NECRO_EFFECT", CardEffectFilter({NECRO})},
                  {"RESURRECT_EFFECT", CardEffectFilter({RESURRECT})},
              }},
             {"SPECIAL_EFFECT", CardEffectFilter({SPECIAL})},
         }},
        {"LEVEL_FILTER_NAME",
         7,
         {
             {"LEVEL_FILTER_1", CardLevelFilter(1, 1)},
             {"LEVEL_FILTER_2", CardLevelFilter(2, 2)},
             {"LEVEL_FILTER_3", CardLevelFilter(3, 3)},
             {"LEVEL_FILTER_4", CardLevelFilter(4, 4)},
             {"LEVEL_FILTER_5", CardLevelFilter(5, 5)},
             {"LEVEL_FILTER_6", CardLevelFilter(6, 6)},
             {"LEVEL_FILTER_7", CardLevelFilter(7, 7)},
             {"LEVEL_FILTER_8", CardLevelFilter(8, 8)},
             {"LEVEL_FILTER_9", CardLevelFilter(9, 9)},
             {"LEVEL_FILTER_10", CardLevelFilter(10, 10)},
             {"LEVEL_FILTER_11", CardLevelFilter(11, 11)},
         }},
        {"CURRENCY_FILTER_NAME",
         8,
         {
             {"COINS_CURRENCY", CardCurrencyTypeFilter(core::CurrencyTypes::INGAME)},
             {"CARD_PIECES_CURRENCY", CardCurrencyTypeFilter(core::CurrencyTypes::CARD_PIECE)},
             {"VEX_CASH_CURRENCY", CardCurrencyTypeFilter(core::CurrencyTypes::RMT)},
         }},
        {"RARITY_FILTER_NAME",
         9,
         {
             {"COMMONS_CARDS", CardRaretyTypeFilter(CardRarities::COMMON)},
             {"RARE_CARDS", CardRaretyTypeFilter(CardRarities::RARE)},
             {"ULTRA_RARE_CARDS", CardRaretyTypeFilter(CardRarities::ULTRA_RARE)},
             {"KLANG_LEGENDS_CARDS", CardRaretyTypeFilter(CardRarities::KLANG_LEGEND)},
         }},
        {"SERIES_FILTER_NAME",
         10,
         {
             {"SERIES_1_FILTER", CardSeriesFilter(CardSeries::SERIE_1)},
             {"SERIES_2_FILTER", CardSeriesFilter(CardSeries::SERIE_2)},
         }},
    };
    // The vector is const and lives until the program ends. Nothing can be added or moved, which
    // is what keeps the addresses of the entries valid for those who store them, as FilterChoice
    // does.
    return LIST;
}

// Takes an entry of the table by reference and walks through the categories until it meets that
// very object. The entry may be a filter of the category itself or a finer one within a group: for
// HEAL_EFFECT, which lies in the group HEAL_EFFECT_ALL, the answer is the category
// EFFECTS_FILTER_NAME, not the group. The cost grows with the size of the table, which is small.
// The returned reference stays valid for the whole run.
const EContextMenu& EContextMenu::GetEContextMenuFromSubMenuItem(const SubMenuItem& item) {
    // Compares addresses, because the text doesn't identify an entry. BIG_EXPLOSION stands in the
    // group for destroying and in the one for hurting, and EMPATHY_EFFECT both among the boosts
    // and among the cripples. The addresses tell such twins apart. `item` is captured by
    // reference, so that its address is that of the caller's object and not of a copy in the
    // lambda.
    const auto isItem = [&](const SubMenuItem& other) { return &other == &item; };
    // Each call of GetList gives the same vector, so the iterator found here may be compared with
    // the end that a later call returns.
    const auto found = std::ranges::find_if(GetList(), [&](const EContextMenu& category) {
        // An entry stands in a single category, so the first match is the only one.
        return std::ranges::any_of(category.subMenuItemList, [&](const SubMenuItem& entry) {
            // Tests the entry itself first and then its finer filters. For a plain filter that
            // inner list is empty and any_of gives false, so it needs no case of its own. The
            // search goes two levels deep, as the table does. If a finer filter got a list of its
            // own, the entries in it wouldn't be found until this search goes deeper, too.
            return isItem(entry) || std::ranges::any_of(entry.subMenuItemList, isItem);
        });
    });
    // Reached with a copy of an entry or with one that was made elsewhere, even if all its members
    // are equal to those in the table. The check has to come before the iterator is used, since
    // reading from the end of a vector is undefined. The exception tells the caller of the
    // mistake, as a reference can't be null.
    if (found == GetList().end()) throw std::invalid_argument("This filter isn't in the table");
    // Refers to the category in the table, so its address, too, can be compared with those of
    // other categories.
    return *found;
}

}  // namespace driftpeak::project
