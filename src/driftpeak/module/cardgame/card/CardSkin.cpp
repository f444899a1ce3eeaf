/*
 * Stacks a card's face, back and three overlays once in OnCreated, then shows its state by
 * switching these layers on and off. The Display methods store a flag and leave it to Redraw to
 * work out the visibility from all flags together, so they may come in any order, but not before
 * OnCreated has made the layers.
 */
#include "driftpeak/module/cardgame/card/CardSkin.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/Quad.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::DisplayContainer;
using platform::Make;
using project::CardTypes;

namespace {

constexpr platform::Point LIMBO_POSITION{-2, -2};
constexpr double EFFECT_TOKEN_Y = -0.35;
constexpr double PICTURE_SIZE = 100;
constexpr platform::Color ATTACK_PLATE = 0x1B2950;

}  // namespace

CardSkin::CardSkin(const CardDefinition& card, const mobile::AssetSource& pictures)
    : mCard(card), mPictures(pictures) {}

void CardSkin::OnCreated() {
    DisplayContainer::OnCreated();
    mFaceUpSkin = AddChild(MakeFace());
    mFaceDownSkin = AddChild(Assets().GetImage("cardgamecommon_flipped_card"));
    mLimbo = AddChild(Assets().GetImage("cardbattleanim_limbostate"));
    mLimbo->SetPosition(LIMBO_POSITION.x, LIMBO_POSITION.y);
    mImmuneToken = AddChild(Assets().GetMovieClip("cardbattleanim_card_immune_token"));
    mImmuneToken->Play();
    mEffectToken = AddChild(Assets().GetMovieClip("cardbattleanim_effect_activating_token"));
    mEffectToken->SetY(EFFECT_TOKEN_Y);
    // The first Display call ends this through Redraw, whatever it is about: DisplayImmune on a
    // new card also shows its back, as mIsFaceUp starts out false.
    for (std::size_t i = 0; i < NumChildren(); ++i) GetChildAt(i)->SetVisible(false);
}

std::shared_ptr<DisplayContainer> CardSkin::MakeFace() {
    const bool isMonster = mCard.type == CardTypes::MONSTER_TYPE;
    auto face = Make<DisplayContainer>();
    face->AddChild(Assets().GetImage(isMonster ? "common_duel_monster_card" : "common_duel_spell_card"));
    const auto picture = face->AddChild(mPictures.GetImage(std::to_string(mCard.templateId) + "_1"));
    picture->SetWidth(PICTURE_SIZE);
    picture->SetHeight(PICTURE_SIZE);
    picture->SetPosition(13, isMonster ? 9 : 13);
    if (!isMonster) return face;

    // The plate must be added after the picture to lie over its lower edge: the picture ends at 9
    // + 100 = 109 and the plate starts at 94, so it covers the last 15 units.
    face->AddChild(Make<platform::Quad>(112, 25, ATTACK_PLATE))->SetPosition(7, 94);
    face->AddChild(Assets().GetImage("common_smallsword_ico"))->SetPosition(14, 92);
    mAttack = face->AddChild(utils::TextFieldFromFormat({.x = 44, .y = 92, .width = 66, .height = 30}, ""));
    UpdateAttack(mCard.attack);
    return face;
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
    // The clip rewinds only when the flag changes, so repeating a call does not restart a running
    // animation.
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
    // Limbo covers the immune token but leaves mIsImmune as it is, so the token returns if limbo
    // is lifted.
    mImmuneToken->SetVisible(mIsImmune && !mIsInLimbo);
    mEffectToken->SetVisible(mIsActivating);
}

void CardSkin::UpdateAttack(std::int32_t attack) {
    // Only MakeFace for a monster creates the text; for a spell the call does nothing.
    if (mAttack) mAttack->SetText(std::to_string(attack));
}

void CardSkin::ApplyGraveyardScale() {
    SetScale(GY_SCALE);
    SetPosition(0, 0);
}

const platform::DisplayPointer& CardSkin::ZoomedSkin() {
    if (!mZoomedSkin) mZoomedSkin = Assets().GetImage("common_monster_preview_card_background");
    return mZoomedSkin;
}

}  // namespace driftpeak::screen::cardgame
