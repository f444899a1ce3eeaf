#include "driftpeak/module/cardgame/feedback/feedbackobj/CardToGraveyardFeedback.hpp"

#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

namespace tween = platform::tween;

namespace {

constexpr double CARD_TO_GY_DURATION = 0.5;

}  // namespace

void CardToGraveyardFeedback::Play() {
    const CardIndex card = mData.target.AsCard();
    mSession.cards->ShowCardVisual(card);
    const auto skin = Skin(card);
    const platform::Point start = skin->LocalToGlobal({});
    // The card that waited to fuse with this one goes with it.
    if (const CardBO partner = Card(mData.target).CardToFuseWith())
        mSession.cards->PlaceInGraveyard(partner.Index());
    mSession.cards->PlaceInGraveyard(card);

    // The card now belongs to the graveyard, which shows it small. So it is put back to where it was, and
    // moves there from here.
    const platform::Point position = skin->Parent()->GlobalToLocal(start);
    skin->SetPosition(position.x, position.y);
    skin->SetScale(1);
    skin->DisplayLimboState();
    tween::To(skin, CARD_TO_GY_DURATION / Speed(),
              {{tween::X, 0},
               {tween::Y, 0},
               {tween::SCALE_X, CardSkin::GY_SCALE},
               {tween::SCALE_Y, CardSkin::GY_SCALE}},
              {.onComplete = {this, &CardToGraveyardFeedback::OnFeedbackComplete}});
    mSession.sounds->PlaySFX(ESoundEffects::DUEL_CARD_TO_GRAVEYARD);
}

void CardToGraveyardFeedback::OnFeedbackComplete() {
    CardBO card = Card(mData.target);
    // The state that the rules saved last still has the card on the mat. The next one will not.
    card.SendToGraveyard();
    const auto skin = Skin(card.Index());
    skin->DisplayLimboState(false);
    skin->DisplayImmune(false);
    skin->UpdateAttack(card.Definition().attack);
    mSession.hud->UpdateGraveyardCount(card.OwnerSide());
    TellNecroUpdate(card.OwnerSide());
    FeedbackBO::OnFeedbackComplete();
}

}  // namespace driftpeak::screen::cardgame
