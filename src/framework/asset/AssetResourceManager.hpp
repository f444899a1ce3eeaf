// The resources behind the asset tables, of all uses that have no manager of their own.
#pragma once

#include "framework/resource/ResourceManager.hpp"

namespace framework {

class AssetResourceManager : public ResourceManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.core.asset::AssetResourceManager";

    AssetResourceManager() : ResourceManager("ICON") {}

protected:
    void OnLoadFailed(ResourceInfo& resource) override {
        tovra::Log::Report("AssetResourceManager :: OnLoadFailed", "aResId = " + std::to_string(resource.id));
        ResourceManager::OnLoadFailed(resource);
    }
};

}  // namespace framework
