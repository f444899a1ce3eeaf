// The deck's grid with the game's own cards. The picture "deck" is there to be looked at.
#include "driftpeak/common/deckdisplay/FullDeckDisplay.hpp"

#include <gtest/gtest.h>

#include "common/core/manager/ManagerA.hpp"
#include "support/GameContent.hpp"

namespace driftpeak::shared {
namespace {

using platform::Make;
using project::Card;
using utils::CardFace;

class FullDeckDisplayTest : public testing::Test {
protected:
    static constexpr std::int32_t PAIR = 88, OTHER = 305;

    FullDeckDisplayTest() {
        // The three fixed cards come first, and others are added, without duplicates, until there
        // are 20. Those from the fourth on become mOthers, up to 17 cards that are none of the
        // fixed ones.
        std::vector<std::int32_t> ids{PAIR, OTHER, 91};
        for (const auto& item : common::ManagerA::Require<project::InventoryManagerGame>()
                                    .CacheLogic()
                                    .GetItemTemplateByItemTypeId(core::ItemTypes::CARD))
            if (ids.size() < 20 && std::ranges::count(ids, item->id) == 0) ids.push_back(item->id);
        bool isLoaded = false;
        // The pictures arrive later, through the callback, so the constructor runs frames until
        // they are there and the tests can show cards at once.
        utils::CardPictures().LoadCards(ids, [&] { isLoaded = true; });
        EXPECT_TRUE(mGame.runtime.RunUntil([&] { return isLoaded; }));
        mOthers.assign(ids.begin() + 3, ids.end());

        mDisplay = mGame.runtime.stage->AddChild(Make<FullDeckDisplay>());
        // Drop adds the same 100 to its coordinates, so they count from the corner of the grid,
        // and a tap at 160 lands 60 inside it.
        mDisplay->SetPosition(100, 100);
        mDisplay->AddEventListener(DeckDisplayEvent::CARD_DRAGGED, [this] { ++mDrags; });
        mDisplay->AddEventListener(DeckDisplayEvent::CARD_DOUBLE_TAPPED, [this] { ++mDoubleTaps; });
    }
    // Gives every card an id of its own, so two cards of one template remain two different cards.
    std::shared_ptr<Card> MakeCard(std::int32_t templateId) {
        const auto card = std::make_shared<Card>();
        card->id = ++mLastId;
        card->itemTemplateId = templateId;
        card->quantity = 1;
        return card;
    }
    // Lets go of a card over a place of the grid.
    DropCardData Drop(std::int32_t templateId, double x, double y) {
        const auto face = Make<CardFace>(templateId, utils::ECompactCard::SMALL_CARD);
        face->cardInstance = MakeCard(templateId);
        // The face has to be on the stage, at its place, before DropCard is called, since a drop
        // is judged by where the face lies.
        mGame.runtime.stage->AddChild(face)->SetPosition(100 + x, 100 + y);
        face->DisplayCardVisual();
        return mDisplay->DropCard(face);
    }

    test::GameContent mGame;
    std::vector<std::int32_t> mOthers;
    std::shared_ptr<FullDeckDisplay> mDisplay;
    std::int32_t mLastId = 0;
    int mDrags = 0;
    int mDoubleTaps = 0;
};

TEST_F(FullDeckDisplayTest, TakesCardsUpToTheDecksLimits) {
    mDisplay->DisplayDeck(std::vector{MakeCard(PAIR), MakeCard(PAIR), MakeCard(OTHER)});
    // This is the third card of its kind and the last one allowed; the fourth is refused, whether
    // it is added or dropped.
    EXPECT_EQ(mDisplay->AttemptAddCard(MakeCard(PAIR)), EDropResult::SUCCESS);
    EXPECT_EQ(mDisplay->AttemptAddCard(MakeCard(PAIR)), EDropResult::TOO_MANY_IDENTICAL_CARDS_IN_DECK);
    EXPECT_EQ(Drop(PAIR, 0, 0).resultCode, EDropResult::TOO_MANY_IDENTICAL_CARDS_IN_DECK);
    // 700 is beyond the grid, so the card lies over no slot.
    EXPECT_EQ(Drop(mOthers[0], 700, 0).resultCode, EDropResult::NOT_DROPPED_ON_CARD_SLOT);
    EXPECT_EQ(mDisplay->DropCard(Make<CardFace>(mOthers[0], utils::ECompactCard::SMALL_CARD)).resultCode,
              EDropResult::NOT_DROPPED_ON_CARD_SLOT)
        << "It isn't on the stage";
    // The card is dropped on another one, but as there is room elsewhere, none has to leave the deck.
    EXPECT_EQ(Drop(mOthers[0], 0, 0).overlappedCard, nullptr);
    // The deck holds five cards now: three of PAIR, OTHER and the one just dropped. Ten more make
    // 15, the limit, and the next one is refused.
    for (std::size_t i = 1; i < 11; ++i)
        EXPECT_EQ(mDisplay->AttemptAddCard(MakeCard(mOthers[i])), EDropResult::SUCCESS);
    EXPECT_EQ(mDisplay->AttemptAddCard(MakeCard(mOthers[12])), EDropResult::TOO_MANY_CARDS_IN_DECK);

    // In a full deck a drop on a card replaces it. The first place holds a PAIR, so that one
    // leaves: the deck stays at 15, and two of PAIR remain.
    const auto replaced = Drop(mOthers[12], 0, 0);
    ASSERT_EQ(replaced.resultCode, EDropResult::SUCCESS);
    EXPECT_EQ(replaced.overlappedCard->itemTemplateId, PAIR);
    EXPECT_EQ(mDisplay->ConvertDeckToAmfCards().size(), 15u);
    EXPECT_EQ(mDisplay->GetAmountOfCardsInDeckByTemplateId(PAIR), 2);
    mDisplay->DisplayCardPreview(OTHER);
    mGame.screen.TakePicture("deck");
}

TEST_F(FullDeckDisplayTest, HoldsWhatWasSavedLast) {
    mDisplay->DisplayDeck(std::vector{MakeCard(PAIR), MakeCard(PAIR), MakeCard(OTHER)});
    const auto saved = std::vector{MakeCard(OTHER), MakeCard(PAIR)};
    mDisplay->UpdateCardAMFs(saved);
    // Compares pointers, so the display must give back the very cards that it was handed, in the
    // same order.
    EXPECT_EQ(mDisplay->ConvertDeckToAmfCards(), saved);
    EXPECT_EQ(mDisplay->GetAmountOfCardsInDeckByTemplateId(PAIR), 1);
    mDisplay->AttemptAddCard(MakeCard(mOthers[0]));
    // The new card goes to the end, after the saved ones, and nothing of the first deck is left.
    EXPECT_EQ(mDisplay->CardTemplateIdList(), (std::vector{OTHER, PAIR, mOthers[0]}));
}

TEST_F(FullDeckDisplayTest, TellsTapsFromDrags) {
    mDisplay->DisplayDeck(std::vector{MakeCard(PAIR), MakeCard(OTHER)});
    mGame.screen.Step(1000);
    // The point lies on the first card. One tap alone tells nothing; the second on the same spot
    // makes the double tap.
    mGame.screen.Tap({160, 160});
    EXPECT_EQ(mDoubleTaps, 0);
    mGame.screen.Tap({160, 160});
    EXPECT_EQ(mDoubleTaps, 1);
    EXPECT_EQ(mDrags, 0);
    // Begins on the same card but moves 100 to the side, which counts as one drag and adds no
    // double tap.
    mGame.screen.Drag({160, 160}, {260, 160});
    EXPECT_EQ(mDrags, 1);
    EXPECT_EQ(mDoubleTaps, 1);
}

}  // namespace
}  // namespace driftpeak::shared
