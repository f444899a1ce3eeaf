// The challenges that a duel on the map can carry. Its node lists them by id, one for the plain duel and one
// for each of its stars.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "driftpeak/project/inventory/CardVocabulary.hpp"

namespace driftpeak::duel {

// What a rule does, with the value of its row.
enum class RuleAction {
    // The plain duel, row 0, names no action and so keeps this default.
    NONE,
    FRAGILE_CARDS,           // the player's cards die of any wound
    // The rows use 2 and 3.
    MULTIPLY_OPPONENT_DECK,  // the value says how many times
    HAND_SIZE,               // how many cards the player's hand holds
    // Rows 6 to 10 count down from 5 rounds to 1, so here a higher id is a harder challenge.
    LOSE_AFTER_ROUNDS,       // the value says after how many rounds, if the duel has not ended by then
    // The value is the life itself, not a change to it: row 11 starts with 5000, row 16 with 100.
    START_WITH_LIFE,         // for the player's side
    // The position in the list carries meaning from here on: a new action for every round belongs
    // below this line, and one that acts otherwise belongs above it.
    PLAYER_LOSES_LIFE,       // this action, and all that follow, act in every round
    // Amounts are positive in all rows, and the action alone gives the direction: 100 is taken
    // from the player in row 17 and given to the opponent in row 29.
    OPPONENT_GAINS_LIFE,
    PLAYER_LOSES_ATTACK,
    OPPONENT_GAINS_ATTACK,
    // The value is the family that is spared, not the one that is hit: row 51 holds BEAST, so the
    // beasts stay and the other families go.
    DESTROY_OTHER_FAMILIES,  // hits the player's cards
    // As with families, the value is the element that is spared.
    DESTROY_OTHER_ELEMENTS,
    // This turns the sense of the value round compared with the two actions above: row 68 holds
    // SPELL_TYPE, and the spells are what is destroyed.
    DESTROY_CARDS,  // the value says of which type
    // Takes no value, so row 70 leaves it at 0.
    SELF_DESTRUCTING_MONSTERS,
};

// A plain aggregate, which lets the table below be built at compile time. The rows fill the fields
// by position, so moving a field or putting one in between changes the meaning of every row. The
// two views point at string literals, which last as long as the program.
struct DuelNodeRule {
    // Both the row's index in the table and the number in its text ids.
    std::int32_t id;
    std::string_view enumName;
    // Many rules share an icon, for example "4" for fragile cards, weakened monsters and destroyed
    // families, so this can't tell one rule from another.
    std::string_view pathId;  // the name of the rule's icon
    RuleAction action = RuleAction::NONE;
    // Read it only together with the action: it is a factor, a number of cards or rounds, an
    // amount of points, or an enumerator of a card family, element or type. It stays 0 where the
    // action needs no value.
    std::int32_t value = 0;

    // These give the ids of texts in the section "duelstar".
    std::string Title() const { return TextId("_RULE_TITLE"); }
    // Rule 7 gives "007_RULE_DESC"; its title differs only in the ending.
    std::string Description() const { return TextId("_RULE_DESC"); }

    // Builds the key from the id, filled up with zeros to three digits, and the ending. Title and
    // Description both go through here, so they can't disagree about the number.
    std::string TextId(std::string_view ending) const {
        const std::string number = std::to_string(id);
        // Id 7 gets two zeros and becomes "007", id 51 gets one and becomes "051". The id may have
        // at most three characters: the subtraction is unsigned, so a longer one would wrap round
        // to a huge count of zeros and the string would throw.
        return std::string(3 - number.size(), '0') + number + std::string(ending);
    }
};

namespace EDuelNodeRulesId {

namespace detail {

using enum RuleAction;
using project::CardElements, project::CardFamilies, project::CardTypes;
// Lets a row name a card family, element or type instead of a bare number. The value loses its
// enum type on the way, so whoever reads it must pick the matching enum by the rule's action.
constexpr std::int32_t Id(auto enumerator) { return static_cast<std::int32_t>(enumerator); }

// GetRule uses the id as an index, so the row with id n must be the n-th, counted from 0, with no
// gaps or duplicates. Add new rules at the end: inserting or removing a row shifts all that follow
// and makes their ids point at the wrong rule. That is why families such as WINGED_BEAST stand at
// 71 and later, away from the others at 51 to 61.
inline constexpr DuelNodeRule RULES[] = {
    {0, "RULES_NORMAL", "5"},
    {1, "RULES_ALL_YOUR_MONSTER_FRAGILE", "4", FRAGILE_CARDS},
    {2, "RULES_OPPENENT_HAS_TWO_DECK", "2", MULTIPLY_OPPONENT_DECK, 2},
    {3, "RULES_OPPENENT_HAS_THREE_DECK", "2", MULTIPLY_OPPONENT_DECK, 3},
    {4, "RULES_CARDS_HANDS_1", "6", HAND_SIZE, 1},
    {5, "RULES_CARDS_HANDS_2", "6", HAND_SIZE, 2},
    {6, "RULES_WIN_IN_5_ROUND", "5", LOSE_AFTER_ROUNDS, 5},
    {7, "RULES_WIN_IN_4_ROUND", "5", LOSE_AFTER_ROUNDS, 4},
    {8, "RULES_WIN_IN_3_ROUND", "5", LOSE_AFTER_ROUNDS, 3},
    {9, "RULES_WIN_IN_2_ROUND", "5", LOSE_AFTER_ROUNDS, 2},
    {10, "RULES_WIN_IN_1_ROUND", "5", LOSE_AFTER_ROUNDS, 1},
    {11, "RULES_START_DUEL_WITH_5000_HP", "5", START_WITH_LIFE, 5000},
    {12, "RULES_START_DUEL_WITH_4000_HP", "5", START_WITH_LIFE, 4000},
    {13, "RULES_START_DUEL_WITH_3000_HP", "5", START_WITH_LIFE, 3000},
    {14, "RULES_START_DUEL_WITH_2000_HP", "5", START_WITH_LIFE, 2000},
    {15, "RULES_START_DUEL_WITH_1000_HP", "5", START_WITH_LIFE, 1000},
    {16, "RULES_START_DUEL_WITH_100_HP", "5", START_WITH_LIFE, 100},
    {17, "RULES_LOSE_100_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 100},
    {18, "RULES_LOSE_200_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 200},
    {19, "RULES_LOSE_300_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 300},
    {20, "RULES_LOSE_400_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 400},
    {21, "RULES_LOSE_500_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 500},
    {22, "RULES_LOSE_600_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 600},
    {23, "RULES_LOSE_700_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 700},
    {24, "RULES_LOSE_800_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 800},
    {25, "RULES_LOSE_900_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 900},
    {26, "RULES_LOSE_1000_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 1000},
    {27, "RULES_LOSE_1500_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 1500},
    {28, "RULES_LOSE_2000_HP_EACH_ROUND", "5", PLAYER_LOSES_LIFE, 2000},
    {29, "RULES_PLUS_100_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 100},
    {30, "RULES_PLUS_200_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 200},
    {31, "RULES_PLUS_300_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 300},
    {32, "RULES_PLUS_400_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 400},
    {33, "RULES_PLUS_500_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 500},
    {34, "RULES_PLUS_600_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 600},
    {35, "RULES_PLUS_700_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 700},
    {36, "RULES_PLUS_800_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 800},
    {37, "RULES_PLUS_900_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 900},
    {38, "RULES_PLUS_1000_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 1000},
    {39, "RULES_PLUS_1500_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 1500},
    {40, "RULES_PLUS_2000_HP_EACH_ROUND_FOR_OPPOPENT", "1", OPPONENT_GAINS_LIFE, 2000},
    {41, "RULES_CRIPPLE_ALL_PLAYERs_MONSTER_100", "4", PLAYER_LOSES_ATTACK, 100},
    {42, "RULES_CRIPPLE_ALL_PLAYERs_MONSTER_200", "4", PLAYER_LOSES_ATTACK, 200},
    {43, "RULES_CRIPPLE_ALL_PLAYERs_MONSTER_300", "4", PLAYER_LOSES_ATTACK, 300},
    {44, "RULES_CRIPPLE_ALL_PLAYERs_MONSTER_400", "4", PLAYER_LOSES_ATTACK, 400},
    {45, "RULES_CRIPPLE_ALL_PLAYERs_MONSTER_500", "4", PLAYER_LOSES_ATTACK, 500},
    {46, "RULES_BOOST_ALL_OPPONENTS_MONSTER_100", "3", OPPONENT_GAINS_ATTACK, 100},
    {47, "RULES_BOOST_ALL_OPPONENTS_MONSTER_200", "3", OPPONENT_GAINS_ATTACK, 200},
    {48, "RULES_BOOST_ALL_OPPONENTS_MONSTER_300", "3", OPPONENT_GAINS_ATTACK, 300},
    {49, "RULES_BOOST_ALL_OPPONENTS_MONSTER_400", "3", OPPONENT_GAINS_ATTACK, 400},
    {50, "RULES_BOOST_ALL_OPPONENTS_MONSTER_500", "3", OPPONENT_GAINS_ATTACK, 500},
    {51, "RULES_OTHER_THAN_BEAST_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::BEAST)},
    {52, "RULES_OTHER_THAN_BEAST_WARRIOR_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES,
     Id(CardFamilies::BEAST_WARRIOR)},
    {53, "RULES_OTHER_THAN_DRAGON_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::DRAGON)},
    {54, "RULES_OTHER_THAN_FAIRY_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::FAIRY)},
    {55, "RULES_OTHER_THAN_FIEND_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::FIEND)},
    {56, "RULES_OTHER_THAN_INSECT_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::INSECT)},
    {57, "RULES_OTHER_THAN_MACHINE_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::MACHINE)},
    {58, "RULES_OTHER_THAN_PLANT_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::PLANT)},
    {59, "RULES_OTHER_THAN_SPELLCASTER_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES,
     Id(CardFamilies::SPELLCASTER)},
    {60, "RULES_OTHER_THAN_WARRIOR_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::WARRIOR)},
    {61, "RULES_OTHER_THAN_ZOMBIE_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::ZOMBIE)},
    {62, "RULES_OTHER_THAN_DARK_ARE_DESTROY", "4", DESTROY_OTHER_ELEMENTS, Id(CardElements::DARK)},
    {63, "RULES_OTHER_THAN_LIGHT_ARE_DESTROY", "4", DESTROY_OTHER_ELEMENTS, Id(CardElements::LIGHT)},
    {64, "RULES_OTHER_THAN_WATER_ARE_DESTROY", "4", DESTROY_OTHER_ELEMENTS, Id(CardElements::WATER)},
    {65, "RULES_OTHER_THAN_FIRE_ARE_DESTROY", "4", DESTROY_OTHER_ELEMENTS, Id(CardElements::FIRE)},
    {66, "RULES_OTHER_THAN_WIND_ARE_DESTROY", "4", DESTROY_OTHER_ELEMENTS, Id(CardElements::WIND)},
    {67, "RULES_OTHER_THAN_EARTH_ARE_DESTROY", "4", DESTROY_OTHER_ELEMENTS, Id(CardElements::EARTH)},
    {68, "RULES_ALL_YOUR_SPELLS_ARE_DESTROY", "4", DESTROY_CARDS, Id(CardTypes::SPELL_TYPE)},
    {69, "RULES_ALL_YOUR_MONSTERS_ARE_DESTROY", "4", DESTROY_CARDS, Id(CardTypes::MONSTER_TYPE)},
    {70, "RULES_ALL_YOUR_MONSTERS_HAVE_SELF_DESTRUCT", "4", SELF_DESTRUCTING_MONSTERS},
    {71, "RULES_OTHER_THAN_WINGED_BEAST_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES,
     Id(CardFamilies::WINGED_BEAST)},
    {72, "RULES_OTHER_THAN_THUNDER_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::THUNDER)},
    {73, "RULES_OTHER_THAN_DINOSAUR_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::DINOSAUR)},
    {74, "RULES_OTHER_THAN_PSYCHIC_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::PSYCHIC)},
    {75, "RULES_OTHER_THAN_SEA_SERPENT_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES,
     Id(CardFamilies::SEA_SERPENT)},
    {76, "RULES_OTHER_THAN_ROCK_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::ROCK)},
    {77, "RULES_OTHER_THAN_FISH_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::FISH)},
    {78, "RULES_OTHER_THAN_REPTILE_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::REPTILE)},
    {79, "RULES_OTHER_THAN_AQUA_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::AQUA)},
    {80, "RULES_OTHER_THAN_PYRO_ARE_DESTROY", "4", DESTROY_OTHER_FAMILIES, Id(CardFamilies::PYRO)},
};

}  // namespace detail

// Null if the id has no rule. The rows stand in the order of their ids.
constexpr const DuelNodeRule* GetRule(std::int32_t id) {
    // Both ends are checked before the table is touched. With 81 rows, id 80 gives the last rule,
    // while 81 and -1 give null. std::ssize is signed, which keeps the comparison with the signed
    // id free of conversions. The pointer leads into the constant table and is not to be freed.
    return id >= 0 && id < std::ssize(detail::RULES) ? &detail::RULES[id] : nullptr;
}

}  // namespace EDuelNodeRulesId

}  // namespace driftpeak::duel
