// All recipes, also by what goes into them and what comes out.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/crafting/Recipes.hpp"

namespace driftpeak::core {

class CraftingCacheLogic {
public:
    using RecipeList = std::vector<std::shared_ptr<Recipe>>;

    void PutRecipe(const std::shared_ptr<Recipe>& recipe) { mRecipes.Put(recipe); }
    void RemoveRecipe(const Recipe& recipe) { mRecipes.Remove(recipe); }
    void ClearRecipe() { mRecipes.Clear(); }

    // Null when there is none.
    std::shared_ptr<Recipe> GetRecipeById(std::int32_t id) const { return mRecipes.GetById(id); }
    // All recipes, by rising id.
    const RecipeList& GetRecipeList() const { return mRecipes.GetList(); }
    RecipeList GetRecipeByRecipeTypeId(RecipeTypes type, bool isSortedById = false) const {
        RecipeList recipes = mRecipes.GetBy<&Recipe::recipeTypeId>(type);
        if (isSortedById) std::ranges::sort(recipes, {}, &Recipe::id);
        return recipes;
    }
    // Empty when there is no such recipe.
    std::vector<std::shared_ptr<RecipeProduct>> GetRecipeProduct(std::int32_t recipeId) const {
        const auto recipe = GetRecipeById(recipeId);
        return recipe ? recipe->products : decltype(recipe->products)();
    }
    std::vector<std::shared_ptr<RecipeIngredient>> GetRecipeIngredient(std::int32_t recipeId) const {
        const auto recipe = GetRecipeById(recipeId);
        return recipe ? recipe->ingredients : decltype(recipe->ingredients)();
    }
    // The recipes that need an item, by rising id. A recipe comes once for each of its lines that names the
    // item.
    RecipeList GetRecipeByIncredient(std::int32_t itemTemplateId) const {
        return FindRecipes(&Recipe::ingredients, itemTemplateId);
    }
    RecipeList GetRecipeByResultItem(std::int32_t itemTemplateId) const {
        return FindRecipes(&Recipe::products, itemTemplateId);
    }

private:
    template <class Line>
    RecipeList FindRecipes(std::vector<std::shared_ptr<Line>> Recipe::*lines,
                           std::int32_t itemTemplateId) const {
        RecipeList recipes;
        for (const auto& recipe : mRecipes.GetList())
            for (const auto& line : (*recipe).*lines)
                if (line->itemTemplateId == itemTemplateId) recipes.push_back(recipe);
        return recipes;
    }

    common::RecordStore<Recipe, &Recipe::recipeTypeId> mRecipes;
};

}  // namespace driftpeak::core
