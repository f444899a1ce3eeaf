/*
 * Keeps one skin for each card index asked for and puts it into the container of its slot or
 * graveyard. Everything gets its skin through Get, which reads the duel's state, so the session's
 * duel must exist first. ShowState brings the whole screen in line with the rules and may be
 * repeated, as placing a card also undoes what an animation left behind.
 */
#include "driftpeak/module/cardgame/card/CardSkins.hpp"

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/module/cardgame/card/CardZoomingHandler.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

std::shared_ptr<CardSkin> CardSkins::Get(CardIndex card) {
    // Indices that were skipped stay null: asking for card 7 with 3 entries grows the list to 8
    // and fills only the last. The reference below would dangle if the list grew again before the
    // return.
    if (mSkins.size() <= card) mSkins.resize(card + 1u);
    auto& skin = mSkins[card];
    if (!skin) {
        const CardState& state = mSession.duel->state[card];
        skin = platform::Make<CardSkin>(
            state.definition->templateId,
            utils::AdditionalCardData{.cardIsOwnedByOpponent = state.owner == Side::OPPONENT,
                                      .friendAmount = mSession.CountFriends(state.owner)});
        // Done only when the skin is made, so that a card does not collect a touch listener with
        // each Get.
        mSession.zoom->RegisterCard(card, skin);
    }
    return skin;
}

void CardSkins::PlaceOnMat(CardIndex card, int slot) {
    const auto skin = Get(card);
    const Side side = mSession.duel->state[card].owner;
    mSession.layers->GetContainer(PlaymatContainer(side, slot)).AddChild(skin);
    // A tween still running would overwrite the values set below, so it is stopped first. The
    // scale goes back to 1 because the card may come from a graveyard, where it has 0.66.
    platform::tween::Stop(skin);
    skin->SetPosition(0, 0);
    skin->SetScale(1);
    skin->SetAlpha(1);
    skin->SetVisible(true);
}

void CardSkins::PlaceInGraveyard(CardIndex card) {
    const auto skin = Get(card);
    mSession.layers->GetContainer(PlacesOf(mSession.duel->state[card].owner).graveyard).AddChild(skin);
    platform::tween::Stop(skin);
    skin->ApplyGraveyardScale();
    skin->DisplayFace();
    skin->DisplayLimboState(false);
    skin->DisplayImmune(false);
    skin->SetAlpha(1);
    skin->SetVisible(true);
}

void CardSkins::ShowState() {
    Duel& duel = *mSession.duel;
    std::vector<bool> isOnScreen(duel.state.cards.size());
    const auto placed = [&](CardIndex card) { isOnScreen[card] = true; };
    for (const Side side : {Side::LOCAL, Side::OPPONENT}) {
        for (const CardBO card : duel.Player(side).GameMat().GetCardsOnMat())
            for (const CardBO shown : {card, card.CardToFuseWith()}) {
                if (!shown) continue;
                // The fusion partner goes into the slot of the card it fuses with, and comes
                // second so that it lies on top.
                PlaceOnMat(shown.Index(), card.CurrentCardSlot());
                ShowValues(shown.Index());
                placed(shown.Index());
            }
        for (const CardBO card : duel.Player(side).GameMat().Graveyard()) {
            PlaceInGraveyard(card.Index());
            // The graveyard shows the printed attack, not the current one: a card of 5 that was
            // raised to 8 on the mat shows 5 again.
            Get(card.Index())->UpdateAttack(card.Definition().attack);
            placed(card.Index());
        }
    }
    // Cards in the local hand are only marked, not placed, so their movements go on undisturbed.
    // The opponent's hand is not marked, so its skins are taken off the screen.
    std::ranges::for_each(duel.state[Side::LOCAL].hand, placed);
    for (std::size_t i = 0; i < mSkins.size(); ++i)
        if (mSkins[i] && !isOnScreen[i]) mSkins[i]->RemoveFromParent();
}

void CardSkins::ShowValues(CardIndex card) {
    const auto skin = Get(card);
    const CardBO state(*mSession.duel, card);
    skin->UpdateAttack(state.AttackPower());
    skin->DisplayImmune(state.IsInvincible());
    skin->DisplayLimboState(state.IsDead());
}

void CardSkins::HideSpellSlots() {
    // This hides the slots' containers, so a spell placed there later stays unseen too: PlaceOnMat
    // makes only the skin visible.
    for (const Side side : {Side::LOCAL, Side::OPPONENT})
        for (const CardSlot& slot : mSession.duel->Player(side).GameMat().CardSlotList())
            if (slot.AllowedCardType() == project::CardTypes::SPELL_TYPE)
                mSession.layers->GetContainer(PlaymatContainer(side, slot.CardSlotIndex())).SetVisible(false);
}

void CardSkins::Dispose() {
    AbstractHandler::Dispose();
    for (const auto& skin : mSkins)
        if (skin) skin->Dispose();
    mSkins.clear();
}

}  // namespace driftpeak::screen::cardgame
