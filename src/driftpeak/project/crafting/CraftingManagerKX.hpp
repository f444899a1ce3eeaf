// Makes a card of other cards and card pieces.
#pragma once

#include <optional>

#include "driftpeak/core/crafting/CraftingManager.hpp"
#include "driftpeak/project/crafting/CraftingMessages.hpp"

namespace driftpeak::project {

class CraftingEventKX : public core::CraftingEvent {
public:
    static constexpr platform::EventType ON_CRAFTING_DONE =
        "com.ziruvurizor.driftpeak.project.crafting.events.CraftingEventKX::ON_CRAFTING_DONE";
    using CraftingEvent::CraftingEvent;

    // What a craft has changed. This game leaves it empty: by the time of the event, the inventory shows it.
    std::vector<std::shared_ptr<core::Item>> addedItemList;
    std::vector<std::shared_ptr<core::Item>> updatedItemList;
    std::vector<std::int32_t> deletedItemList;  // the ids of items that are gone
};

// How many of a recipe's cards the player can spare.
enum class ERecipeAvailability { NONE, SOME, ALL };

class CraftingManagerKX : public core::CraftingManager {
public:
    // Crafts at once, and tells `ON_CRAFTING_DONE`. A player who lacks an ingredient loses nothing.
    void CraftRecipe(std::int32_t recipeId);
    // True if the player has the cards outside of decks, and the currencies too, if these matter.
    bool ValidateCraftForRecipe(const core::Recipe& recipe, bool checksCurrency) const;
    // What lists of recipes show and sort by. Neither currencies nor amounts of a single line count.
    ERecipeAvailability GetRecipeAvailability(const core::Recipe& recipe) const;
    // The currency that the recipe costs, or nothing if it costs none.
    std::optional<core::CurrencyTypes> GetMissingCurrencyCrafting(const core::Recipe& recipe) const;

    // Called by the data access when the server answers.
    void OnCraftingResponse(CraftingResponse& response);

protected:
    std::shared_ptr<core::CraftingManagerDal> CreateDal() override;
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<CraftingEventKX>(type);
    }

private:
    // Lists the items that the player gives for the recipe. Together they hold enough copies.
    std::vector<std::int32_t> ListIngredientItems(const core::Recipe& recipe) const;
};

}  // namespace driftpeak::project
