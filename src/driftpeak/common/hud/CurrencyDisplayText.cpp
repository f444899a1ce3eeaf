/*
 * Keeps a text field equal to the player's amount of one currency. OnCreated subscribes to the
 * currency manager, and each UPDATE_CURRENCY event then makes the field read the amount again.
 */
#include "driftpeak/common/hud/CurrencyDisplayText.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "util/number/NumberStringUtil.hpp"

namespace driftpeak::shared {

using common::ManagerA;
using project::CurrencyManagerEvent;
using project::CurrencyManagerProject;

CurrencyDisplayText::CurrencyDisplayText(core::CurrencyTypes currency, const utils::GlintTextFormat& format)
    : TextField(format.width, format.height), mCurrency(currency) {
    utils::ApplyFormat(*this, format);
    SetPosition(format.x, format.y);
    SetTouchable(false);
}

void CurrencyDisplayText::OnCreated() {
    TextField::OnCreated();
    auto* const currencies = ManagerA::GetManager<CurrencyManagerProject>();
    // Without a currency manager, no listener is added and no amount is written.
    if (!currencies) return;
    currencies->AddEventListener(CurrencyManagerEvent::UPDATE_CURRENCY,
                                 {this, &CurrencyDisplayText::UpdateCurrencyText});
    // The event reports later changes only, so the first amount is written here.
    UpdateCurrencyText();
}

void CurrencyDisplayText::UpdateCurrencyText() {
    SetText(util::NumberStringUtil::AddCommaSeperator(
        ManagerA::Require<CurrencyManagerProject>().GetAmount(mCurrency)));
}

}  // namespace driftpeak::shared
