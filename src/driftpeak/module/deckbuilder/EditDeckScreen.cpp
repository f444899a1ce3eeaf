/*
 * Moves cards between the list in the footer and the deck on the table, by drag or by double tap.
 * Each successful change ends in SaveDeck, which takes the cards from the deck display, so the
 * display has to be changed first. One drag at most is under way: mDrag holds it, and the handlers
 * of list and deck look at it before they act. BeginDrag starts to listen to the stage, and
 * EndDrag stops that again, whether the finger was lifted or the drag is broken off. The deck
 * itself is kept only by its id and looked up in the inventory whenever it is needed.
 */
#include "driftpeak/module/deckbuilder/EditDeckScreen.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/cardfilter/CardFiltering.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/inventory/DeckBuilderUtil.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/popup/CardTransactionPopupData.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/base/Text.hpp"
#include "platform/display/Stage.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "utils/card/ScrollableSmallCard.hpp"

namespace driftpeak::screen::deckbuilder {

using mobile::ScrollerEvent;
using platform::DisplayEvent;
using platform::Point;
using platform::TouchEvent;
using platform::TouchPhase;
using project::Card;
using project::CardTemplate;
using project::FilterChoice;
using project::InventoryManagerGame;
using project::IScreens;
using shared::DeckDisplayEvent;
using shared::EDropResult;
namespace DeckUtil = project::DeckUtil;

namespace {

InventoryManagerGame& Inventory() { return common::ManagerA::Require<InventoryManagerGame>(); }

platform::Stage& Stage() { return platform::Runtime::Current().stage; }

std::string Localize(std::string_view key) {
    return project::Localize(project::ELocalizationName::DECK_BUILDER, key);
}

void WarnOfFourthCopy() {
    project::PopupManagerUtil::ShowWarning(Localize("warning_popup_title"),
                                           Localize("too_many_identical_cards"));
}

// The cast to a reference throws std::bad_cast for any other kind of child, so the footer's list
// may hold nothing but scrollable cards.
std::int32_t CardIdOf(const ScrollerEvent& event) {
    return dynamic_cast<const utils::ScrollableCard&>(*event.activeChild).CardData().cardTemplate->id;
}

// One copy of a card that lies outside of all decks. Null when there is none.
std::shared_ptr<Card> TakeCopy(std::int32_t cardTemplateId) {
    // Without a container, the callers get the same null as for a card of which no copy is left.
    const auto inventory = Inventory().InventoryContainer();
    if (!inventory) {
        tovra::Log::Report("EditDeckScreen/TakeCopy", "Inventory container is null. Something went wrong.",
                           tovra::Log::CRITICAL);
        return nullptr;
    }
    for (const auto& stack : core::PickKind<Card>(
             Inventory().GameCacheLogic().GetItemListByItemTemplateId(inventory->id, cardTemplateId))) {
        // A stack that is used up can still be in the list, so the search goes on to the next one.
        if (stack->quantity <= 0) continue;
        // The quantity is set on a copy, because setting it on the stack would change what the
        // player owns. From a stack of 3 comes a card with quantity 1, and the stack still says 3
        // until the deck is stored.
        const auto copy = project::ObjectGenerator::CopyItem(*stack);
        copy->quantity = 1;
        return copy;
    }
    return nullptr;
}

// The inventory knows copies with one id as one card with a quantity.
DeckUtil::Cards JoinCopies(const DeckUtil::Cards& copies) {
    DeckUtil::Cards cards;
    for (const auto& copy : copies) {
        // Three cards with the ids 7, 7 and 9 and a quantity of 1 each become two: 7 with quantity
        // 2, and 9 with quantity 1. The first card of an id is copied, so that the adding leaves
        // the caller's cards as they were.
        const auto same = std::ranges::find(cards, copy->id, &Card::id);
        if (same == cards.end())
            cards.push_back(project::ObjectGenerator::CopyItem(*copy));
        else
            (*same)->quantity += copy->quantity;
    }
    return cards;
}

}  // namespace

void EditDeckScreen::OnCreated() {
    DeckBuilderScreen::OnCreated();
    mUI = AddChild(platform::Make<EditDeckScreenUI>());
    mUI->deckName->SetText(Inventory().GetDeckById(mDeckId)->deckName.value_or(""));
    // Comes before the two updates below, as both read the card ids from the display and would
    // otherwise work with an empty deck.
    mUI->deckDisplay->DisplayDeck(DeckUtil::GetCardsOfDeck(mDeckId));
    UpdateLifePoints();
    UpdateCardList();

    mobile::OnTap(*mUI->continueButton, {this, &EditDeckScreen::Back});
    mobile::OnTap(*mUI->footer->filterButton, {this, &EditDeckScreen::OpenFilter});
    mUI->footer->filterDisplay->AddEventListener(shared::SelectedFilterDisplay::FILTERS_CHANGED,
                                                 {this, &EditDeckScreen::UpdateCardList});
    utils::CardScroller& list = *mUI->footer->cardScroller;
    list.AddEventListener(ScrollerEvent::CHILD_TAPPED, {this, &EditDeckScreen::OnListedCardTapped});
    list.AddEventListener(ScrollerEvent::CHILD_DOUBLE_TAPPED,
                          {this, &EditDeckScreen::OnListedCardDoubleTapped});
    list.AddEventListener(ScrollerEvent::CHILD_DRAGGED, {this, &EditDeckScreen::OnListedCardDragged});
    shared::FullDeckDisplay& deck = *mUI->deckDisplay;
    deck.AddEventListener(DeckDisplayEvent::CARD_DOUBLE_TAPPED,
                          {this, &EditDeckScreen::OnDeckCardDoubleTapped});
    deck.AddEventListener(DeckDisplayEvent::CARD_DRAGGED, {this, &EditDeckScreen::OnDeckCardDragged});
    // While the game is in the background, nobody tells that the finger was lifted.
    Stage().AddEventListener(DisplayEvent::DEACTIVATE, {this, &EditDeckScreen::BreakOffDrag});
}

void EditDeckScreen::Back() {
    // The drag has to end before the event goes out, since whoever receives it may replace this
    // screen, and the stage would still be sending touches to it.
    BreakOffDrag();
    DispatchEvent(
        DeckBuilderScreenEvent(DeckBuilderScreenEvent::SAVE_DECK, Inventory().GetDeckById(mDeckId)));
}

// There is one FilterChoice for the whole program, so a choice left in it would still be set on
// the next screen that reads it.
void EditDeckScreen::Leave() {
    BreakOffDrag();
    FilterChoice::GetInstance().Clear();
}

void EditDeckScreen::OpenFilter() {
    BreakOffDrag();
    IScreens::Current().OpenSubModule(
        project::EGlintModuleDefinition::FILTER,
        project::FilterModuleData{.showsMyCardOnly = true, .ignoresBackorder = true});
}

// --- What is shown ---

void EditDeckScreen::UpdateCardList() {
    const auto& items = Inventory().CacheLogic();
    // Ids for which no template is found are left out.
    project::CardTemplateList inDeck;
    for (const std::int32_t id : mUI->deckDisplay->CardTemplateIdList())
        if (const auto card = items.FindTemplate<CardTemplate>(id)) inDeck.push_back(card);
    const auto listed = project::CardFiltering::GenerateCardTemplateDataList(
        FilterChoice::GetInstance().myCardOnly, mUI->footer->filterDisplay->ActiveFilterList(), {}, inDeck);

    mobile::OptimizedScroller::Entries entries;
    // The two lists run side by side: the quantity at an index belongs to the template at the same
    // index.
    for (std::size_t i = 0; i < listed.cardTemplateList.size(); ++i)
        entries.push_back(std::make_shared<utils::CardScrollerData>(
            mobile::VisualOf<utils::ScrollableSmallCard>, shared::CardListFooter::CARD_STEP,
            listed.cardTemplateList[i], listed.quantityList[i]));
    std::string amount = std::to_string(entries.size()) + Localize("card_amount_suffix");
    // The suffix is in the plural, and for a single entry its last character is cut off. If the
    // suffix were " cards", "1 cards" would become "1 card", while 0 and 2 keep the full suffix.
    // This needs a suffix whose plural is just one character longer at the end. Entries are
    // counted here, not copies.
    if (entries.size() == 1) amount = platform::CutUnits(amount, 0, platform::CountUnits(amount) - 1);
    mUI->footer->cardAmount->SetText(amount);
    mUI->footer->cardScroller->SetDataProvider(std::move(entries));
}

void EditDeckScreen::UpdateCardQuantities() {
    // Has to come first, because the loop reads its quantities from this cache. The entries are
    // changed in place and the list is not replaced, so a card whose quantity falls to 0 stays in
    // it.
    Inventory().BuildLocalCache();
    for (const auto& entry : mUI->footer->cardScroller->DataProvider()) {
        auto& card = dynamic_cast<utils::CardScrollerData&>(*entry);
        card.quantity = Inventory().GetCardQuantityFromCache(card.cardTemplate->id, false);
    }
    mUI->footer->cardScroller->SoftRefresh();
}

void EditDeckScreen::UpdateLifePoints() {
    mUI->lifePoints->SetText(project::DeckBuilderUtil::GenerateLifePointTextFromCardTemplateIdList(
        mUI->deckDisplay->CardTemplateIdList()));
}

// --- Taps. While a card is dragged, the other fingers do nothing. ---

void EditDeckScreen::OnListedCardTapped(const ScrollerEvent& event) {
    if (mDrag) return;
    const std::int32_t id = CardIdOf(event);
    // A card with a quantity of 0 is offered for sale instead of being shown in the preview.
    if (Inventory().GetCardQuantityFromCache(id) == 0) return ShowBuyCard(id);
    mUI->deckDisplay->DisplayCardPreview(id);
}

void EditDeckScreen::OnListedCardDoubleTapped(const ScrollerEvent& event) {
    if (mDrag) return;
    const std::int32_t id = CardIdOf(event);
    const auto card = TakeCopy(id);
    if (!card) return ShowBuyCard(id);
    // Any other result than the two below leaves the deck unsaved and gives no message.
    const EDropResult result = mUI->deckDisplay->AttemptAddCard(card);
    if (result == EDropResult::SUCCESS) SaveDeck();
    if (result == EDropResult::TOO_MANY_IDENTICAL_CARDS_IN_DECK) WarnOfFourthCopy();
}

void EditDeckScreen::OnDeckCardDoubleTapped(const DeckDisplayEvent& event) {
    if (!mDrag) SendCardToInventory(event.relatedCardVisual);
}

void EditDeckScreen::ShowBuyCard(std::int32_t cardTemplateId) {
    IScreens::Current().ShowPopup(std::make_shared<project::BuyCardPopupData>(cardTemplateId),
                                  {this, &EditDeckScreen::UpdateCardQuantities});
}

// --- Drags ---

void EditDeckScreen::OnListedCardDragged(const ScrollerEvent& event) {
    const std::int32_t id = CardIdOf(event);
    // During another drag no copy is taken, and the second finger is ignored. A card without a
    // free copy cannot be dragged either, but unlike a double tap this does not open the offer to
    // buy it.
    const auto copy = mDrag ? nullptr : TakeCopy(id);
    if (!copy) return;
    // A new face is made for the drag, so the entry in the list stays where it is. The face
    // carries the copy, which the deck display receives with it on the drop.
    const auto face = platform::Make<utils::CardFace>(id, utils::ECompactCard::SMALL_CARD);
    face->cardInstance = copy;
    if (utils::CardPictures().IsLoaded(id)) face->DisplayCardVisual();
    BeginDrag({face, event.childTouchPosition, event.touchId, false}, event.stageTouchPosition);
}

void EditDeckScreen::OnDeckCardDragged(const DeckDisplayEvent& event) {
    if (mDrag) return;
    // Here the deck's own visual is dragged, not a new one. That is why a drag from the deck ends
    // with the display being drawn again, and not with the card being discarded.
    BeginDrag({event.relatedCardVisual, event.dragPositionOffset, event.touchId, true}, event.stagePosition);
}

void EditDeckScreen::BeginDrag(Drag drag, Point finger) {
    mDrag = std::move(drag);
    // A movement still running on the card would pull it away from the finger.
    platform::tween::Stop(mDrag->card);
    mobile::LayerElementManager::GetLayer(project::EElementLayerList::DRAG).AddChild(mDrag->card);
    // Places the card at once, without waiting for the finger to move.
    MoveDraggedCard(finger);
    Stage().AddEventListener(TouchEvent::TOUCH, {this, &EditDeckScreen::OnStageTouched});
}

void EditDeckScreen::MoveDraggedCard(Point finger) {
    // Keeps the gripped point under the finger: with the finger at x 300 and an offset of 40, the
    // card's corner is at 260.
    mDrag->card->SetPosition(finger.x - mDrag->offset.x, finger.y - mDrag->offset.y);
}

void EditDeckScreen::OnStageTouched(const TouchEvent& event) {
    // The stage reports every finger, but only the one that began the drag may move or drop the
    // card.
    if (!mDrag || event.GetTouch().Id() != mDrag->touchId) return;
    MoveDraggedCard(event.GetTouch().StagePoint());
    if (event.TouchedPhase() != TouchPhase::ENDED) return;
    // The drag is taken out of mDrag before the drop is handled, so popups and updates that follow
    // find no drag under way.
    const Drag drag = EndDrag();
    drag.isFromDeck ? DropFromDeck(drag.card) : DropFromList(drag.card);
}

EditDeckScreen::Drag EditDeckScreen::EndDrag() {
    Stage().RemoveEventListener(TouchEvent::TOUCH, {this, &EditDeckScreen::OnStageTouched});
    // The exchange leaves mDrag empty and hands out what it held. There must be a drag when this
    // is called, and both callers check that first.
    return *std::exchange(mDrag, {});
}

void EditDeckScreen::BreakOffDrag() {
    // With no drag under way nothing happens, so this can be called at any time.
    if (!mDrag) return;
    const Drag drag = EndDrag();
    // A card from the deck was never taken out of it, so drawing the deck again puts it back. A
    // card from the list has only its temporary face, which is thrown away.
    drag.isFromDeck ? mUI->deckDisplay->DisplayCards() : drag.card->Discard();
}

void EditDeckScreen::DropFromList(const FacePointer& card) {
    const shared::DropCardData dropped = mUI->deckDisplay->DropCard(card);
    if (dropped.resultCode == EDropResult::SUCCESS) {
        SaveDeck();
        // The drop took the place of another card, which goes back to the inventory.
        if (dropped.overlappedCard) mUI->PlayDeckToInventoryAnim();
        return;
    }
    // Nothing has to be undone in the inventory, as the copy was never taken off its stack.
    card->Discard();
    if (dropped.resultCode == EDropResult::TOO_MANY_IDENTICAL_CARDS_IN_DECK) WarnOfFourthCopy();
}

void EditDeckScreen::DropFromDeck(const FacePointer& card) {
    // Over any place of the table the card returns to where it was, and nothing is saved. Only a
    // drop outside of the places removes it.
    if (mUI->deckDisplay->GetCardSlotIndexUnderCard(*card)) return mUI->deckDisplay->DisplayCards();
    SendCardToInventory(card);
}

// --- What is stored ---

void EditDeckScreen::SendCardToInventory(const FacePointer& card) {
    // Has to come before SaveDeck, which stores whatever the display holds.
    mUI->deckDisplay->RemoveCardFromDeck(card);
    mUI->deckDisplay->DisplayCards();
    SaveDeck();
    mUI->PlayDeckToInventoryAnim();
}

// The order matters: the inventory must have the new deck before the game is saved, before the
// display reads the stored cards back, and before the quantities in the list are counted again.
// Otherwise each of these would work with the deck as it was before the change.
void EditDeckScreen::SaveDeck() {
    const auto deck = InventoryManagerGame::ConvertDeckToFullDeck(*Inventory().GetDeckById(mDeckId));
    deck->amfCards = JoinCopies(mUI->deckDisplay->ConvertDeckToAmfCards());
    Inventory().UpdateFullDeck(deck);
    project::VEXMData::Save();
    mUI->deckDisplay->UpdateCardAMFs(DeckUtil::GetCardsOfDeck(mDeckId));
    UpdateCardQuantities();
    UpdateLifePoints();
}

}  // namespace driftpeak::screen::deckbuilder
