// How much of a currency the player has. Follows every change.
#pragma once

#include "driftpeak/core/inventory/ItemKinds.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::shared {

class CurrencyDisplayText : public platform::TextField {
public:
    explicit CurrencyDisplayText(core::CurrencyTypes currency,
                                 const utils::GlintTextFormat& format = {.width = 110, .height = 42});

    // Call this when the save of another player has been loaded.
    void UpdateCurrencyText();

protected:
    void OnCreated() override;

private:
    const core::CurrencyTypes mCurrency;
};

}  // namespace driftpeak::shared
