/*
 * Fills the purchase buttons: an icon and an amount for prices in a game currency, or one finished
 * text for a store price. The children are made in `OnCreated`, and the setters write to them
 * without a check, so a button must be created before its price or text is set. Each override
 * calls its base first, which lets the extended button add its text to the price row it inherits.
 */
#include "utils/button/TransactionButton.hpp"

#include "driftpeak/project/currency/ECurrencyTypeToCurrencyFrame.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "util/number/NumberStringUtil.hpp"

namespace utils {

using driftpeak::project::ECurrencyTypeToCurrencyFrame;

void TransactionButton::OnCreated() {
    AnimatedButton::OnCreated();
    constexpr double COST_HEIGHT = 50;
    mIcon = AddChild(mobile::Assets().GetMovieClip("common_currencies_icon"));
    mIcon->SetTouchable(false);
    // `CostY` is virtual: the same row lands 10 points above the foot, or in the middle of a
    // medium button.
    mIcon->SetPosition(mIcon->Width() / 2 - 5, CostY(mIcon->Height()));
    // The amount is centred on the icon, whatever the icon's height: one 40 points high gives (40
    // - 50) / 2, so the text starts 5 points above it.
    mCost = AddChild(TextFieldFromFormat({.x = mIcon->X() + mIcon->Width(),
                                          .y = mIcon->Y() + (mIcon->Height() - COST_HEIGHT) / 2,
                                          .width = 165,
                                          .height = COST_HEIGHT,
                                          .size = 36,
                                          .font = "BitmapHanzelBold36"},
                                         ""));
}

void TransactionButton::SetCost(std::int32_t amount, driftpeak::core::CurrencyTypes currency) {
    mCost->SetText(util::NumberStringUtil::AddCommaSeperator(amount));
    // A currency without a picture leaves the former one there.
    const std::int32_t frame = ECurrencyTypeToCurrencyFrame::GetFrameByCurrencyTypeId(currency);
    if (frame == ECurrencyTypeToCurrencyFrame::NO_FRAME)
        return tovra::Log::Report("BuyButton/SetCost", "Currency type not supported", tovra::Log::WARNING);
    mIcon->SetCurrentFrame(static_cast<std::size_t>(frame));
}

void ExtendedTransactionButton::OnCreated() {
    TransactionButton::OnCreated();
    mText = AddChild(TextFieldFromFormat({.x = 10, .y = 10, .width = 220, .height = 55, .size = 40}, ""));
    // The text until a caller sets another.
    SetText("shop_buy");
}

void ExtendedTransactionButton::SetText(std::string_view key) {
    mText->SetText(driftpeak::project::Localize(driftpeak::project::ELocalizationName::SHOP, key));
}

void AppStoreTransactionButton::OnCreated() {
    AnimatedButton::OnCreated();
    mPrice = AddChild(TextFieldFromFormat({.x = 3, .y = 17, .width = 230, .height = 48, .size = 32}, ""));
}

}  // namespace utils
