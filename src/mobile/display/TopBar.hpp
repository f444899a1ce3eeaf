// The bar along the top of a menu: the way back with its label, the title, and the way out. What isn't given
// isn't there.
//
//     AddChild(Make<mobile::TopBar>(mobile::TopBarContent{.title = Localize("shop_title"),
//                                                         .back = Localize("shop_back"),
//                                                         .onBack = {this, &ShopMenuView::Leave}}));
#pragma once

#include <string>

#include "platform/base/Callback.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace mobile {

struct TopBarContent {
    std::string title;
    std::string back;  // the label of the way back
    platform::Callback<void()> onBack;
    platform::Callback<void()> onClose;
};

class TopBar : public platform::DisplayContainer {
public:
    static constexpr double MARGIN = 16;  // between the bar's parts, and between them and the stage's edges
    static constexpr double BOTTOM = 92;  // from the stage's top: what a menu shows begins here

    explicit TopBar(TopBarContent content) : mContent(std::move(content)) {}

protected:
    void OnCreated() override;

private:
    void AddWayBack();
    void AddTitle();
    void AddWayOut();

    const TopBarContent mContent;
};

}  // namespace mobile
