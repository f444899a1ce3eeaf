// The pictures that screens share, loaded and given up by lists.
//
//     Assets().GetImage("hud_coin")
#pragma once

#include <deque>
#include <map>
#include <set>
#include <vector>

#include "mobile/asset/AssetSource.hpp"
#include "mobile/asset/EAssetListDefinition.hpp"
#include "mobile/util/OneInstance.hpp"

namespace mobile {

class AssetManagerWrapper : public AssetSource, public OneInstance<AssetManagerWrapper> {
public:
    using Lists = std::vector<EAssetListDefinition>;
    using LoadedHandler = platform::Callback<void(bool isComplete)>;

    // Loads lists of pictures, after those that were asked for before. The handler is called once: before
    // this returns if there is nothing to load. Pictures that can't be loaded are logged, and the handler
    // hears of it.
    void LoadList(Lists lists, LoadedHandler onLoaded);
    // Gives up the pictures of these lists, up to the first list that was never loaded. Whoever still shows a
    // picture keeps it.
    void ClearList(const Lists& lists);
    bool IsListLoaded(EAssetListDefinition list) const { return mLoaded.contains(list); }

private:
    struct Asset {
        std::string name;
        std::string path;
        bool isSpriteSheet;
    };
    struct Batch {
        Lists lists;
        LoadedHandler onLoaded;
        std::size_t filesToCome = 0;
        bool isComplete = true;
    };

    void StartBatch();
    void OnListFileRead(EAssetListDefinition list, const std::optional<platform::ByteArray>& content);
    void LoadPictures();
    void OnBatchLoaded();
    // The pictures of a list, with those for the shape of this device's screen.
    std::vector<Asset> AssetsOf(EAssetListDefinition list) const;

    std::deque<Batch> mBatches;                         // the first one is being loaded
    std::map<std::string, std::vector<Asset>> mAssets;  // by the names of their lists
    std::set<EAssetListDefinition> mLoaded;
};

inline AssetManagerWrapper& Assets() { return AssetManagerWrapper::GetInstance(); }

}  // namespace mobile
