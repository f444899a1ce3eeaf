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

    // What the tables say themselves of a template.
    std::vector<std::shared_ptr<ItemTemplateToAsset>> GetItemTemplateToAssetByItemTemplateId(
        std::int32_t itemTemplateId) const {
        return mItemLinks.GetBy<&ItemTemplateToAsset::itemTemplateId>(itemTemplateId);
    }
    std::vector<std::shared_ptr<AvatarTemplateToAsset>> GetAvatarTemplateToAssetByAvatarTemplateId(
        std::int32_t avatarTemplateId) const {
        return mAvatarLinks.GetBy<&AvatarTemplateToAsset::avatarTemplateId>(avatarTemplateId);
    }

    void PutAsset(AssetPointer asset) { mAssets.Put(std::move(asset)); }
    void PutItemTemplateToAsset(std::shared_ptr<ItemTemplateToAsset> link) {
        mItemLinks.Put(std::move(link));
    }
    void PutAvatarTemplateToAsset(std::shared_ptr<AvatarTemplateToAsset> link) {
        mAvatarLinks.Put(std::move(link));
    }

private:
    AssetList FindAssets(const auto& links, Representations representation, Contexts context) const;

    common::RecordStore<Asset, &Asset::assetTypeId> mAssets;
    common::RecordStore<ItemTemplateToAsset, &ItemTemplateToAsset::itemTemplateId> mItemLinks;
    common::RecordStore<AvatarTemplateToAsset, &AvatarTemplateToAsset::avatarTemplateId> mAvatarLinks;
};

}  // namespace driftpeak::core
