/*
 * Describes the crafting records and registers them as one package.
 */
#include "driftpeak/project/crafting/CraftingMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

static platform::RecordPackage CRAFTING("com.ziruvurizor.driftpeak.project.crafting.amf");

// Each entry names the record, its base and its package, then just the fields that the record adds
// to its base.
DESCRIBE_RECORD(RecipeParameter, core::RecipeParameter, CRAFTING, projectSpecific)
DESCRIBE_RECORD(CraftingRequest, common::AbstractRequest, CRAFTING, recipeId, itemIds)
DESCRIBE_RECORD(CraftingResponse, common::AbstractResponse, CRAFTING, recipeId, itemsAdded, itemsUpdated,
                itemsDeleted)

void RegisterCraftingRecords() { CRAFTING.Register(); }

}  // namespace driftpeak::project
