/*
 * Switches between the screen for choosing a deck and the one for editing it, with one of them in
 * mScreen at a time. The screens don't know each other: they dispatch events, and the listeners
 * that Show attaches turn these into the next step. Saving leads through OnDeckSaved, perhaps with
 * a popup, to ReturnToChoice, which checks the default mark before the choice is shown again.
 */
#include "driftpeak/module/deckbuilder/DeckBuilderModule.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/deckbuilder/ChooseDeckScreen.hpp"
#include "driftpeak/module/deckbuilder/EditDeckScreen.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/popup/DeckPopupData.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::screen::deckbuilder {

using platform::Make;
using project::EGameSettings;
using project::InventoryManagerGame;
using project::IScreens;

namespace {

// The number has to match exactly, so a deck with too many cards isn't complete either.
bool IsComplete(const project::DeckUtil::Cards& cards) {
    return cards.size() == InventoryManagerGame::DECK_SIZE;
}

// If the default deck isn't complete, the player can't duel with it, so it loses that mark.
void ValidateDefaultDeck(const std::shared_ptr<project::Deck>& deck) {
    if (!deck->isDefaultDeck || IsComplete(project::DeckUtil::GetCardsOfDeck(deck->id))) return;
    tovra::Log::Report("com.ziruvurizor.driftpeak.module.deckbuilder.DeckBuilderModule::ValidateDefaultDeck",
                       "Removed \"defaultDeck\" flag for deck " + std::to_string(deck->id) +
                           " since the deck doesn't have the required " +
                           std::to_string(InventoryManagerGame::DECK_SIZE) + " cards.",
                       tovra::Log::ERROR);
    // The changed record is handed to the inventory before the save. No other deck gets the mark
    // here.
    deck->isDefaultDeck = false;
    common::ManagerA::Require<InventoryManagerGame>().UpdateDeck(deck);
    project::VEXMData::Save();
}

}  // namespace

void DeckBuilderModule::SetData(const project::ModuleData& data) {
    // If the data holds no deck, mFirstDeck stays as it is; when null, the screen picks the deck
    // to begin with.
    if (const auto* const deck = Read<DeckPointer>(data)) mFirstDeck = *deck;
}

void DeckBuilderModule::Back() {
    if (mScreen) mScreen->Back();
}

void DeckBuilderModule::CreateContent() {
    // The game may have been closed while the player exchanged a card of the chosen deck.
    for (const auto& deck : common::ManagerA::Require<InventoryManagerGame>().GetCompleteDeckList())
        ValidateDefaultDeck(deck);
    // Shown after the check of all decks, as the screen reads the default mark for its check box
    // and its first selection.
    Show(Make<ChooseDeckScreen>(mFirstDeck));
}

void DeckBuilderModule::FlushContent() {
    if (mScreen) mScreen->Leave();
}

// The screen is made only once the loading display calls back. The deck is captured by value, so
// it stays alive until then.
template <class Screen>
void DeckBuilderModule::SwitchTo(const DeckPointer& deck) {
    DisplayLoading({this, [this, deck] {
                        Show(Make<Screen>(deck));
                        HideLoading();
                    }});
}

void DeckBuilderModule::Show(const std::shared_ptr<DeckBuilderScreen>& screen) {
    // The new screen is added before the former one goes, so that pictures which both show stay in the
    // memory.
    const auto former = std::exchange(mScreen, AddChild(screen));
    if (former) {
        // There is no former screen on the first call. Leave comes before Discard, so that the
        // screen can still close its popup.
        former->Leave();
        former->Discard();
    }
    // Attached after the screen is added, so events that it dispatches while being added don't
    // reach the module.
    mScreen->AddEventListener(DeckBuilderScreenEvent::QUIT_MODULE,
                              {this, [] { IScreens::Current().ChangeToPreviousModule(); }});
    mScreen->AddEventListener(DeckBuilderScreenEvent::EDIT_DECK,
                              {this, [this](const DeckBuilderScreenEvent& event) {
                                   SwitchTo<EditDeckScreen>(event.selectedDeck);
                               }});
    mScreen->AddEventListener(
        DeckBuilderScreenEvent::SAVE_DECK,
        {this, [this](const DeckBuilderScreenEvent& event) { OnDeckSaved(event.selectedDeck); }});
}

void DeckBuilderModule::OnDeckSaved(const DeckPointer& deck) {
    const auto cards = project::DeckUtil::GetCardsOfDeck(deck->id);
    // The popup needs all three: the setting is on, the deck is complete, and not all series of
    // its cards are enabled. An incomplete deck returns to the choice without it.
    const bool warns =
        project::GameSettings::GetInstance().Get(EGameSettings::DECK_VALIDATION_POPUP_ENABLED) &&
        IsComplete(cards) && !project::DeckUtil::IsAllSeriesEnabledForDeck(cards);
    if (!warns) return ReturnToChoice(deck);
    const auto popup = std::make_shared<project::DeckValidationPopupData>();
    popup->deck = cards;
    IScreens::Current().ShowPopup(popup, {this, [this, deck](const project::PopupAnswer& answer) {
                                              // With EDIT_DECK nothing is switched, so the player
                                              // stays on the current screen.
                                              if (answer.choice != project::EPopupCloseData::EDIT_DECK)
                                                  ReturnToChoice(deck);
                                          }});
}

void DeckBuilderModule::ReturnToChoice(const DeckPointer& deck) {
    // Editing may have left the default deck incomplete. The mark is removed before the new screen
    // is made, so that its check box shows the right state.
    ValidateDefaultDeck(deck);
    SwitchTo<ChooseDeckScreen>(deck);
}

}  // namespace driftpeak::screen::deckbuilder
