// A player's possessions without the rest of the game: a small set of templates, one avatar, an inventory and
// a purse.
#pragma once

#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace test {

// The ids of the item templates.
constexpr std::int32_t INVENTORY = -1;
constexpr std::int32_t PURSE = -4;
constexpr std::int32_t AREAS = -3;
constexpr std::int32_t DECK = 1;
constexpr std::int32_t FIRST_CARD = 10;  // there are five cards, with ids from this one on
constexpr std::int32_t POWER_UP = 20;
constexpr std::int32_t ENERGY_BOOST = 30;
constexpr std::int32_t COINS = 40;

class Inventory {
public:
    static constexpr std::int32_t AVATAR = 7;
    static constexpr std::int32_t INVENTORY_ID = 100;
    static constexpr std::int32_t PURSE_ID = 101;

    explicit Inventory(const NetworkFactory& makeNetwork = nullptr);

    // Gives the player an item of the template, with this id.
    driftpeak::core::ItemPointer Give(std::int32_t id, std::int32_t itemTemplateId, std::int32_t quantity);
    driftpeak::core::ItemPointer Find(std::int32_t id) const;

    driftpeak::project::InventoryManagerGame& Manager() const { return *mManager; }

    TestRuntime runtime;
    RegistryScope registry;

private:
    std::shared_ptr<driftpeak::project::InventoryManagerGame> mManager;
};

}  // namespace test
