// The player's possessions with all that changes them: currencies, rewards, boosters, the shop and recipes.
#pragma once

#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/loot/LootManagerVEX.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "support/FakeScreens.hpp"
#include "support/Inventory.hpp"

namespace test {

// What the files of the game's data hold. A test fills in what it needs.
struct EconomyData {
    std::vector<std::shared_ptr<driftpeak::core::Shop>> shops = {std::make_shared<driftpeak::core::Shop>()};
    std::vector<std::shared_ptr<driftpeak::core::BundleTemplate>> bundles;
    std::vector<std::shared_ptr<driftpeak::project::LootTemplate>> loots;
    std::vector<std::shared_ptr<driftpeak::core::Recipe>> recipes;
};

class Economy {
public:
    // Uses the game's own content, cards among it.
    Economy();
    explicit Economy(const EconomyData& data);
    ~Economy() { driftpeak::project::LocalQuestActionListener::SetReceiver(nullptr); }

    // How many items of a template are in the player's inventory and purse.
    std::int32_t Count(std::int32_t itemTemplateId) const;
    std::int32_t CountEnergy() const { return energy->CurrentEnergy()->energy; }

    Inventory inventory;
    FakeScreens screens;

    std::shared_ptr<driftpeak::project::EnergyManager> energy =
        platform::Make<driftpeak::project::EnergyManager>();
    std::shared_ptr<driftpeak::project::CurrencyManagerProject> currencies =
        platform::Make<driftpeak::project::CurrencyManagerProject>();
    std::shared_ptr<driftpeak::project::BundleManagerProject> bundles =
        platform::Make<driftpeak::project::BundleManagerProject>();
    std::shared_ptr<driftpeak::project::LootManagerVEX> loots =
        platform::Make<driftpeak::project::LootManagerVEX>();
    std::shared_ptr<driftpeak::project::CraftingManagerKX> crafting =
        platform::Make<driftpeak::project::CraftingManagerKX>();
    std::shared_ptr<driftpeak::project::ShopManagerProject> shop =
        platform::Make<driftpeak::project::ShopManagerProject>();

private:
    void InitManagers();
};

// These make definitions in few words.
std::shared_ptr<driftpeak::core::ProductTemplate> Product(std::int32_t itemTemplateId, std::int32_t quantity);
std::shared_ptr<driftpeak::core::ProductTemplate> Product(driftpeak::core::CurrencyTypes currency,
                                                          std::int32_t amount);
template <class Template, class Key>
std::shared_ptr<Template> Bundle(std::int32_t id, driftpeak::core::BundleTypes type, Key Template::*key,
                                 Key value,
                                 std::vector<std::shared_ptr<driftpeak::core::ProductTemplate>> products) {
    const auto bundle = std::make_shared<Template>();
    bundle->id = id;
    bundle->bundleTypeId = type;
    (*bundle).*key = value;
    bundle->products = std::move(products);
    return bundle;
}

}  // namespace test
