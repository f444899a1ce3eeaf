// The base of the shop's views. Each knows where it leads: the shop then shows that view in its place.
//
//     class ShopSellView : public AbstractShopView {
//     public:
//         ShopSellView() : AbstractShopView("shop_sells_btn") {}
//
//     private:
//         void CreateContent() override {
//             AbstractShopView::CreateContent();
//             …
//         }
//     };
#pragma once

#include "driftpeak/common/trade/TradeView.hpp"
#include "mobile/adaptativeui/scroller/AbstractScroller.hpp"

namespace driftpeak::screen::shop {

class AbstractShopView;

class ShopViewEvent : public platform::Event {
public:
    using ViewMaker = std::function<std::shared_ptr<AbstractShopView>()>;

    static constexpr platform::EventType CHANGE_VIEW = "change_view";
    static constexpr platform::EventType CLOSE_SHOP = "close_shop";

    explicit ShopViewEvent(platform::EventType type, ViewMaker maker = nullptr)
        : Event(type), makeView(std::move(maker)) {}

    const ViewMaker makeView;  // makes the view that comes next
};

class AbstractShopView : public shared::TradeView {
public:
    // Takes the keys of two texts: the view's title, and the label of its back button.
    explicit AbstractShopView(std::string_view titleKey, std::string_view backKey = "shop_menu_back_btn");

    // Leads back to the shop's menu. Called by the back button and the Back key.
    virtual void Back();

protected:
    void CreateContent() override;

    // Adds a scroll bar for a list that is as wide as the view.
    mobile::ScrollBar AddScrollBar(double y);

    // Asks the shop to show another view, which is made with these arguments. References must be wrapped in
    // `std::cref`.
    template <class View, class... Arguments>
    void ChangeView(const Arguments&... arguments) {
        DispatchEvent(ShopViewEvent(ShopViewEvent::CHANGE_VIEW,
                                    [arguments...] { return platform::Make<View>(arguments...); }));
    }
    void CloseShop() { DispatchEvent(ShopViewEvent(ShopViewEvent::CLOSE_SHOP)); }

private:
    const std::string_view mTitleKey;
    const std::string_view mBackKey;
};

}  // namespace driftpeak::screen::shop
