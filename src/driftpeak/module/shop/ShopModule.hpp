// The shop: one view at a time, and each asks for the next one.
#pragma once

#include "driftpeak/module/shop/view/AbstractShopView.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen::shop {

class ShopModule : public mobile::GlintModule {
public:
    ShopModule() : GlintModule(project::ELocalizationName::SHOP) {}

    void Back() override { mView->Back(); }

private:
    AssetLists CreateAssetList() const override;
    void CreateContent() override;

    std::shared_ptr<AbstractShopView> Add(std::shared_ptr<AbstractShopView> view);
    // The open view stays until the next one has all its pictures.
    void OnChangeView(const ShopViewEvent& event);

    std::shared_ptr<AbstractShopView> mView;
};

}  // namespace driftpeak::screen::shop
