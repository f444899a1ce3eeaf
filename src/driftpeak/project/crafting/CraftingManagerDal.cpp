/*
 * Answers crafting requests on the device. The mobile variant registers a handler for each kind of
 * request; the one for crafts takes the ingredients and gives the products through an inventory
 * transaction, then passes the outcome straight to the manager's `OnCraftingResponse`.
 */
#include "driftpeak/project/crafting/CraftingManagerDal.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/inventory/InventoryTransaction.hpp"

namespace driftpeak::project {

CraftingManagerDal::CraftingManagerDal(CraftingManagerKX& manager) : core::CraftingManagerDal(manager) {
    Receive(manager, &CraftingManagerKX::OnCraftingResponse);
}

CraftingManagerDalMobile::CraftingManagerDalMobile(CraftingManagerKX& manager)
    : CraftingManagerDal(manager), mManager(manager) {
    Answer(&CraftingManagerDalMobile::DoCraftingRequest, &CraftingManagerDalMobile::DoMixRequest);
}

void CraftingManagerDalMobile::DoCraftingRequest(const CraftingRequest& request) {
    CraftingResponse response;
    response.recipeId = request.recipeId;
    const auto recipe = mManager.CacheLogic().GetRecipeById(request.recipeId);
    InventoryTransaction transaction(common::ManagerA::Require<InventoryManagerGame>());
    // Both passes stop at the first line that fails, and products are given only after every
    // ingredient was taken. A recipe without ingredients is refused, so that it can't yield
    // products for nothing.
    const auto take = [&](const auto& line) {
        return transaction.Take(line->itemTemplateId, line->quantity);
    };
    const auto give = [&](const auto& line) {
        return transaction.Give(line->itemTemplateId, line->quantity) != nullptr;
    };
    // If the product can't be made, as its template may be gone, the player keeps the ingredients.
    if (recipe && !recipe->ingredients.empty() && std::ranges::all_of(recipe->ingredients, take) &&
        std::ranges::all_of(recipe->products, give)) {
        const auto change = transaction.MakeChange();
        response.itemsAdded = change->addedItems;
        response.itemsUpdated = change->updatedItems;
        response.itemsDeleted = change->deletedItems;
    } else {
        // The manager tells failure by this exception alone; the item lists stay empty.
        response.exception = std::make_shared<common::AbstractException>();
    }
    mManager.OnCraftingResponse(response);
}

// The request isn't read, and the default response goes back at once.
void CraftingManagerDalMobile::DoMixRequest(const core::MixRequest&) {
    core::MixResponse response;
    mManager.OnMixResponse(response);
}

}  // namespace driftpeak::project
