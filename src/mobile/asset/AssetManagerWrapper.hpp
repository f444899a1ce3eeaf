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

class AssetManagerWrapperEvent : public platform::Event {
public:
    using Lists = std::vector<EAssetListDefinition>;

    // How much of the lists' pictures is there, from 0 to 1.
    static constexpr platform::EventType ASSET_LIST_LOADING_PROGRESS =
        "com.ziruvurizor.mobile.asset.AssetManagerWrapperEvent::ASSET_LIST_LOADING_PROGRESS";
    // All that was asked for is there.
    static constexpr platform::EventType ASSET_LIST_LOADING_QUEUE_EMPTY =
        "com.ziruvurizor.mobile.asset.AssetManagerWrapperEvent::ASSET_LIST_LOADING_QUEUE_EMPTY";

    explicit AssetManagerWrapperEvent(platform::EventType type, Lists lists = {}, double ratio = 0)
        : Event(type), currentAssetListDefinition(std::move(lists)), progress(ratio) {}

    const Lists currentAssetListDefinition;
    const double progress;
};

class AssetManagerWrapper : public AssetSource, public OneInstance<AssetManagerWrapper> {
public:
    using Lists = std::vector<EAssetListDefinition>;
    using LoadedHandler = platform::Callback<void(bool isComplete)>;

    // Loads lists of pictures, after those that were asked for before. The handler is called once: before
    // this returns if nothing is to be loaded or told before. Pictures that can't be loaded are logged, and
    // the handler hears of it.
    void LoadList(Lists lists, LoadedHandler onLoaded);
    // Gives up the pictures of these lists, up to the first list that was never loaded. Whoever still shows a
    // picture keeps it.
    void ClearList(const Lists& lists);
    bool IsLoading() const { return !mBatches.empty(); }
    // The lists that are being loaded, and those that wait, as they were asked for.
    Lists CurrentLoadingList() const { return IsLoading() ? mBatches.front().lists : Lists(); }
    std::vector<Lists> CurrentLoadingQueue() const;
    // Forgets what waits. Whoever asked for it hears nothing.
    void EmptyLoadingQueue();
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
