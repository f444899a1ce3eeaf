/*
 * Resolves a template to its assets in two steps: the link table gives asset ids, and each id is
 * then looked up in the asset table. Both kinds of template go through FindAssets, which keeps the
 * assets of the wanted use and context; the id lists and the search with a fallback context build
 * on its result. Paths join the folder names of the enumeration rows with the asset's own path.
 * The tables are joined at query time, so nothing here depends on which of them was filled first.
 */
#include "driftpeak/core/representation/RepresentationCacheLogic.hpp"

#include <algorithm>
#include <iterator>

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;

namespace {

// `&Asset::id` can be applied to shared pointers because the algorithm calls it through
// `std::invoke`, which dereferences them. The list must therefore hold no null; FindAssets puts
// none in.
std::vector<std::int32_t> IdsOf(const RepresentationCacheLogic::AssetList& assets) {
    std::vector<std::int32_t> ids;
    std::ranges::transform(assets, std::back_inserter(ids), &Asset::id);
    return ids;
}

}  // namespace

RepresentationCacheLogic::AssetList RepresentationCacheLogic::FindAssets(const auto& links,
                                                                         Representations representation,
                                                                         Contexts context,
                                                                         std::string_view operation) const {
    AssetList assets;
    // The result keeps the order of the links. A link to an unknown asset is logged and skipped,
    // so the template still gets its other assets.
    for (const auto& link : links) {
        const auto asset = GetAssetById(link->assetId);
        if (!asset)
            Log::Report("RepresentationCacheLogic::" + std::string(operation),
                        "Asset id: " + std::to_string(link->assetId) + " no found in cache...", Log::ERROR);
        else if (asset->representationId == representation && asset->contextId == context)
            assets.push_back(asset);
    }
    return assets;
}

RepresentationCacheLogic::AssetList RepresentationCacheLogic::GetAssetListByItemTemplateId(
    std::int32_t itemTemplateId, Representations representation, Contexts context) const {
    return FindAssets(GetItemTemplateToAssetByItemTemplateId(itemTemplateId), representation, context,
                      "GetAssetListByItemTemplateId");
}

RepresentationCacheLogic::AssetList RepresentationCacheLogic::GetAssetListByAvatarTemplateId(
    std::int32_t avatarTemplateId, Representations representation, Contexts context) const {
    return FindAssets(GetAvatarTemplateToAssetByAvatarTemplateId(avatarTemplateId), representation, context,
                      "GetAssetListByAvatarTemplateId");
}

std::vector<std::int32_t> RepresentationCacheLogic::GetAssetIdListByItemTemplateId(
    std::int32_t itemTemplateId, Representations representation, Contexts context) const {
    return IdsOf(GetAssetListByItemTemplateId(itemTemplateId, representation, context));
}

std::vector<std::int32_t> RepresentationCacheLogic::GetAssetIdListByAvatarTemplateId(
    std::int32_t avatarTemplateId, Representations representation, Contexts context) const {
    return IdsOf(GetAssetListByAvatarTemplateId(avatarTemplateId, representation, context));
}

RepresentationCacheLogic::AssetPointer RepresentationCacheLogic::GetAssetWithDefaultContext(
    std::int32_t itemTemplateId, Representations representation, Contexts context,
    Contexts defaultContext) const {
    AssetList assets = GetAssetListByItemTemplateId(itemTemplateId, representation, context);
    // The fallback counts only when the wanted context gives nothing at all; the two lists are
    // never mixed. Links to unknown assets are logged again by the second search.
    if (assets.empty()) assets = GetAssetListByItemTemplateId(itemTemplateId, representation, defaultContext);
    return assets.empty() ? nullptr : assets.front();
}

std::optional<std::string> RepresentationCacheLogic::GetAssetPathByAssetId(std::int32_t assetId,
                                                                           Representations representation,
                                                                           Contexts context) const {
    const auto* const use = common::GetById(representation);
    const auto* const surroundings = common::GetById(context);
    const auto asset = GetAssetById(assetId);
    // ICON, DEFAULT and an asset path of "sword.png" give "asset/icon/default/sword.png". The
    // folders come from the arguments and aren't compared with the asset's own use and context, so
    // the caller has to pass matching ones.
    if (use && surroundings && asset)
        return std::string(use->path) + "/" + std::string(surroundings->path) + "/" + asset->path;
    const auto idText = [](auto id) { return std::to_string(static_cast<std::int32_t>(id)); };
    // Only the first id that fails is named, in the order use, context, asset.
    Log::Report("RepresentationCacheLogic::GetAssetPathByAssetId",
                !use            ? "Representations not found for aRepresentationId:" + idText(representation)
                : !surroundings ? "Contexts not found for aContextId:" + idText(context)
                                : "Asset not found for aAssetId:" + idText(assetId),
                Log::ERROR);
    return std::nullopt;
}

std::optional<std::string> RepresentationCacheLogic::GetAssetPathWithDefaultContext(
    std::int32_t itemTemplateId, Representations representation, Contexts context,
    Contexts defaultContext) const {
    const auto asset = GetAssetWithDefaultContext(itemTemplateId, representation, context, defaultContext);
    // The asset's own context is passed on, not the one asked for. If CARD_GAME was asked for and
    // the asset was found under DEFAULT, its file is in "default", and a path through "cardgame"
    // would miss it.
    if (asset) return GetAssetPathByAssetId(asset->id, asset->representationId, asset->contextId);
    Log::Report("RepresentationCacheLogic::GetAssetPathWithDefaultContext",
                "Asset not found. Counld not compute path.", Log::INFO);
    return std::nullopt;
}

}  // namespace driftpeak::core
