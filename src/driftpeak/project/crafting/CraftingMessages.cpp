#include "driftpeak/project/crafting/CraftingMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.crafting.amf." name

namespace driftpeak::project {

DESCRIBE_RECORD(RecipeParameter, core::RecipeParameter, ALIAS("RecipeParameter"), projectSpecific)
DESCRIBE_RECORD(CraftingRequest, common::AbstractRequest, ALIAS("CraftingRequest"), recipeId, itemIds)
DESCRIBE_RECORD(CraftingResponse, common::AbstractResponse, ALIAS("CraftingResponse"), recipeId, itemsAdded,
                itemsUpdated, itemsDeleted)

void RegisterCraftingRecords() {
    platform::RecordRegistry::Add<RecipeParameter, CraftingRequest, CraftingResponse>();
}

}  // namespace driftpeak::project
