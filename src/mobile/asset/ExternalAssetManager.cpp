/*
 * Loads atlases by their paths, while the store is asked for them by bare file names in lower
 * case; PictureOf makes that step for ClearList and GetImage.
 */
#include "mobile/asset/ExternalAssetManager.hpp"

#include <filesystem>

#include "platform/base/Text.hpp"

namespace mobile {

namespace {

// Pictures are known by their files' names, without the folders.
std::string PictureOf(std::string_view name) {
    // asset/misc/Map/Map_12 becomes map_12; an extension would stay.
    return std::filesystem::path(platform::ToLower(name)).filename();
}

}  // namespace

void ExternalAssetManager::LoadList(const Names& names, platform::Callback<void()> onLoaded) {
    // An atlas is a picture and its description, so two names queue four files.
    for (const std::string& name : names)
        for (const char* extension : {".png", ".xml"}) Enqueue(platform::ToLower(name) + extension);
    Textures().LoadQueue({this, [onLoaded](double ratio) {
                              // Lower ratios only tell progress.
                              if (ratio == 1) onLoaded();
                          }});
}

void ExternalAssetManager::ClearList(const Names& names) {
    for (const std::string& name : names) {
        const std::string file = PictureOf(name);
        Textures().RemoveTexture(file);
        Textures().RemoveAtlas(file);
    }
}

std::shared_ptr<platform::Image> ExternalAssetManager::GetImage(std::string_view name,
                                                                std::size_t index) const {
    return AssetSource::GetImage(PictureOf(name), index);
}

}  // namespace mobile
