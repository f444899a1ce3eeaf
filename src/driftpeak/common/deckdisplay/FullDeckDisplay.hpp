// The deck that is chosen or edited: its cards in a grid, and beside it one of them in full.
//
//     mDeck = AddChild(Make<FullDeckDisplay>());
//     mDeck->DisplayDeck(DeckUtil::GetCardsOfDeck(deckId));
//     mDeck->AddEventListener(DeckDisplayEvent::CARD_DOUBLE_TAPPED, {this, &EditView::OnCardLeaves});
//
// It loads the pictures that it shows, and keeps them for as long as it does: a card is in its place at once,
// and its picture appears when it is there.
#pragma once

#include <set>

#include "driftpeak/project/deck/DeckLayout.hpp"
#include "mobile/adaptativeui/Element.hpp"
#include "platform/input/Touch.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::shared {

class DeckDisplayEvent : public platform::Event {
public:
    // The player has tapped the preview, and the card is shown over everything.
    static constexpr platform::EventType ZOOOMED_CARD_DISPLAYED =
        "com.ziruvurizor.driftpeak.common.deckdisplay.DeckDisplayEvent::ZOOOMED_CARD_DISPLAYED";
    static constexpr platform::EventType ZOOMED_CARD_HIDDEN =
        "com.ziruvurizor.driftpeak.common.deckdisplay.DeckDisplayEvent::ZOOMED_CARD_HIDDEN";
    // The event holds the card; for a drag, also which finger it is, where it is, and where on the card.
    static constexpr platform::EventType CARD_DRAGGED =
        "com.ziruvurizor.driftpeak.common.deckdisplay.DeckDisplayEvent::CARD_DRAGGED";
    static constexpr platform::EventType CARD_DOUBLE_TAPPED =
        "com.ziruvurizor.driftpeak.common.deckdisplay.DeckDisplayEvent::CARD_DOUBLE_TAPPED";

    using Event::Event;

    std::shared_ptr<utils::CardFace> relatedCardVisual;
    platform::Point stagePosition;
    platform::Point dragPositionOffset;
    int touchId = 0;
};

enum class EDropResult {
    SUCCESS,
    NOT_DROPPED_ON_CARD_SLOT,
    TOO_MANY_IDENTICAL_CARDS_IN_DECK,
    DROPED_ON_IDENTICAL_CARD,
    TOO_MANY_CARDS_IN_DECK,
};
struct DropCardData {
    EDropResult resultCode;
    std::shared_ptr<project::Card> overlappedCard = nullptr;  // the card that had to leave the deck
};

class FullDeckDisplay : public mobile::Element {
public:
    using Cards = project::InventoryManagerGame::Cards;
    using CardFacePointer = std::shared_ptr<utils::CardFace>;

    static constexpr double DECK_DISPLAY_WIDTH = 935;
    static constexpr double DECK_DISPLAY_HEIGHT = 388;
    static constexpr std::int32_t MAX_NBR_IDENTICAL_CARDS = 3;

    FullDeckDisplay() : Element({.width = DECK_DISPLAY_WIDTH, .height = DECK_DISPLAY_HEIGHT}) {}

    // Takes one record for each copy of a card.
    void DisplayDeck(const Cards& cards);
    void ClearDeckDisplayed();
    // After saving, the same cards may be other records.
    void UpdateCardAMFs(const Cards& cards);
    const Cards& ConvertDeckToAmfCards() const { return mCards; }

    // Puts every card back into its place, also those that were dragged away. They glide there.
    void DisplayCards();
    void DisplayCardPreview(std::int32_t cardTemplateId);
    void ClearCardPreview();

    // Drops a card from elsewhere onto the grid. If this succeeds, the card belongs to the grid. In a full
    // deck, it takes the place of the card below it.
    DropCardData DropCard(const CardFacePointer& face);
    EDropResult AttemptAddCard(const std::shared_ptr<project::Card>& card);
    // If the card is not disposed, it stays the caller's, wherever it is.
    void RemoveCardFromDeck(const CardFacePointer& face, bool isDisposed = true);

    // Backup cards are left out, as no collection has them.
    std::vector<std::int32_t> CardTemplateIdList() const;
    std::int32_t GetAmountOfCardsInDeckByTemplateId(std::int32_t cardTemplateId) const;
    // The place nearest to the card; nothing when the card isn't over the middle of any.
    std::optional<std::size_t> GetCardSlotIndexUnderCard(const utils::CardFace& face) const;

    void Dispose() override;

protected:
    void OnCreated() override;

private:
    struct CardTouch {
        int id;
        std::weak_ptr<utils::CardFace> card;
        double beginTime;
        platform::Point begin;  // where the touch began, on the stage
        platform::Point offset;
    };

    void AddFace(const CardFacePointer& face);
    void PutInPlace(const CardFacePointer& face, platform::Point place);
    CardFacePointer FindFace(const platform::DisplayObject* object) const;
    void OnTouch(const platform::TouchEvent& event);
    void OnTouchBegin(const platform::Touch& touch);
    void OnTouchMoved(const platform::Touch& touch);
    void OnTouchEnd(const CardTouch& ended);
    void OnPreviewTapped();
    // Keeps the pictures of what is shown, and no others.
    void UpdatePictures();
    void ShowPictureOf(std::int32_t cardTemplateId);

    Cards mCards;                         // what the deck holds, as last saved or changed
    std::vector<CardFacePointer> mFaces;  // in the order in which they came
    std::array<CardFacePointer, project::InventoryManagerGame::DECK_SIZE> mSlots;
    std::shared_ptr<utils::DetailedCardFace> mPreview;
    std::set<std::int32_t> mShownCards;

    // The touch of a card, until the finger is lifted or drags the card. Only one finger counts at a time.
    std::optional<CardTouch> mTouch;
    std::weak_ptr<utils::CardFace> mTappedCard;  // the card tapped last, to notice a second tap
    double mTapTime = 0;
};

}  // namespace driftpeak::shared
