/*
 * Draws a frame with a hint text and, on request, one card in the middle, in front of both. Show
 * swaps the card at once and makes a tap on it open the full-size popup. Reveal lets Show do all
 * that and then only animates the result. The card pointer is null until the first Show, which is
 * what IsEmpty reports.
 */
#include "driftpeak/module/shop/display/CardPreview.hpp"

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/popup/FullCardPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/tween/Tween.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::screen::shop {

void CardPreview::OnCreated() {
    constexpr double MARGIN = 40;
    DisplayContainer::OnCreated();
    AddChild(mobile::Assets().GetScale9Image(project::EScale9Definition::SHOP_PREVIEW_FRAME, WIDTH, HEIGHT));
    AddChild(
        utils::TextFieldFromFormat({.x = MARGIN, .width = WIDTH - 2 * MARGIN, .height = HEIGHT, .size = 28},
                                   project::Localize(project::ELocalizationName::SHOP, "shop_card_preview")));
}

void CardPreview::Show(std::int32_t cardTemplateId) {
    constexpr double SCALE = 0.66;
    // The frame holds one card at a time, so the former one goes before the next is added.
    if (mCard) mCard->RemoveFromParent(true);
    const auto card =
        AddChild(platform::Make<utils::DetailedCardFace>(cardTemplateId, utils::EDetailedCard::FULL, SCALE));
    card->DisplayCardVisual();
    card->SetPosition((WIDTH - card->Width()) / 2, (HEIGHT - card->Height()) / 2);
    mobile::OnTap(*card, {this, [cardTemplateId] {
                              project::IScreens::Current().ShowPopup(
                                  std::make_shared<project::FullCardPopupData>(cardTemplateId), nullptr,
                                  false);
                          }});
    mCard = card;
}

void CardPreview::Reveal(std::int32_t cardTemplateId) {
    constexpr double SMALL = 0.3;
    constexpr double SECONDS = 0.5;
    namespace tween = platform::tween;
    Show(cardTemplateId);
    // Show has just put the card in its final place. It is noted here, before the card is moved,
    // as the target of the tween.
    const platform::Point place{mCard->X(), mCard->Y()};
    // Moves the corner by half of what the card loses in size, so that it grows out of its middle:
    // a card 200 wide starts 200 * 0.7 / 2 = 70 further right. The size must be read before the
    // scale changes.
    mCard->SetPosition(place.x + mCard->Width() * (1 - SMALL) / 2,
                       place.y + mCard->Height() * (1 - SMALL) / 2);
    mCard->SetScale(SMALL);
    tween::To(mCard, SECONDS,
              {{tween::X, place.x}, {tween::Y, place.y}, {tween::SCALE_X, 1}, {tween::SCALE_Y, 1}},
              {.ease = platform::Ease::BACK_OUT});
}

}  // namespace driftpeak::screen::shop
