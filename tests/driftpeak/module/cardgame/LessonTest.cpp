// What is explained to new players, and when.
#include <gtest/gtest.h>

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/PowerUpBO.hpp"
#include "driftpeak/duel/TargetRetreiver.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"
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

    void LayAllCards() {
        PlayerBO& player = duel->session->duel->CurrentLocalPlayer();
        int lane = 0;
        for (const CardBO card : player.PlayerHand().CardsInHand())
            player.PlayerHand().PlaceCardOnMat(card, 2 * lane++);
    }
    // Plays a round, and reads all bubbles until the player can choose cards again.
    void PlayRound() {
        DuelSession& session = *duel->session;
        session.OnStateFinished(ECardGameState::PICK_CARD_STATE);
        const std::int32_t round = session.RoundCount();
        for (int i = 0;
             session.RoundCount() == round || session.CurrentState() != ECardGameState::PICK_CARD_STATE;
             ++i) {
            ASSERT_LT(i, 2000);
            if (duel->screen.Shows("speech_next")) duel->screen.TapOn("speech_next");
            duel->screen.Step(100);
            session.Update();
        }
    }

    std::optional<test::ScreenDuel> duel;
};

// The explanation replaces the opponent's taunt, and stays when the player lays a card.
TEST_F(LessonTest, TheRoundLimitIsExplainedOnce) {
    Open({.stringId = {"A taunt"}, .cardGameContext = ECardGameContext::DUEL_CONTEXT, .maxNbrRounds = 4});
    ASSERT_TRUE(duel->screen.Shows("TUTO_ROUNDLIMIT_SPEECH"));
    duel->session->flowEvents->DispatchEvent(GameFlowEvent::PLAYER_PLACED_CARD);
    EXPECT_TRUE(duel->screen.Shows("speech_next"));
    const auto& shade = duel->session->layers->GetContainer(ECardGameContainer::ROUND_LIMIT_TUTORIAL);
    EXPECT_GT(shade.NumChildren(), 0u);
    duel->screen.TapOn("speech_next");
    EXPECT_EQ(shade.NumChildren(), 0u);
    EXPECT_TRUE(project::VEXMData::CurrentSave().roundLimitTutorialSeen);
}

// A player who lays three cards in each round isn't warned, even if some of the cards die.
TEST_F(LessonTest, WarnsOnlyThoseWhoLayTooFewCards) {
    Open({.selectedTutorial = EFlowHandlerList::MONSTER_TUTO});
    for (int round = 0; round < 2; ++round) {
        LayAllCards();
        PlayRound();
    }
    EXPECT_LT(duel->session->duel->CurrentLocalPlayer().GameMat().GetCardsOnMat().size(), 3u);
    EXPECT_FALSE(duel->screen.Shows("MONSTER_TAKING_BEATING"));
}

// In the lesson there is one power-up of each kind. It comes back after each round, even if it has acted.
TEST_F(LessonTest, PowerUpsAreLaidInEveryRound) {
    constexpr std::int32_t POWER_UPS[] = {227, 220, 217};
    Open({.selectedTutorial = EFlowHandlerList::POWER_UPS_TUTO});
    DuelSession& session = *duel->session;
    duel->screen.TapOn("speech_next");
    duel->screen.TapOn("power_up_tray");
    duel->screen.TapOn("speech_next");
    for (int round = 0; round < 2; ++round) {
        for (const std::int32_t id : POWER_UPS) {
            EXPECT_FALSE(session.hud->IsKlangActive());
            PowerUpBO* const powerUp = session.powerUps->TakeFromTray(id);
            ASSERT_TRUE(powerUp);
            const auto places = session.duel->targets->GetPossiblePowerUpTarget(powerUp->effect, Side::LOCAL);
            session.powerUps->PlacePowerUp(*powerUp, places.front());
        }
        EXPECT_TRUE(session.hud->IsKlangActive());
        session.duel->rounds->CalculateRoundResult();
        session.powerUps->ReturnUnusedPowerUps();
    }
}

}  // namespace
}  // namespace driftpeak::screen::cardgame
