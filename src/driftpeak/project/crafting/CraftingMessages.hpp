// What the card game adds to recipes, and how it asks for a craft.
#pragma once

#include "driftpeak/core/crafting/Recipes.hpp"

namespace driftpeak::project {

struct RecipeParameter : core::RecipeParameter {
    RECORD(RecipeParameter)
    bool projectSpecific = false;
};

struct CraftingRequest : common::AbstractRequest {
    RECORD(CraftingRequest)
    std::int32_t recipeId = 0;
    std::vector<std::int32_t> itemIds;  // the ids of the items that the player gives for it
};
struct CraftingResponse : common::AbstractResponse {
    RECORD(CraftingResponse)
    std::int32_t recipeId = 0;
    std::vector<std::shared_ptr<core::Item>> itemsAdded;
    std::vector<std::shared_ptr<core::Item>> itemsUpdated;
    std::vector<std::shared_ptr<core::Item>> itemsDeleted;
};

void RegisterCraftingRecords();

}  // namespace driftpeak::project
