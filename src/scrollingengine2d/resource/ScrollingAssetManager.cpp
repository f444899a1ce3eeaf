#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"

#include <filesystem>

namespace scrolling {

ScrollingAssetManager::Names ScrollingAssetManager::Missing(Names names) const {
    std::erase_if(names, [this](const std::string& name) {
        return Textures().HasAtlas(std::filesystem::path(name).filename().string());
    });
    return names;
}

void ScrollingAssetManager::LoadMissing(const Names& names,
                                        const platform::Callback<void(bool isComplete)>& onLoaded) {
    const Names missing = Missing(names);
    if (missing.empty()) return onLoaded(true);
    LoadList(missing, {this, [this, missing, onLoaded] { onLoaded(Missing(missing).empty()); }});
}

}  // namespace scrolling
