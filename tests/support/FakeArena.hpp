// An arena without records, which answers when the test does.
#pragma once

#include <optional>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/arena/IArenaManager.hpp"

namespace test {

class FakeArena : public common::AbstractManager, public driftpeak::project::IArenaManager {
public:
    struct CompletedDuel {
        double opponent;
        driftpeak::project::MatchResultTypes result;
        platform::Callback<void()> answer;
    };
    std::optional<CompletedDuel> completedDuel;
    DeckHandler answerWithDeck;

    void Init() override {}
    void PutMatches(const std::shared_ptr<driftpeak::project::Matches>&) override {}
    void PutPlayerRegistry(const std::shared_ptr<driftpeak::project::PlayerRegistry>&) override {}
    void ClearRecords() override {}
    void ClearUnsentDuels() override {}
    std::shared_ptr<driftpeak::project::Matches> GetCurrentUserMatches() const override { return nullptr; }
    std::shared_ptr<driftpeak::project::PlayerRegistry> GetCurrentUserPlayerRegistry() const override {
        return nullptr;
    }
    void LoadSettings() override {}
    void GetFriendDeckByExternalId(const std::string&, const DeckHandler& onDeck) override {
        answerWithDeck = onDeck;
    }
    void CompleteDuelArena(double opponent, driftpeak::project::MatchResultTypes result,
                           const platform::Callback<void()>& onDone) override {
        completedDuel = {opponent, result, onDone};
    }
};

}  // namespace test
