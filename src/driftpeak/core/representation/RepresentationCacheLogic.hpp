// Finds the assets of templates, and their files.
#pragma once

#include <optional>

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/representation/Assets.hpp"

namespace driftpeak::core {

class RepresentationCacheLogic {
public:
    using AssetPointer = std::shared_ptr<Asset>;
    using AssetList = std::vector<AssetPointer>;
    using ItemLinks = std::vector<std::shared_ptr<ItemTemplateToAsset>>;
    using AvatarLinks = std::vector<std::shared_ptr<AvatarTemplateToAsset>>;

    // Null when there is none.
    AssetPointer GetAssetById(std::int32_t assetId) const { return mAssets.GetById(assetId); }
    const AssetList& GetAssetList() const { return mAssets.GetList(); }
    AssetList GetAssetByAssetTypeId(AssetTypes type) const {
        return mAssets.GetBy<&Asset::assetTypeId>(type);
    }
    AssetList GetAssetListByItemTemplateId(std::int32_t itemTemplateId, Representations representation,
                                           Contexts context) const;
    AssetList GetAssetListByAvatarTemplateId(std::int32_t avatarTemplateId, Representations representation,
                                             Contexts context) const;
    // These two give the ids of the assets that the two functions above give.
    std::vector<std::int32_t> GetAssetIdListByItemTemplateId(std::int32_t itemTemplateId,
                                                             Representations representation,
                                                             Contexts context) const;
    std::vector<std::int32_t> GetAssetIdListByAvatarTemplateId(std::int32_t avatarTemplateId,
                                                               Representations representation,
                                                               Contexts context) const;
    // The first asset that the template has in a context, or else in the default context. Null if there is
    // none.
    AssetPointer GetAssetWithDefaultContext(std::int32_t itemTemplateId, Representations representation,
                                            Contexts context,
                                            Contexts defaultContext = Contexts::DEFAULT) const;

    // The path of an asset's file, in the folders of its use and its context. Nothing, with a log line, if
    // one of the ids is unknown.
    std::optional<std::string> GetAssetPathByAssetId(std::int32_t assetId, Representations representation,
                                                     Contexts context) const;
    std::optional<std::string> GetAssetPathWithDefaultContext(
        std::int32_t itemTemplateId, Representations representation, Contexts context,
        Contexts defaultContext = Contexts::DEFAULT) const;

    // These give the lines of the tables for a template or an asset.
    ItemLinks GetItemTemplateToAssetByItemTemplateId(std::int32_t itemTemplateId) const {
        return mItemLinks.GetBy<&ItemTemplateToAsset::itemTemplateId>(itemTemplateId);
    }
    ItemLinks GetItemTemplateToAssetByAssetId(std::int32_t assetId) const {
        return mItemLinks.GetBy<&ItemTemplateToAsset::assetId>(assetId);
    }
    AvatarLinks GetAvatarTemplateToAssetByAvatarTemplateId(std::int32_t avatarTemplateId) const {
        return mAvatarLinks.GetBy<&AvatarTemplateToAsset::avatarTemplateId>(avatarTemplateId);
    }
    AvatarLinks GetAvatarTemplateToAssetByAssetId(std::int32_t assetId) const {
        return mAvatarLinks.GetBy<&AvatarTemplateToAsset::assetId>(assetId);
    }

    void PutAsset(AssetPointer asset) { mAssets.Put(std::move(asset)); }
    void PutItemTemplateToAsset(std::shared_ptr<ItemTemplateToAsset> link) {
        mItemLinks.Put(std::move(link));
    }
    void PutAvatarTemplateToAsset(std::shared_ptr<AvatarTemplateToAsset> link) {
        mAvatarLinks.Put(std::move(link));
    }
    void PutAssetList(const AssetList& assets) {
        for (const auto& asset : assets) PutAsset(asset);
    }
    void PutItemTemplateToAssetList(const ItemLinks& links) {
        for (const auto& link : links) PutItemTemplateToAsset(link);
    }
    void PutAvatarTemplateToAssetList(const AvatarLinks& links) {
        for (const auto& link : links) PutAvatarTemplateToAsset(link);
    }
    void ClearAsset() { mAssets.Clear(); }
    void ClearItemTemplateToAsset() { mItemLinks.Clear(); }
    void ClearAvatarTemplateToAsset() { mAvatarLinks.Clear(); }

private:
    // The operation is named in the log if a link leads to no asset.
    AssetList FindAssets(const auto& links, Representations representation, Contexts context,
                         std::string_view operation) const;

    common::RecordStore<Asset, &Asset::assetTypeId> mAssets;
    common::RecordStore<ItemTemplateToAsset, &ItemTemplateToAsset::itemTemplateId,
                        &ItemTemplateToAsset::assetId>
        mItemLinks;
    common::RecordStore<AvatarTemplateToAsset, &AvatarTemplateToAsset::avatarTemplateId,
                        &AvatarTemplateToAsset::assetId>
        mAvatarLinks;
};

}  // namespace driftpeak::core
