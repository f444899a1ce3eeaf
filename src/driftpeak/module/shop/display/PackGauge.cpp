/*
 * Counts how many of a booster's cards the player holds and shows it as a number and a filled
 * gauge. Show sets both at once, while Raise sets the number and leaves the gauge to a tween that
 * calls SetPart. Both use the parts made in OnCreated, so the display must exist on screen code's
 * side before they are called.
 */
#include "driftpeak/module/shop/display/PackGauge.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/tween/Tween.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::shop {

using mobile::Assets;

std::int32_t CountOwnedCards(const project::EBoosterPackInfo& pack) {
    const auto cards =
        common::ManagerA::Require<project::InventoryManagerGame>().GetCompleteDifferentFloatingCardList();
    // Goes through the inventory's list, not the pack's, so an entry counts once even if its id
    // stood twice in the pack.
    return static_cast<std::int32_t>(std::ranges::count_if(cards, [&pack](const auto& card) {
        return std::ranges::count(pack.cardTemplateIds, card->itemTemplateId) > 0;
    }));
}

void PackGauge::OnCreated() {
    DisplayContainer::OnCreated();
    const auto back = AddChild(Assets().GetImage(mLook.back));
    const auto fill = Assets().GetImage(mLook.fill);
    mFill = AddChild(platform::Make<mobile::ProgressionSprite>(fill));
    mFill->SetPosition((back->Width() - fill->Width()) / 2, (back->Height() - fill->Height()) / 2);
    mNumber = AddChild(
        utils::TextFieldFromFormat({.width = back->Width(), .height = back->Height(), .size = 26}, ""));
    SetTouchable(false);
    // Comes last, as it writes to both the fill and the number.
    Update();
}

void PackGauge::Show(std::int32_t owned) {
    ShowNumber(owned);
    SetPart(PartOf(owned));
}

void PackGauge::Raise() {
    namespace tween = platform::tween;
    constexpr auto PART = tween::MakeProperty<&PackGauge::Part, &PackGauge::SetPart>();
    const std::int32_t owned = CountOwnedCards(mPack);
    ShowNumber(owned);
    // Starts from the part shown last: going from 12 to 15 of 112 cards, the number jumps to
    // "15/112" while the gauge moves from about 0.107 to 0.134.
    tween::To(this, 1, {{PART, PartOf(owned)}}, {.ease = platform::Ease::EXPO_OUT});
}

void PackGauge::ShowNumber(std::int32_t owned) {
    mNumber->SetText(std::to_string(owned) + '/' + std::to_string(mPack.cardTemplateIds.size()));
}

void PackGauge::SetPart(double part) {
    // Kept because the tween reads it back through Part.
    mPart = part;
    mFill->SetVisible(part > 0);
    mFill->SetDisplayPercent(part);
}

}  // namespace driftpeak::screen::shop
