#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"

#include <filesystem>

namespace scrolling {

void ScrollingAssetManager::LoadMissing(Names names, platform::Callback<void()> onLoaded) {
    std::erase_if(names, [this](const std::string& name) {
        return Textures().HasAtlas(std::filesystem::path(name).filename().string());
    });
    if (names.empty()) return onLoaded();
    LoadList(names, std::move(onLoaded));
}

}  // namespace scrolling
