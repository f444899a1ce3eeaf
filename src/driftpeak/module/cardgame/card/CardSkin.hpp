// A card of the duel on screen: its face or its back, with what its state lays over it. One that was never
// told what to show shows nothing.
#pragma once

#include "driftpeak/module/cardgame/rules/CardDefinition.hpp"
#include "mobile/asset/AssetSource.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::cardgame {

class CardSkin : public platform::DisplayContainer {
public:
    static constexpr double GY_SCALE = 0.66;  // in a graveyard

    // The card's picture comes from the source.
    CardSkin(const CardDefinition& card, const mobile::AssetSource& pictures);

    bool IsFaceUp() const { return mIsFaceUp; }
    void DisplayFace(bool isFaceUp = true);
    // While it dies.
    void DisplayLimboState(bool isInLimbo = true);
    void DisplayImmune(bool isImmune = true);
    // While one of its effects acts.
    void DisplayEffectActivating(bool isActivating = true);
    void UpdateAttack(std::int32_t attack);
    // At its place's origin, and small.
    void ApplyGraveyardScale();

    // The card in large, for reading. The same one each time.
    const platform::DisplayPointer& ZoomedSkin();

protected:
    void OnCreated() override;

private:
    std::shared_ptr<platform::DisplayContainer> MakeFace();
    void Redraw();

    const CardDefinition& mCard;
    const mobile::AssetSource& mPictures;
    std::shared_ptr<platform::TextField> mAttack;
    platform::DisplayPointer mFaceUpSkin;
    platform::DisplayPointer mFaceDownSkin;
    platform::DisplayPointer mLimbo;
    std::shared_ptr<platform::MovieClip> mImmuneToken;
    std::shared_ptr<platform::MovieClip> mEffectToken;
    platform::DisplayPointer mZoomedSkin;
    bool mIsFaceUp = false;
    bool mIsInLimbo = false;
    bool mIsImmune = false;
    bool mIsActivating = false;
};

}  // namespace driftpeak::screen::cardgame
