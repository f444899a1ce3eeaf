// Duels with the game's own cards, under every challenge.
#include "ComputerDuel.hpp"

#include <gtest/gtest.h>

#include "driftpeak/duel/RoundHandler.hpp"
#include "platform/base/Trace.hpp"
#include "support/CardPlaces.hpp"
#include "support/Folders.hpp"

namespace {

using namespace driftpeak::duel;

// The tests share no duel: each call of Play makes its own from the seed and the rule, while both
// use the card catalogue of the fixture.
class ComputerDuelTest : public testing::Test {
protected:
    // Plays a duel, and writes down the state of both sides after each round.
    std::string Play(std::int32_t seed, std::int32_t rule) {
        ComputerDuel match(mCards, seed, rule);
        std::string record;
        std::optional<EDuelEndResult> end;
        while (!end) {
            end = match.PlayRound();
            Duel& duel = match.GetDuel();
            EXPECT_TRUE(test::IsEveryCardInOnePlace(duel)) << "seed " << seed << ", rule " << rule;
            // With life points and checksums of every round, two records are equal only if the
            // duels agreed all the way, not just in the result.
            for (const Side side : {Side::LOCAL, Side::OPPONENT})
                record += std::to_string(duel.Player(side).HP()) + " " +
                          std::to_string(duel.Player(side).GetChecksum()) + " ";
            // Stops a duel that would otherwise loop for ever.
            if (duel.rounds->RoundCount() > DEFAULT_MAX_NBR_ROUNDS) return "no end";
        }
        return record + std::string(ToText(*end));
    }

    CardCatalogue mCards{test::ApplicationFolder()};
};

TEST_F(ComputerDuelTest, EndsUnderEveryChallenge) {
    for (std::int32_t rule = 0; rule <= 80 && !HasFailure(); ++rule) {
        SCOPED_TRACE(rule);
        // Each challenge gets a seed of its own, from 1 for rule 0 to 81 for rule 80.
        EXPECT_NE(Play(rule + 1, rule), "no end");
    }
}

TEST_F(ComputerDuelTest, RepeatsItself) {
    // The catalogue stays the same between the two duels, so one that changed it could show up
    // here too.
    for (std::int32_t seed = 100; seed < 105; ++seed) EXPECT_EQ(Play(seed, 0), Play(seed, 0));
}

}  // namespace
