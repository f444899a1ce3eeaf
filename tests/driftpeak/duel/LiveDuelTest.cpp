// Two devices duel each other through the stand-in game server. Each computes the whole duel by itself.
#include <gtest/gtest.h>

#include "common/core/client/UpdateManager.hpp"
#include "support/LivePlayer.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::duel {
namespace {

using test::LivePlayer;
using Mood = LivePlayer::Mood;

class TwoDevices : public testing::Test {
protected:
    class FirstManager : public project::LivePvPManager {};
    class SecondManager : public project::LivePvPManager {};

    // Starts a duel with random decks from all cards.
    void Start(std::uint64_t seed) {
        platform::RandomSource chance(seed);
        const auto id = static_cast<double>(2 * seed + 1);
        const LiveDuels::Player players[] = {
            {"first", id, MakeDeck(chance), static_cast<int>(seed % 7)},
            {"second", id + 1, MakeDeck(chance), static_cast<int>(seed % 5)}};
        second.reset();
        first.reset();
        first = platform::Make<LivePlayer>(server, players[0], platform::Make<FirstManager>());
        second = platform::Make<LivePlayer>(server, players[1], platform::Make<SecondManager>());
        server.StartDuel(players[0], players[1]);
    }

    // Lets so many milliseconds of the game's clock pass, or fewer if nobody waits for anything any more.
    void Run(double milliseconds) {
        for (double passed = 0; passed < milliseconds; passed += STEP) {
            runtime.clock.Advance(STEP);
            common::UpdateManager::GetInstance().Update(1);
            first->Update();
            second->Update();
            if (IsOver(*first) && IsOver(*second)) return;
        }
    }

    static bool IsOver(const LivePlayer& player) { return player.End() || player.IsBrokenOff(); }

    using LiveDuels = test::LiveDuels;
    static constexpr double STEP = 100;

    test::TestRuntime runtime;
    test::RegistryScope registry;
    test::GameServer server;
    std::shared_ptr<LivePlayer> first;
    std::shared_ptr<LivePlayer> second;

private:
    static std::vector<std::int32_t> MakeDeck(platform::RandomSource& chance) {
        static const auto cards = test::ReadCards();
        std::vector<std::int32_t> deck;
        while (deck.size() < 15) {
            const auto& card =
                cards[static_cast<std::size_t>(chance.Next() * static_cast<double>(cards.size()))];
            if (!card->fusionResult) deck.push_back(card->id);
        }
        return deck;
    }
};

TEST_F(TwoDevices, PlayTheSameLiveDuel) {
    for (std::uint64_t seed = 1; seed <= 200; ++seed) {
        SCOPED_TRACE(seed);
        Start(seed);
        Run(60'000);
        ASSERT_EQ(first->States(), second->States());
        ASSERT_TRUE(first->End() && second->End());
        ASSERT_TRUE(server.WinnerOfDuel());
    }
}

TEST_F(TwoDevices, EndWhenAPlayerSurrenders) {
    Start(1);
    second->SetMood(Mood::SURRENDERS);
    Run(5000);
    EXPECT_EQ(first->End(), EDuelEndResult::OPPONENT_SURRENDER);
    Run(60'000);
    EXPECT_FALSE(first->IsBrokenOff());
}

TEST_F(TwoDevices, AreFreeWhenAPlayerFallsSilent) {
    Start(1);
    second->SetMood(Mood::FALLS_SILENT);
    Run(39'000);
    EXPECT_FALSE(first->IsBrokenOff());
    Run(2000);
    EXPECT_TRUE(first->IsBrokenOff());
}

// If a device lays a card without telling the other one, their states differ before the next round.
TEST_F(TwoDevices, AreFreeWhenAPlayerCheats) {
    Start(1);
    second->SetMood(Mood::CHEATS);
    Run(5000);
    EXPECT_TRUE(first->IsBrokenOff() && second->IsBrokenOff());
    EXPECT_EQ(first->States().size(), 1u);
}

}  // namespace
}  // namespace driftpeak::duel
