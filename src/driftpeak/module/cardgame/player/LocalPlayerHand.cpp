/*
 * Lets the player lay cards from the hand on the mat by dragging or double tapping, and take them
 * back. Until LockCardsOnMat, a laid card stays in the duel's hand and is only noted in mPending,
 * by slot; a fusion partner is noted on its base card instead. CardIn merges these notes with the
 * cards already on the mat, and IsLaid builds on it. A drag runs from OnTouchBegan through the
 * pickup timer to StartDragCard, then to OnCardDropped, while ReleaseCard undoes whatever is
 * unfinished. Laying or taking back a card ends in OnCardsMoved, which updates listeners and
 * buttons.
 */
#include "driftpeak/module/cardgame/player/LocalPlayerHand.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/FusionUtil.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/card/CardZoomingHandler.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/questvex/QuestVocabulary.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

using platform::Point;
using platform::TouchPhase;
namespace tween = platform::tween;

namespace {

constexpr double DEAL_TIME = 0.22;  // seconds
constexpr double DEAL_INTERVAL = 0.08;
constexpr double DECK_SCALE = 0.35;
constexpr double CARD_SIZE = CardGamePositioner::CARD_CONTAINER_HEIGHT;
constexpr platform::Color FUSION_GLOW = 0xE6A6E0;

}  // namespace

void LocalPlayerHand::OnVisualCreated() {
    mPending.fill(NO_CARD);
    auto& layer = mSession.layers->GetLayer(ECGLayerList::VISUAL_FEEDBACK_LAYER);
    for (int slot = 0; slot < NBR_CARD_SLOTS; ++slot) {
        auto& glow = mSlotGlows[static_cast<std::size_t>(slot)];
        glow = layer.AddChild(mobile::Assets().GetMovieClip("cardbattleanim_available_slot_glow_anim"));
        const Point place = mSession.layers->positioner.PositionOf(PlaymatContainer(Side::LOCAL, slot));
        // Centres the glow on the slot's card: a glow 150 wide would start at (126 - 150) / 2 =
        // -12, thus 12 to the left of it.
        glow->SetPosition(place.x + (CARD_SIZE - glow->Width()) / 2,
                          place.y + (CARD_SIZE - glow->Height()) / 2);
        glow->SetVisible(false);
    }
    mSession.layers->AddEventListener(platform::TouchEvent::TOUCH, {this, &LocalPlayerHand::OnTouch});
}

void LocalPlayerHand::ActivateMouseEvents() { mIsActive = !mSession.gameEnd->GameEnded(); }

void LocalPlayerHand::DeactivateMouseEvents() {
    ReleaseCard();
    mIsActive = false;
}

// The card must be dropped before touches are turned off, since DeactivateMouseEvents would send a
// dragged card back to the hand even if it is held over a slot.
void LocalPlayerHand::LaunchKlang() {
    OnCardDropped();
    DeactivateMouseEvents();
    mSession.powerUps->HideAllEmptySockets();
}

// Ends a touch at whatever stage it is: it stops the pickup timer, forgets the finger and sends a
// dragged card home. After a successful drop SetAsPlaced has already cleared mDraggedCard, so the
// placed card stays where it is.
void LocalPlayerHand::ReleaseCard() {
    mPickupTimer.reset();
    mTouchId.reset();
    HideAllowedPlacements();
    if (mDraggedCard != NO_CARD) ReplaceInHand(Card(mDraggedCard));
}

void LocalPlayerHand::OnStartCardPicking() {
    mPending.fill(NO_CARD);
    DisplayCards();
    OnCardsMoved();
}

void LocalPlayerHand::OnTouch(const platform::TouchEvent& event) {
    const platform::Touch& touch = event.GetTouch();
    if (mIsActive && touch.Phase() == TouchPhase::BEGAN) return OnTouchBegan(touch);
    // mTouchId is empty unless a touch has begun on a card, so this drops other fingers and
    // touches that began elsewhere.
    if (mTouchId != touch.Id()) return;
    // Kept up to date before the pickup timer fires too, so that StartDragCard finds the finger's
    // present place.
    mTouchPoint = touch.StagePoint();
    if (touch.Phase() == TouchPhase::MOVED) {
        mSession.zoom->SetCardIsDragged();
        FollowFinger();
    } else if (touch.Phase() == TouchPhase::ENDED) {
        OnCardDropped();
    }
}

void LocalPlayerHand::OnTouchBegan(const platform::Touch& touch) {
    const CardList cards = Cards();
    // Cards laid in this round are still among these, so they can be picked up again from the mat.
    const auto card = std::ranges::find_if(cards, [&](CardBO held) {
        return mSession.cards->Get(held.Index())->Contains(touch.Target().get());
    });
    if (card == cards.end()) return;
    ReleaseCard();  // another finger may hold one
    const double now = platform::Runtime::Current().clock.Now();
    const double sinceLastTouch = now - std::exchange(mLastTouchTime, now);
    const bool isDoubleTap = card->Index() == mTouchedCard && sinceLastTouch <= DOUBLE_CLICK_DELAY;
    if (isDoubleTap) {
        // Forgotten, so that a third quick tap starts a new pair instead of counting as another
        // double tap.
        mTouchedCard = NO_CARD;
        return OnDoubleTap(*card);
    }

    mTouchId = touch.Id();
    mTouchPoint = touch.StagePoint();
    mTouchedCard = card->Index();
    const Point origin = mSession.cards->Get(mTouchedCard)->LocalToGlobal({});
    // Keeps the point at which the card was grabbed under the finger: with the card's origin at
    // (200, 300) and the finger at (230, 340) the offset is (-30, -40), so a finger at (500, 400)
    // puts the card at (470, 360).
    mGrabOffset = {origin.x - mTouchPoint.x, origin.y - mTouchPoint.y};
    // A finger lifted before the delay ends resets this timer through OnCardDropped, so a short
    // tap does not become a drag.
    mPickupTimer = platform::Make<platform::Timer>(
        CARD_PICKUP_DELAY, 1, platform::Callback<void()>(this, &LocalPlayerHand::StartDragCard));
    mPickupTimer->Start();
}

// The card's entry in mPending stays while it is dragged, so that a drop on another slot can still
// swap two cards; the drop then clears or overwrites it.
void LocalPlayerHand::StartDragCard() {
    mDraggedCard = mTouchedCard;
    const auto skin = mSession.cards->Get(mDraggedCard);
    // The card may still be flying from the deck, and that tween would pull it away from the
    // finger.
    tween::Stop(skin);
    skin->SetScale(1);
    mSession.layers->GetLayer(ECGLayerList::DRAGGED_CARD_LAYER).AddChild(skin);
    if (mShowCardSlot) ShowAllowedPlacements();
    FollowFinger();
    TellCardsInHand();
}

void LocalPlayerHand::FollowFinger() {
    if (mDraggedCard == NO_CARD) return;
    mSession.cards->Get(mDraggedCard)
        ->SetPosition(mTouchPoint.x + mGrabOffset.x, mTouchPoint.y + mGrabOffset.y);
}

void LocalPlayerHand::OnCardDropped() {
    if (mDraggedCard != NO_CARD) DropCardInSlot(Card(mDraggedCard), GetCardSlotAtPos(mTouchPoint));
    ReleaseCard();
}

void LocalPlayerHand::OnDoubleTap(CardBO card) {
    mSession.zoom->HideZommedCard();
    mSession.zoom->SetCardIsDragged();
    // A fusion partner has no slot in mPending, so it takes the second branch and leaves its
    // fusion if a free slot is found for it.
    if (PendingSlotOf(card))
        ReplaceInHand(card);
    else
        DropCardInSlot(card, GetNextAvailableCardSlot(card));
}

void LocalPlayerHand::DropCardInSlot(CardBO card, const CardSlot* slot) {
    // The card that lies in the slot may be the one with which this card was to fuse.
    if (slot) RemoveFromFusion(card);
    if (slot && slot->CardFitsInSlot(card)) {
        SetAsPlaced(card, slot->CardSlotIndex());
        mSession.sounds->PlaySFX(ESoundEffects::DUEL_CARD_TO_GRAVEYARD);
    }
    OnCardsMoved();
}

// The slot's card becomes the partner of a fusion, changes places with a card from another slot, or makes
// room for one from the hand.
void LocalPlayerHand::SetAsPlaced(CardBO card, int slot) {
    CardBO target = CardIn(Slots()[static_cast<std::size_t>(slot)]);
    // A card dropped on its own slot is treated as coming to an empty one: its entry is cleared
    // and set again.
    if (target == card) target = {};
    const bool isFusion = target && FusionUtil::IsFusionPossible(target, card);
    const auto formerSlot = PendingSlotOf(card);
    const bool isSwap = target && !isFusion && formerSlot;
    // With card 7 in slot 0 and card 9 in slot 2, dropping 7 on slot 2 writes 9 to slot 0 and 7 to
    // slot 2. The number of laid cards stays the same, so no event is sent.
    if (isSwap) {
        mPending[static_cast<std::size_t>(*formerSlot)] = target.Index();
        ShowInSlot(target, *formerSlot);
    } else {
        // Sent back before the slot is overwritten, so that ReplaceInHand still finds its entry
        // and reports the removal.
        if (target && !isFusion) ReplaceInHand(target);
        ForgetPlacement(card);
    }
    if (isFusion)
        target.SetCardToFuseWith(card);
    else
        mPending[static_cast<std::size_t>(slot)] = card.Index();

    ShowInSlot(card, slot);
    mDraggedCard = NO_CARD;
    if (!isSwap) mSession.flowEvents->DispatchEvent(GameFlowEvent::PLAYER_PLACED_CARD);
}

void LocalPlayerHand::ShowInSlot(CardBO card, int slot) const {
    mSession.cards->PlaceOnMat(card.Index(), slot);
    if (const CardBO partner = card.CardToFuseWith()) mSession.cards->PlaceOnMat(partner.Index(), slot);
}

void LocalPlayerHand::ReplaceInHand(CardBO card) {
    // The partner goes first: RemoveFromFusion finds a pending base through mPending, and
    // ForgetPlacement clears that entry further down.
    if (const CardBO partner = card.CardToFuseWith()) ReplaceInHand(partner);
    if (mDraggedCard == card.Index()) mDraggedCard = NO_CARD;
    PutInHand(card);
    mSession.sounds->PlaySFX(ESoundEffects::DUEL_CARD_TO_GRAVEYARD);
    ForgetPlacement(card);
    RemoveFromFusion(card);
    OnCardsMoved();
}

void LocalPlayerHand::ForgetPlacement(CardBO card) {
    const auto slot = PendingSlotOf(card);
    if (!slot) return;
    mPending[static_cast<std::size_t>(*slot)] = NO_CARD;
    mSession.flowEvents->DispatchEvent(GameFlowEvent::PLAYER_REMOVED_CARD);
}

void LocalPlayerHand::RemoveFromFusion(CardBO card) {
    for (const CardSlot& slot : Slots())
        if (CardBO base = CardIn(slot); base && base.CardToFuseWith() == card) {
            base.SetCardToFuseWith({});
            mSession.flowEvents->DispatchEvent(GameFlowEvent::PLAYER_REMOVED_CARD);
        }
}

const CardSlot* LocalPlayerHand::GetNextAvailableCardSlot(CardBO card) const {
    if (AreAllLaid()) return nullptr;
    const auto slots = Slots();
    const auto slot = std::ranges::find_if(slots, [&](const CardSlot& candidate) {
        return candidate.CardFitsInSlot(card) && !CardIn(candidate);
    });
    // The pointer goes to the slot itself, not to the local span, so it can be used after this
    // call.
    return slot == slots.end() ? nullptr : &*slot;
}

const CardSlot* LocalPlayerHand::GetCardSlotAtPos(Point point) const {
    for (const CardSlot& slot : Slots())
        if (mSession.layers->positioner.SlotHitZone(Side::LOCAL, slot.CardSlotIndex()).Contains(point))
            return &slot;
    return nullptr;
}

CardList LocalPlayerHand::Cards() const {
    return mSession.duel->CurrentLocalPlayer().PlayerHand().CardsInHand();
}
CardBO LocalPlayerHand::Card(CardIndex card) const { return {*mSession.duel, card}; }
std::span<const CardSlot> LocalPlayerHand::Slots() const {
    return mSession.duel->CurrentLocalPlayer().GameMat().CardSlotList();
}

CardBO LocalPlayerHand::CardIn(const CardSlot& slot) const {
    const CardBO contained = slot.ContainedCard();
    return contained ? contained : Card(mPending[static_cast<std::size_t>(slot.CardSlotIndex())]);
}

// Empty slots hold NO_CARD, so this must be asked only for a real card, or the first empty slot
// would match.
std::optional<int> LocalPlayerHand::PendingSlotOf(CardBO card) const {
    const auto slot = std::ranges::find(mPending, card.Index());
    return slot == mPending.end() ? std::nullopt : std::optional(static_cast<int>(slot - mPending.begin()));
}

bool LocalPlayerHand::IsLaid(CardBO card) const {
    return std::ranges::any_of(Slots(), [&](const CardSlot& slot) {
        const CardBO laid = CardIn(slot);
        return laid && (laid == card || laid.CardToFuseWith() == card);
    });
}

bool LocalPlayerHand::AreAllLaid() const {
    return std::ranges::all_of(Cards(), [this](CardBO card) { return IsLaid(card); });
}

void LocalPlayerHand::DisplayCards() {
    for (const CardBO card : Cards()) {
        mSession.cards->ShowCardVisual(card.Index());
        // A dragged card is left alone so that it stays under the finger.
        if (!IsLaid(card) && card.Index() != mDraggedCard) PutInHand(card);
    }
}

void LocalPlayerHand::PutInHand(CardBO card) {
    const auto& hand = mSession.duel->state[Side::LOCAL].hand;
    const auto place = std::ranges::find(hand, card.Index());
    if (place == hand.end()) return;
    const auto skin = mSession.cards->Get(card.Index());
    // Must be read before AddChild gives the card a parent: one without a parent counts as newly
    // drawn and flies in from the deck.
    const bool isDrawn = !skin->Parent();
    mSession.layers->GetContainer(ECardGameContainer::LOCAL_PLAYER_HAND).AddChild(skin);
    // Laid cards keep their entries in the hand until they are locked, so the others do not close
    // up meanwhile.
    const auto index = static_cast<std::size_t>(place - hand.begin());
    const Point position = mSession.layers->positioner.HandCardPosition(index);
    tween::Stop(skin);
    skin->SetPosition(position.x, position.y);
    skin->SetScale(1);
    if (isDrawn) Deal(*skin, static_cast<double>(index) * DEAL_INTERVAL);
}

// Lets a card fly from the deck to its place in the hand. Touches already find it there.
void LocalPlayerHand::Deal(CardSkin& skin, double delay) const {
    const Point deck = mSession.layers->positioner.PositionOf(ECardGameContainer::LOCAL_PLAYER_DECK);
    const Point start = skin.Parent()->GlobalToLocal(deck);
    const Point end{skin.X(), skin.Y()};
    skin.SetPosition(start.x, start.y);
    skin.SetScale(DECK_SCALE);
    tween::To(&skin, DEAL_TIME,
              {{tween::X, end.x}, {tween::Y, end.y}, {tween::SCALE_X, 1}, {tween::SCALE_Y, 1}},
              {.ease = platform::Ease::QUAD_OUT, .delay = delay});
}

void LocalPlayerHand::ShowAllowedPlacements() {
    const CardBO dragged = Card(mDraggedCard);
    for (const CardSlot& slot : Slots()) {
        const CardBO target = CardIn(slot);
        if (target == dragged || !slot.CardFitsInSlot(dragged)) continue;
        const auto& glow = mSlotGlows[static_cast<std::size_t>(slot.CardSlotIndex())];
        const bool fuses = target && FusionUtil::IsFusionPossible(target, dragged);
        glow->SetColor(fuses ? FUSION_GLOW : platform::WHITE);
        glow->SetVisible(true);
        glow->Play();
    }
}

void LocalPlayerHand::HideAllowedPlacements() {
    for (const auto& glow : mSlotGlows) {
        glow->Stop();
        glow->SetVisible(false);
    }
}

void LocalPlayerHand::ShuffleCards() {
    ReleaseCard();
    auto& hand = mSession.duel->state[Side::LOCAL].hand;
    CardList free = Cards();
    free.erase(std::remove_if(free.begin(), free.end(), [this](CardBO card) { return IsLaid(card); }),
               free.end());
    GameMatBO& mat = mSession.duel->CurrentLocalPlayer().GameMat();
    if (free.empty() || mat.Deck().empty()) return;

    // The new cards take the exact places of the old ones: from a hand of 7, 9, 4 with 9 laid,
    // drawing 5 and 8 gives 5, 9, 8. The pointers hold only as long as the hand is not resized.
    std::vector<CardIndex*> places;
    for (const CardBO card : free) {
        // Without a parent, a card that is drawn again is dealt from the deck like a new one.
        mSession.cards->Get(card.Index())->RemoveFromParent();
        places.push_back(&*std::ranges::find(hand, card.Index()));
    }
    const CardList drawn = mat.ShuffleCards(free);
    for (std::size_t i = 0; i < places.size(); ++i) *places[i] = drawn[i].Index();

    DisplayCards();
    mSession.hud->UpdateNbrCards(Side::LOCAL);
    OnCardsMoved();
    mSession.sounds->PlaySFX(ESoundEffects::DUEL_CARD_TO_GRAVEYARD);
}

// Reads mPending, so it must be called before LockCardsOnMat, which empties it.
project::LivePlacements LocalPlayerHand::RetreiveCardPlacedForLivePvP() const {
    CardPlacements placement;
    for (int slot = 0; slot < NBR_CARD_SLOTS; ++slot)
        if (const CardIndex card = mPending[static_cast<std::size_t>(slot)]; card != NO_CARD)
            placement.push_back({card, slot});
    return mSession.duel->CurrentLocalPlayer().PlayerHand().RetreiveCardPlacedForLivePvP(placement);
}

void LocalPlayerHand::LockCardsOnMat() {
    PlayerBO& player = mSession.duel->CurrentLocalPlayer();
    for (int slot = 0; slot < NBR_CARD_SLOTS; ++slot)
        if (const CardIndex card = mPending[static_cast<std::size_t>(slot)]; card != NO_CARD)
            player.PlayerHand().PlaceCardOnMat(Card(card), slot);
    // Fusion partners have no entry in mPending, so they leave the hand here.
    for (const CardBO card : player.GameMat().GetCardsOnMat())
        if (const CardBO partner = card.CardToFuseWith()) player.PlayerHand().RemoveCard(partner);
    mPending.fill(NO_CARD);
    DisplayCards();
    TellCardsInHand();
}

void LocalPlayerHand::OnCardsMoved() {
    TellCardsInHand();
    HandleHUDButtonActivation();
}

void LocalPlayerHand::HandleHUDButtonActivation() {
    const CardList cards = Cards();
    const auto isFree = [this](CardBO card) { return !IsLaid(card); };
    const bool hasFreeCard = std::ranges::any_of(cards, isFree);
    if (hasFreeCard && !mSession.duel->state[Side::LOCAL].deck.empty())
        mSession.hud->ActivateShuffleButton();
    else
        mSession.hud->DeactivateShuffleButton();

    if (!mSession.hud->CanHandleKlangActivation()) return;
    const bool canPlaceMore = std::ranges::any_of(
        cards, [&](CardBO card) { return isFree(card) && GetNextAvailableCardSlot(card) != nullptr; });
    // With a card laid, or none that can be, the player may end the round; this holds for an empty
    // hand too.
    if (!std::ranges::all_of(cards, isFree) || !canPlaceMore) return mSession.hud->ActivateKlangButton();

    // New players must not end their first rounds without a card on the mat.
    const auto* const quests = common::ManagerA::GetManager<project::QuestManagerVEX>();
    const bool isNewPlayer = quests && !quests->IsQuestCompleted(static_cast<std::int32_t>(
                                           project::EImportantQuestsTemplateIds::SPELL_TUTORIAL_QUEST));
    const DuelData& info = mSession.info;
    // Only duels outside the arena and without a friend hold new players back; in the remaining
    // cases the button keeps the state it had.
    if (isNewPlayer && !info.arenaDuelPlayerInfo && !info.friendInfo &&
        mSession.duel->CurrentLocalPlayer().GameMat().GetCardsOnMat().empty())
        mSession.hud->DeactivateKlangButton();
}

void LocalPlayerHand::TellCardsInHand() {
    GameFlowData data;
    const CardList cards = Cards();
    // Stays within both sizes. With three cards, the second laid and the third dragged, the flags
    // are true, false, false.
    for (std::size_t i = 0; i < std::min(cards.size(), data.isCardInHand.size()); ++i)
        data.isCardInHand[i] = !IsLaid(cards[i]) && cards[i].Index() != mDraggedCard;
    mSession.flowEvents->DispatchEvent(GameFlowEvent::PLAYER_CARDS_IN_HAND_UPDATED, data);
}

void LocalPlayerHand::Dispose() {
    mPickupTimer.reset();
    // The glows are null if the hand is disposed of before OnVisualCreated has run.
    for (const auto& glow : mSlotGlows)
        if (glow) glow->Discard();
    AbstractHandler::Dispose();
}

}  // namespace driftpeak::screen::cardgame
