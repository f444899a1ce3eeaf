/*
 * Keeps a cache of recipes read from a configured file, checks crafts against the cached inventory
 * and leaves the actual mixing to the server. Init creates the data access and starts the load, so
 * it must run before ExecuteCraft. A craft that passes the local check becomes a MixRequest; the
 * answer comes back through OnMixResponse, which updates the inventory cache before it sends the
 * completion event. A craft that fails the check ends in the same event without a request.
 */
#include "driftpeak/core/crafting/CraftingManager.hpp"

#include <algorithm>
#include <map>

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::ManagerA;
using util::GenericEvent;

namespace {

// Looks the inventory manager up on each call, so no reference to its cache is kept here.
InventoryCacheLogic& Items() { return ManagerA::Require<InventoryManager>().CacheLogic(); }

// Sums over all stacks of the template, since one container may hold several. With no stack the
// result is 0.
std::int32_t CountItems(std::int32_t containerId, std::int32_t itemTemplateId) {
    std::int32_t count = 0;
    for (const auto& item : Items().GetItemListByItemTemplateId(containerId, itemTemplateId))
        count = AddQuantity(count, item->quantity);
    return count;
}

}  // namespace

void CraftingManager::Init() {
    mDal = CreateDal();
    // The manager reports itself ready only from this callback, once the recipes are in the cache.
    LoadRecipes("", [this](bool isRead) { isRead ? InitComplete() : InitFailed(); });
}

void CraftingManager::RefreshCachedData(std::int32_t fileVersion) {
    // The version becomes the query of the address: version 7 asks for the path followed by "?7".
    // The base class is told of the new version only after the file was read.
    LoadRecipes("?" + std::to_string(fileVersion), [this, fileVersion](bool isRead) {
        isRead ? AbstractManager::RefreshCachedData(fileVersion) : InitFailed();
    });
}

void CraftingManager::LoadRecipes(const std::string& query, std::function<void(bool isRead)> onLoaded) {
    const std::string path = ManagerA::Util->GetVar("crafting", "crafting_path").value_or("");
    const auto onFile = [this, path, onLoaded](const tovra::FileContent& content) {
        const auto recipes = common::ReadRecords<Recipe>(content);
        if (!recipes)
            tovra::Log::Report("CraftingManager::OnCraftingDefinition()",
                               (content ? "Failed to read '" : "Failed to load '") + path + "'",
                               tovra::Log::ERROR);
        // An unreadable file gives an empty list here, so the loop leaves the cache as it was.
        for (const auto& recipe : recipes.value_or(CraftingCacheLogic::RecipeList()))
            mCacheLogic.PutRecipe(recipe);
        onLoaded(recipes.has_value());
    };
    // With no path, or when the loader declines, the handler runs at once with null content. That
    // way onLoaded still hears of the failure, possibly before LoadRecipes returns.
    if (path.empty() || !ManagerA::LoaderManager->LoadByte(path + query, {this, onFile})) onFile(nullptr);
}

void CraftingManager::Dispose() {
    // The pointer is null if Init has not run.
    if (mDal) mDal->Dispose();
    mCacheLogic.ClearRecipe();
}

bool CraftingManager::ValidateCrafting(std::int32_t recipeId, std::int32_t containerId) const {
    const auto recipe = mCacheLogic.GetRecipeById(recipeId);
    if (!recipe) return false;
    // Lines are added up by template first, because each alone could pass on the same stock. Two
    // lines of 3 for one template need 6, so a container with 4 fails.
    std::map<std::int32_t, std::int32_t> needs;  // how many are needed, by item template
    for (const auto& ingredient : recipe->ingredients)
        needs[ingredient->itemTemplateId] += ingredient->quantity;
    // A known recipe without ingredients passes for any container, as all_of is true for an empty
    // map.
    return std::ranges::all_of(
        needs, [&](const auto& need) { return CountItems(containerId, need.first) >= need.second; });
}

std::vector<std::shared_ptr<RecipeIngredient>> CraftingManager::GetMissingRecipeIngredientList(
    std::int32_t recipeId, std::int32_t containerId) const {
    std::vector<std::shared_ptr<RecipeIngredient>> missing;
    const auto recipe = mCacheLogic.GetRecipeById(recipeId);
    if (!recipe) return missing;
    for (const auto& ingredient : recipe->ingredients) {
        // A copy, because the original line belongs to the cached recipe and its quantity is
        // changed next.
        const auto line = platform::CloneRecord(*ingredient);
        // Needing 5 and holding 3 leaves 2; holding 8 leaves 0, not -3. Lines with 0 stay in the
        // list, so an empty list does not mean that nothing is lacking: it comes from an unknown
        // recipe or one without ingredients.
        line->quantity = std::max(line->quantity - CountItems(containerId, line->itemTemplateId), 0);
        missing.push_back(line);
    }
    return missing;
}

void CraftingManager::ExecuteCraft(std::int32_t recipeId, std::int32_t containerIdFrom,
                                   std::int32_t containerIdTo) {
    // This failure event is sent before ExecuteCraft returns, so listeners must be added before
    // the call.
    if (!ValidateCrafting(recipeId, containerIdFrom))
        return DispatchCraftingEvent(CraftingEvent::EVENT_ON_CRAFTING_COMPLETE, GenericEvent::CODE_FAILURE,
                                     recipeId);
    MixRequest request;
    request.recipeId = recipeId;
    request.containerIdFrom = containerIdFrom;
    request.containerIdTo = containerIdTo;
    mDal->DoAmfRequest(request);
}

void CraftingManager::OnMixResponse(MixResponse& response) {
    if (!response.exception) {
        // The cache is brought up to date before the event goes out, so listeners already see the
        // new items. On an exception it is left alone, but the event is still sent.
        Items().PutItemList(response.itemsAdded);
        Items().PutItemList(response.itemsUpdated);
        Items().RemoveItemByIdList(response.itemsDeleted);
    }
    DispatchCraftingEvent(CraftingEvent::EVENT_ON_CRAFTING_COMPLETE,
                          response.exception ? GenericEvent::CODE_FAILURE : GenericEvent::CODE_SUCCESS,
                          response.recipeId);
}

void CraftingManager::DispatchCraftingEvent(platform::EventType type, std::int32_t returnCode,
                                            std::int32_t recipeId) {
    const auto event = MakeEvent<CraftingEvent>(type, returnCode);
    event->recipeId = recipeId;
    DispatchEvent(*event);
}

}  // namespace driftpeak::core
