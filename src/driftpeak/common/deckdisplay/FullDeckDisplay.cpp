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

namespace {

constexpr std::size_t ROWS = 3;
constexpr double STEP = CardFace::CARD_WIDTH + 4;
// In the middle of each place: a card that is dropped there means this place.
constexpr double DROP_AREA = 60;

constexpr double PREVIEW_SCALE = 0.61;
constexpr Point PREVIEW_POSITION{670, 22};
constexpr utils::GlintTextFormat HINT{.x = 711, .y = 176, .width = 162, .height = 33, .size = 24};

constexpr double DELAY_BEFORE_DRAG = 300;  // milliseconds
constexpr double DISTANCE_BEFORE_DRAG = 40;
constexpr double TAP_MAX_TIME = 250;
constexpr double DOUBLE_TAP_MAX_TIME = 500;

Point PlaceOf(std::size_t slot) {
    return {static_cast<double>(slot / ROWS) * STEP, static_cast<double>(slot % ROWS) * STEP};
}

bool Intersects(const Rectangle& a, const Rectangle& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

std::shared_ptr<CardFace> MakeFace(const std::shared_ptr<project::Card>& card) {
    const auto face = Make<CardFace>(card->itemTemplateId, utils::ECompactCard::SMALL_CARD);
    face->DisplayCardVisual();
    face->cardInstance = card;
    return face;
}

}  // namespace

void FullDeckDisplay::OnCreated() {
    Element::OnCreated();
    AddChild(utils::TextFieldFromFormat(
        HINT, project::Localize(project::ELocalizationName::DECK_BUILDER, "card_preview")));
}

void FullDeckDisplay::Dispose() {
    ClearDeckDisplayed();
    Element::Dispose();
}

void FullDeckDisplay::DisplayDeck(const project::FullDeck& deck) {
    ClearDeckDisplayed();
    if (deck.amfCards)
        for (const auto& card : *deck.amfCards)
            if (mFaces.size() < mSlots.size()) AddFace(MakeFace(card));
    DisplayCards();
}

void FullDeckDisplay::ClearDeckDisplayed() {
    for (const auto& face : std::exchange(mFaces, {})) face->Discard();
    mCards.clear();
    mSlots = {};
    mTappedCard.reset();
    ClearCardPreview();
    UpdatePictureLocks();
}

void FullDeckDisplay::UpdateCardAMFs(const project::FullDeck& deck) {
    if (!deck.amfCards) return;
    mCards = *deck.amfCards;
    std::vector<CardFacePointer> waiting = mFaces;
    for (const auto& card : mCards) {
        const auto face = std::ranges::find(waiting, card->itemTemplateId, &CardFace::CardTemplateId);
        if (face == waiting.end()) continue;
        (*face)->cardInstance = card;
        waiting.erase(face);
    }
}

void FullDeckDisplay::AddFace(const CardFacePointer& face) {
    mFaces.push_back(face);
    mCards.push_back(face->cardInstance);
    face->AddEventListener(TouchEvent::TOUCH,
                           {this, [this, weak = std::weak_ptr(face)](const TouchEvent& event) {
                                if (const auto touched = weak.lock()) OnCardTouched(touched, event);
                            }});
}

void FullDeckDisplay::DisplayCards() {
    std::vector<project::DeckEntry> entries;
    for (const auto& face : mFaces)
        entries.push_back({face->CardTemplateId(), face->Template() && !face->IsMonsterCard()});
    const project::DeckLayout layout = project::ArrangeDeck(entries);
    for (std::size_t slot = 0; slot < mSlots.size(); ++slot) {
        mSlots[slot] = layout[slot] ? mFaces[*layout[slot]] : nullptr;
        if (!mSlots[slot]) continue;
        const Point place = PlaceOf(slot);
        AddChild(mSlots[slot])->SetPosition(place.x, place.y);
    }
    UpdatePictureLocks();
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
    UpdatePictureLocks();
}

void FullDeckDisplay::ClearCardPreview() {
    if (!mPreview) return;
    std::exchange(mPreview, nullptr)->Discard();
    UpdatePictureLocks();
}

void FullDeckDisplay::OnPreviewTapped() {
    const auto popup = std::make_shared<project::FullCardPopupData>(mPreview->CardTemplateId(), true);
    project::IScreens::Current().ShowPopup(
        popup, {this, [this](const project::PopupAnswer&) {
                    DispatchEvent(DeckDisplayEvent(DeckDisplayEvent::ZOOMED_CARD_HIDDEN));
                }});
    DispatchEvent(DeckDisplayEvent(DeckDisplayEvent::ZOOOMED_CARD_DISPLAYED));
}

DropCardData FullDeckDisplay::DropCard(const CardFacePointer& face) {
    if (!face->GetStage()) {
        tovra::Log::Report("FullDeckDisplay/DropCard",
                           "Dropped card visual was not on stage. Something went wrong.",
                           tovra::Log::CRITICAL);
        return {EDropResult::NOT_DROPPED_ON_CARD_SLOT};
    }
    const auto slot = GetCardSlotIndexUnderCard(*face);
    if (!slot) return {EDropResult::NOT_DROPPED_ON_CARD_SLOT};
    if (GetAmountOfCardsInDeckByTemplateId(face->CardTemplateId()) >= MAX_NBR_IDENTICAL_CARDS)
        return {EDropResult::TOO_MANY_IDENTICAL_CARDS_IN_DECK};
    DropCardData result{EDropResult::SUCCESS};
    if (mFaces.size() == mSlots.size()) {
        const CardFacePointer below = mSlots[*slot];
        if (below->CardTemplateId() == face->CardTemplateId()) return {EDropResult::DROPED_ON_IDENTICAL_CARD};
        result.overlappedCard = below->cardInstance;
        RemoveCardFromDeck(below);
    }
    AddFace(face);
    DisplayCards();
    return result;
}

EDropResult FullDeckDisplay::AttemptAddCard(const std::shared_ptr<project::Card>& card) {
    if (GetAmountOfCardsInDeckByTemplateId(card->itemTemplateId) >= MAX_NBR_IDENTICAL_CARDS)
        return EDropResult::TOO_MANY_IDENTICAL_CARDS_IN_DECK;
    if (mFaces.size() == mSlots.size()) return EDropResult::TOO_MANY_CARDS_IN_DECK;
    AddFace(MakeFace(card));
    DisplayCards();
    return EDropResult::SUCCESS;
}

void FullDeckDisplay::RemoveCardFromDeck(const CardFacePointer& face, bool isDisposed) {
    if (std::erase(mFaces, face) == 0)
        throw std::invalid_argument("Unable to retreive card instance index. Check your code.");
    // One record may stand for several copies. A face that the last save left out has none.
    const auto card = std::ranges::find(mCards, face->cardInstance);
    if (card != mCards.end()) mCards.erase(card);
    std::ranges::replace(mSlots, face, CardFacePointer());
    face->RemoveEventListeners(TouchEvent::TOUCH);
    isDisposed ? face->Discard() : face->RemoveFromParent();
    UpdatePictureLocks();
}

std::vector<std::int32_t> FullDeckDisplay::CardTemplateIdList() const {
    std::vector<std::int32_t> ids;
    for (const auto& card : mCards)
        if (!project::BackupCardAssociation::GetTemplateIsBackup(card->itemTemplateId))
            ids.push_back(card->itemTemplateId);
    return ids;
}

std::int32_t FullDeckDisplay::GetAmountOfCardsInDeckByTemplateId(std::int32_t cardTemplateId) const {
    return static_cast<std::int32_t>(
        std::ranges::count(mCards, cardTemplateId, &project::Card::itemTemplateId));
}

std::optional<std::size_t> FullDeckDisplay::GetCardSlotIndexUnderCard(const CardFace& face) const {
    const Rectangle card = face.GetBounds(this);
    constexpr double MARGIN = (CardFace::CARD_WIDTH - DROP_AREA) / 2;
    for (std::size_t slot = 0; slot < mSlots.size(); ++slot) {
        const Point place = PlaceOf(slot);
        if (Intersects(card, {place.x + MARGIN, place.y + MARGIN, DROP_AREA, DROP_AREA})) return slot;
    }
    return std::nullopt;
}

void FullDeckDisplay::OnCardTouched(const CardFacePointer& face, const TouchEvent& event) {
    const double now = platform::Runtime::Current().clock.Now();
    const Point stagePosition = event.GetTouch().StagePoint();
    if (event.TouchedPhase() == TouchPhase::BEGAN) {
        if (now - mTouchBeginTime > DOUBLE_TAP_MAX_TIME || mTappedCard.lock() != face) mTappedCard.reset();
        mTouchBeginTime = now;
        mTouchBegin = stagePosition;
        mDragOffset = event.GetTouch().GetLocation(*face);
        mIsDragged = false;
        return;
    }
    if (event.TouchedPhase() == TouchPhase::HOVER || mIsDragged) return;

    const auto tell = [&](platform::EventType type) {
        DeckDisplayEvent told(type);
        told.relatedCardVisual = face;
        told.stagePosition = stagePosition;
        told.dragPositionOffset = mDragOffset;
        DispatchEvent(told);
    };
    const double duration = now - mTouchBeginTime;
    if (event.TouchedPhase() != TouchPhase::ENDED) {
        const double distance = std::hypot(stagePosition.x - mTouchBegin.x, stagePosition.y - mTouchBegin.y);
        mIsDragged = distance >= DISTANCE_BEFORE_DRAG || duration > DELAY_BEFORE_DRAG;
        if (mIsDragged) tell(DeckDisplayEvent::CARD_DRAGGED);
    } else if (duration < TAP_MAX_TIME) {
        if (std::exchange(mTappedCard, {}).lock() == face) return tell(DeckDisplayEvent::CARD_DOUBLE_TAPPED);
        mTappedCard = face;
        DisplayCardPreview(face->CardTemplateId());
    }
}

void FullDeckDisplay::UpdatePictureLocks() {
    std::set<std::int32_t> shown;
    for (const auto& face : mFaces) shown.insert(face->CardTemplateId());
    if (mPreview) shown.insert(mPreview->CardTemplateId());
    auto& loader = utils::QueuedCardLoader::GetInstance();
    loader.LockCards(std::vector(shown.begin(), shown.end()));
    for (const std::int32_t id : std::exchange(mLockedPictures, shown)) {
        if (shown.contains(id)) continue;
        loader.UnlockCards({&id, 1});
        DeckDisplayEvent event(DeckDisplayEvent::CHECK_REMOVE_CARD_TEXTURE);
        event.cardTemplateId = id;
        DispatchEvent(event);
    }
}

}  // namespace driftpeak::shared
