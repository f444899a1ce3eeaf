// An arena that answers when the test does.
#pragma once

#include <optional>

#include "driftpeak/project/arena/ArenaManagerVEX.hpp"

namespace test {

// Both overrides store the caller's handler and return without calling it; the test calls
// `answerWithDeck` or `completedDuel->answer` itself. Only the latest call of each kind is kept,
// as a second one overwrites the first.
class FakeArena : public driftpeak::project::ArenaManagerVEX {
public:
    struct CompletedDuel {
        double opponent;
        driftpeak::project::MatchResultTypes result;
        DoneHandler answer;
    };
    std::optional<CompletedDuel> completedDuel;
    DeckHandler answerWithDeck;

    void GetFriendDeckByExternalId(const std::string&, const DeckHandler& onDeck) override {
        answerWithDeck = onDeck;
    }
    void CompleteDuelArena(double opponent, driftpeak::project::MatchResultTypes result,
                           const DoneHandler& onDone) override {
        completedDuel = {opponent, result, onDone};
    }
};

}  // namespace test
