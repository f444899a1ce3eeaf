/*
 * Checks what is prepared before a duel begins: copies of its data, cards and power-ups made from
 * template ids, and the seed that both devices of a live duel must agree on. The three parts share
 * no state, and no round is played.
 */
#include <gtest/gtest.h>

#include "driftpeak/duel/Duel.hpp"
#include "driftpeak/duel/ItemInstanceCreator.hpp"
#include "platform/base/RandomSource.hpp"
#include "support/CardText.hpp"

namespace driftpeak::duel {
namespace {

TEST(DuelData, ClonesWithoutWhatBelongsToOneDuel) {
    DuelData data;
    data.selectedTutorial = EFlowHandlerList::SPELL_TUTO;
    data.aiIsInfected = data.shuffleDone = true;
    data.deckId = {1, 2};
    // The flag keeps the chosen tutorial, and without it the copy has none. The two marks of a
    // running duel are reset, and emptying the copy's deck must leave the original's two cards
    // alone.
    DuelData copy = data.Clone(true);
    copy.deckId.clear();
    EXPECT_EQ(copy.selectedTutorial, EFlowHandlerList::SPELL_TUTO);
    EXPECT_FALSE(copy.aiIsInfected || copy.shuffleDone);
    EXPECT_EQ(data.deckId.size(), 2u);
    EXPECT_EQ(data.Clone(false).selectedTutorial, EFlowHandlerList::NONE);

    // A duel that favours nobody counts as one that favours the other player.
    for (const auto expected : {EStartingAdvantage::LOCAL_PLAYER, EStartingAdvantage::AWAY_PLAYER}) {
        // The second flag swaps the advantage. Each pass starts from the result of the one before,
        // so the fresh data first turns to the local player and then to the other.
        data = data.Clone(true, true);
        EXPECT_EQ(data.startingAdvantage, expected);
    }
}

TEST(ItemInstanceCreator, MakesACardForEachTemplateThatExists) {
    // Id 5 is a card, 6 a power-up, and 7 doesn't exist.
    const auto getTemplateById = [](std::int32_t id) -> std::shared_ptr<const project::ItemTemplate> {
        if (id == 5) return test::ReadCard("300 defense200");
        return id == 6 ? std::make_shared<project::PowerUpTemplate>() : nullptr;
    };
    const std::vector<std::int32_t> ids{5, 6, 7, 5};
    const auto deck = ItemInstanceCreator::CreateCardDeckFromTemplateIds(ids, getTemplateById);
    // The deck leaves out what is no card, and each mention of id 5 gets an instance of its own.
    ASSERT_EQ(deck.size(), 2u);
    EXPECT_NE(deck[0], deck[1]);
    EXPECT_EQ(deck[1]->itemTemplateId, 5);
    EXPECT_EQ(deck[1]->atkStat, 300);
    EXPECT_EQ(deck[1]->defStat, 200);

    const auto powerUps = ItemInstanceCreator::CreatePowerUpFromTemplateIds(ids, getTemplateById);
    // Power-ups keep the length of the list instead, with null wherever the id names none, so
    // places still match the ids.
    ASSERT_EQ(powerUps.size(), ids.size());
    EXPECT_TRUE(!powerUps[0] && powerUps[1] && !powerUps[2]);
}

TEST(Duel, SharesItsSeedBetweenTheDevicesOfALiveDuel) {
    platform::RandomSource random(1);
    DuelData data;
    data.startingAdvantage = EStartingAdvantage::LOCAL_PLAYER;
    data.opponentExternalId = "7";
    // The seed is the id of the player who has the advantage, cut to 32 bits: 4294967301 is 2^32 +
    // 5, which leaves 5. With the roles swapped, the other device reaches the same number.
    const std::uint32_t seed = GetDuelSeed(data, "4294967301", random);
    EXPECT_EQ(seed, 5u);
    data.startingAdvantage = EStartingAdvantage::AWAY_PLAYER;
    data.opponentExternalId = "4294967301";
    EXPECT_EQ(GetDuelSeed(data, "7", random), seed);
    data.opponentExternalId = "somebody";
    // An id that isn't a number gives 0, while an empty one below draws a new random seed with
    // each call.
    EXPECT_EQ(GetDuelSeed(data, "7", random), 0u);
    data.opponentExternalId = "";
    EXPECT_NE(GetDuelSeed(data, "7", random), GetDuelSeed(data, "7", random));
}

}  // namespace
}  // namespace driftpeak::duel
