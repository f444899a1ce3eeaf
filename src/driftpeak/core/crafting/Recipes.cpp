/*
 * Describes the recipe structs and the mix messages as records of one package, which
 * RegisterCraftingRecords registers in a single call. Recipe refers to its lines and parameter by
 * pointer, and those types are described in the same package.
 */
#include "driftpeak/core/crafting/Recipes.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

static platform::RecordPackage CRAFTING("com.ziruvurizor.driftpeak.core.crafting.amf");

// A member added to a struct must be added to its list too.
DESCRIBE_RECORD(RecipeIngredient, Record, CRAFTING, recipeId, itemTemplateId, quantity)
DESCRIBE_RECORD(RecipeProduct, Record, CRAFTING, recipeId, itemTemplateId, quantity)
DESCRIBE_RECORD(RecipeParameter, Record, CRAFTING)
DESCRIBE_RECORD(Recipe, Record, CRAFTING, id, recipeTypeId, resourceNameId, resourceDescriptionId,
                ingredients, products, recipeParameter)
DESCRIBE_RECORD(MixRequest, AbstractRequest, CRAFTING, recipeId, containerIdFrom, containerIdTo)
DESCRIBE_RECORD(MixResponse, AbstractResponse, CRAFTING, recipeId, itemsAdded, itemsUpdated, itemsDeleted)

void RegisterCraftingRecords() { CRAFTING.Register(); }

}  // namespace driftpeak::core
