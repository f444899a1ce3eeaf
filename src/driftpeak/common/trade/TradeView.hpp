// The base of views on which players spend what they have: the background, the bar with the ways out, and
// below it their currencies.
//
//     class CraftingView : public shared::TradeView {
//     public:
//         CraftingView() : TradeView(ELocalizationName::CRAFTING, LOOK) {}
//
//     private:
//         void CreateContent() override {
//             AddFrame({.title = Localize("crafting_title"), .onBack = …, .onClose = …});
//             … from `HEADER_HEIGHT` down
//         }
//     };
#pragma once

#include "driftpeak/project/ui/EScale9Definition.hpp"
#include "mobile/display/AbstractView.hpp"
#include "mobile/display/TopBar.hpp"

namespace driftpeak::shared {

class TradeView : public mobile::AbstractView {
public:
    static constexpr double HEADER_HEIGHT = 128;

    struct Look {
        std::string_view background;  // a downloaded picture
        platform::Color fill;
        project::Scale9 topStrip;
        std::string_view currencyPlate;  // the picture behind each amount
    };

    TradeView(std::string_view stringSection, const Look& look) : AbstractView(stringSection), mLook(look) {}

protected:
    // Adds the background, the bar and the currencies. Must be called first, as everything else lies above
    // them.
    void AddFrame(mobile::TopBarContent bar);

private:
    void AddCurrencies();

    const Look& mLook;
};

}  // namespace driftpeak::shared
