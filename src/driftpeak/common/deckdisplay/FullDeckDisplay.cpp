/*
 * Shows a deck as a grid of small card faces with a preview of one card beside it, and turns
 * touches into drags, taps and double taps. mFaces holds the views, mCards the records and mSlots
 * which view lies where. AddFace and RemoveCardFromDeck change the lists, and DisplayCards then
 * arranges the faces into slots anew. Pictures that are not loaded yet arrive through the queued
 * loader's event. A touch is held in mTouch from OnTouchBegin until OnTouchMoved reports a drag or
 * the finger is lifted.
 */
#include "driftpeak/common/deckdisplay/FullDeckDisplay.hpp"

#include <cmath>
#include <stdexcept>

#include "driftpeak/project/deck/BackupCardAssociation.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/popup/FullCardPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/device/MobileUtils.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "utils/card/QueuedCardLoader.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::shared {

using platform::Make;
using platform::Point;
using platform::Rectangle;
using platform::TouchEvent;
using platform::TouchPhase;
using utils::CardFace;
using utils::DetailedCardFace;
using utils::QueuedCardLoader;
using utils::QueuedCardLoaderEvent;

namespace {

constexpr std::size_t ROWS = 3;
constexpr double STEP = CardFace::CARD_WIDTH + 4;
// The size of the area in the middle of each place where a dropped card means this place.
constexpr double DROP_AREA = 60;

constexpr double PREVIEW_SCALE = 0.61;
constexpr Point PREVIEW_POSITION{670, 22};
constexpr utils::GlintTextFormat HINT{.x = 711, .y = 176, .width = 162, .height = 33, .size = 24};

constexpr double DELAY_BEFORE_DRAG = 300;  // milliseconds
constexpr double DISTANCE_BEFORE_DRAG = 40;
constexpr double TAP_MAX_TIME = 250;
constexpr double DOUBLE_TAP_MAX_TIME = 500;

// Slots run down each column first: slot 4 is in column 4 / 3 = 1 and row 4 % 3 = 1, so it lies at
// (STEP, STEP).
Point PlaceOf(std::size_t slot) {
    return {static_cast<double>(slot / ROWS) * STEP, static_cast<double>(slot % ROWS) * STEP};
}

// The comparisons are strict, so rectangles that only share an edge do not intersect.
bool Intersects(const Rectangle& a, const Rectangle& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

std::shared_ptr<CardFace> MakeFace(const std::shared_ptr<project::Card>& card) {
    const auto face = Make<CardFace>(card->itemTemplateId, utils::ECompactCard::SMALL_CARD);
    face->cardInstance = card;
    return face;
}

}  // namespace

void FullDeckDisplay::OnCreated() {
    Element::OnCreated();
    AddChild(utils::TextFieldFromFormat(
        HINT, project::Localize(project::ELocalizationName::DECK_BUILDER, "card_preview")));
    AddEventListener(TouchEvent::TOUCH, {this, &FullDeckDisplay::OnTouch});
    // The loader is shared, so the event may be about a card that is not in this deck;
    // ShowPictureOf then finds no face and does nothing.
    QueuedCardLoader::GetInstance().AddEventListener(
        QueuedCardLoaderEvent::ON_CARD_LOADED,
        {this, [this](const QueuedCardLoaderEvent& event) { ShowPictureOf(event.cardId); }});
}

void FullDeckDisplay::Dispose() {
    // Clearing runs UpdatePictures with no faces left, which tells the loader that nothing is
    // shown here any more.
    ClearDeckDisplayed();
    Element::Dispose();
}

void FullDeckDisplay::DisplayDeck(const Cards& cards) {
    ClearDeckDisplayed();
    // Records beyond the number of slots are left out.
    for (const auto& card : cards)
        if (mFaces.size() < mSlots.size()) AddFace(MakeFace(card));
    DisplayCards();
}

void FullDeckDisplay::ClearDeckDisplayed() {
    // The exchange empties mFaces before the first face is discarded, so nothing that runs
    // meanwhile finds a discarded face in the list.
    for (const auto& face : std::exchange(mFaces, {})) face->Discard();
    mCards.clear();
    mSlots = {};
    mTouch.reset();
    mTappedCard.reset();
    ClearCardPreview();
    UpdatePictures();
}

// Pairs each new record with a face of the same template. A record that finds no face still stays
// in mCards, and a face that gets no record keeps its old one. No face is added, removed or moved.
void FullDeckDisplay::UpdateCardAMFs(const Cards& cards) {
    mCards = cards;
    std::vector<CardFacePointer> waiting = mFaces;
    for (const auto& card : mCards) {
        const auto face = std::ranges::find(waiting, card->itemTemplateId, &CardFace::CardTemplateId);
        if (face == waiting.end()) continue;
        (*face)->cardInstance = card;
        // A face is used once, so two copies of a card hand their records to two different faces.
        waiting.erase(face);
    }
}

void FullDeckDisplay::AddFace(const CardFacePointer& face) {
    mFaces.push_back(face);
    mCards.push_back(face->cardInstance);
}

void FullDeckDisplay::DisplayCards() {
    // Has the order of mFaces, because the layout answers with indices into this list. A face
    // without a template is entered as false, like a monster card.
    std::vector<project::DeckEntry> entries;
    for (const auto& face : mFaces)
        entries.push_back({face->CardTemplateId(), face->Template() && !face->IsMonsterCard()});
    const project::DeckLayout layout = project::ArrangeDeck(entries);
    for (std::size_t slot = 0; slot < mSlots.size(); ++slot) {
        // Every slot is written, also with null, so no face stays in a slot that it has left.
        mSlots[slot] = layout[slot] ? mFaces[*layout[slot]] : nullptr;
        if (mSlots[slot]) PutInPlace(mSlots[slot], PlaceOf(slot));
    }
    UpdatePictures();
}

void FullDeckDisplay::PutInPlace(const CardFacePointer& face, Point place) {
    constexpr double SECONDS = 0.25;
    // A face that is not on the stage has no visible spot to glide from, so it is put straight
    // into its place, after any glide still running is stopped.
    if (!face->GetStage()) {
        platform::tween::Stop(face);
        AddChild(face)->SetPosition(place.x, place.y);
        return;
    }
    // The card may still lie in another container, as when the player has dragged it.
    const Point from = GlobalToLocal(face->LocalToGlobal({face->PivotX(), face->PivotY()}));
    // The spot was measured under the old parent and converted to this display's coordinates.
    // Setting it right after the change of parent keeps the card where the player sees it, and the
    // glide starts there.
    AddChild(face)->SetPosition(from.x, from.y);
    platform::tween::To(face, SECONDS, {{platform::tween::X, place.x}, {platform::tween::Y, place.y}});
}

void FullDeckDisplay::DisplayCardPreview(std::int32_t cardTemplateId) {
    ClearCardPreview();
    mPreview = AddChild(Make<DetailedCardFace>(cardTemplateId, utils::EDetailedCard::FULL, PREVIEW_SCALE));
    mPreview->SetPosition(PREVIEW_POSITION.x, PREVIEW_POSITION.y);
    if (utils::CardPictures().IsLoaded(cardTemplateId))
        mPreview->DisplayCardVisual();
    else
        mPreview->LoadCardVisual();
    mPreview->AddEventListener(TouchEvent::TOUCH, {this, [this](const TouchEvent& event) {
                                                       if (mobile::TouchIsValid(event)) OnPreviewTapped();
                                                   }});
}

void FullDeckDisplay::ClearCardPreview() {
    // The member is emptied before the preview is discarded. Without a preview, this does nothing.
    if (mPreview) std::exchange(mPreview, nullptr)->Discard();
}

void FullDeckDisplay::OnPreviewTapped() {
    const auto popup = std::make_shared<project::FullCardPopupData>(mPreview->CardTemplateId(), true);
    // Whatever the popup's answer is, it leads to ZOOMED_CARD_HIDDEN.
    project::IScreens::Current().ShowPopup(
        popup, {this, [this](const project::PopupAnswer&) {
                    DispatchEvent(DeckDisplayEvent(DeckDisplayEvent::ZOOMED_CARD_HIDDEN));
                }});
    DispatchEvent(DeckDisplayEvent(DeckDisplayEvent::ZOOOMED_CARD_DISPLAYED));
}

// Each refusal comes before the first change, so with any result but SUCCESS the deck is as it was
// and the face is still the caller's.
DropCardData FullDeckDisplay::DropCard(const CardFacePointer& face) {
    if (!face->GetStage()) {
        tovra::Log::Report("FullDeckDisplay/DropCard",
                           "Dropped card visual was not on stage. Something went wrong.",
                           tovra::Log::CRITICAL);
        return {EDropResult::NOT_DROPPED_ON_CARD_SLOT};
    }
    const auto slot = GetCardSlotIndexUnderCard(*face);
    if (!slot) return {EDropResult::NOT_DROPPED_ON_CARD_SLOT};
    // In a full deck, this comes before the look at the card below: with three copies present, a
    // fourth dropped on one of them gives this result and not DROPED_ON_IDENTICAL_CARD.
    if (GetAmountOfCardsInDeckByTemplateId(face->CardTemplateId()) >= MAX_NBR_IDENTICAL_CARDS)
        return {EDropResult::TOO_MANY_IDENTICAL_CARDS_IN_DECK};
    DropCardData result{EDropResult::SUCCESS};
    // Only a full deck gives up a card. Otherwise the slot found merely shows that the grid was
    // hit, and DisplayCards decides where the card goes.
    if (mFaces.size() == mSlots.size()) {
        // This must be a copy and not a reference, as RemoveCardFromDeck empties the slot while it
        // still uses the face.
        const CardFacePointer below = mSlots[*slot];
        if (below->CardTemplateId() == face->CardTemplateId()) return {EDropResult::DROPED_ON_IDENTICAL_CARD};
        result.overlappedCard = below->cardInstance;
        RemoveCardFromDeck(below);
    }
    AddFace(face);
    DisplayCards();
    return result;
}

// Unlike DropCard, this never pushes a card out. A full deck that already has three copies reports
// the identical cards, not the lack of room.
EDropResult FullDeckDisplay::AttemptAddCard(const std::shared_ptr<project::Card>& card) {
    if (GetAmountOfCardsInDeckByTemplateId(card->itemTemplateId) >= MAX_NBR_IDENTICAL_CARDS)
        return EDropResult::TOO_MANY_IDENTICAL_CARDS_IN_DECK;
    if (mFaces.size() == mSlots.size()) return EDropResult::TOO_MANY_CARDS_IN_DECK;
    AddFace(MakeFace(card));
    DisplayCards();
    return EDropResult::SUCCESS;
}

// The face must be passed from a pointer outside mFaces and mSlots, since both are changed here
// before the last use of it. A face that is not in the deck throws before anything has changed.
void FullDeckDisplay::RemoveCardFromDeck(const CardFacePointer& face, bool isDisposed) {
    if (std::erase(mFaces, face) == 0)
        throw std::invalid_argument("Unable to retreive card instance index. Check your code.");
    // Cards that were added since the last save have no record. One record may stand for several copies.
    const auto card = std::ranges::find(mCards, face->cardInstance);
    // Erases a single entry, so if three entries share the record, two remain.
    if (card != mCards.end()) mCards.erase(card);
    // Leaves a gap: the other faces stay where they are until DisplayCards is called.
    std::ranges::replace(mSlots, face, CardFacePointer());
    isDisposed ? face->Discard() : face->RemoveFromParent();
    UpdatePictures();
}

std::vector<std::int32_t> FullDeckDisplay::CardTemplateIdList() const {
    std::vector<std::int32_t> ids;
    for (const auto& card : mCards)
        if (!project::BackupCardAssociation::GetTemplateIsBackup(card->itemTemplateId))
            ids.push_back(card->itemTemplateId);
    return ids;
}

// Counts the records in mCards and not the faces, so after UpdateCardAMFs the saved records
// decide.
std::int32_t FullDeckDisplay::GetAmountOfCardsInDeckByTemplateId(std::int32_t cardTemplateId) const {
    return static_cast<std::int32_t>(
        std::ranges::count(mCards, cardTemplateId, &project::Card::itemTemplateId));
}

std::optional<std::size_t> FullDeckDisplay::GetCardSlotIndexUnderCard(const CardFace& face) const {
    // Bounds in this display's coordinates can be compared with PlaceOf even while the card lies
    // in another container.
    const Rectangle card = face.GetBounds(this);
    constexpr double MARGIN = (CardFace::CARD_WIDTH - DROP_AREA) / 2;
    std::optional<std::size_t> nearest;
    double shortest = INFINITY;
    for (std::size_t slot = 0; slot < mSlots.size(); ++slot) {
        const Point place = PlaceOf(slot);
        const double distance = std::hypot(card.x - place.x, card.y - place.y);
        // A card can touch the middle of several slots, and the nearest one wins. At equal
        // distance the lower slot stays.
        if (distance >= shortest ||
            !Intersects(card, {place.x + MARGIN, place.y + MARGIN, DROP_AREA, DROP_AREA}))
            continue;
        nearest = slot;
        shortest = distance;
    }
    return nearest;
}

FullDeckDisplay::CardFacePointer FullDeckDisplay::FindFace(const platform::DisplayObject* object) const {
    const auto face = std::ranges::find_if(mFaces, [&](const auto& each) { return each->Contains(object); });
    return object && face != mFaces.end() ? *face : nullptr;
}

void FullDeckDisplay::OnTouch(const TouchEvent& event) {
    const platform::Touch& touch = event.GetTouch();
    const TouchPhase phase = touch.Phase();
    // A second finger that begins while a touch is held fails this test, and the check of the id
    // below then drops it.
    if (phase == TouchPhase::BEGAN && !mTouch) return OnTouchBegin(touch);
    if (!mTouch || mTouch->id != touch.Id()) return;  // the touch is another finger's, or began on no card
    // mTouch is emptied before OnTouchEnd runs, so listeners called from there find no touch under
    // way.
    if (phase == TouchPhase::ENDED)
        OnTouchEnd(*std::exchange(mTouch, {}));
    else
        OnTouchMoved(touch);
}

void FullDeckDisplay::OnTouchBegin(const platform::Touch& touch) {
    const CardFacePointer face = FindFace(touch.Target().get());
    if (!face) return;
    const double now = platform::Runtime::Current().clock.Now();
    // mTapTime is when the first tap began. If that was at 1000, a touch of the same card at 1450
    // can still become a double tap, but one at 1600 counts as a first tap.
    if (now - mTapTime > DOUBLE_TAP_MAX_TIME || mTappedCard.lock() != face) mTappedCard.reset();
    mTouch = {touch.Id(), face, now, touch.StagePoint(), touch.GetLocation(*face)};
}

void FullDeckDisplay::OnTouchMoved(const platform::Touch& touch) {
    const Point point = touch.StagePoint();
    const double distance = std::hypot(point.x - mTouch->begin.x, point.y - mTouch->begin.y);
    const double duration = platform::Runtime::Current().clock.Now() - mTouch->beginTime;
    // Either limit is enough: a finger that moved 10 within 100 ms still waits, but one that moved
    // 40, or has been down for over 300 ms, drags.
    if (distance < DISTANCE_BEFORE_DRAG && duration <= DELAY_BEFORE_DRAG) return;
    DeckDisplayEvent event(DeckDisplayEvent::CARD_DRAGGED);
    event.relatedCardVisual = mTouch->card.lock();
    event.stagePosition = point;
    event.dragPositionOffset = mTouch->offset;
    event.touchId = mTouch->id;
    // Forgotten before the event goes out, so the finger's further events are ignored here and the
    // listener can follow it by touchId.
    mTouch.reset();
    if (event.relatedCardVisual) DispatchEvent(event);
}

void FullDeckDisplay::OnTouchEnd(const CardTouch& ended) {
    const CardFacePointer face = ended.card.lock();
    // A touch lifted after 270 ms without moving far is neither a tap nor a drag.
    if (!face || platform::Runtime::Current().clock.Now() - ended.beginTime >= TAP_MAX_TIME) return;
    // The exchange forgets the card, so a third quick tap counts as a first one again.
    if (std::exchange(mTappedCard, {}).lock() == face) {
        DeckDisplayEvent event(DeckDisplayEvent::CARD_DOUBLE_TAPPED);
        event.relatedCardVisual = face;
        return DispatchEvent(event);
    }
    mTappedCard = face;
    mTapTime = ended.beginTime;
    DisplayCardPreview(face->CardTemplateId());
}

void FullDeckDisplay::UpdatePictures() {
    std::vector<std::int32_t> shown;
    for (const auto& face : mFaces) shown.push_back(face->CardTemplateId());
    QueuedCardLoader::GetInstance().KeepShown(mShownCards, shown);
    // Pictures that are already loaded are shown now; the other faces wait for ON_CARD_LOADED.
    for (const std::int32_t id : shown)
        if (utils::CardPictures().IsLoaded(id)) ShowPictureOf(id);
}

// One picture serves all copies of the card, so the search does not stop at the first face.
void FullDeckDisplay::ShowPictureOf(std::int32_t cardTemplateId) {
    for (const auto& face : mFaces)
        if (face->CardTemplateId() == cardTemplateId) face->DisplayCardVisual();
}

}  // namespace driftpeak::shared
