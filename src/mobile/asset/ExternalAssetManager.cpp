#include "mobile/asset/ExternalAssetManager.hpp"

#include <filesystem>

#include "platform/base/Text.hpp"

namespace mobile {

void ExternalAssetManager::LoadList(const Names& names, platform::Callback<void()> onLoaded) {
    for (const std::string& name : names)
        for (const char* extension : {".png", ".xml"}) Enqueue(platform::ToLower(name) + extension);
    Textures().LoadQueue({this, [onLoaded](double ratio) {
                              if (ratio == 1) onLoaded();
                          }});
}

void ExternalAssetManager::ClearList(const Names& names) {
    for (const std::string& name : names) {
        const std::string file = std::filesystem::path(platform::ToLower(name)).filename();
        Textures().RemoveTexture(file);
        Textures().RemoveAtlas(file);
    }
}

}  // namespace mobile
