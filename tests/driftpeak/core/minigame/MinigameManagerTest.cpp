/*
 * Checks that the minigame manager names the game started last when it asks the server to end one.
 */
#include "driftpeak/core/minigame/MinigameManager.hpp"

#include <gmock/gmock.h>

#include "support/RegistryScope.hpp"

namespace driftpeak::core::minigame {
namespace {

TEST(MinigameManager, EndsTheGameThatStartedLast) {
    const test::RegistryScope registry;
    RegisterMinigameMessages();
    const auto games = platform::Make<MinigameManager>();
    games->Init();
    std::vector<double> started;
    games->AddEventListener(MinigameManagerEvent::ON_QUICK_START_MINIGAME,
                            [&](MinigameManagerEvent& event) { started.push_back(event.instanceId); });
    const auto endedGame = [&] {
        games->RequestMinigameQuickEnd(1);
        return dynamic_cast<const QuickEndMinigameRequest&>(*registry.channel->sent.back()).instanceId;
    };
    // No game has started yet, so the request carries -1.
    EXPECT_EQ(endedGame(), -1);
    QuickStartMinigameResponse response;
    response.instanceId = 4294967338;  // the manager keeps only 32 bits of this number
    registry.channel->Answer(std::move(response));
    // 4294967338 is 2^32 + 42. The event passes on the full number as a double, while the request
    // to end the game carries the remaining 42.
    EXPECT_THAT(started, testing::ElementsAre(4294967338));
    EXPECT_EQ(endedGame(), 42);
    // The answer to the end request does not reset the number, so a further request names game 42
    // again.
    registry.channel->Answer(QuickEndMinigameResponse());
    EXPECT_EQ(endedGame(), 42);
}

}  // namespace
}  // namespace driftpeak::core::minigame
