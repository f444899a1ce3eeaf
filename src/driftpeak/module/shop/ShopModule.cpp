/*
 * Keeps one shop view open and swaps it when that view asks for another. Each view gets its
 * listeners in Add, and a swap runs behind the loading display until the new view is loaded.
 */
#include "driftpeak/module/shop/ShopModule.hpp"

#include "driftpeak/module/shop/view/ShopMenuView.hpp"
#include "mobile/display/WhenLoaded.hpp"

namespace driftpeak::screen::shop {

mobile::GlintModule::AssetLists ShopModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {SHOP, HUD};
}

void ShopModule::CreateContent() { mView = Add(platform::Make<ShopMenuView>()); }

std::shared_ptr<AbstractShopView> ShopModule::Add(std::shared_ptr<AbstractShopView> view) {
    view->AddEventListener(ShopViewEvent::CHANGE_VIEW, {this, &ShopModule::OnChangeView});
    view->AddEventListener(ShopViewEvent::CLOSE_SHOP,
                           {this, [] { project::IScreens::Current().ChangeToPreviousModule(); }});
    // At the bottom, so a view that is still loading lies beneath the open one.
    AddChildAt(view, 0);
    return view;
}

// If another view is still being loaded, nothing happens.
void ShopModule::OnChangeView(const ShopViewEvent& event) {
    // The maker is copied, as the callback may run after the event is gone.
    DisplayLoading({this, [this, makeView = event.makeView] {
                        const auto next = Add(makeView());
                        mobile::WhenLoaded(*next, {this, [this, next] {
                                                       // The new view becomes the current one before the
                                                       // old one is removed, so Back never reaches a
                                                       // removed view.
                                                       std::exchange(mView, next)->RemoveFromParent(true);
                                                       HideLoading();
                                                   }});
                    }});
}

}  // namespace driftpeak::screen::shop
