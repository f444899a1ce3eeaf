#include "driftpeak/core/representation/RepresentationCacheLogic.hpp"

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;

namespace {

// Null if the id has no folder.
const char* FolderOf(Representations representation) {
    switch (representation) {
        case Representations::AREA:
            return "asset/area/";
        case Representations::AVATAR:
            return "asset/avatar/";
        case Representations::ICON:
            return "asset/icon/";
        case Representations::WORLD:
            return "asset/world/";
        case Representations::CARD:
            return "asset/cards/";
        case Representations::QUEST:
            return "asset/questicons/";
    }
    return nullptr;
}
const char* FolderOf(Contexts context) {
    switch (context) {
        case Contexts::WORLD_EDITOR:
            return "worldeditor/";
        case Contexts::DEFAULT:
            return "default/";
        case Contexts::CARD_GAME:
            return "cardgame/";
    }
    return nullptr;
}

}  // namespace

RepresentationCacheLogic::AssetList RepresentationCacheLogic::FindAssets(const auto& links,
                                                                         Representations representation,
                                                                         Contexts context) const {
    AssetList assets;
    for (const auto& link : links) {
        const auto asset = GetAssetById(link->assetId);
        if (!asset)
            Log::Report("RepresentationCacheLogic::FindAssets",
                        "Asset id: " + std::to_string(link->assetId) + " no found in cache...", Log::ERROR);
        else if (asset->representationId == representation && asset->contextId == context)
            assets.push_back(asset);
    }
    return assets;
}

RepresentationCacheLogic::AssetList RepresentationCacheLogic::GetAssetListByItemTemplateId(
    std::int32_t itemTemplateId, Representations representation, Contexts context) const {
    return FindAssets(GetItemTemplateToAssetByItemTemplateId(itemTemplateId), representation, context);
}

RepresentationCacheLogic::AssetList RepresentationCacheLogic::GetAssetListByAvatarTemplateId(
    std::int32_t avatarTemplateId, Representations representation, Contexts context) const {
    return FindAssets(GetAvatarTemplateToAssetByAvatarTemplateId(avatarTemplateId), representation, context);
}

RepresentationCacheLogic::AssetPointer RepresentationCacheLogic::GetAssetWithDefaultContext(
    std::int32_t itemTemplateId, Representations representation, Contexts context,
    Contexts defaultContext) const {
    AssetList assets = GetAssetListByItemTemplateId(itemTemplateId, representation, context);
    if (assets.empty()) assets = GetAssetListByItemTemplateId(itemTemplateId, representation, defaultContext);
    return assets.empty() ? nullptr : assets.front();
}

std::optional<std::string> RepresentationCacheLogic::GetAssetPathByAssetId(std::int32_t assetId,
                                                                           Representations representation,
                                                                           Contexts context) const {
    const char* const representationFolder = FolderOf(representation);
    const char* const contextFolder = FolderOf(context);
    const auto asset = GetAssetById(assetId);
    if (representationFolder && contextFolder && asset)
        return std::string(representationFolder) + contextFolder + asset->path;
    const auto idText = [](auto id) { return std::to_string(static_cast<std::int32_t>(id)); };
    Log::Report("RepresentationCacheLogic::GetAssetPathByAssetId",
                !representationFolder
                    ? "Representations not found for aRepresentationId:" + idText(representation)
                : !contextFolder ? "Contexts not found for aContextId:" + idText(context)
                                 : "Asset not found for aAssetId:" + idText(assetId),
                Log::ERROR);
    return std::nullopt;
}

std::optional<std::string> RepresentationCacheLogic::GetAssetPathWithDefaultContext(
    std::int32_t itemTemplateId, Representations representation, Contexts context,
    Contexts defaultContext) const {
    const auto asset = GetAssetWithDefaultContext(itemTemplateId, representation, context, defaultContext);
    if (asset) return GetAssetPathByAssetId(asset->id, asset->representationId, asset->contextId);
    Log::Report("RepresentationCacheLogic::GetAssetPathWithDefaultContext",
                "Asset not found. Counld not compute path.", Log::INFO);
    return std::nullopt;
}

}  // namespace driftpeak::core
