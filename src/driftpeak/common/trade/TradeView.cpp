#include "driftpeak/common/trade/TradeView.hpp"

#include "driftpeak/common/hud/CurrencyDisplay.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::shared {

using core::CurrencyTypes;
using mobile::Assets;
using platform::Make;

void TradeView::AddFrame(mobile::TopBarContent bar) {
    AddChild(Make<mobile::AdaptativeBG>(std::string(mLook.background), mLook.fill, mLook.topStrip));
    AddChild(Make<mobile::TopBar>(std::move(bar)));
    AddCurrencies();
}

void TradeView::AddCurrencies() {
    constexpr double HEIGHT = 42;
    const auto row = AddChild(
        Make<mobile::Element>(mobile::ElementLayout{.width = Width(),
                                                    .height = HEIGHT,
                                                    .top = HEADER_HEIGHT - HEIGHT - 4,
                                                    .align = mobile::EElementAlign::HORIZONTAL_CENTER,
                                                    .gap = 14}));
    for (const auto currency : {CurrencyTypes::RMT, CurrencyTypes::CARD_PIECE, CurrencyTypes::INGAME})
        row->AddChild(Make<CurrencyDisplay>(currency, mLook.currencyPlate));
    constexpr double ADD = 54;
    const auto add = row->AddChild(Assets().GetButton({.width = ADD, .height = HEIGHT}));
    utils::AddIcon(*add, Assets().GetImage("common_add_btn_ico"), ADD);
    add->SetName("add_currency");
    mobile::OnTap(
        *add,
        {this, [] { project::PopupManagerUtil::ShowCurrencyPopup(project::ECurrencyPopupContext::HUD); }});
}

}  // namespace driftpeak::shared
