#include "driftpeak/common/hud/CurrencyDisplay.hpp"

#include "driftpeak/project/currency/ECurrencyTypeToCurrencyFrame.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::shared {

using mobile::Assets;

void CurrencyDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    if (!mBackground.empty()) AddChild(Assets().GetImage(mBackground));
    const auto text = AddChild(platform::Make<CurrencyDisplayText>(mCurrency));
    const auto icon = AddChild(
        Assets().GetImage("common_currencies_icon",
                          project::ECurrencyTypeToCurrencyFrame::GetFrameByCurrencyTypeId(mCurrency)));
    icon->SetY((text->Height() - icon->Height()) / 2);
    text->SetX(icon->Width() + 4);
}

}  // namespace driftpeak::shared
