// The deck builder with the game's own cards and a new player.
#include "driftpeak/module/deckbuilder/DeckBuilderModule.hpp"

#include <gtest/gtest.h>

#include <map>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/module/GlintModule.hpp"
#include "support/GameContent.hpp"

namespace driftpeak::screen::deckbuilder {
namespace {

using platform::Point;
using project::EGlintModuleDefinition;
using project::IScreens;
namespace DeckUtil = project::DeckUtil;

// The fixture opens the deck builder for a new player and waits until it can be used. The tests
// act through typed text, taps and drags, then read the result from the inventory, where the deck
// in work is the first of the list.
class DeckBuilderModuleTest : public testing::Test {
protected:
    // The first card in the strip of the inventory, the first place in the grid of the deck, and a
    // point outside of both.
    static constexpr Point FIRST_LISTED{70, 660};
    static constexpr Point FIRST_PLACE{280, 195};
    static constexpr Point SKY{1250, 300};

    DeckBuilderModuleTest() {
        IScreens::Current().ChangeModule(EGlintModuleDefinition::DECK_BUILDER);
        Await("Name Your Deck");
        // Waits until the screen can be seen: before that, Back does nothing.
        EXPECT_TRUE(mGame.runtime.RunUntil(IsReady));
    }
    static bool IsReady() {
        const auto& world = mobile::LayerElementManager::GetLayer(project::EElementLayerList::WORLD);
        // A child that isn't a GlintModule gives null here and counts as not ready.
        const auto module = std::dynamic_pointer_cast<mobile::GlintModule>(world.GetChildAt(0));
        return module && module->IsReady();
    }
    void Await(std::string_view text) {
        ASSERT_TRUE(mGame.runtime.RunUntil([&] { return mScreen.Shows(text); })) << text;
        // The text may show up while the screen is still moving. The extra time lets it settle
        // before the next tap.
        mScreen.Step(500);
    }
    // Return ends the typing, and only then is the name checked. Text alone leaves the field open.
    void Type(const std::string& name) {
        mGame.runtime.stage->OnText(name);
        mGame.runtime.stage->OnKey(platform::KeyEvent::KEY_DOWN, SDLK_RETURN);
        mScreen.Step(100);
    }
    // No time passes between the two taps, so they count as one double tap. The step afterwards
    // keeps them apart from the next tap.
    void DoubleTap(Point point) {
        mScreen.Tap(point);
        mScreen.Tap(point);
        mScreen.Step(600);
    }
    static project::InventoryManagerGame& Inventory() {
        return common::ManagerA::Require<project::InventoryManagerGame>();
    }
    static project::InventoryManagerGame::Decks Decks() { return Inventory().GetCompleteDeckList(); }
    static std::size_t CardsInDeck() { return DeckUtil::GetCardsOfDeck(Decks().front()->id).size(); }
    // How many copies of each card the player has, in decks and outside.
    static std::map<std::int32_t, std::int32_t> CountCopies() {
        // The same card can have several entries, such as one in a deck and one outside, so their
        // quantities are added up.
        std::map<std::int32_t, std::int32_t> copies;
        for (const auto& card : Inventory().GetCompleteCardList())
            copies[card->itemTemplateId] += card->quantity;
        return copies;
    }

    test::GameContent mGame{ModuleTable(), PopupTable()};
    test::Screen& mScreen = mGame.screen;
};

TEST_F(DeckBuilderModuleTest, TakesOnlyNamesThatTellADeckFromANewOne) {
    // One name is blank, the other equals the text of an unnamed deck except for its capitals.
    // Both must be refused.
    for (const char* const name : {"   ", "name your deck"}) {
        Type(name);
        EXPECT_TRUE(mScreen.Shows("Not Quite")) << name;
        // Closes the popup of the refusal, so that the next name reaches the field.
        IScreens::Current().Back();
        mScreen.Step(600);
        EXPECT_EQ(Decks().front()->deckName, "Name Your Deck");
    }
    // Back first ends the typing. Only the next Back leaves the screen.
    mGame.runtime.stage->OnText("Half a na");
    IScreens::Current().Back();
    mScreen.Step(100);
    // The half name is dropped without being checked: the old name is back and no popup complains.
    EXPECT_TRUE(mScreen.Shows("Name Your Deck"));
    EXPECT_FALSE(IScreens::Current().IsPopupDisplayed());
}

TEST_F(DeckBuilderModuleTest, MovesCardsBetweenDeckAndInventory) {
    // The cards can't be reached before the deck has a name, so each test that moves cards starts
    // with this.
    Type("Storm");
    Await("Filter");
    // Compared again at the end: moving cards about may neither create nor lose a copy.
    const auto copies = CountCopies();
    DoubleTap(FIRST_LISTED);
    // The double tap above added one card, and this drag adds a second of the same kind.
    mScreen.Drag(FIRST_LISTED, FIRST_PLACE);
    mScreen.Step(600);
    EXPECT_EQ(CardsInDeck(), 2u);
    // A card that is dropped within the grid goes back to its place. Dropped outside, it leaves the deck.
    mScreen.Drag(FIRST_PLACE, {FIRST_PLACE.x + 260, FIRST_PLACE.y});
    mScreen.Step(600);
    EXPECT_EQ(CardsInDeck(), 2u);
    mScreen.Drag(FIRST_PLACE, SKY);
    mScreen.Step(600);
    EXPECT_EQ(CardsInDeck(), 1u);
    // A double tap works in both directions: in the strip it adds a card, in the grid it takes one
    // out.
    DoubleTap(FIRST_PLACE);
    EXPECT_EQ(CardsInDeck(), 0u);
    EXPECT_EQ(CountCopies(), copies);
}

TEST_F(DeckBuilderModuleTest, MakesTheDeckWithWhichThePlayerDuels) {
    Type("Storm");
    Await("Filter");
    // The distance between two cards in the strip. The five kinds are tapped at x = 70, 211, 352,
    // 493 and 634, three times each, which makes 15 cards.
    constexpr double STEP = 141;
    constexpr int KINDS = 5;
    for (int card = 0; card < KINDS; ++card)
        for (int copy = 0; copy < 3; ++copy) DoubleTap({FIRST_LISTED.x + card * STEP, FIRST_LISTED.y});
    EXPECT_EQ(CardsInDeck(), 15u);
    mScreen.TapOn("Done");
    Await("Where Can It Fly?");
    // Answers the question about the finished deck by closing it.
    IScreens::Current().Back();
    Await("Duel with this");
    mScreen.TapOn("Duel with this");
    mScreen.Step(100);
    EXPECT_EQ(DeckUtil::GetSelectedType(), project::EInstantDeckTypes::CUSTOM_DECK);
    std::vector<std::int32_t> ids;
    for (const auto& card : DeckUtil::GetCardsOfDeck(Decks().front()->id))
        ids.push_back(card->itemTemplateId);
    // The lists are compared in their order, too.
    EXPECT_EQ(DeckUtil::GetSelectedDeckTemplateIdArray(), ids);

    // With a card less, the deck can't be the default one any more.
    mScreen.TapOn("Edit");
    Await("Filter");
    // Takes one card out, which leaves 14.
    DoubleTap(FIRST_PLACE);
    mScreen.TapOn("Done");
    Await("Duel with this");
    EXPECT_FALSE(Decks().front()->isDefaultDeck);
}

TEST_F(DeckBuilderModuleTest, UnmarksAChosenDeckThatWasLeftIncomplete) {
    // The mark is set by hand on a deck without cards, a state that the screen itself wouldn't
    // leave behind.
    Decks().front()->isDefaultDeck = true;
    // The deck is checked when the screen opens, so the test has to leave it and come back.
    IScreens::Current().ChangeModule(EGlintModuleDefinition::MAIN_MENU);
    Await("With Others");
    IScreens::Current().ChangeModule(EGlintModuleDefinition::DECK_BUILDER);
    Await("Duel with this");
    EXPECT_FALSE(Decks().front()->isDefaultDeck);
}

TEST_F(DeckBuilderModuleTest, LosesNoCardToASecondFingerOrABrokenOffDrag) {
    Type("Storm");
    Await("Filter");
    DoubleTap(FIRST_LISTED);
    // The first finger drags the card out of the deck and stays down.
    mScreen.Hold(FIRST_PLACE, SKY);
    auto& stage = *mGame.runtime.stage;
    stage.OnTouchBegan(1, FIRST_LISTED);
    // The second finger goes up from y = 660 in steps of 40. The last move is at 340, and the
    // finger is lifted over the deck.
    for (double y = FIRST_LISTED.y; y > 300; y -= 40) {
        stage.OnTouchMoved(1, {FIRST_LISTED.x, y});
        mScreen.Step(20);
    }
    stage.OnTouchEnded(1, FIRST_PLACE);
    // The app loses the focus while the first finger still holds its card, which breaks off the
    // drag.
    stage.DispatchEvent(platform::DisplayEvent(platform::DisplayEvent::DEACTIVATE));
    // Lifted here, the finger would normally take the card out of the deck. After the break it
    // must not.
    mScreen.Release(SKY);
    mScreen.Step(600);
    // One card means that the second finger added none and the first one lost none.
    EXPECT_EQ(CardsInDeck(), 1u);
    DoubleTap(FIRST_PLACE);  // the card lies in its place again
    EXPECT_EQ(CardsInDeck(), 0u);
}

}  // namespace
}  // namespace driftpeak::screen::deckbuilder
