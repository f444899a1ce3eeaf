// Loads the recipes, and mixes what lies in one container into another one, through the server.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/crafting/CraftingCacheLogic.hpp"
#include "driftpeak/core/crafting/CraftingEvent.hpp"
#include "driftpeak/core/crafting/CraftingManagerDal.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::core {

class CraftingManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.crafting::CraftingManager";

    void Init() override;
    void Dispose() override;
    // Adds and replaces recipes. Those that the new file lacks stay.
    void RefreshCachedData(std::int32_t fileVersion) override;

    const CraftingCacheLogic& CacheLogic() const { return mCacheLogic; }

    // Uses a recipe. `EVENT_ON_CRAFTING_COMPLETE` tells how that went.
    void ExecuteCraft(std::int32_t recipeId, std::int32_t containerIdFrom, std::int32_t containerIdTo);
    // Whether the container holds everything that the recipe needs, currencies among it.
    bool ValidateCrafting(std::int32_t recipeId, std::int32_t containerId) const;
    // For each line of the recipe, how many the container lacks.
    std::vector<std::shared_ptr<RecipeIngredient>> GetMissingRecipeIngredientList(
        std::int32_t recipeId, std::int32_t containerId) const;

    // Called by the data access when the server answers.
    void OnMixResponse(MixResponse& response);

protected:
    virtual std::shared_ptr<CraftingManagerDal> CreateDal() {
        return platform::Make<CraftingManagerDal>(*this);
    }
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<CraftingEvent>(type);
    }
    common::AbstractDal& Dal() const { return *mDal; }
    void DispatchCraftingEvent(platform::EventType type, std::int32_t returnCode, std::int32_t recipeId = -1);

private:
    // Loads the recipes. If the file can't be read, nothing changes but the log.
    void LoadRecipes(const std::string& query, std::function<void(bool isRead)> onLoaded);

    CraftingCacheLogic mCacheLogic;
    std::shared_ptr<CraftingManagerDal> mDal;
};

}  // namespace driftpeak::core
