// What is explained to new players, and when.
#include <gtest/gtest.h>

#include "driftpeak/module/cardgame/rules/PlayerBO.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "support/ScreenDuel.hpp"

namespace driftpeak::screen::cardgame {
namespace {

constexpr std::int32_t MONSTER = 374;

class LessonTest : public testing::Test {
protected:
    void Open(DuelData data) {
        duel.emplace(test::ScreenDuel::Deck(15, MONSTER), test::ScreenDuel::Deck(15, MONSTER),
                     test::ScreenDuel::Pictures::NONE, std::move(data));
        duel->session->Update();
        duel->screen.Step(1000);
    }

    // Lays all cards of the player's hand, and reads on until he may choose again.
    void PlayRound() {
        DuelSession& session = *duel->session;
        PlayerBO& player = session.duel->CurrentLocalPlayer();
        int lane = 0;
        for (const CardBO card : player.PlayerHand().CardsInHand())
            player.PlayerHand().PlaceCardOnMat(card, 2 * lane++);
        session.OnStateFinished(ECardGameState::PICK_CARD_STATE);
        const std::int32_t round = session.RoundCount();
        while (session.RoundCount() == round || session.CurrentState() != ECardGameState::PICK_CARD_STATE) {
            if (duel->screen.Shows("speech_next")) duel->screen.TapOn("speech_next");
            duel->screen.Step(100);
            session.Update();
        }
    }

    std::optional<test::ScreenDuel> duel;
};

TEST_F(LessonTest, TheRoundLimitIsExplainedOnce) {
    Open({.cardGameContext = ECardGameContext::DUEL_CONTEXT, .maxNbrRounds = 4});
    ASSERT_TRUE(duel->screen.Shows("TUTO_ROUNDLIMIT_SPEECH"));
    const auto& shade = duel->session->layers->GetContainer(ECardGameContainer::ROUND_LIMIT_TUTORIAL);
    EXPECT_GT(shade.NumChildren(), 0u);
    duel->screen.TapOn("speech_next");
    EXPECT_EQ(shade.NumChildren(), 0u);
    EXPECT_TRUE(project::VEXMData::CurrentSave().roundLimitTutorialSeen);
}

// Who lays three cards is doing well, though some of them may die.
TEST_F(LessonTest, WarnsOnlyThoseWhoLayTooFewCards) {
    Open({.selectedTutorial = EFlowHandlerList::MONSTER_TUTO});
    PlayRound();
    PlayRound();
    EXPECT_LT(duel->session->duel->CurrentLocalPlayer().GameMat().GetCardsOnMat().size(), 3u);
    EXPECT_FALSE(duel->screen.Shows("MONSTER_TAKING_BEATING"));
}

}  // namespace
}  // namespace driftpeak::screen::cardgame
