// A duel on screen, played with a finger.
#include "driftpeak/module/cardgame/DuelSession.hpp"

#include <gmock/gmock.h>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/core/resource/LocalizerManager.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/player/LocalPlayer.hpp"
#include "driftpeak/module/cardgame/speech/SpeechHandler.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "mobile/module/Screens.hpp"
#include "support/CardText.hpp"
#include "support/FakeArena.hpp"
#include "support/Inventory.hpp"
#include "support/Screen.hpp"

namespace driftpeak::screen::cardgame {
namespace {

using platform::Point;
using project::EGlintModuleDefinition;
using project::IScreens;
using testing::ElementsAre;

// Plays duels through touches on a test stage and checks where the cards, popups and screens end
// up. The fixture opens a session from card texts, and its drag and tap helpers send touches and
// move the clock on, since sessions and animations advance only with the frames of the runtime.
// Tests then compare the containers that hold the card pictures, or the state of the duel behind
// them. The empty module below takes the place of the map and the main menu, so that a test can
// see where a duel leads.
class MapModule : public mobile::GlintModule {
public:
    MapModule() : GlintModule("map") {}

private:
    void CreateContent() override {}
};
// Both rows create the same class, so screens have to be told apart by their definition.
const std::vector<mobile::ModuleRow> MODULES = {
    {EGlintModuleDefinition::MAP, mobile::CreateModule<MapModule>},
    {EGlintModuleDefinition::MAIN_MENU, mobile::CreateModule<MapModule>},
};

// Open must come before the helpers that touch cards or slots, since they ask the session for
// positions. Times are in milliseconds and points in stage pixels.
class DuelSessionTest : public testing::Test {
protected:
    DuelSessionTest() {
        // Frames also run before a duel is opened and after one is disposed of, hence the check
        // for a session.
        runtime.loop.AddFrameCallback({platform::UNOWNED, [this] {
                                           if (session) session->Update();
                                           common::UpdateManager::GetInstance().Update(1);
                                       }});
        // The settings outlive the test because they are shared by the whole program, so the
        // destructor has to restore the defaults.
        project::GameSettings::GetInstance().Set(project::EGameSettings::SELECTED_ANIM_SPEED, 8);
    }
    ~DuelSessionTest() override {
        // Done here and not left to the members' destructors, so that the session is closed while
        // the stage and the screens still exist.
        if (session) session->Dispose();
        project::GameSettings::GetInstance().LoadDefaults();
    }

    // Opens a duel. Each card is written as its text, and the cards are drawn in this order: the first three
    // are in the hand.
    void Open(const std::vector<std::string>& player, const std::vector<std::string>& opponent,
              DuelData data = {}, double time = 600) {
        // AddCards has to run first, as the session looks up the templates by the ids it returns.
        // The player's deck is made of card items, the opponent's only of ids.
        data.selectedDeck = ItemInstanceCreator::CreateCardDeckFromTemplateIds(AddCards(player),
                                                                               DuelSession::GetTemplateById);
        data.deckId = AddCards(opponent);
        session = platform::Make<DuelSession>(std::move(data));
        mobile::LayerElementManager::GetLayer(project::EElementLayerList::WORLD).AddChild(session->layers);
        session->Init();
        // Sorting by card index brings back the order of the texts. It has to happen after Init,
        // which sets up the decks, and before CreateVisual, after which the cards are dealt.
        for (const Side side : {Side::LOCAL, Side::OPPONENT})
            std::ranges::sort(session->duel->state[side].deck);
        session->CreateVisual();
        Step(time);  // waits until the cards are dealt
    }

    void Step(double milliseconds) { runtime.Advance(milliseconds); }
    // Drags as players do: the finger rests a moment before it moves.
    void Drag(Point from, Point to) {
        // The pause before the move is part of the gesture. The whole drag takes 140 milliseconds,
        // short enough that a touch soon after it can still count as the second of a double tap.
        runtime.stage->OnTouchBegan(0, from);
        Step(100);
        runtime.stage->OnTouchMoved(0, to);
        Step(20);
        runtime.stage->OnTouchEnded(0, to);
        Step(20);
    }
    void Tap(Point point) {
        runtime.stage->OnTouchBegan(0, point);
        Step(20);
        runtime.stage->OnTouchEnded(0, point);
        Step(20);
    }
    void DoubleTap(Point point) {
        // The second tap begins 40 milliseconds after the first one began.
        Tap(point);
        Tap(point);
    }

    Point Slot(int slot) const { return InCard(PlaymatContainer(Side::LOCAL, slot)); }
    // The index is a place in the hand, not a card number. Within a round, a card that leaves does
    // not make the others move up, so card 2 is still found at place 2. In the next round the
    // places are filled anew.
    Point HandCard(std::size_t index) const {
        const Point hand = InCard(ECardGameContainer::LOCAL_PLAYER_HAND);
        return {hand.x, hand.y + session->layers->positioner.HandCardPosition(index).y};
    }
    void PressKlang() { Tap(InCard(ECardGameContainer::KLANG_BUTTON)); }
    bool IsChoosing() const { return session->CurrentState() == ECardGameState::PICK_CARD_STATE; }

    // Where the player's first three cards lie: "hand", or the slot.
    std::vector<std::string> Places() const {
        std::vector<std::string> places;
        // These indexes belong to the player's first three texts, because Open sorts the deck by
        // card index.
        for (CardIndex card = 0; card < 3; ++card) {
            const auto* const parent = session->cards->Get(card)->Parent();
            // Stays so for a card that lies in some other container. Two cards with the same slot
            // mean that one waits to fuse with the other.
            std::string place = "nowhere";
            if (parent == &session->layers->GetContainer(ECardGameContainer::LOCAL_PLAYER_HAND))
                place = "hand";
            for (int slot = 0; slot < NBR_CARD_SLOTS; ++slot)
                if (parent == &session->layers->GetContainer(PlaymatContainer(Side::LOCAL, slot)))
                    place = std::to_string(slot);
            places.push_back(place);
        }
        return places;
    }

    // The order of the members matters: the runtime is part of the inventory, and the session,
    // declared last, is destroyed first.
    test::Inventory inventory;
    test::TestRuntime& runtime = inventory.runtime;
    mobile::Screens screens{MODULES, PopupTable()};
    std::shared_ptr<DuelSession> session;

private:
    Point InCard(ECardGameContainer container) const {
        // A container's position is its upper left corner. Going 60 pixels inwards makes sure that
        // the touch lands on the card and not on its edge.
        const Point corner = session->layers->positioner.PositionOf(container);
        return {corner.x + 60, corner.y + 60};
    }

    std::vector<std::int32_t> AddCards(const std::vector<std::string>& texts) {
        std::vector<std::int32_t> ids;
        for (const std::string& text : texts) {
            const auto card = test::ReadCard(text);
            card->itemTypeId = core::ItemTypes::CARD;
            // Texts without an id get one from 1000 upwards, clear of the small ids that the texts
            // use for fusions. The counter runs on through both decks and later duels, so no id is
            // given out twice.
            if (card->id == 0) card->id = 1000 + mNextId++;
            inventory.Manager().CacheLogic().PutItemTemplate(card);
            ids.push_back(card->id);
        }
        return ids;
    }

    std::int32_t mNextId = 0;
};

TEST_F(DuelSessionTest, CardsAreLaidMovedAndTakenBack) {
    Open({"500 defense1000", "400", "spell", "300"}, {"100 defense1000"});
    Drag(HandCard(0), Slot(2));
    EXPECT_THAT(Places(), ElementsAre("2", "hand", "hand"));
    Drag(HandCard(2), Slot(0));  // nothing happens, as this slot takes no spells
    EXPECT_THAT(Places(), ElementsAre("2", "hand", "hand"));
    // A double tap picks the slot itself: the monster goes to slot 0, the first free one for
    // monsters, and the spell to slot 1.
    DoubleTap(HandCard(1));
    DoubleTap(HandCard(2));
    EXPECT_THAT(Places(), ElementsAre("2", "0", "1"));
    Drag(Slot(2), Slot(0));  // the two cards change places
    EXPECT_THAT(Places(), ElementsAre("0", "2", "1"));
    // No slot lies at this point, so the card returns to the hand.
    Drag(Slot(0), {20, 400});
    EXPECT_THAT(Places(), ElementsAre("hand", "2", "1"));
    Drag(HandCard(0), Slot(2));  // the other card goes back to the hand
    EXPECT_THAT(Places(), ElementsAre("2", "hand", "1"));
    // The last drag ended on this slot. Without the pause its touch could count as the first half
    // of the double tap.
    Step(400);
    DoubleTap(Slot(2));
    EXPECT_THAT(Places(), ElementsAre("hand", "hand", "1"));
}

TEST_F(DuelSessionTest, CardsFuseWhenOneIsLaidOnTheOther) {
    // The last card is never played. It is there because fuse7 needs a template with id 7. The
    // opponent's defense of 9000 gives them enough life points to survive the first round.
    Open({"500 defense1000 fuse7", "400", "300", "900 id7"}, {"100 defense9000"});
    Drag(HandCard(0), Slot(0));
    Drag(HandCard(1), Slot(0));
    EXPECT_THAT(Places(), ElementsAre("0", "0", "hand"));
    Drag(Slot(0), Slot(2));  // this drags the upper one of the two cards
    EXPECT_THAT(Places(), ElementsAre("0", "2", "hand"));
    Drag(Slot(2), Slot(0));
    Drag(HandCard(2), Slot(4));
    Step(400);               // otherwise the next touch would count as a double tap
    Drag(Slot(4), Slot(0));  // the two cards that lie there move to the other slot
    EXPECT_THAT(Places(), ElementsAre("4", "4", "0"));
    Step(400);
    Drag(Slot(4), Slot(4));  // the finger doesn't move
    EXPECT_THAT(Places(), ElementsAre("4", "4", "0"));
    PressKlang();
    runtime.RunUntil([] { return true; });
    while (session->RoundCount() < 1 || !IsChoosing()) Step(100);
    // The cards on the mat come in the order of their slots: first the 300 in slot 0, then the
    // result of the fusion in slot 4.
    EXPECT_EQ(session->duel->CurrentLocalPlayer().GameMat().GetCardsOnMat()[1].CardTemplateId(), 7);
}

TEST_F(DuelSessionTest, ACardStaysWithTheOneOnTheMatThatItWaitsFor) {
    Open({"500 defense1000 fuse7", "400", "300", "200", "900 id7"}, {"100 defense9000"});
    Drag(HandCard(0), Slot(0));
    PressKlang();
    while (session->RoundCount() < 1 || !IsChoosing()) Step(100);
    // Gives the new cards time to be dealt, as Open does for the first ones.
    Step(600);
    // Card 0 was laid in the last round, so the first place of the hand now holds card 1.
    Drag(HandCard(0), Slot(0));
    EXPECT_THAT(Places(), ElementsAre("0", "0", "hand"));
    Step(400);
    // Lifting the upper card and dropping it in the same place must put it back on the base.
    Drag(Slot(0), Slot(0));  // the finger doesn't move
    EXPECT_THAT(Places(), ElementsAre("0", "0", "hand"));
}

TEST_F(DuelSessionTest, ACardThatAnotherFingerHoldsIsLaidWhenTheRoundStarts) {
    Open({"500 defense1000", "400", "300"}, {"100 defense1000"});
    Drag(HandCard(0), Slot(0));
    runtime.stage->OnTouchBegan(1, HandCard(1));
    Step(100);
    runtime.stage->OnTouchMoved(1, Slot(2));
    // This tap is made by finger 0 while finger 1 still holds its card over slot 2. The card is
    // laid where it hovers, without waiting for the finger to be lifted.
    PressKlang();
    EXPECT_THAT(Places(), ElementsAre("0", "2", "hand"));
}

TEST_F(DuelSessionTest, ACardGoesBackWhenAnotherFingerTakesTheNextOne) {
    Open({"500 defense1000", "400", "300"}, {"100 defense1000"});
    runtime.stage->OnTouchBegan(1, HandCard(0));
    Step(100);
    runtime.stage->OnTouchMoved(1, Slot(2));
    Step(20);
    // Taking a card with finger 0 ends the drag of finger 1, and its card goes back at once.
    Drag(HandCard(1), Slot(0));
    EXPECT_THAT(Places(), ElementsAre("hand", "0", "hand"));
    // The late end of the first drag must not lay the card after all, even though the finger is
    // over a free slot.
    runtime.stage->OnTouchEnded(1, Slot(2));
    EXPECT_THAT(Places(), ElementsAre("hand", "0", "hand"));
}

TEST_F(DuelSessionTest, TheHandIsShuffledOnce) {
    Open({"500 defense1000", "400", "300", "200", "100", "600"}, {"100 defense1000"});
    Drag(HandCard(0), Slot(0));
    const auto hand = session->duel->state[Side::LOCAL].hand;
    // Meanwhile, another finger holds a card.
    runtime.stage->OnTouchBegan(1, HandCard(1));
    Step(100);
    // Presses the shuffle button with finger 0. This also ends the drag of finger 1, so lifting
    // that finger over slot 2 lays nothing.
    Tap({1024 - 100, 50});
    runtime.stage->OnTouchEnded(1, Slot(2));
    Step(20);
    EXPECT_EQ(session->layers->GetContainer(PlaymatContainer(Side::LOCAL, 2)).NumChildren(), 0u);
    // The laid card still counts as part of the hand and must not be exchanged while it lies on
    // the mat. With it, hand and deck hold 3 + 3 = 6 cards, so the shuffle neither loses nor
    // doubles one.
    EXPECT_EQ(session->duel->state[Side::LOCAL].hand[0], hand[0]);
    EXPECT_EQ(session->duel->state[Side::LOCAL].hand.size(), 3u);
    EXPECT_EQ(session->duel->state[Side::LOCAL].deck.size(), 3u);
    const auto shuffled = session->duel->state[Side::LOCAL].hand;
    // The second press in the same round changes nothing.
    Tap({1024 - 100, 50});
    EXPECT_EQ(session->duel->state[Side::LOCAL].hand, shuffled);
}

TEST_F(DuelSessionTest, ACardIsShownInLargeAfterASingleTap) {
    Open({"500 defense1000", "400", "300"}, {"100 defense1000"});
    // The player's own cards are shown in this container as well.
    const auto& preview = session->layers->GetContainer(ECardGameContainer::AI_PLAYER_PREVIEW_CARD);
    Tap(HandCard(0));
    // The tap itself waits 20 milliseconds after the finger is lifted, so this is 310 milliseconds
    // later, and a second tap could still follow. After 370 the tap counts as a single one.
    Step(290);
    EXPECT_EQ(preview.NumChildren(), 0u);
    Step(60);
    EXPECT_EQ(preview.NumChildren(), 1u);
    Tap(HandCard(1));
    // The next touch closes the picture at once, while the new one again has to wait out the time
    // for a second tap.
    EXPECT_EQ(preview.NumChildren(), 0u);
    Step(340);
    EXPECT_EQ(preview.NumChildren(), 1u);
    // A drag closes the picture too, and is not taken for a tap itself.
    Drag(HandCard(2), Slot(0));
    Step(400);
    EXPECT_EQ(preview.NumChildren(), 0u);
}

// The card is made in large only now, and has not heard how the graveyard grew.
TEST_F(DuelSessionTest, ACardInLargeTellsHowStrongTheGraveyardMakesIt) {
    common::ManagerA::SetManager(core::LocalizerManager::DEFINITION,
                                 platform::Make<core::LocalizerManager>());
    Open({"500 defense1000 id7", "400", "300", "200", "100"}, {"100 defense1000"});
    const auto card = test::ReadCard("500 id7 [START_ROUND_POSITIVE PLAYER: attack +10 necro ACTIVE_CARD]");
    card->effects[0]->displayOrder = 1;
    card->effects[0]->effect->resourceNameId = 12;
    card->effects[0]->effect->resourceDescId = 13;
    // Takes the place of the template with id 7 that Open has put there.
    inventory.Manager().CacheLogic().PutItemTemplate(card);
    PlayerState& player = session->duel->state[Side::LOCAL];
    // Five cards less the three in the hand leave two in the deck, and these now lie in the
    // graveyard.
    std::swap(player.deck, player.graveyard);
    Tap(HandCard(0));
    Step(360);
    // 10 attack for each of the two cards in the graveyard makes 20. No texts are loaded, so 12
    // and 13 appear as the numbers they are.
    EXPECT_TRUE(test::Find(runtime.stage, "12 + 20\n13"));
}

TEST_F(DuelSessionTest, TheOpponentTauntsWhenTheCardsAreDealt) {
    Open({"500 defense1000", "400", "300"}, {"100 defense1000"}, {.stringId = {"0", "A taunt"}});
    Step(100);
    EXPECT_TRUE(session->speech->CurrentlyDisplayed());
    Drag(HandCard(0), Slot(0));
    EXPECT_FALSE(session->speech->CurrentlyDisplayed());
}

TEST_F(DuelSessionTest, TheOpponentIsTooLateToTauntAQuickPlayer) {
    // The duel runs for only 300 milliseconds here, so the player acts before the opponent has
    // said anything.
    Open({"500 defense1000", "400", "300"}, {"100 defense1000"}, {.stringId = {"A taunt"}}, 300);
    DoubleTap(HandCard(0));
    Step(1000);
    // Looks for the text on the stage after a further second, so a taunt that was merely late
    // would be found as well.
    EXPECT_FALSE(test::Find(runtime.stage, "A taunt"));
}

// The bubble's button lies within the tag whose touch makes the taunts appear and disappear. Pressing it must
// still show the next taunt.
TEST_F(DuelSessionTest, TheNextTauntIsThereToBeRead) {
    // Without this the manager would not hear the touches on the stage, and the conflict described
    // above could not occur.
    project::InputManager::GetInstance().Listen(*runtime.stage);
    Open({"500 defense1000", "400", "300"}, {"100 defense1000"}, {.stringId = {"A taunt", "Another"}});
    Step(100);
    // The bounds are in stage coordinates, as touches are, so the tap can aim at the middle of the
    // button.
    const platform::Rectangle next = test::Find(runtime.stage, "speech_next")->GetBounds(nullptr);
    Tap({next.x + next.width / 2, next.y + next.height / 2});
    Step(1000);
    EXPECT_TRUE(test::Find(runtime.stage, "Another"));
    EXPECT_TRUE(session->speech->CurrentlyDisplayed());
}

TEST_F(DuelSessionTest, AWonDuelLeadsToTheMap) {
    // The opponent has no monsters and only 300 life points, fewer than the 500 attack of the
    // first card alone.
    Open({"500 defense1000", "400", "300"}, {"spell defense300", "spell"});
    for (const std::size_t card : {0, 1, 2}) DoubleTap(HandCard(card));
    PressKlang();
    // Waits for the end of the duel and the change of screen, but at most 1000 x 50 milliseconds,
    // so that a duel that hangs fails the test and does not block it.
    for (int i = 0; i < 1000 && IScreens::Current().MainModule() != EGlintModuleDefinition::MAP; ++i)
        Step(50);
    EXPECT_EQ(IScreens::Current().MainModule(), EGlintModuleDefinition::MAP);
}

// After a server error no answer comes, and the player must still get on.
TEST_F(DuelSessionTest, TheArenaHearsOfTheResultAndHoldsNobodyUp) {
    const auto arena = platform::Make<test::FakeArena>();
    common::ManagerA::SetManager(project::ArenaManagerVEX::DEFINITION, arena);
    Open({"500 defense1000", "400", "300"}, {"100 defense1000"},
         {.cardGameContext = ECardGameContext::DUEL_ARENA,
          .arenaDuelPlayerInfo = ArenaDuelPlayerContent{.arenaDuelPlayerId = 4711}});
    // Reported directly, without playing a round, since only what follows the end matters here.
    session->gameEnd->OnGameEnd(EDuelEndResult::PLAYER_WIN_HP);
    Step(2500);
    ASSERT_TRUE(arena->completedDuel);
    EXPECT_EQ(arena->completedDuel->opponent, 4711);
    EXPECT_EQ(arena->completedDuel->result, project::MatchResultTypes::VICTORY);
    // The result is on its way but unanswered, so the duel is still on screen. After another 15
    // seconds the player is let go to the main menu without an answer.
    EXPECT_EQ(IScreens::Current().MainModule(), std::nullopt);
    Step(15'000);
    EXPECT_EQ(IScreens::Current().MainModule(), EGlintModuleDefinition::MAIN_MENU);
}

// A second press would also end the pick phase for the computer, which is still choosing.
TEST_F(DuelSessionTest, TheBellRingsOnceInAPickPhase) {
    Open({"500 defense1000", "400", "300"}, {"100 defense1000"});
    EXPECT_TRUE(session->hud->IsKlangActive());
    PressKlang();
    // Even an explicit request to switch the button on has no effect until this phase is over.
    session->hud->ActivateKlangButton();
    EXPECT_FALSE(session->hud->IsKlangActive());
}

TEST_F(DuelSessionTest, GivingUpIsAskedAbout) {
    Open({"500 defense1000", "400", "300"}, {"100 defense1000"});
    // Presses the button for giving up, which opens a question and does not end the duel by
    // itself.
    Tap({60, 40});
    ASSERT_EQ(IScreens::Current().OpenPopups().size(), 1u);
    IScreens::Current().DismissPopup(IScreens::Current().OpenPopups()[0].id);
    Step(100);
    EXPECT_FALSE(session->gameEnd->GameEnded());
    // If the duel ends meanwhile, the player is no longer asked whether they give up.
    Tap({60, 40});
    session->gameEnd->OnGameEnd(EDuelEndResult::PLAYER_WIN_HP);
    EXPECT_EQ(IScreens::Current().OpenPopups().size(), 0u);
    // Once the duel is over, the button no longer opens the question.
    Tap({60, 40});
    EXPECT_EQ(IScreens::Current().OpenPopups().size(), 0u);
}

// Taps and drags anywhere, for whole duels: all of them must end.
TEST_F(DuelSessionTest, NoTouchHoldsUpADuel) {
    constexpr int NBR_DUELS = 12;
    platform::RandomSource chance(7);
    for (int i = 0; i < NBR_DUELS; ++i) {
        std::vector<std::string> decks[2];
        for (auto& deck : decks)
            for (int card = 0; card < 15; ++card) {
                // Gives 100 to 550 in steps of 50.
                const int attack = 100 + 50 * static_cast<int>(chance.Next() * 10);
                // The cards 4, 9 and 14 are spells. The other twelve have defense 2000 each, so a
                // side starts with 24,000 life points and a duel lasts for many rounds.
                deck.push_back(card % 5 == 4
                                   ? "spell selfDestruct [START_ROUND_POSITIVE PLAYER: life +100 PLAYER]"
                                   : std::to_string(attack) + " defense2000 fuse7");
            }
        // Puts a template with id 7 in the cache, which makes fuse7 work for the cards of both
        // decks.
        decks[0].push_back("900 id7");
        Open(decks[0], decks[1]);
        int steps = 0;
        // The limit ends a duel that hangs. Then steps is 5000 and the check below fails, while a
        // duel that ends in time leaves a smaller number.
        while (!session->gameEnd->GameEnded() && ++steps < 5000) {
            // Leaves out the upper 100 pixels, where the buttons for giving up and shuffling lie.
            const auto anywhere = [&] { return Point{chance.Next() * 1024, 100 + chance.Next() * 668}; };
            const auto card = static_cast<std::size_t>(chance.Next() * 3);
            // Purely random drags would seldom lay a card, so about half of them go from a place
            // in the hand to a slot.
            if (chance.Next() < 0.5)
                Drag(HandCard(card), Slot(static_cast<int>(chance.Next() * NBR_CARD_SLOTS)));
            else
                Drag(anywhere(), anywhere());
            if (chance.Next() < 0.3) PressKlang();
            // Nobody answers popups here, so they are closed before the next touch.
            IScreens::Current().CloseAllPopups();
        }
        EXPECT_LT(steps, 5000) << "duel " << i;
        session->Dispose();
        // The frame callback and the destructor check this pointer, and must not meet a session
        // that is already disposed of.
        session = nullptr;
    }
}

// Needs no session, as the places follow from the size of the stage alone. The hand, for example,
// keeps 145 pixels from the right edge: 1024 - 879 on the tablet and 960 - 815 on the phone.
TEST(CardGamePositionerTest, PlacesFollowTheStage) {
    const CardGamePositioner tablet({1024, 768});
    EXPECT_EQ(tablet.PositionOf(ECardGameContainer::PLAYMAT), (Point{327.5, 68}));
    EXPECT_EQ(tablet.PositionOf(ECardGameContainer::KLANG_BUTTON), (Point{846, 650}));
    EXPECT_EQ(tablet.PositionOf(ECardGameContainer::AI_PLAYER_PLAYMAT_SLOT_1), (Point{343.5, 83}));
    EXPECT_EQ(tablet.PositionOf(ECardGameContainer::LOCAL_PLAYER_PLAYMAT_SLOT_5), (Point{663.5, 560}));
    EXPECT_EQ(tablet.PositionOf(ECardGameContainer::LOCAL_PLAYER_HAND), (Point{879, 132}));
    const CardGamePositioner phone({960, 640});
    EXPECT_EQ(phone.PlayerHandGap(), 4);
    EXPECT_EQ(phone.PositionOf(ECardGameContainer::LOCAL_PLAYER_HAND), (Point{815, 100}));
}

}  // namespace
}  // namespace driftpeak::screen::cardgame
