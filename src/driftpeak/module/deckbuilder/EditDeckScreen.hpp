// The second screen of the deck builder: cards go into the deck and out of it, by drag or double tap. Each
// change is stored and saved at once.
#pragma once

#include "driftpeak/module/deckbuilder/DeckBuilderScreen.hpp"
#include "driftpeak/module/deckbuilder/EditDeckScreenUI.hpp"

namespace driftpeak::screen::deckbuilder {

class EditDeckScreen : public DeckBuilderScreen {
public:
    explicit EditDeckScreen(const std::shared_ptr<project::Deck>& deck) : mDeckId(deck->id) {}

    void Back() override;
    void Leave() override;

protected:
    void OnCreated() override;

private:
    using FacePointer = std::shared_ptr<utils::CardFace>;

    // A card under a finger.
    struct Drag {
        FacePointer card;
        platform::Point offset;  // from the card's corner to the finger
        int touchId;
        bool isFromDeck;
    };

    void OpenFilter();
    void UpdateCardList();
    void UpdateCardQuantities();
    void UpdateLifePoints();

    void OnListedCardTapped(const mobile::ScrollerEvent& event);
    void OnListedCardDoubleTapped(const mobile::ScrollerEvent& event);
    void OnListedCardDragged(const mobile::ScrollerEvent& event);
    void OnDeckCardDoubleTapped(const shared::DeckDisplayEvent& event);
    void OnDeckCardDragged(const shared::DeckDisplayEvent& event);

    void BeginDrag(Drag drag, platform::Point finger);
    void MoveDraggedCard(platform::Point finger);
    void OnStageTouched(const platform::TouchEvent& event);
    Drag EndDrag();
    // Ends the drag, and leaves the card where it was before.
    void BreakOffDrag();
    void DropFromList(const FacePointer& card);
    void DropFromDeck(const FacePointer& card);

    void SendCardToInventory(const FacePointer& card);
    // Stores the deck and saves the game. Called after each change of the deck.
    void SaveDeck();
    void ShowBuyCard(std::int32_t cardTemplateId);

    const std::int32_t mDeckId;
    std::shared_ptr<EditDeckScreenUI> mUI;
    std::optional<Drag> mDrag;
};

}  // namespace driftpeak::screen::deckbuilder
