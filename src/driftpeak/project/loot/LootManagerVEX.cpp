/*
 * Loads the loot templates, draws the contents of boosters and puts loot into the inventory.
 * CreateBooster packs what it has drawn into a ConsumeLootResponse and hands it to
 * OnConsumeLootResponse, the same handler that the DAL binds for the server's response. Both ways
 * thus share the merging of equal items, the inventory change and the LootEvent at the end.
 */
#include "driftpeak/project/loot/LootManagerVEX.hpp"

#include <algorithm>
#include <set>

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryTransaction.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/loot/LootManagerDal.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::project {

using common::ManagerA;
using tovra::Log;

namespace {

using LootEntries = std::vector<std::shared_ptr<LootItemTemplate>>;

// Draws an entry. The more weight it has, the likelier it comes. An entry that was drawn before doesn't come
// again. Null if none is left.
std::shared_ptr<LootItemTemplate> Draw(const LootEntries& entries, double totalWeight,
                                       const std::set<std::int32_t>& drawn) {
    // With weights 5, 3 and 2, a random 0.6 gives a target of 6. The sum is 5 after the first
    // entry and 8 after the second, so the second is drawn.
    const double target = tovra::Random().Float(0, 1) * totalWeight;
    double sum = 0;
    for (const auto& entry : entries) {
        if (drawn.contains(entry->id)) continue;
        sum += entry->weight;
        if (sum >= target) return entry;
    }
    return nullptr;
}

LootEntries DrawAll(const LootTemplate& booster) {
    LootEntries loot;
    // Shared by all groups, so an entry drawn for one group is passed over in the later ones, too.
    std::set<std::int32_t> drawn;
    for (const auto& group : booster.lootGroups) {
        double totalWeight = 0;
        for (const auto& entry : group->lootItemTemplates) totalWeight += entry->weight;
        for (std::int32_t i = 0; i < group->nbItems; ++i) {
            const auto entry = Draw(group->lootItemTemplates, totalWeight, drawn);
            // A draw without a result is skipped, so a group may yield fewer than nbItems.
            if (!entry) continue;
            drawn.insert(entry->id);
            // Keeps the total in step with the entries that Draw still counts. Once the 5 of
            // weights 5, 3 and 2 is drawn, the total is 5, and the others have chances of 3 and 2
            // in 5.
            totalWeight -= entry->weight;
            loot.push_back(entry);
        }
    }
    return loot;
}

}  // namespace

void LootManagerVEX::Init() {
    mDal = platform::Make<LootManagerDal>(*this);
    const auto path = ManagerA::Util->GetVar("loot", "loot_template_path");
    // A missing path and a load that can't be started end in the same failure. Otherwise
    // initialisation stays open until OnTemplatesLoaded completes or fails it.
    if (path && ManagerA::LoaderManager->LoadByte(*path, {this, &LootManagerVEX::OnTemplatesLoaded})) return;
    Log::Report("LootManagerVEX/LoadTemplates", "loot_template_path is invalid. == " + path.value_or("null"),
                Log::ERROR);
    InitFailed();
}

void LootManagerVEX::OnTemplatesLoaded(const tovra::FileContent& content) {
    const auto templates = common::ReadRecords<LootTemplate>(content);
    if (!templates) {
        Log::Report("LootManagerVEX/OnTemplatesLoaded", "Failed to load ace data.", Log::ERROR);
        return InitFailed();
    }
    for (const auto& loot : *templates) {
        // The record's class decides where it goes: shop item templates are kept as boosters,
        // apart from the rest.
        if (const auto booster = std::dynamic_pointer_cast<LootShopItemTemplate>(loot))
            mBoosters.Put(booster);
        else
            mTemplates.Put(loot);
    }
    InitComplete();
}

void LootManagerVEX::Dispose() {
    // The DAL is made in Init, so there is none yet if this comes earlier.
    if (mDal) mDal->Dispose();
}

void LootManagerVEX::CreateBooster(std::int32_t shopItemId) {
    const auto booster = GetLootShopItemTemplate(shopItemId);
    // An unknown id ends here, without a change to the inventory and without a LootEvent.
    if (!booster) return;
    ConsumeLootResponse response;
    for (const auto& entry : DrawAll(*booster)) {
        const auto loot = std::make_shared<LootItem>();
        loot->lootTemplateId = entry->id;
        loot->lootTypeId = LootTypes::SHOP_ITEM;
        loot->item = ObjectGenerator::CreateItemFromTemplateId(entry->itemTemplate, VEXMData::GetNextId());
        // An entry whose item can't be made is left out, and the rest of the booster is still
        // given.
        if (!loot->item) continue;
        loot->avatarId = loot->item->avatarId;
        loot->containerId = loot->item->containerId;
        response.lootItemsData.push_back(loot);
    }
    OnConsumeLootResponse(response);
}

void LootManagerVEX::OnConsumeLootResponse(ConsumeLootResponse& response) {
    Log::Report("LootManagerVEX/OnConsumeLootResponse", "Dispatchevent and show loot popup", Log::INFO);
    std::vector<std::shared_ptr<LootItem>> kinds;
    for (const auto& loot : response.lootItemsData) {
        // Leaves out loot without an item, so that each kind collected below has one to
        // dereference.
        if (!loot || !loot->item) continue;
        const Item& item = *loot->item;
        // Loot with the templates 7, 9 and 7 becomes two kinds. The second 7 adds its quantity to
        // the first one's item, which is changed in place and shared with the response.
        const auto kind = std::ranges::find_if(
            kinds, [&](const auto& other) { return other->item->itemTemplateId == item.itemTemplateId; });
        if (kind == kinds.end())
            kinds.push_back(loot);
        else
            (*kind)->item->quantity = core::AddQuantity((*kind)->item->quantity, item.quantity);
    }
    auto& inventory = ManagerA::Require<InventoryManagerGame>();
    InventoryTransaction transaction(inventory);
    for (const auto& kind : kinds) transaction.Give(*kind->item);
    inventory.ParseInventoryChange(transaction.MakeChange());
    // Comes last, as it moves the kinds away that the transaction reads, and so that listeners
    // hear of the loot after the inventory has been given the change.
    DispatchEvent(LootEvent(std::move(kinds)));
}

}  // namespace driftpeak::project
