// The base of what has pictures of its own, beside those of the whole screen: views and popups. They name
// them, and are drawn when these are there.
#pragma once

#include "mobile/asset/ExternalAssetManager.hpp"

namespace mobile {

class ExternalAssetUser {
protected:
    virtual ~ExternalAssetUser() = default;

    // Files without their extension, such as "asset/misc/mapcharacter/mapcharacter_12".
    virtual ExternalAssetManager::Names ExternalAssetList() const { return {}; }
    ExternalAssetManager& ExternalAssets() const { return *mExternalAssets; }

    // Loads the pictures of `ExternalAssetList`. When there are none, it gives false, and the callback is
    // never called.
    bool LoadExternalAssets(platform::Callback<void()> onLoaded) {
        const auto names = ExternalAssetList();
        if (names.empty()) return false;
        mExternalAssets = platform::Make<ExternalAssetManager>();
        mExternalAssets->LoadList(names, std::move(onLoaded));
        return true;
    }
    void DropExternalAssets() { mExternalAssets.reset(); }

private:
    std::shared_ptr<ExternalAssetManager> mExternalAssets;
};

}  // namespace mobile
