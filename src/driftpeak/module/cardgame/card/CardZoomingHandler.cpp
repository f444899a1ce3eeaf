/*
 * Turns a tap on a face-up card into a delayed large view. OnTouch remembers the card and starts
 * the timer, Show puts the large card on its layer, and HideZommedCard undoes either stage. While
 * mCard is set and mShown is null, the view is still pending.
 */
#include "driftpeak/module/cardgame/card/CardZoomingHandler.hpp"

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "mobile/device/MobileUtils.hpp"

namespace driftpeak::screen::cardgame {

using platform::TouchEvent;
using platform::TouchPhase;

void CardZoomingHandler::RegisterCard(CardIndex card, const std::shared_ptr<CardSkin>& skin) {
    // The listener captures the index, not the skin, which would otherwise hold a pointer to
    // itself and never be freed.
    skin->AddEventListener(TouchEvent::TOUCH,
                           {this, [this, card](const TouchEvent& event) { OnTouch(card, event); }});
}

void CardZoomingHandler::OnTouch(CardIndex card, const TouchEvent& event) {
    if (!mSession.cards->Get(card)->IsFaceUp()) return;
    if (event.TouchedPhase() == TouchPhase::MOVED) HideZommedCard();
    // The drag mark is read and cleared only when the touch ends, so it outlasts the moves before
    // and swallows just that one release.
    if (event.TouchedPhase() != TouchPhase::ENDED || std::exchange(mCardIsDragged, false)) return;
    // Must be read before HideZommedCard clears mCard. With card 4 in large, a tap on 4 only
    // closes it, while a tap on 7 closes it and starts the delay for 7.
    const auto former = mShown ? mCard : std::nullopt;
    HideZommedCard();
    if (former == card) return;
    mCard = card;
    mDelay = platform::Make<platform::Timer>(DELAY_TILL_SHOW_CARD, 1,
                                             platform::Callback<void()>(this, &CardZoomingHandler::Show));
    mDelay->Start();
}

void CardZoomingHandler::Show() {
    mShown = mSession.cards->Get(*mCard);
    const Side owner = mSession.duel->state[*mCard].owner;
    const auto& zoomed = mShown->ZoomedSkin();
    // The large card is reused, so the count is set anew at each showing, as the graveyard may
    // have grown since.
    zoomed->SetNecroCount(static_cast<std::int32_t>(mSession.duel->state[owner].graveyard.size()));
    mSession.layers->GetContainer(PlacesOf(Opposing(owner)).preview).AddChild(zoomed);
    zoomed->AddEventListener(TouchEvent::TOUCH, {this, [this](const TouchEvent& event) {
                                                     if (mobile::TouchIsValid(event)) HideZommedCard();
                                                 }});
}

void CardZoomingHandler::HideZommedCard() {
    mDelay.reset();
    mCard.reset();
    if (!mShown) return;
    const auto& zoomed = std::exchange(mShown, nullptr)->ZoomedSkin();
    zoomed->RemoveEventListeners(TouchEvent::TOUCH);
    zoomed->RemoveFromParent();
}

void CardZoomingHandler::Dispose() {
    HideZommedCard();
    AbstractHandler::Dispose();
}

}  // namespace driftpeak::screen::cardgame
