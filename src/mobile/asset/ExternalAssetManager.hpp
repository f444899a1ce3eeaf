// Pictures that are chosen while the game runs, such as an opponent's portrait: loaded by the names of their
// atlases, and gone with their owner.
//
//     mPortraits->LoadList({"asset/misc/mapcharacter/mapcharacter_12"}, {this, &DuelPopup::ShowPortrait});
#pragma once

#include "mobile/asset/AssetSource.hpp"

namespace mobile {

class ExternalAssetManager : public AssetSource {
public:
    using Names = std::vector<std::string>;  // files without their extension

    // Smaller copies are kept, as portraits are drawn in many sizes.
    ExternalAssetManager() { Textures().KeepSmallerCopies(); }

    // Loads atlases. The handler is called once, in a later frame, whatever could be loaded.
    void LoadList(const Names& names, platform::Callback<void()> onLoaded);
    void ClearList(const Names& names);

    // The picture of a file, which may be named as it was for `LoadList`.
    std::shared_ptr<platform::Image> GetImage(std::string_view name, std::size_t index = 0) const;
};

}  // namespace mobile
