// Recipes, by which things become other things, and how the server is asked to use one.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/inventory/Items.hpp"

namespace driftpeak::core {

enum class RecipeTypes : std::int32_t { DEFAULT = -1 };
inline constexpr common::EnumRow<RecipeTypes> RECIPE_TYPES[] = {
    ENUM_ROW(RecipeTypes, DEFAULT, 1295384631),
};
constexpr auto EnumRows(RecipeTypes) { return std::span(RECIPE_TYPES); }

// A line of a recipe: so many items of a template, or the amount of a currency. Several lines may name the
// same template.
struct RecipeIngredient : platform::Record {
    RECORD(RecipeIngredient)
    std::int32_t recipeId = 0;
    std::int32_t itemTemplateId = 0;
    std::int32_t quantity = 0;
};
struct RecipeProduct : platform::Record {
    RECORD(RecipeProduct)
    std::int32_t recipeId = 0;
    std::int32_t itemTemplateId = 0;
    std::int32_t quantity = 0;
};

// Empty here: a game derives from it what it adds to a recipe.
struct RecipeParameter : platform::Record {
    RECORD(RecipeParameter)
};

struct Recipe : platform::Record {
    RECORD(Recipe)
    std::int32_t id = 0;
    RecipeTypes recipeTypeId{};
    double resourceNameId = platform::UNSET;
    double resourceDescriptionId = platform::UNSET;
    std::vector<std::shared_ptr<RecipeIngredient>> ingredients;
    std::vector<std::shared_ptr<RecipeProduct>> products;
    std::shared_ptr<RecipeParameter> recipeParameter;
};

struct MixRequest : common::AbstractRequest {
    RECORD(MixRequest)
    std::int32_t recipeId = 0;
    std::int32_t containerIdFrom = 0;
    std::int32_t containerIdTo = 0;
    CONSTRAINTS(AtLeast("containerIdFrom", 1), AtLeast("containerIdTo", 1))
};
struct MixResponse : common::AbstractResponse {
    RECORD(MixResponse)
    std::int32_t recipeId = 0;
    std::vector<std::shared_ptr<Item>> itemsAdded;
    std::vector<std::shared_ptr<Item>> itemsUpdated;
    std::vector<std::int32_t> itemsDeleted;  // the ids of items that are gone
};

void RegisterCraftingRecords();

}  // namespace driftpeak::core
