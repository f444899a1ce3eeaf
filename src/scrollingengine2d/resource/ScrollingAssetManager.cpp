/*
 * Remembers the atlas lists of the last scenes and frees an atlas once no remembered scene uses
 * it. `LoadScene` records the new scene before anything is freed, so the atlases it shares with
 * older ones stay.
 */
#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"

#include <algorithm>
#include <filesystem>

namespace scrolling {

ScrollingAssetManager::Names ScrollingAssetManager::Missing(Names names) const {
    std::erase_if(names, [this](const std::string& name) {
        return Textures().HasAtlas(std::filesystem::path(name).filename().string());
    });
    return names;
}

void ScrollingAssetManager::KeepScenes(std::size_t count) {
    while (mScenes.size() > count) {
        Names left = mScenes.front();
        mScenes.erase(mScenes.begin());
        // If a scene with atlases A and B goes while one with A and C stays, only B is cleared.
        std::erase_if(left, [this](const std::string& name) {
            return std::ranges::any_of(
                mScenes, [&](const Names& scene) { return std::ranges::find(scene, name) != scene.end(); });
        });
        ClearList(left);
    }
}

void ScrollingAssetManager::LoadScene(const Names& names,
                                      const platform::Callback<void(bool isComplete)>& onLoaded) {
    // A scene shown again moves to the end. Counted twice, it would push out the other scene.
    std::erase(mScenes, names);
    mScenes.push_back(names);
    KeepScenes(2);
    const Names missing = Missing(names);
    if (missing.empty()) return onLoaded(true);
    // The handler is given no result, so the atlases are looked up again.
    LoadList(missing, {this, [this, missing, onLoaded] { onLoaded(Missing(missing).empty()); }});
}

}  // namespace scrolling
