// Power-ups on their way from the tray to their work, and who may use them.
#include <gtest/gtest.h>

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/PowerUpBO.hpp"
#include "driftpeak/module/cardgame/featureaccess/FeatureAccessHandler.hpp"
#include "driftpeak/module/cardgame/popup/BuyPowerUpPopup.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"
#include "driftpeak/module/cardgame/sidebar/PowerUpSideBarUI.hpp"
#include "driftpeak/module/cardgame/sidebar/SideBarEvent.hpp"
#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"
#include "driftpeak/project/inventory/InventoryTransaction.hpp"
#include "support/ScreenDuel.hpp"

namespace driftpeak::screen::cardgame {
namespace {

constexpr std::int32_t MONSTER = 374;  // a monster without any effect
constexpr std::int32_t SPELL = 101;
constexpr std::int32_t DESTROY_MONSTER = 219;

// The player starts with two power-ups of one kind. Placing one takes it out of the tray, but it
// stays owned until it has acted. The tests therefore compare two counts: what the player owns,
// and what can still be taken from the tray.
class PowerUpTest : public testing::Test {
protected:
    PowerUpTest() {
        project::InventoryManagerGame& inventory = duel.Possessions().inventory.Manager();
        project::InventoryTransaction transaction(inventory);
        // The transaction only collects the change. The player has the power-ups once the
        // inventory has parsed it.
        transaction.Give(DESTROY_MONSTER, 2);
        inventory.ParseInventoryChange(transaction.MakeChange());
    }

    int CountOwned() const { return duel.Possessions().Count(DESTROY_MONSTER); }
    int CountInTray() const { return powerUps.GetAvailablePowerUpCount(DESTROY_MONSTER); }
    void PlaceOnOpponent(int slot) {
        // TakeFromTray gives null if none is left, so the tray must still hold one when this is
        // called.
        powerUps.PlacePowerUp(*powerUps.TakeFromTray(DESTROY_MONSTER),
                              DuelObject::Slot(Side::OPPONENT, slot));
    }
    // Where on the stage the first socket of one of the opponent's slots is.
    platform::Point SocketAt(int slot) const {
        const platform::Point corner =
            duel.session->layers->positioner.PositionOf(PlaymatContainer(Side::OPPONENT, slot));
        return {corner.x + 31, corner.y + 31};
    }

    // The context matters: a duel against a friend has power-ups without any lesson, while
    // DUEL_CONTEXT would have none. The reference to the handler below needs the duel to be
    // declared first.
    test::ScreenDuel duel{test::ScreenDuel::Deck(15, MONSTER),
                          test::ScreenDuel::Deck(15, MONSTER),
                          test::ScreenDuel::Pictures::NONE,
                          {.cardGameContext = ECardGameContext::DUEL_FRIEND_BAR_CONTEXT}};
    PowerUpHandler& powerUps = *duel.session->powerUps;
};

// A power-up hits the card that stands in its slot when the round begins. Only power-ups that have acted are
// used up.
TEST_F(PowerUpTest, ActsOnWhoeverComesToItsPlace) {
    PlaceOnOpponent(0);
    PlaceOnOpponent(2);
    EXPECT_EQ(CountInTray(), 0);
    // Both are in sockets now, so a third can't be taken, although the player still owns two.
    EXPECT_EQ(powerUps.TakeFromTray(DESTROY_MONSTER), nullptr);

    PlayerBO& opponent = duel.session->duel->CurrentOpponentPlayer();
    opponent.PickMissingCards();
    // The opponent lays the first card of the hand into slot 0, after the power-up was put there.
    // Slot 2 stays empty, so the power-up in it finds nobody to act on.
    opponent.chosenCards = {{opponent.PlayerHand().CardsInHand().front().Index(), 0}};
    duel.session->duel->rounds->CalculateRoundResult();
    // The card in slot 0 dies and takes one of the two power-ups with it: 2 - 1 = 1 owned. That
    // one comes back to the tray only by the call below.
    EXPECT_EQ(opponent.GameMat().Graveyard().size(), 1u);
    EXPECT_EQ(CountOwned(), 1);
    EXPECT_EQ(CountInTray(), 0) << "the other one still lies in its socket";

    powerUps.ReturnUnusedPowerUps();
    EXPECT_EQ(CountInTray(), 1);
}

TEST_F(PowerUpTest, GoesOnlyWhereItCanAct) {
    const EffectBO effect = powerUps.TakeFromTray(DESTROY_MONSTER)->effect;
    // Asks for a point inside the container, 60 to the right of its corner and 60 below. The
    // result is empty if the effect can't be used there.
    const auto placeAt = [&](ECardGameContainer container) {
        const platform::Point corner = duel.session->layers->positioner.PositionOf(container);
        return powerUps.GetSocketUnder({corner.x + 60, corner.y + 60}, effect);
    };
    EXPECT_EQ(placeAt(ECardGameContainer::AI_PLAYER_PLAYMAT_SLOT_4), DuelObject::Slot(Side::OPPONENT, 4));
    EXPECT_FALSE(placeAt(ECardGameContainer::AI_PLAYER_PLAYMAT_SLOT_5)) << "a slot for spells";
    EXPECT_FALSE(placeAt(ECardGameContainer::LOCAL_PLAYER_PLAYMAT_SLOT_4));
    EXPECT_FALSE(placeAt(ECardGameContainer::AI_PLAYER_PICTURE));
}

TEST_F(PowerUpTest, IsDraggedOutOfItsSocket) {
    PlaceOnOpponent(0);
    EXPECT_EQ(CountInTray(), 1);
    // A drag from one socket to another keeps the power-up on the mat, so the count in the tray
    // doesn't change.
    duel.screen.Drag(SocketAt(0), SocketAt(4));
    EXPECT_EQ(CountInTray(), 1);
    // The finger stays down until Release, so all that follows happens during this drag.
    duel.screen.Hold(SocketAt(4), {700, 600});
    // A second finger can neither take the power-up nor drop it.
    platform::Stage& stage = *duel.Runtime().stage;
    stage.OnTouchBegan(1, SocketAt(2));
    stage.OnTouchEnded(1, SocketAt(2));
    EXPECT_TRUE(duel.session->sideBar->IsDragging());
    // But it can drag another one, and the first goes back to the tray.
    PlaceOnOpponent(2);
    EXPECT_EQ(CountInTray(), 0);
    // The second finger starts on a power-up this time and takes over the drag. The tray gains the
    // one that the first finger held: 0 + 1 = 1.
    stage.OnTouchBegan(1, SocketAt(2));
    stage.OnTouchMoved(1, {700, 500});
    duel.screen.Step(test::TestRuntime::FRAME);
    EXPECT_EQ(CountInTray(), 1);
    // The drag belongs to the second finger now, so lifting the first one doesn't end it. When the
    // second lets go away from the sockets, its power-up returns too, which makes 2.
    duel.screen.Release({700, 700});
    EXPECT_TRUE(duel.session->sideBar->IsDragging());
    stage.OnTouchEnded(1, {700, 700});
    EXPECT_FALSE(duel.session->sideBar->IsDragging());
    EXPECT_EQ(CountInTray(), 2);
}

TEST_F(PowerUpTest, LeavesItsSocketByATapUntilTheRoundBegins) {
    PlaceOnOpponent(0);
    duel.screen.Tap(SocketAt(0));
    EXPECT_EQ(CountInTray(), 2);

    PlaceOnOpponent(0);
    duel.Runtime().stage->OnTouchBegan(0, SocketAt(0));
    // The round begins between touch and release. A tap that started in time must not take the
    // power-up out any more, so the tray stays at 1.
    powerUps.DeactivateLaunchingPowerups();
    duel.Runtime().stage->OnTouchEnded(0, SocketAt(0));
    EXPECT_EQ(CountInTray(), 1);
}

// The tray leaves out power-ups that do nothing, have no picture, or aren't sold.
TEST_F(PowerUpTest, IsOnlyOfferedWhenItCanBeUsed) {
    // Builds a new tray on each call, so that the rows follow the templates as they are now. The
    // list is found by its type among the children, and without one the count is 0.
    const auto countRows = [this] {
        const auto tray = platform::Make<PowerUpSideBarUI>(*duel.session);
        for (std::size_t i = 0; i < tray->NumChildren(); ++i)
            if (const auto list = std::dynamic_pointer_cast<mobile::OptimizedScroller>(tray->GetChildAt(i)))
                return list->DataProvider().size();
        return std::size_t{0};
    };
    // Works on a copy of a real template, so that taking away the effect leaves the original as it
    // was. A new id adds a template, and a known one replaces what was there.
    const auto add = [this](std::int32_t id, bool hasEffect) {
        const auto powerUp = std::make_shared<project::PowerUpTemplate>(
            dynamic_cast<const project::PowerUpTemplate&>(*DuelSession::GetTemplateById(DESTROY_MONSTER)));
        powerUp->id = id;
        if (!hasEffect) powerUp->effect = nullptr;
        duel.Possessions().inventory.Manager().CacheLogic().PutItemTemplate(powerUp);
    };
    const std::size_t count = countRows();
    constexpr std::int32_t UNKNOWN = 9999;
    // This one has an effect, but it still gets no row.
    add(UNKNOWN, true);
    EXPECT_EQ(countRows(), count);
    // Replaces the template of a power-up that had a row, so the count falls by one.
    add(DESTROY_MONSTER, false);
    EXPECT_EQ(countRows(), count - 1);

    const auto buy = [this](std::int32_t id) {
        SideBarEvent event(SideBarEvent::BUY_POWER_UP);
        event.powerUpTemplateId = id;
        duel.session->sideBar->PowerUpSideBar()->DispatchEvent(event);
        return duel.Screens().Find<BuyPowerUpPopupData>() != nullptr;
    };
    duel.session->sideBar->Activate();
    // The refusal has to be checked first. The popup of a successful try stays open, and buy would
    // find it again on the next call.
    EXPECT_FALSE(buy(UNKNOWN));
    EXPECT_TRUE(buy(DESTROY_MONSTER));
}

// New players get spells and power-ups only with the lessons about them.
TEST(FeatureAccess, ComesWithTheLessons) {
    using enum EFlowHandlerList;
    using enum ECardGameContext;
    struct Case {
        EFlowHandlerList lesson;
        ECardGameContext context;
        std::int32_t card;
        bool hidesSpells;
        bool hasPowerUps;
        bool allowsBuying;
    };
    // Without a lesson, the player's deck decides: a single spell in it is enough to show the
    // spells. A duel against a friend shows everything. A lesson goes before the deck, so
    // MONSTER_TUTO hides spells even from a player who has one. Buying is only forbidden in the
    // lesson on power-ups.
    constexpr Case CASES[] = {
        {NONE, DUEL_CONTEXT, MONSTER, true, false, true},
        {NONE, DUEL_CONTEXT, SPELL, false, false, true},
        {NONE, DUEL_FRIEND_BAR_CONTEXT, MONSTER, false, true, true},
        {MONSTER_TUTO, DUEL_CONTEXT, SPELL, true, false, true},
        {SPELL_TUTO, DUEL_CONTEXT, MONSTER, false, false, true},
        {POWER_UPS_TUTO, DUEL_CONTEXT, MONSTER, true, true, false},
    };
    const test::Economy economy;
    for (const Case& row : CASES) {
        SCOPED_TRACE(&row - CASES);
        DuelData data{.selectedTutorial = row.lesson, .cardGameContext = row.context};
        // The deck holds just the one card of the row, so it either has a spell or has none.
        data.selectedDeck = ItemInstanceCreator::CreateCardDeckFromTemplateIds(std::array{row.card},
                                                                               DuelSession::GetTemplateById);
        const auto session = platform::Make<DuelSession>(std::move(data));
        // The features are set up directly, without running the session, since their answers are
        // all that is checked here.
        session->features->Init();
        EXPECT_EQ(session->features->HideSpells(), row.hidesSpells);
        EXPECT_EQ(session->features->PowerUpsEnabled(), row.hasPowerUps);
        EXPECT_EQ(session->features->AllowBuyingPowerUps(), row.allowsBuying);
    }
}

}  // namespace
}  // namespace driftpeak::screen::cardgame
