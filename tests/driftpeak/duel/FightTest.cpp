// One round each: what a few cards do to each other, down to the last point.
#include <gtest/gtest.h>

#include "support/TestDuel.hpp"

namespace driftpeak::duel {
namespace {

using test::TestDuel;

// One round and what must be left of it. A card is written as its place, its attack or the word
// "spell", and its effects in brackets. Before the colon, an effect names its trigger and whom it
// watches, perhaps with a number or a kind; behind the colon stand the change and whom it hits.
// "[LP_LOST OPPONENT: life +50 PLAYER]" waits until the other side loses life points and then
// heals its own side.
struct Fight {
    // Shown when the row fails. Many titles read on from the comment above their group, so "Never"
    // belongs to "When they act", and a row moved to another group may need a new title.
    std::string title;
    TestDuel::Cards player;  // the cards of each side, written as `TestDuel` wants them
    // PLAYER and OPPONENT are seen from the side that owns the card. An opponent's spell with
    // "immune PLAYER" therefore protects the opponent, who keeps 5000 against an attack of 500.
    // Lane numbers are shared by both sides: M1 meets M1, while M1 and M3 pass each other and both
    // reach the other side.
    TestDuel::Cards opponent;
    // The player's life points and cards, then the opponent's, from 5000 each. The cards come in
    // the order in which they were written, not in the order of their slots: "M2 400", "S1 spell"
    // gives "400 -". Cards that start in a deck or graveyard are not listed, nor is the result of
    // a fusion. A living card that was written without attack shows as "-", but a spell that has
    // lost its 300 shows as "0".
    std::string outcome;
};

// Amounts differ in size so that the sum tells which effects acted. In the row about the own lane,
// 500 + 10 + 1 + 100 = 611 and 300 + 100 = 400, which leaves 5000 - 1011 = 3989. In the row about
// numbers in a deck or graveyard, 1, 100 and 1000 are added but not 10 or 2000, hence 1601: 99
// holds for the empty deck and not for the graveyard with one card. Keep the amounts of a new row
// apart in the same way.
const Fight FIGHTS[] = {
    // Monsters clash.
    {"The stronger monster wins, and what is left of its attack reaches the side",
     {"M1 500"},
     {"M1 300"},
     "5000: 500 | 4800: dead"},
    {"Equal monsters both die", {"M2 400"}, {"M2 400"}, "5000: dead | 5000: dead"},
    {"Monsters in different lanes do not meet", {"M1 500"}, {"M3 300"}, "4700: 500 | 4500: 300"},
    {"A monster that never attacks shields nobody", {"M1 500"}, {"M1 0"}, "5000: 500 | 4500: -"},
    {"An immune monster stops the whole attack",
     {"M1 500"},
     {"M1 300 [ON_CHANNEL_ACTIVATE ACTIVE_CARD: immune ACTIVE_CARD]"},
     "5000: 500 | 5000: 300"},
    {"An immune side loses nothing",
     {"M1 500"},
     {"S1 spell [START_ROUND_POSITIVE PLAYER: immune PLAYER]"},
     "5000: 500 | 5000: -"},
    {"A spell with an attack fights along, and is hit before the monster",
     {"M1 500"},
     {"M1 400", "S1 spell 100"},
     "5000: 500 | 5000: dead dead"},

    // Effects change attack and life points.
    {"Boost and cripple, before the clash",
     {"M1 500 [CARD_ATTACK ACTIVE_CARD: attack +200 ACTIVE_CARD]"},
     {"M1 900", "S1 spell [CARD_ATTACK ACTIVE_CARD: attack -100 OPPONENT_CHANNEL]"},
     "4700: dead | 5000: 900 -"},
    {"A changed attack stays",
     {"M1 500 [CARD_ATTACK ACTIVE_CARD: attack x3 ACTIVE_CARD]"},
     {},
     "5000: 1500 | 3500:"},
    {"Attack is cut to whole numbers",
     {"M1 501 [CARD_ATTACK ACTIVE_CARD: attack /2 ACTIVE_CARD]"},
     {},
     "5000: 250 | 4750:"},
    {"A monster without attack left dies, a spell lives on",
     {"M1 500", "S1 spell 300"},
     {"S2 spell [START_ROUND_POSITIVE PLAYER: attack -500 OPPONENT_ALL_CHANNEL]"},
     "5000: dead 0 | 5000: -"},
    {"No attack passes 99900",
     {"M1 50000 [CARD_ATTACK ACTIVE_CARD: attack x2 ACTIVE_CARD]"},
     {"M1 99000"},
     "5000: 99900 | 4100: dead"},
    {"Nor does a card's own", {"M1 200000"}, {"M1 99000"}, "5000: 99900 | 4100: dead"},
    {"Life points heal before they hurt",
     {"S1 spell [START_ROUND_POSITIVE PLAYER: life -100 OPPONENT] [START_ROUND_POSITIVE PLAYER: life +300 "
      "PLAYER]"},
     {"S1 spell [START_ROUND_POSITIVE OPPONENT: life /2 OPPONENT]"},
     "2650: - | 4900: -"},
    {"Life points multiplied past their limit stay there",
     {"S1 spell [START_ROUND_POSITIVE PLAYER: life x1000000 PLAYER]", "M1 0"},
     {},
     "2000000000: - - | 5000:"},
    {"Immunity keeps from harm, not from help",
     {"M1 500 [START_ROUND_POSITIVE PLAYER: immune ACTIVE_CARD]",
      "S2 spell [START_ROUND_NEGATIVE PLAYER: attack +50 PLAYER_ALL_MONSTER]"},
     {"S1 spell [START_ROUND_NEGATIVE PLAYER: attack -100 OPPONENT_ALL_MONSTER]",
      "S2 spell [START_ROUND_NEGATIVE PLAYER: destroy OPPONENT_ALL_MONSTER]"},
     "5000: 550 - | 4450: - -"},
    {"Broken immunity protects no more",
     {"M1 500 [START_ROUND_POSITIVE PLAYER: immune ACTIVE_CARD]"},
     {"S1 spell [START_ROUND_NEGATIVE PLAYER: attack -100 OPPONENT_ALL_MONSTER]"
      "[START_ROUND_NEGATIVE PLAYER: break OPPONENT_ALL_MONSTER]"},
     "5000: 400 | 4600: -"},

    // Whom effects hit.
    {"Both mats",
     {"M1 500", "S1 spell"},
     {"M3 400", "S3 spell [START_ROUND_POSITIVE PLAYER: destroy ALL_CARDS]"},
     "5000: dead dead | 5000: dead dead"},
    {"All spells of the other side, and those of the own",
     {"M1 500", "S1 spell", "S3 spell"},
     {"M1 500 [START_ROUND_POSITIVE PLAYER: destroy OPPONENT_ALL_SPELL]", "S1 spell",
      "S2 spell [START_ROUND_POSITIVE PLAYER: destroy PLAYER_ALL_SPELL]"},
     "5000: dead dead dead | 5000: dead dead dead"},
    {"The own lane, with the card itself, and the whole side",
     {"M1 500 [CARD_ATTACK ACTIVE_CARD: attack +10 ACTIVE_CHANNEL]",
      "S1 spell [CARD_ATTACK ACTIVE_CARD: attack +1 PLAYER_CHANNEL]",
      "M2 300 [START_ROUND_POSITIVE PLAYER: attack +100 PLAYER_ALL_CHANNEL]"},
     {},
     "5000: 611 - 400 | 3989:"},
    {"Only cards of the kind that the effect names",
     {"S1 spell [START_ROUND_POSITIVE PLAYER: attack -100 ALL_CARDS FIRE]"
      "[START_ROUND_POSITIVE PLAYER: attack -10 ALL_CARDS level-4]"
      "[START_ROUND_POSITIVE PLAYER: attack -1 ALL_CARDS FISH MONSTER_TYPE]"},
     {"M1 500 FIRE", "M2 500 level4", "M3 500 FIRE FISH"},
     "3711: - | 5000: 400 490 399"},
    {"Whoever set the effect off, each time",
     {"M1 500", "M2 600"},
     {"M1 100", "M2 100", "S1 spell [CARD_DEAL_DAMAGE OPPONENT_ALL_MONSTER: attack -50 TRIGGER_DISPATCHER]"},
     "5000: 450 550 | 4100: dead dead -"},
    {"Once, however often it did so at the same time",
     {"M1 500"},
     {"M1 100", "S1 spell 100",
      "S2 spell [CARD_DEAL_DAMAGE OPPONENT_ALL_MONSTER: attack -50 TRIGGER_DISPATCHER]"},
     "5000: 450 | 4700: dead dead -"},
    {"Nobody, by types that leave the choice to players or name one slot",
     {"M1 500",
      "S1 spell [START_ROUND_POSITIVE PLAYER: destroy NONE] [START_ROUND_POSITIVE PLAYER: destroy "
      "PLAYER_CARD]"
      "[START_ROUND_POSITIVE PLAYER: destroy OPPONENT_CARD] [START_ROUND_POSITIVE PLAYER: destroy "
      "ALL_PLAYERS]"
      "[START_ROUND_POSITIVE PLAYER: destroy ACTIVE_MONSTER] [START_ROUND_POSITIVE PLAYER: destroy "
      "PLAYER_GRAVEYARD]"
      "[START_ROUND_POSITIVE PLAYER: destroy OPPONENT_GRAVEYARD]",
      "S2 spell [START_ROUND_POSITIVE PLAYER: destroy PLAYER_CHANNEL_1_MONSTER]"
      "[START_ROUND_POSITIVE PLAYER: destroy PLAYER_CHANNEL_2_MONSTER]"
      "[START_ROUND_POSITIVE PLAYER: destroy PLAYER_CHANNEL_3_MONSTER]"
      "[START_ROUND_POSITIVE PLAYER: destroy PLAYER_CHANNEL_1_SPELL]"
      "[START_ROUND_POSITIVE PLAYER: destroy PLAYER_CHANNEL_2_SPELL]"
      "[START_ROUND_POSITIVE PLAYER: destroy PLAYER_CHANNEL_3_SPELL]"
      "[START_ROUND_POSITIVE PLAYER: destroy CHANNEL_1_MONSTER]",
      "S3 spell [START_ROUND_POSITIVE PLAYER: destroy OPPONENT_CHANNEL_1_MONSTER]"
      "[START_ROUND_POSITIVE PLAYER: destroy OPPONENT_CHANNEL_2_MONSTER]"
      "[START_ROUND_POSITIVE PLAYER: destroy OPPONENT_CHANNEL_3_MONSTER]"
      "[START_ROUND_POSITIVE PLAYER: destroy OPPONENT_CHANNEL_1_SPELL]"
      "[START_ROUND_POSITIVE PLAYER: destroy OPPONENT_CHANNEL_2_SPELL]"
      "[START_ROUND_POSITIVE PLAYER: destroy OPPONENT_CHANNEL_3_SPELL]"
      "[START_ROUND_POSITIVE PLAYER: destroy CHANNEL_2_MONSTER]"
      "[START_ROUND_POSITIVE PLAYER: destroy CHANNEL_3_MONSTER]"},
     {"M2 400", "S1 spell"},
     "4600: 500 - - - | 4500: 400 -"},

    // When they act.
    {"With so many cards in a deck or graveyard, or with none",
     {"M1 500 [START_ROUND_DECK_NUM PLAYER 2: attack +1 ACTIVE_CARD]"
      "[START_ROUND_DECK_NUM PLAYER 3: attack +10 ACTIVE_CARD]"
      "[START_ROUND_DECK_NUM OPPONENT 99: attack +100 ACTIVE_CARD]"
      "[START_ROUND_GRAVEYARD_NUM PLAYER -1: attack +1000 ACTIVE_CARD]"
      "[START_ROUND_GRAVEYARD_NUM PLAYER 99: attack +2000 ACTIVE_CARD]",
      "graveyard 100", "deck 100", "deck 100"},
     {},
     "5000: 1601 | 3399:"},
    {"With so many cards of a kind on a mat",
     {"M1 500 [START_ROUND_MONSTER_FIELD_NUM PLAYER 2: attack +1 ACTIVE_CARD]"
      "[START_ROUND_MONSTER_FIELD_NUM PLAYER 2 FIRE: attack +10 ACTIVE_CARD]"
      "[START_ROUND_MAGIC_FIELD_NUM OPPONENT 1: attack +100 ACTIVE_CARD]",
      "M2 200 FIRE"},
     {"S1 spell"},
     "5000: 601 200 | 4199: -"},
    {"With so many cards of a level in a deck",
     {"M1 500 [START_ROUND_DECK_NUM PLAYER 1 level-4: attack +1 ACTIVE_CARD]"
      "[START_ROUND_DECK_NUM PLAYER 2 level4: attack +10 ACTIVE_CARD]",
      "deck 1 level4", "deck 1"},
     {},
     "5000: 501 | 4499:"},
    {"Without the cards that are about to leave the graveyard",
     {"S1 spell [START_ROUND_POSITIVE PLAYER: resurrect NONE]",
      "S2 spell [START_ROUND_GRAVEYARD_NUM PLAYER 99: life +1 PLAYER]", "graveyard 100"},
     {},
     "5001: - - | 5000:"},
    {"At the end of the round, too late for the clash",
     {"M1 500 [END_ROUND_POSITIVE PLAYER: attack +1 ACTIVE_CARD]"
      "[END_ROUND_NEGATIVE OPPONENT: attack +2 ACTIVE_CARD]"
      "[END_ROUND_GRAVEYARD_NUM OPPONENT 1: attack +10 ACTIVE_CARD]"
      "[END_ROUND_DECK_NUM PLAYER -1: attack +20 ACTIVE_CARD]"
      "[END_ROUND_MONSTER_FIELD_NUM PLAYER 1: attack +100 ACTIVE_CARD]"
      "[END_ROUND_MAGIC_FIELD_NUM PLAYER 99: attack +200 ACTIVE_CARD]"},
     {"M1 300"},
     "5000: 833 | 4800: dead"},
    {"When the card's turn comes and when it is over, which the dead do not see",
     {"M1 500 [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER] [ON_CARD_PLAYED ACTIVE_CARD: life +10 PLAYER]"},
     {"M1 600 [ON_CARD_PLAYED ACTIVE_CARD: life x2 PLAYER]"},
     "4901: dead | 10000: 600"},
    {"When the lane is attacked: where both sides have a monster, only the player's counts",
     {"M1 500", "S1 spell [CHANNEL_ATTACKED ACTIVE_CHANNEL: attack +100 PLAYER_CHANNEL]"},
     {"M1 550", "S1 spell [CHANNEL_ATTACKED ACTIVE_CHANNEL: attack +100 PLAYER_CHANNEL]"},
     "5000: 600 - | 4950: dead -"},
    {"When life points change, once the lane has fought",
     {"M1 500 [LP_LOST OPPONENT: life +50 PLAYER] [LP_GAINED PLAYER: attack +7 ACTIVE_CARD]"},
     {},
     "5050: 507 | 4500:"},
    {"As long as one answers the other, down to the last point",
     {"M1 0 [LP_LOST PLAYER: life -50 OPPONENT]"},
     {"M1 0 [LP_LOST PLAYER: life -50 OPPONENT] [START_ROUND_POSITIVE PLAYER: life -50 OPPONENT]"},
     "0: - | 50: -"},
    {"When damage is dealt and taken, by those who live",
     {"M1 500 [CARD_RECEIVE_DAMAGE ACTIVE_CARD: life +1 PLAYER]",
      "S1 spell [CARD_DEAL_DAMAGE PLAYER_CHANNEL: life +10 PLAYER]"},
     {"M1 300 [CARD_RECEIVE_DAMAGE ACTIVE_CARD: life +100 PLAYER]"},
     "5011: 500 - | 4800: dead"},
    {"When a monster is destroyed, its own last effect included",
     {"M1 500"},
     {"M1 300 [CARD_DESTROYED ACTIVE_CARD: attack -400 OPPONENT_CHANNEL]",
      "M2 100 [CARD_DESTROYED PLAYER_CARD: attack +1 ACTIVE_CARD]"},
     "4899: 100 | 4800: dead 101"},
    {"When an attack changes",
     {"M1 500 [CARD_ATK_INCREASE PLAYER_ALL_CHANNEL: life +1 PLAYER]"
      "[CARD_ATK_DECREASE OPPONENT_CARD: life +10 PLAYER]",
      "S1 spell [CARD_ATTACK ACTIVE_CARD: attack +100 PLAYER_CHANNEL]"
      "[CARD_ATTACK ACTIVE_CARD: attack -100 OPPONENT_CHANNEL]"},
     {"M1 700"},
     "5011: dead - | 5000: dead"},
    {"When immunity comes and goes",
     {"M1 500 [ON_IMMUNITY_GAIN ALL_CARDS: life +1 PLAYER] [ON_IMMUNITY_BREAK OPPONENT_CHANNEL: life +10 "
      "PLAYER]"
      "[START_ROUND_NEGATIVE PLAYER: break OPPONENT_CHANNEL]"},
     {"M1 400 [START_ROUND_POSITIVE PLAYER: immune ACTIVE_CARD]"},
     "5011: 500 | 4900: dead"},
    {"When a card comes back from a graveyard",
     {"S1 spell [START_ROUND_POSITIVE PLAYER: resurrect NONE]",
      "S2 spell [ON_RESURRECT PLAYER: life +1 PLAYER] [ON_RESURRECT PLAYER_GRAVEYARD: life +10 PLAYER]",
      "graveyard 100"},
     {"S1 spell [ON_RESURRECT OPPONENT_GRAVEYARD: life +100 PLAYER]"},
     "5011: - - | 5100: -"},
    {"When the monsters of the lane strike",
     {"M1 500", "S1 spell [MONSTER_ATTACK PLAYER_CHANNEL: life +1 PLAYER]"},
     {"S1 spell [MONSTER_ATTACK OPPONENT_CHANNEL: life +10 PLAYER]",
      "S2 spell [MONSTER_ATTACK OPPONENT_CHANNEL: life +100 PLAYER]"},
     "5001: 500 - | 4510: - -"},
    {"When cards fuse",
     {"M1 500 fuse7", "M1 300", "result id7 900 [ON_FUSION ACTIVE_CARD: life +1 PLAYER]",
      "S2 spell [ON_FUSION PLAYER: life +10 PLAYER] [CARD_ATTACK PLAYER_ALL_MONSTER: life +100 PLAYER]"},
     {},
     "5101: dead dead - | 4100:"},
    {"Once for every event that names a watched card",
     {"S1 spell [ON_CHANNEL_ACTIVATE PLAYER_ALL_MONSTER: life +1 PLAYER]"
      "[ON_CHANNEL_ACTIVATE PLAYER_ALL_SPELL: life +10 PLAYER]"
      "[ON_CHANNEL_ACTIVATE OPPONENT_ALL_MONSTER: life +100 PLAYER]"
      "[ON_CHANNEL_ACTIVATE OPPONENT_ALL_SPELL: life +1000 PLAYER]"
      "[ON_CHANNEL_ACTIVATE OPPONENT_ALL_CHANNEL FIRE: life +10000 PLAYER]",
      "M2 0"},
     {"M1 0", "M2 0", "M3 0 FIRE", "S3 spell"},
     "16311: - - | 5000: - - - -"},
    {"Never",
     {"S1 spell [NO_TRIGGER PLAYER: destroy ALL_CARDS] [CARD_DEF_INCREASE ALL_CARDS: destroy ALL_CARDS]"
      "[CARD_DEF_DECREASE ALL_CARDS: destroy ALL_CARDS] [START_ROUND_POSITIVE NONE: destroy ALL_CARDS]"
      "[START_ROUND_POSITIVE ALL_PLAYERS: destroy ALL_CARDS] [CARD_ATTACK CHANNEL_1_MONSTER: destroy "
      "ALL_CARDS]"
      "[CARD_DESTROYED ACTIVE_CARD 5: destroy ALL_CARDS]"},
     {"M1 500 [CARD_ATTACK ACTIVE_CARD: attack +1 ACTIVE_CARD]"},
     "4499: - | 5000: 501"},

    // How they act.
    {"Not at all, once their card is dead",
     {"M1 500 [START_ROUND_POSITIVE PLAYER: destroy OPPONENT_CHANNEL]"},
     {"M1 500 [START_ROUND_POSITIVE OPPONENT: life +100 PLAYER]"},
     "5000: 500 | 4500: dead"},
    {"Nor does a monster strike that died just before the clash",
     {"M1 500 [CARD_ATTACK ACTIVE_CARD: destroy OPPONENT_CHANNEL]"},
     {"M1 900"},
     "5000: 500 | 4500: dead"},
    {"Stronger with every card in a graveyard",
     {"M1 500 [START_ROUND_POSITIVE PLAYER: attack +10 necro ACTIVE_CARD]"
      "[START_ROUND_POSITIVE PLAYER: attack +100 necroOpponent ACTIVE_CARD]",
      "graveyard 100", "graveyard 100"},
     {"graveyard 100"},
     "5000: 730 | 4270:"},
    {"Just once a round",
     {"M1 500 [LP_LOST OPPONENT: attack +1 single ACTIVE_CARD]",
      "M2 600 [LP_LOST OPPONENT: attack +1 ACTIVE_CARD]"},
     {},
     "5000: 501 602 | 3899:"},
    {"For the last time: cards for a single use",
     {"S1 spell selfDestruct [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]",
      "S2 spell selfDestruct [LP_LOST PLAYER: life +1 PLAYER]",
      "M3 500 selfDestruct defense100 [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]"},
     {},
     "5002: dead - dead | 4500:"},
    {"At the end of the round only, if one of their effects found nobody, or if they have a defense",
     {"S1 spell selfDestruct [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]"
      "[CARD_ATTACK ACTIVE_CARD: attack -1 OPPONENT_CHANNEL]",
      "S2 spell selfDestruct defense100 [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]",
      "S3 spell [END_ROUND_MAGIC_FIELD_NUM PLAYER 3: life +10 PLAYER]", "deck 1"},
     {},
     "5012: dead dead - | 5000:"},
    {"Only behind their master",
     {"M1 500 [CARD_ATTACK ACTIVE_CARD: break master1 ALL_CARDS] [CARD_ATTACK ACTIVE_CARD: life +1 slave1 "
      "PLAYER]"
      "[CARD_ATTACK ACTIVE_CARD: life +10 master2 PLAYER] [CARD_ATTACK ACTIVE_CARD: life +100 slave2 "
      "PLAYER]"},
     {},
     "5110: 500 | 4500:"},
};

// Some outcomes show the order within a round. Life points heal before they hurt: (5000 + 300) / 2
// = 2650, where the other order would give 2800. Changes at the end of the round come after the
// clash, so the 500 that ends as 833 has still dealt only 200. When two monsters answer each loss
// of 50 with another, the player is hit first and reaches 0 after 100 hits; the opponent has then
// taken 99 and keeps 50.
TEST(Fight, EndsAsItMust) {
    for (const Fight& fight : FIGHTS) {
        // Each row gets a duel of its own, so no card, life point or spent effect carries over to
        // the next. No star or display is passed, which leaves the plain rules.
        TestDuel duel(fight.player, fight.opponent);
        // A single round is enough even for repeated effects. In "Just once a round" the opponent
        // loses life points twice, once for each lane. The first monster answers once and ends
        // with 501, the second answers both times. It has 601 when it strikes and 602 afterwards,
        // so the opponent is left with 5000 - 500 - 601 = 3899.
        duel.PlayRound();
        // The whole text is compared, so an effect that acts once too often fails the row even if
        // the right cards live. Graveyard effects are an example: with two cards in the own
        // graveyard, +10 counts three times, and with one in the other, +100 counts twice, which
        // gives 500 + 30 + 200 = 730.
        EXPECT_EQ(duel.ToText(), fight.outcome) << fight.title;
    }
}

// Every word of the cards' vocabulary must occur in the table.
TEST(Fight, LeavesNoWordOut) {
    // All cards of both sides are joined into one text, because it doesn't matter which row or
    // which side uses a word. Titles and outcomes stay out, so naming a word there doesn't count.
    std::string texts;
    for (const Fight& fight : FIGHTS)
        for (const auto* const cards : {&fight.player, &fight.opponent})
            for (const std::string& card : *cards) texts += card;
    // Looks for each name of an enumeration together with the characters that must stand around
    // it. A missing one is reported by its name, and the search goes on, so one run lists
    // everything that the table lacks.
    const auto expectAll = [&texts](const auto rows, const std::string& before, const std::string& after) {
        for (const auto& row : rows)
            EXPECT_NE(texts.find(before + std::string(row.enumName) + after), std::string::npos)
                << row.enumName;
    };
    // A trigger opens its bracket and is followed by a space. With both characters in the search,
    // a name that is merely part of a longer one isn't taken for it. The names come from the
    // enumeration itself, so a new trigger fails here until a fight uses it.
    expectAll(common::GetList<project::EffectTriggers>(), "[", " ");
    // A target can stand on either side of the colon, and a colon, a number, a kind or the closing
    // bracket may follow it. Only the space before it is fixed, so nothing is asked of what comes
    // after. New target types need a fight as well, even those that hit nobody: they have a row
    // that proves just that.
    expectAll(common::GetList<project::TargetTypes>(), " ", "");
}

}  // namespace
}  // namespace driftpeak::duel
