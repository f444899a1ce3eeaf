// A card of the duel on screen: its face or its back, with what its state lays over it. One that was never
// told what to show shows nothing.
#pragma once

#include "platform/display/MovieClip.hpp"
#include "utils/card/CardFace.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::screen::cardgame {

class CardSkin : public platform::DisplayContainer {
public:
    static constexpr double GY_SCALE = 0.66;  // the size of cards in a graveyard

    CardSkin(std::int32_t cardTemplateId, const utils::AdditionalCardData& data)
        : mCardTemplateId(cardTemplateId), mData(data) {}

    bool IsFaceUp() const { return mIsFaceUp; }
    void DisplayFace(bool isFaceUp = true);
    // Shows that the card is dying.
    void DisplayLimboState(bool isInLimbo = true);
    void DisplayImmune(bool isImmune = true);
    // Shows that one of the card's effects acts.
    void DisplayEffectActivating(bool isActivating = true);
    void UpdateAttack(std::int32_t attack);
    // Makes the card as small as those in a graveyard, and moves it to the corner of its container.
    void ApplyGraveyardScale();

    // The card in large, for reading. It is made once, and then the same one each time.
    const std::shared_ptr<utils::DetailedCardFace>& ZoomedSkin();

protected:
    void OnCreated() override;

private:
    void Redraw();

    const std::int32_t mCardTemplateId;
    const utils::AdditionalCardData mData;
    std::shared_ptr<utils::CardFace> mFaceUpSkin;
    platform::DisplayPointer mFaceDownSkin;
    platform::DisplayPointer mLimbo;
    std::shared_ptr<platform::MovieClip> mImmuneToken;
    std::shared_ptr<platform::MovieClip> mEffectToken;
    std::shared_ptr<utils::DetailedCardFace> mZoomedSkin;  // made when it is first asked for
    std::optional<std::int32_t> mAttack;
    bool mIsFaceUp = false;
    bool mIsInLimbo = false;
    bool mIsImmune = false;
    bool mIsActivating = false;
};

}  // namespace driftpeak::screen::cardgame
