// Opens boosters: draws the cards and gives them to the player.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/loot/Loots.hpp"
#include "tovraToolKit/net/ILoader.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::project {

class LootManagerDal;

class LootEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType LOOT_CONSUMED =
        "com.ziruvurizor.driftpeak.project.loot.event::loot_consumed";

    explicit LootEvent(std::vector<std::shared_ptr<LootItem>> loot)
        : GenericEvent(LOOT_CONSUMED), lootList(std::move(loot)) {}

    // An entry for each kind of card. The item's quantity says how many there were.
    const std::vector<std::shared_ptr<LootItem>> lootList;
};

class LootManagerVEX : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.project.loot::LootManagerVEX";

    void Init() override;
    void Dispose() override;

    // Finds a booster by the entry of the shop that sells it. Null if there is none.
    std::shared_ptr<LootShopItemTemplate> GetLootShopItemTemplate(std::int32_t shopItemId) const {
        return mBoosters.Get(shopItemId);
    }
    std::shared_ptr<LootTemplate> GetLootTemplate(std::int32_t id) const { return mTemplates.GetById(id); }

    // Opens a booster that has been paid. `LOOT_CONSUMED` is told before this returns.
    void CreateBooster(std::int32_t shopItemId);

    // Called by the data access when the server answers.
    void OnConsumeLootResponse(ConsumeLootResponse& response);

private:
    void OnTemplatesLoaded(const tovra::FileContent& content);

    common::KeyedRecordStore<LootShopItemTemplate, &LootShopItemTemplate::shopItemId> mBoosters;
    common::RecordStore<LootTemplate> mTemplates;
    std::shared_ptr<LootManagerDal> mDal;
};

}  // namespace driftpeak::project
