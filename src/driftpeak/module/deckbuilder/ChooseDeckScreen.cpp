/*
 * Lets the player pick, name, create and choose decks, with mDecks and mSelected as the state that
 * the handlers share. A position in the combo box is also a position in mDecks, so a change to the
 * decks or their names is followed by ListDecks, which sorts both alike. A new deck goes from
 * BuildDeck through the inventory's event to OnDeckBuilt, and then to the naming. Once Leave has
 * been called, a finished name is still saved, but no warning or new screen follows.
 */
#include "driftpeak/module/deckbuilder/ChooseDeckScreen.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/inventory/DeckBuilderUtil.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "mobile/display/OnTap.hpp"
#include "mobile/transition/GlintTransitionManager.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/collection/StableSort.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace driftpeak::screen::deckbuilder {

using mobile::ComboBoxEvent;
using mobile::GlintTransitionManager;
using platform::DisplayEvent;
using project::InventoryManagerEventGame;
using project::InventoryManagerGame;
using project::IScreens;
namespace DeckUtil = project::DeckUtil;
namespace StringUtil = tovra::StringUtil;

namespace {

constexpr std::size_t MAX_DECK_NAME_LENGTH = 50;

InventoryManagerGame& Inventory() { return common::ManagerA::Require<InventoryManagerGame>(); }

std::string Localize(std::string_view key) {
    return project::Localize(project::ELocalizationName::DECK_BUILDER, key);
}

std::string NameOf(const project::Deck& deck) { return deck.deckName.value_or(""); }

}  // namespace

void ChooseDeckScreen::OnCreated() {
    DeckBuilderScreen::OnCreated();
    mUI = AddChild(
        platform::Make<ChooseDeckScreenUI>(platform::Callback<void()>{this, &ChooseDeckScreen::Back}));
    mobile::OnTap(*mUI->editButton, {this, &ChooseDeckScreen::EditDeck});
    mobile::OnTap(*mUI->selectedDeckCheckBox, {this, &ChooseDeckScreen::OnCheckBoxTapped});
    mobile::ComboBox& decks = *mUI->selectDeckComboBox;
    decks.SetInputVerification([this](const std::string& name) { return IsDeckNameValid(name); });
    decks.AddEventListener(ComboBoxEvent::SELECTION_CHANGED, {this, &ChooseDeckScreen::OnEntryChosen});
    decks.AddEventListener(ComboBoxEvent::MAIN_TEXT_EDIT_END, {this, &ChooseDeckScreen::OnNamed});

    mDecks = Inventory().GetCompleteDeckList();
    // Without decks there is nothing for SelectFirstDeck to fall back on, so that path is left
    // out. The list then holds just the entry for a new deck until one is built.
    mIsFirstTime = mDecks.empty();
    mNewDeckLabel = Localize(mIsFirstTime ? "first_time_new_deck_label" : "new_deck_label");
    if (!mIsFirstTime) return SelectFirstDeck();
    ListDecks();
    // The player can type as soon as the screen is there.
    mUI->AwaitEvent({DisplayEvent::ENTER_FRAME}, {this, &ChooseDeckScreen::BuildDeck});
}

// The combo box gets the first chance to use the step back. The module is left only if it reports
// that it had no use for it.
void ChooseDeckScreen::Back() {
    if (!mUI->selectDeckComboBox->Back())
        DispatchEvent(DeckBuilderScreenEvent(DeckBuilderScreenEvent::QUIT_MODULE));
}

void ChooseDeckScreen::Leave() {
    // Set before anything else, as IsDeckNameValid and OnNamed read it when text input ends
    // because the screen goes away.
    mIsLeaving = true;
    if (const auto warning = std::exchange(mWarning, {})) IScreens::Current().ClosePopup(*warning);
}

// --- The decks ---

void ChooseDeckScreen::SelectFirstDeck() {
    // Sorts mDecks first, so that front() below means the first deck in the visible order.
    ListDecks();
    // The deck is looked up by its id, as it may have a new record by now.
    auto first = mSelected ? std::ranges::find(mDecks, mSelected->id, &project::Deck::id) : mDecks.end();
    // Without a known selection the default deck is taken, and without a default deck the first of
    // the list.
    if (first == mDecks.end()) first = std::ranges::find(mDecks, true, &project::Deck::isDefaultDeck);
    SelectDeck(first == mDecks.end() ? mDecks.front() : *first);
    // The second call makes the combo box mark the deck that has just been selected.
    ListDecks();
}

void ChooseDeckScreen::SelectDeck(const DeckPointer& deck) {
    mSelected = deck;
    // The life points are worked out from the cards that the display holds, so the display has to
    // be filled first.
    mUI->deckDisplay->DisplayDeck(DeckUtil::GetCardsOfDeck(deck->id));
    mUI->lifePoints->SetText(project::DeckBuilderUtil::GenerateLifePointTextFromCardTemplateIdList(
        mUI->deckDisplay->CardTemplateIdList()));
    mUI->selectedDeckCheckBox->SetChecked(deck->isDefaultDeck);
}

void ChooseDeckScreen::ListDecks() {
    // A name equal to the label for a new deck sorts behind the others: "Zed" comes before the
    // label, and the label before nothing. Two such names are equal, as neither comes before the
    // other, which keeps the order consistent for the sort.
    const auto isBefore = [this](const std::string& a, const std::string& b) {
        if (a == mNewDeckLabel || b == mNewDeckLabel) return a != mNewDeckLabel;
        return StringUtil::Compare(a, b) < 0;
    };
    tovra::StableSort(mDecks, isBefore, [](const DeckPointer& deck) { return NameOf(*deck); });
    std::vector<std::string> names;
    for (const DeckPointer& deck : mDecks) names.push_back(NameOf(*deck));
    names.push_back(mNewDeckLabel);
    const auto selected = std::ranges::find(mDecks, mSelected);
    // Without a selection the index is 0. If there are no decks, that is the entry for a new one.
    mUI->selectDeckComboBox->PassData(
        names, selected == mDecks.end() ? 0 : static_cast<std::size_t>(selected - mDecks.begin()));
}

void ChooseDeckScreen::OnEntryChosen(const ComboBoxEvent& event) {
    // The entry after the last deck stands for a new one. With three decks, 0 to 2 select a deck
    // and 3 builds one.
    if (event.index >= mDecks.size()) return BuildDeck();
    SelectDeck(mDecks[event.index]);
}

// The handler is registered before the request is made, so that a result which comes during the
// call is still heard.
void ChooseDeckScreen::BuildDeck() {
    Inventory().AwaitEvent({InventoryManagerEventGame::ON_BUILD_DECK},
                           {this, &ChooseDeckScreen::OnDeckBuilt});
    Inventory().BuildDeck(project::DeckBuilderUtil::GenerateEmptyDeck(mNewDeckLabel));
}

void ChooseDeckScreen::OnDeckBuilt(const InventoryManagerEventGame& event) {
    const auto deck = std::dynamic_pointer_cast<project::Deck>(event.eventItem);
    // On failure mSelected is unchanged, so listing again takes the combo box from the entry for a
    // new deck back to the former selection.
    if (!event.Success() || !deck) return ListDecks();
    project::VEXMData::Save();
    // The deck has to be in mDecks and selected before ListDecks runs, or the combo box couldn't
    // find it and would mark entry 0.
    mDecks.push_back(deck);
    SelectDeck(deck);
    ListDecks();
    auto& transitions = GlintTransitionManager::GetInstance();
    // While a transition is displayed, the text focus waits for its end.
    if (transitions.IsTransitionCurrentlyDisplayed())
        transitions.AwaitEvent({GlintTransitionManager::TRANSITION_COMPLETE},
                               {this, &ChooseDeckScreen::BeginNaming});
    else
        BeginNaming();
}

void ChooseDeckScreen::EditDeck() {
    if (!mSelected) return BuildDeck();
    DispatchEvent(DeckBuilderScreenEvent(DeckBuilderScreenEvent::EDIT_DECK, mSelected));
}

// --- Names ---

void ChooseDeckScreen::BeginNaming() { mUI->selectDeckComboBox->SetFocusToMainText(); }

// A name of spaces alone counts as empty. The label for a new deck is refused, since such a deck
// would look like the entry that builds one. Closing the warning puts the focus back on the name;
// during leaving, the name is refused silently.
bool ChooseDeckScreen::IsDeckNameValid(const std::string& name) {
    std::string_view reason;
    if (name.find_first_not_of(' ') == std::string::npos)
        reason = "deck_name_empty";
    else if (platform::CountUnits(name) >= MAX_DECK_NAME_LENGTH)
        reason = "deck_name_too_long";
    else if (StringUtil::Compare(name, mNewDeckLabel) == 0)
        reason = "deck_name_invalid";
    if (!reason.empty() && !mIsLeaving) ShowWarning(reason, {this, &ChooseDeckScreen::BeginNaming});
    return reason.empty();
}

void ChooseDeckScreen::OnNamed(const ComboBoxEvent& event) {
    if (!mSelected || event.text == NameOf(*mSelected)) return;
    mSelected->deckName = event.text;
    // The name is stored before mIsLeaving is checked, so that an edit which ends with the screen
    // isn't lost.
    Inventory().UpdateDeck(mSelected);
    project::VEXMData::Save();
    if (mIsLeaving) return;
    ListDecks();
    // With the first deck, naming leads straight on to choosing its cards.
    if (mIsFirstTime) EditDeck();
}

// --- The deck to duel with ---

void ChooseDeckScreen::OnCheckBoxTapped() {
    if (!mSelected) return;
    // Read before the calls below, which change the chosen deck. An incomplete deck can't be
    // chosen, but the size doesn't matter when the choice is taken back.
    const bool wasChosen = mSelected->isDefaultDeck;
    if (!wasChosen && DeckUtil::GetCardsOfDeck(mSelected->id).size() < InventoryManagerGame::DECK_SIZE)
        return ShowWarning("incorrect_selected_deck");
    if (wasChosen) {
        ShowWarning("default_to_autodeck");
        // Taking the choice back doesn't leave the player without a deck: an instant deck of the
        // type ATTACK takes over.
        DeckUtil::SelectType(project::EInstantDeckTypes::ATTACK);
    } else {
        DeckUtil::SelectOwnDeck(mSelected->id);
    }
    mUI->selectedDeckCheckBox->SetChecked(!wasChosen);
    project::LocalQuestActionListener::Notify(project::ActionTypes::TUTORIAL,
                                              project::QuestTargetTypes::FRONTEND_VALUE, 1);
}

void ChooseDeckScreen::ShowWarning(std::string_view textId, project::PopupAnswerHandler onClosed) {
    const auto popup = std::make_shared<project::WarningPopupData>(
        Localize("warning_popup_title"), StringUtil::Format(Localize(textId), mNewDeckLabel));
    // The id is kept so that Leave can close a warning that is still open.
    mWarning = IScreens::Current().ShowPopup(popup,
                                             {this,
                                              [this, onClosed] {
                                                  // The id is cleared before the handler runs, so that
                                                  // a warning which the handler brings about keeps its
                                                  // own id.
                                                  mWarning.reset();
                                                  onClosed({});
                                              }},
                                             false);
}

}  // namespace driftpeak::screen::deckbuilder
