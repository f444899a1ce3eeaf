// The game server inside the game: how long it takes to find new opponents.
#include "Row.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IMockManager.hpp"
#include "driftpeak/project/arena/ArenaMessages.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "platform/base/Trace.hpp"
#include "support/GameContent.hpp"

// Stores a deck made of the default cards, then times the server's answer to the arena's pay
// request under the same external id.
int main() {
    using namespace driftpeak::project;
    platform::SetTraceSink([](std::string_view) {});
    const test::GameContent game;
    auto& server = common::ManagerA::Require<common::IMockManager>();
    SetDuelArenaDeckRequest deck;
    deck.externalId = 1'000'000;
    deck.cardsTemplateId.assign(VEXMDefaultDataUtil::DEFAULT_DECK.begin(),
                                VEXMDefaultDataUtil::DEFAULT_DECK.end());
    // Sent once, before the clock runs: the request below names the same externalId.
    server.GetMessageResponse(deck);
    PayDuelArenaRequest request;
    request.externalId = deck.externalId;
    const double time = bench::Time([&] { return server.GetMessageResponse(request); });
    // The median comes in seconds, so 0.04 prints as 40 ms and holds.
    bench::Row("Arena: a new set of opponents", time * 1000, 50, "ms");
}
