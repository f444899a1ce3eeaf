// The base of what fills the stage: a screen, or one of the views between which a screen changes.
//
//     class BoosterView : public mobile::AbstractView {
//     public:
//         BoosterView() : AbstractView(ELocalizationName::SHOP) {}
//
//     private:
//         Names ExternalAssetList() const override { return {"asset/misc/booster/booster_7"}; }
//         void CreateContent() override { AddChild(ExternalAssets().GetImage("booster_7")); }
//     };
//
// It is as large as the stage from the start.
#pragma once

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/adaptativeui/Element.hpp"
#include "mobile/asset/ExternalAssetUser.hpp"
#include "mobile/display/ILoading.hpp"

namespace mobile {

class AbstractView : public Element, public ILoading, protected ExternalAssetUser {
public:
    using Names = ExternalAssetManager::Names;

    // Takes the name of the section in which the view's texts stand.
    explicit AbstractView(std::string_view stringSection);

    bool IsLoaded() const override { return mIsLoaded; }
    void Dispose() override;

protected:
    void OnCreated() final;
    // Fills the view. Called once, as soon as the view's own pictures are there.
    virtual void CreateContent() = 0;

    std::string Localize(std::string_view key) const {
        return driftpeak::project::Localize(mStringSection, key);
    }

private:
    void OnExternalAssetsLoaded();

    const std::string mStringSection;
    bool mIsLoaded = false;
};

}  // namespace mobile
