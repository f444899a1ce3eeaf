/*
 * Lays out a currency's icon and amount in a row: the icon is centred on the text's height, and
 * the text starts 4 to the right of it.
 */
#include "driftpeak/common/hud/CurrencyDisplay.hpp"

#include "mobile/asset/AssetCreationUtil.hpp"

namespace driftpeak::shared {

void CurrencyDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    if (!mBackground.empty()) AddChild(mobile::Assets().GetImage(mBackground));
    mText = AddChild(platform::Make<CurrencyDisplayText>(mCurrency));
    const auto icon = AddChild(mobile::CreateCurrencyVisual(mCurrency));
    icon->SetY((mText->Height() - icon->Height()) / 2);
    mText->SetX(icon->Width() + 4);
}

}  // namespace driftpeak::shared
