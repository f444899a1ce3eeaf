// Loads the assets of the representation tables, one by one or in batches:
//
//     auto& assets = ManagerA::Provide<ResourceManagerWrapper>();
//     mBatch = assets.LoadAssetForItemList(items, Representations::ICON, Contexts::DEFAULT);
//
// Each asset is a resource, under its own id, of the manager that serves its use.
#pragma once

#include <set>

#include "driftpeak/core/inventory/Items.hpp"
#include "driftpeak/core/representation/RepresentationCacheLogic.hpp"
#include "driftpeak/core/shop/Shops.hpp"
#include "framework/resource/ResourceManager.hpp"

namespace framework {

// Every asset of a batch has its answer, be it a failure, which the log tells.
struct ResourceManagerWrapperEvent : platform::Event {
    static constexpr platform::EventType BATCH_ASSET_LIST_LOADED =
        "ResourceManagerWrapperEvent::BatchAssetListLoaded";

    explicit ResourceManagerWrapperEvent(std::int32_t batch)
        : Event(BATCH_ASSET_LIST_LOADED), batchId(batch) {}
    const std::int32_t batchId;
};

class ResourceManagerWrapper : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.core.asset::ResourceManagerWrapper";

    using Representations = driftpeak::core::Representations;
    using Contexts = driftpeak::core::Contexts;
    using AssetPointer = driftpeak::core::RepresentationCacheLogic::AssetPointer;
    using AssetList = driftpeak::core::RepresentationCacheLogic::AssetList;
    template <class Record>
    using List = std::vector<std::shared_ptr<Record>>;

    void Init() override { InitComplete(); }

    // Makes an asset known. That must happen before it is loaded. If it is added again with another path, the
    // first one stays.
    void AddAsset(const AssetPointer& asset);
    void AddAssetList(const AssetList& assets);

    void LoadAsset(const AssetPointer& asset);
    // Stops loading an asset. Its batches stay open until it is loaded after all.
    void CancelAssetLoading(const AssetPointer& asset);
    // These load many assets as one batch, and give the batch's id. A later frame tells that the batch is
    // done.
    std::int32_t LoadAssetList(const AssetList& assets);
    std::int32_t LoadAssetForItemList(const List<driftpeak::core::Item>& items,
                                      Representations representation, Contexts context);
    std::int32_t LoadAssetForShopItemList(const List<driftpeak::core::ShopItem>& items,
                                          Representations representation, Contexts context);
    std::int32_t LoadAssetForItemTemplateList(const List<driftpeak::core::ItemTemplate>& templates,
                                              Representations representation, Contexts context);

    // Null for a use that is unknown.
    ResourceManager* GetResourceManager(Representations representation) const;

protected:
    void OnCreated() override;

private:
    struct BatchAssetInfo {
        std::int32_t id;
        std::set<std::int32_t> assets;  // the assets that are neither loaded nor have failed
    };

    // Loads the assets for a list of records. `templateId` is the member in which these records name their
    // template.
    template <class Record>
    std::int32_t LoadForTemplates(const List<Record>& things, std::int32_t Record::*templateId,
                                  Representations representation, Contexts context);
    // Null, with a line in the log, if the asset was never added.
    ResourceManager* FindManager(const AssetPointer& asset, const char* operation);
    void OnAnswer(ResourceEvent& event);
    void RemoveFromBatches(std::int32_t asset);
    void Update();

    std::vector<BatchAssetInfo> mBatches;
    std::int32_t mNextBatchId = 0;
};

}  // namespace framework
