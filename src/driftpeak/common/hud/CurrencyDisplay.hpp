// A currency's sign, with how much of it the player has.
#pragma once

#include <string_view>

#include "driftpeak/common/hud/CurrencyDisplayText.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::shared {

class CurrencyDisplay : public platform::DisplayContainer {
public:
    // If a picture is named, the display lies on it.
    explicit CurrencyDisplay(core::CurrencyTypes currency, std::string_view background = {})
        : mCurrency(currency), mBackground(background) {}

    CurrencyDisplayText& CurrentCurrencyDisplayText() const { return *mText; }

protected:
    void OnCreated() override;

private:
    const core::CurrencyTypes mCurrency;
    const std::string mBackground;
    std::shared_ptr<CurrencyDisplayText> mText;
};

}  // namespace driftpeak::shared
