// What the computer opponent pays for trying a placement, and for whole duels.
#include "Allocations.hpp"
#include "ComputerDuel.hpp"
#include "Row.hpp"
#include "support/Folders.hpp"
#include "support/TestDuel.hpp"

namespace {

// Six cards, whose effects act at different moments of the round. The last one is still to be placed.
const test::TestDuel::Cards SIDE{
    "M1 900 defense2000 [CARD_ATTACK ACTIVE_CARD: attack +100 ACTIVE_CARD]",
    "S1 spell [START_ROUND_POSITIVE PLAYER: life +50 PLAYER]",
    "M2 1200 [START_ROUND_NEGATIVE PLAYER: attack -50 OPPONENT_ALL_MONSTER]",
    "S2 spell [CARD_ATTACK ACTIVE_CARD: attack +100 PLAYER_CHANNEL]",
    "M3 1500 [ON_CHANNEL_ACTIVATE ACTIVE_CARD: immune ACTIVE_CARD]",
    "hand spell [END_ROUND_POSITIVE PLAYER: life +100 PLAYER]",
};
// Slots count from 0, as the cards do: the sixth card goes to the sixth slot.
constexpr int LAST_SLOT = 5;

// Plays duels with the seeds 1 to 1000, so that each start of the program measures the same
// series. The second number goes round from 0 to 80: seeds 5 and 86 both give 5. The catalogue is
// made before the clock starts and is not counted.
void MeasureDuels() {
    constexpr std::int32_t DUELS = 1000;
    const CardCatalogue cards(test::ApplicationFolder());
    const auto start = std::chrono::steady_clock::now();
    for (std::int32_t seed = 1; seed <= DUELS; ++seed) {
        ComputerDuel match(cards, seed, seed % 81);
        // PlayRound gives true when the duel is over.
        while (!match.PlayRound()) {
        }
    }
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
    bench::Row("Duel: 1000 duels of the computer against itself", time.count(), 10, "s");
}

}  // namespace

int main() {
    test::TestDuel match(SIDE, SIDE);
    match.Player().PlayerHand().PlaceCardOnMat(match.Card(5), LAST_SLOT);
    // The opponent's cards are numbered after the player's six, so 11 is 6 + 5, the last of them.
    match.Opponent().chosenCards = {{match.Card(11).Index(), LAST_SLOT}};
    const auto tryPlacement = [&match] {
        const auto result = match.duel.rounds->CalculateRoundResult(false);
        // Each trial must leave the duel as it found it, or the effects of one would carry over
        // into the next.
        match.duel.rounds->RevertToFirstState();
        return result.CalculateResultValue();
    };

    constexpr int TRIALS = 100;
    // A hundred trials make one run: 0.001 s gives 1e6 * 0.001 / 100 = 10 us a trial.
    const double time = bench::Time([&] {
        std::int64_t sum = 0;
        for (int i = 0; i < TRIALS; ++i) sum += tryPlacement();
        return sum;
    });
    bench::Row("Duel: trying a placement, with 12 effects on full mats", 1e6 * time / TRIALS, 15, "us");

    // Counted after the timing, so that memory set up by the first trials is not included.
    bench::Row("Duel: allocations of such a trial", bench::CountAllocations(tryPlacement), 0);
    MeasureDuels();
}
