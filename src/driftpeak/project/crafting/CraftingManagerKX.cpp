/*
 * Checks whether the player can pay for a recipe, sends the craft request and applies the answer.
 * `CraftRecipe` validates first, then the data access made by `CreateDal` calls back into
 * `OnCraftingResponse`, which updates the inventory before it tells the listeners, the currencies
 * and the quests. Cards and currencies stand in the same list of ingredients, so several methods
 * have to tell them apart.
 */
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"

#include <algorithm>
#include <map>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/crafting/CraftingManagerDal.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::ContainerTypes;
using core::ItemList;
using util::GenericEvent;

namespace {

// The templates of the currencies that recipes cost. Each recipe names one of them, besides its cards.
constexpr std::int32_t CURRENCY_TEMPLATES[] = {-5, 1, 2};

InventoryManagerGame& Inventory() { return ManagerA::Require<InventoryManagerGame>(); }

// Null means that the ingredient is a card and not a currency; the callers branch on that.
std::shared_ptr<core::CurrencyTemplate> FindCurrency(const core::RecipeIngredient& ingredient) {
    return Inventory().CacheLogic().FindTemplate<core::CurrencyTemplate>(ingredient.itemTemplateId);
}

}  // namespace

std::shared_ptr<core::CraftingManagerDal> CraftingManagerKX::CreateDal() {
    return platform::Make<CraftingManagerDalMobile>(*this);
}

bool CraftingManagerKX::ValidateCraftForRecipe(const core::Recipe& recipe, bool checksCurrency) const {
    const auto& currencies = ManagerA::Require<CurrencyManagerProject>();
    // Only card lines are added up here, since one card may stand in several lines: lines of 2 and
    // 1 for the same template need 3 copies together.
    std::map<std::int32_t, std::int32_t> needs;  // how much is needed, by item template
    for (const auto& ingredient : recipe.ingredients) {
        const auto currency = FindCurrency(*ingredient);
        if (!currency)
            needs[ingredient->itemTemplateId] += ingredient->quantity;
        else if (checksCurrency && currencies.GetAmount(currency->currencyTypeId) < ingredient->quantity)
            return false;
    }
    // With no card lines this is true, so a recipe without ingredients passes here and is refused
    // only by the handler of the request.
    return std::ranges::all_of(
        needs, [](const auto& need) { return Inventory().GetItemOwnedAmount(need.first) >= need.second; });
}

ERecipeAvailability CraftingManagerKX::GetRecipeAvailability(const core::Recipe& recipe) const {
    const auto& inventory = Inventory();
    std::map<std::int32_t, std::int32_t> needed;  // one card may stand in several lines
    std::size_t owned = 0;
    for (const auto& ingredient : recipe.ingredients) {
        const std::int32_t id = ingredient->itemTemplateId;
        if (std::ranges::count(CURRENCY_TEMPLATES, id) > 0) continue;
        // Each line asks for one more copy of its card. With one copy owned and two lines for it,
        // the first compares 1 with 1 and counts, the second compares 1 with 2 and doesn't.
        if (inventory.GetItemOwnedAmount(id) >= ++needed[id]) ++owned;
    }
    // The 1 stands for the currency line skipped above, so this relies on exactly one such line
    // per recipe. Three cards and a currency make four lines, and `ALL` needs `owned` to be 3.
    if (owned + 1 == recipe.ingredients.size()) return ERecipeAvailability::ALL;
    return owned > 0 ? ERecipeAvailability::SOME : ERecipeAvailability::NONE;
}

std::optional<core::CurrencyTypes> CraftingManagerKX::GetMissingCurrencyCrafting(
    const core::Recipe& recipe) const {
    // The first currency line decides. The player's balance isn't looked at, so a result doesn't
    // mean that money is lacking.
    for (const auto& ingredient : recipe.ingredients)
        if (const auto currency = FindCurrency(*ingredient)) return currency->currencyTypeId;
    return std::nullopt;
}

void CraftingManagerKX::CraftRecipe(std::int32_t recipeId) {
    const auto recipe = CacheLogic().GetRecipeById(recipeId);
    // An unknown recipe and a lack of ingredients end alike, in a failure event with the recipe's
    // id, and no request is sent.
    if (!recipe || !ValidateCraftForRecipe(*recipe, true))
        return DispatchCraftingEvent(CraftingEventKX::ON_CRAFTING_DONE, GenericEvent::CODE_FAILURE, recipeId);
    CraftingRequest request;
    request.recipeId = recipeId;
    // The handler on the device goes by `recipeId` and takes by template, so this list doesn't
    // decide what is taken there.
    request.itemIds = ListIngredientItems(*recipe);
    Dal().DoAmfRequest(request);
}

std::vector<std::int32_t> CraftingManagerKX::ListIngredientItems(const core::Recipe& recipe) const {
    std::map<std::int32_t, std::int32_t> needs;  // how many are needed, by item template
    for (const auto& ingredient : recipe.ingredients)
        needs[ingredient->itemTemplateId] += ingredient->quantity;
    std::vector<std::int32_t> itemIds;
    const auto& items = Inventory().CacheLogic();
    for (const auto type : {ContainerTypes::CURRENCY, ContainerTypes::INVENTORY}) {
        // A container that the avatar doesn't have is passed over, and its needs stay unmet in the
        // map without an error.
        const auto container = items.GetFloatingContainer(core::SelectedAvatarId(), type);
        if (!container) continue;
        for (const auto& item : items.GetItemListByContainerId(container->id).value_or(ItemList())) {
            const auto need = needs.find(item->itemTemplateId);
            if (need == needs.end() || need->second <= 0) continue;
            itemIds.push_back(item->id);
            // Whole items are listed, so the need may drop below zero: a stack of 5 for a need of
            // 3 leaves -2, and further items of that template are skipped.
            need->second -= item->quantity;
        }
    }
    return itemIds;
}

void CraftingManagerKX::OnCraftingResponse(CraftingResponse& response) {
    if (response.exception)
        return DispatchCraftingEvent(CraftingEventKX::ON_CRAFTING_DONE, GenericEvent::CODE_FAILURE,
                                     response.recipeId);
    const auto change = std::make_shared<InventoryChange>();
    change->addedItems = response.itemsAdded;
    change->updatedItems = response.itemsUpdated;
    change->deletedItems = response.itemsDeleted;
    // This has to come before the event, because listeners read the result from the inventory and
    // not from the event.
    Inventory().ParseInventoryChange(change);
    DispatchCraftingEvent(CraftingEventKX::ON_CRAFTING_DONE, GenericEvent::CODE_SUCCESS);
    // The craft may have spent a currency, so amounts on screen and currency quests are refreshed
    // too.
    ManagerA::Require<CurrencyManagerProject>().NotifyChange();
    LocalQuestActionListener::Notify(ActionTypes::MAKE_CRAFT, QuestTargetTypes::REPETITION, 1, true);
}

}  // namespace driftpeak::project
