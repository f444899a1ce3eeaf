// The first screen of the deck builder: the player sees their decks one by one, names them, makes new ones,
// and chooses the one with which they duel.
//
// Who has no deck yet gets one at once, and names it first.
#pragma once

#include "driftpeak/module/deckbuilder/ChooseDeckScreenUI.hpp"
#include "driftpeak/module/deckbuilder/DeckBuilderScreen.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::screen::deckbuilder {

class ChooseDeckScreen : public DeckBuilderScreen {
public:
    // Begins with this deck; with null, with the one that the player duels with.
    explicit ChooseDeckScreen(std::shared_ptr<project::Deck> deck) : mSelected(std::move(deck)) {}

    void Back() override;
    void Leave() override;

protected:
    void OnCreated() override;

private:
    using DeckPointer = std::shared_ptr<project::Deck>;

    void SelectFirstDeck();
    void SelectDeck(const DeckPointer& deck);
    // Lists the decks in their order, and after them the entry for a new one.
    void ListDecks();
    void BuildDeck();
    void OnDeckBuilt(const project::InventoryManagerEventGame& event);
    void OnEntryChosen(const mobile::ComboBoxEvent& event);
    void EditDeck();

    void BeginNaming();
    // False for a name that a deck can't have. Then the player is told why.
    bool IsDeckNameValid(const std::string& name);
    void OnNamed(const mobile::ComboBoxEvent& event);

    void OnCheckBoxTapped();
    void ShowWarning(std::string_view textId, project::PopupAnswerHandler onClosed = nullptr);

    std::shared_ptr<ChooseDeckScreenUI> mUI;
    std::vector<DeckPointer> mDecks;  // in the order in which the list shows them
    DeckPointer mSelected;
    std::string mNewDeckLabel;
    bool mIsFirstTime = false;
    bool mIsLeaving = false;
    std::optional<std::int32_t> mWarning;
};

}  // namespace driftpeak::screen::deckbuilder
