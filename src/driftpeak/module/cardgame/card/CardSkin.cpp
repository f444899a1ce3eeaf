#include "driftpeak/module/cardgame/card/CardSkin.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::Make;

namespace {

constexpr platform::Point LIMBO_POSITION{-2, -2};
constexpr double EFFECT_TOKEN_Y = -0.35;

}  // namespace

void CardSkin::OnCreated() {
    DisplayContainer::OnCreated();
    mFaceUpSkin = AddChild(Make<utils::CardFace>(mCardTemplateId, utils::ECompactCard::DUEL_CARD));
    mFaceUpSkin->DisplayCardVisual();
    mFaceDownSkin = AddChild(Assets().GetImage("cardgamecommon_flipped_card"));
    mLimbo = AddChild(Assets().GetImage("cardbattleanim_limbostate"));
    mLimbo->SetPosition(LIMBO_POSITION.x, LIMBO_POSITION.y);
    mImmuneToken = AddChild(Assets().GetMovieClip("cardbattleanim_card_immune_token"));
    mImmuneToken->Play();
    mEffectToken = AddChild(Assets().GetMovieClip("cardbattleanim_effect_activating_token"));
    mEffectToken->SetY(EFFECT_TOKEN_Y);
    for (std::size_t i = 0; i < NumChildren(); ++i) GetChildAt(i)->SetVisible(false);
}

void CardSkin::DisplayFace(bool isFaceUp) {
    mIsFaceUp = isFaceUp;
    Redraw();
}

void CardSkin::DisplayLimboState(bool isInLimbo) {
    mIsInLimbo = isInLimbo;
    Redraw();
}

void CardSkin::DisplayImmune(bool isImmune) {
    mIsImmune = isImmune;
    Redraw();
}

void CardSkin::DisplayEffectActivating(bool isActivating) {
    if (isActivating != mIsActivating) {
        mEffectToken->SetCurrentFrame(1);
        isActivating ? mEffectToken->Play() : mEffectToken->Pause();
    }
    mIsActivating = isActivating;
    Redraw();
}

void CardSkin::Redraw() {
    mFaceUpSkin->SetVisible(mIsFaceUp);
    mFaceDownSkin->SetVisible(!mIsFaceUp);
    mLimbo->SetVisible(mIsInLimbo);
    mImmuneToken->SetVisible(mIsImmune && !mIsInLimbo);
    mEffectToken->SetVisible(mIsActivating);
}

void CardSkin::UpdateAttack(std::int32_t attack) {
    if (std::exchange(mAttack, attack) == attack) return;
    mFaceUpSkin->SetAttack(attack);
    if (mZoomedSkin) mZoomedSkin->SetAttack(attack);
}

void CardSkin::ApplyGraveyardScale() {
    SetScale(GY_SCALE);
    SetPosition(0, 0);
}

const std::shared_ptr<utils::DetailedCardFace>& CardSkin::ZoomedSkin() {
    if (!mZoomedSkin) {
        mZoomedSkin = Make<utils::DetailedCardFace>(mCardTemplateId, utils::EDetailedCard::ZOOMED, 1, mData);
        mZoomedSkin->DisplayCardVisual();
        if (mAttack) mZoomedSkin->SetAttack(*mAttack);
    }
    return mZoomedSkin;
}

}  // namespace driftpeak::screen::cardgame
