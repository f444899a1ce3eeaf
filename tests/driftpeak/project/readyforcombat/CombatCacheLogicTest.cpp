/*
 * Checks that lookups in the challenge cache follow replacements and removals.
 */
#include "driftpeak/project/readyforcombat/CombatCacheLogic.hpp"

#include <gtest/gtest.h>

namespace driftpeak::project {
namespace {

TEST(CombatCacheLogic, FindsChallengesByWhoeverTheyConcern) {
    CombatCacheLogic cache;
    const auto put = [&cache](double id, double sender, double receiver) {
        const auto combat = std::make_shared<Combat>();
        combat->id = id;
        combat->senderExternalId = sender;
        combat->receiverExternalId = receiver;
        cache.PutCombat(combat);
        return combat;
    };
    const auto last = put(3, 7, 8);
    const auto first = put(1, 7, 9);
    put(2, 7, 8);
    const auto changed = put(2, 9, 8);  // replaces the challenge with the same id
    // The ids went in as 3, 1, 2 but come back ascending. Challenge 2 is gone from sender 7,
    // because its replacement comes from 9.
    EXPECT_EQ(cache.GetCombatBySenderExternalId(7, true), (CombatCacheLogic::Combats{first, last}));
    EXPECT_EQ(cache.GetCombatByReceiverExternalId(8, true), (CombatCacheLogic::Combats{changed, last}));
    // No status was set, and four puts under three ids leave three entries.
    EXPECT_EQ(cache.GetCombatByCombatStatusTypeId(0).size(), 3u);
    cache.RemoveCombat(*last);
    EXPECT_TRUE(cache.GetCombatById(2) && !cache.GetCombatById(3));
}

}  // namespace
}  // namespace driftpeak::project
