#include "driftpeak/core/crafting/Recipes.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.crafting.amf." name

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

DESCRIBE_RECORD(RecipeIngredient, Record, ALIAS("RecipeIngredient"), recipeId, itemTemplateId, quantity)
DESCRIBE_RECORD(RecipeProduct, Record, ALIAS("RecipeProduct"), recipeId, itemTemplateId, quantity)
DESCRIBE_RECORD(RecipeParameter, Record, ALIAS("RecipeParameter"))
DESCRIBE_RECORD(Recipe, Record, ALIAS("Recipe"), id, recipeTypeId, resourceNameId, resourceDescriptionId,
                ingredients, products, recipeParameter)
DESCRIBE_RECORD(MixRequest, AbstractRequest, ALIAS("MixRequest"), recipeId, containerIdFrom, containerIdTo)
DESCRIBE_RECORD(MixResponse, AbstractResponse, ALIAS("MixResponse"), recipeId, itemsAdded, itemsUpdated,
                itemsDeleted)

void RegisterCraftingRecords() {
    platform::RecordRegistry::Add<RecipeIngredient, RecipeProduct, RecipeParameter, Recipe, MixRequest,
                                  MixResponse>();
}

}  // namespace driftpeak::core
