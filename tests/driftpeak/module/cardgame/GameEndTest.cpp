// What follows on the end of a duel: what players see, what it brings or costs them, and where they go.
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"

#include <gmock/gmock.h>

#include "driftpeak/module/cardgame/popup/TryAgainPopup.hpp"
#include "driftpeak/module/cardgame/wallposting/CardGameWallPostText.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/ScreenDuel.hpp"

namespace driftpeak::screen::cardgame {
namespace {

using common::ManagerA;
using project::EGlintModuleDefinition;
using project::EPopupCloseData;
using enum ECardGameContext;
using enum EDuelEndResult;

constexpr std::int32_t MONSTER = 374;

// Each test opens a duel, ends it through GameEndHandler and answers the popups in the order in
// which a player would see them. The duel is optional so that one test can play several in turn.
// The helpers use it without a check, so Open has to come first.
class GameEndTest : public testing::Test {
protected:
    void Open(DuelData data) {
        // The old duel has to be gone before the new decks are made. With emplace alone it would
        // live until all arguments were evaluated.
        duel.reset();
        duel.emplace(test::ScreenDuel::Deck(15, MONSTER), test::ScreenDuel::Deck(15, MONSTER),
                     test::ScreenDuel::Pictures::NONE, std::move(data));
    }
    // Ends the duel, and waits until the banner is gone.
    void End(EDuelEndResult result) {
        duel->session->gameEnd->OnGameEnd(result);
        duel->screen.Step(2000);
    }
    void GiveUp() {
        // Giving up first asks the player to confirm. Unlike End, this doesn't move time on.
        duel->session->gameEnd->OnForfeitClicked();
        duel->Screens().Answer<project::TwoChoicePopupData>(EPopupCloseData::YES);
    }
    // A reference into the open duel, so tests can set the energy as well as read it. It must not
    // be kept across a call of Open.
    std::int32_t& Energy() { return duel->Possessions().energy->CurrentEnergy()->energy; }

    std::optional<test::ScreenDuel> duel;
};

TEST_F(GameEndTest, TellsLosersWhyAndWhatTheyCanDo) {
    struct Case {
        ECardGameContext context;
        EDuelEndResult result;
        std::string text;
        std::string tryAgain;  // the label of the button to try again; empty if there is none
    };
    // Both the context and the result choose the text. Running out of cards has a wording of its
    // own, and so has a duel against a friend. Another try is offered in the first three rows
    // only.
    const Case cases[] = {
        {DUEL_CONTEXT, OPPONENT_WIN_HP, "LOSE_GAME_DESC", "TRY_AGAIN_BUTTON"},
        {DUEL_CONTEXT, OPPONENT_WIN_NO_CARD, "LOSE_GAME_DECK_OUT_DESC", "TRY_AGAIN_BUTTON"},
        {DUEL_FRIEND_STORY_MAP_CONTEXT, OPPONENT_WIN_HP, "LOSE_STORY_FRIEND_DUEL_DESC", "EASIER_DUEL_BUTTON"},
        {AMBUSH_CONTEXT, PLAYER_LOSE_ROUND_LIMIT, "LOST_ROUND_LIMIT_TEXT", ""},
        {DUEL_FRIEND_BAR_CONTEXT, OPPONENT_WIN_HP, "LOSE_GAME_TO_FRIEND_DESC", ""},
        {DUEL_FRIEND_BAR_CONTEXT, OPPONENT_WIN_NO_CARD, "LOSE_GAME_TO_FRIEND_DECK_OUT_DESC", ""},
        {LIVE_PVP_DUEL, DRAW_NO_CARD, "DRAW_GAME_DECK_OUT_DESC", ""},
    };
    for (const Case& row : cases) {
        SCOPED_TRACE(row.text);
        Open({.startingAdvantage = EStartingAdvantage::LOCAL_PLAYER});
        // The context changes after the duel has opened, so the row only passes if the handler
        // reads it when the duel ends.
        duel->session->info.cardGameContext = row.context;  // a live duel would begin with a server only
        End(row.result);
        const auto popup = duel->Screens().Find<project::InfoPopupData>();
        ASSERT_TRUE(popup);
        EXPECT_EQ(popup->contentText, row.text);
        // The popup with a second button is a kind of InfoPopupData, so the search above finds
        // either. The cast gives null for the plain one, which then compares as an empty label.
        const auto tryAgain = std::dynamic_pointer_cast<const TryAgainPopupData>(popup);
        EXPECT_EQ(tryAgain ? tryAgain->tryAgainText : "", row.tryAgain);
        duel->Screens().Answer<project::InfoPopupData>();
        // Closing the popup must lead out of the duel, whatever the context was.
        EXPECT_TRUE(duel->Screens().mainModule);
    }
}

TEST_F(GameEndTest, AnotherTryTakesEnergy) {
    // Loses a duel that costs 5 energy and asks for another try. What follows depends on the
    // energy that the player has at that moment.
    const auto lose = [this](std::int32_t energy) {
        Open({.friendInfo = std::make_shared<project::FriendData>(),
              .cardGameContext = DUEL_FRIEND_STORY_MAP_CONTEXT,
              .energyCost = 5});
        Energy() = energy;
        End(OPPONENT_WIN_HP);
        duel->Screens().Answer<TryAgainPopupData>(EPopupCloseData::OK);
    };
    // Exactly the cost is enough.
    lose(5);
    EXPECT_EQ(duel->Screens().mainModule, EGlintModuleDefinition::CARD_GAME);
    const auto next = std::any_cast<DuelData>(duel->Screens().moduleData);
    // The new try is the easier duel that the button promises: the context changes, the friend is
    // left out and the default deck takes the place of the friend's.
    EXPECT_EQ(next.cardGameContext, DUEL_DEFAULT_FRIEND_STORY_MAP_CONTEXT);
    EXPECT_FALSE(next.friendInfo);
    EXPECT_TRUE(std::ranges::equal(next.deckId, project::VEXMDefaultDataUtil::DEFAULT_DECK));

    // The player may buy energy while the popup is open.
    for (const std::int32_t bought : {0, 1}) {
        // With 4 of the 5 energy needed, another popup opens instead of the duel. The energy is
        // counted again when it closes: 4 + 0 leads to the map, 4 + 1 into a new duel.
        lose(4);
        Energy() += bought;
        duel->Screens().Answer<project::InfoPopupData>();
        EXPECT_EQ(duel->Screens().mainModule,
                  bought > 0 ? EGlintModuleDefinition::CARD_GAME : EGlintModuleDefinition::MAP);
    }
}

TEST_F(GameEndTest, AnAmbushCostsEnergyUnlessItIsWon) {
    const auto node = std::make_shared<project::StoryNode>();
    node->storyNodeTemplateId = 3;
    // The node's template is registered only after the duel has opened, so its cost has to be
    // looked up when the duel ends. The energy is set last, so that each duel ends with 10 before
    // any cost.
    const auto open = [&] {
        Open({.cardGameContext = AMBUSH_CONTEXT, .bdStoryNode = node});
        const auto worldMap = platform::Make<project::WorldmapManagerVEX>();
        ManagerA::SetManager(project::WorldmapManagerVEX::DEFINITION, worldMap);
        const auto nodeTemplate = std::make_shared<project::StoryNodeTemplate>();
        nodeTemplate->id = node->storyNodeTemplateId;
        nodeTemplate->energyCost = 2;
        worldMap->CacheLogic().PutStoryNodeTemplate(nodeTemplate);
        Energy() = 10;
    };
    open();
    End(OPPONENT_WIN_HP);
    duel->Screens().Answer<project::InfoPopupData>();
    // The cost comes from the template with the node's id: 10 - 2 = 8. Giving up costs the same,
    // and a victory costs nothing.
    EXPECT_EQ(Energy(), 8);
    open();
    GiveUp();
    EXPECT_EQ(Energy(), 8);
    open();
    duel->session->gameEnd->OnGameEnd(PLAYER_WIN_HP);
    EXPECT_EQ(Energy(), 10);
}

TEST_F(GameEndTest, ADuelAgainstAFriendIsRememberedAndPaid) {
    using enum project::FriendDuelStates;
    struct Case {
        std::optional<EDuelEndResult> result;  // nothing if the player gave up
        project::FriendDuelStates remembered;
        std::int32_t coins;
        std::vector<std::string> posts;
    };
    // Giving up is remembered as a defeat, but it lacks the 300 coins that a duel played to its
    // end brings even to the loser. Only a victory is posted.
    const Case cases[] = {{PLAYER_WIN_HP, DUEL_RESULT_WON, 1500, {"win duel"}},
                          {OPPONENT_WIN_HP, DUEL_RESULT_LOST, 300, {}},
                          {std::nullopt, DUEL_RESULT_LOST, 0, {}}};
    for (const Case& row : cases) {
        SCOPED_TRACE(row.coins);
        // The test and the duel share this object, so the result that the handler writes into it
        // can be read here afterwards.
        const auto opponent = std::make_shared<project::FriendData>();
        Open({.friendInfo = opponent, .cardGameContext = DUEL_FRIEND_BAR_CONTEXT});
        const auto network = platform::Make<test::FakeSocialNetwork>();
        ManagerA::SetManager(project::IFacebookManagerMobile::DEFINITION, network);
        const auto& currencies = *duel->Possessions().currencies;
        // The balance at the start is taken off below, so the rows hold only what the duel itself
        // brought.
        const auto coins = currencies.GetAmount(core::CurrencyTypes::INGAME);
        row.result ? End(*row.result) : GiveUp();
        // Only the defeat has a popup to answer before the player leaves. The comparison is false
        // for an empty result, so giving up skips it too.
        if (row.result == OPPONENT_WIN_HP) duel->Screens().Answer<project::InfoPopupData>();
        EXPECT_EQ(opponent->FightResult, row.remembered);
        EXPECT_EQ(currencies.GetAmount(core::CurrencyTypes::INGAME) - coins, row.coins);
        EXPECT_EQ(network->posts, row.posts);
        EXPECT_EQ(duel->Screens().mainModule, EGlintModuleDefinition::MAIN_MENU) << "without a connection";
    }
}

// The challenge's rule is only checked after the replay, when the next pick phase would begin.
TEST_F(GameEndTest, NoRoundFollowsOnALostChallenge) {
    Open({.activedStar = 1,
          .rules = std::vector<std::string>{"0", "10"},  // the duel must be won in one round
          .nodeType = static_cast<std::int32_t>(project::NodeTypes::DUEL)});
    DuelSession& session = *duel->session;
    session.Update();
    session.OnStateFinished(ECardGameState::PICK_CARD_STATE);
    // At most 300 steps of 100. If the challenge is never checked, the loop still ends and the
    // expectation below fails, instead of the test hanging.
    for (int i = 0; i < 300 && !session.gameEnd->GameEnded(); ++i) {
        duel->screen.Step(100);
        session.Update();
    }
    EXPECT_EQ(session.gameEnd->End(), PLAYER_LOSE_ROUND);
    duel->screen.Step(1000);
    session.Update();
    // The session would go back to picking cards if another round followed. It has to stay in the
    // state in which the duel was lost, even after more time and another update.
    EXPECT_EQ(session.CurrentState(), ECardGameState::PLAY_ROUND);
}

TEST(CardGameWallPostText, TellsOfDuelsAgainstFriends) {
    const test::Inventory inventory;
    DuelData duel{.friendInfo = std::make_shared<project::FriendData>()};
    // Sets the context in the one shared duel and asks for the text, so each call replaces the
    // context of the call before.
    const auto text = [&duel](ECardGameContext context, EDuelResult result, bool withName = false) {
        duel.cardGameContext = context;
        return CardGameWallPostText::GetWallPostTextForResult(duel, result, withName);
    };
    // The key names the result and the kind of duel, and ends in _NAME if the friend is to be
    // named.
    EXPECT_EQ(text(DUEL_FRIEND_BAR_CONTEXT, EDuelResult::WIN_RESULT), "POST_WALL_WIN_FRIEND_BAR");
    EXPECT_EQ(text(DUEL_FRIEND_STORY_MAP_CONTEXT, EDuelResult::LOSE_RESULT, true),
              "POST_WALL_LOSE_FRIEND_STORY_NAME");
    // Nothing is posted about giving up. The next line has a friend in its data too, but its
    // context isn't a duel against a friend, so there is no text either.
    EXPECT_EQ(text(DUEL_FRIEND_BAR_CONTEXT, EDuelResult::FORFEIT_RESULT), std::nullopt);
    EXPECT_EQ(text(DUEL_CONTEXT, EDuelResult::WIN_RESULT), std::nullopt);
}

}  // namespace
}  // namespace driftpeak::screen::cardgame
