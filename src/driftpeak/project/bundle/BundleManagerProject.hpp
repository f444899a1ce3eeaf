// Gives the player what quests, nodes and the shop promise. All of it happens within the call: when it
// returns, the player has everything, the quests know of it, and the reward is shown.
//
// A reward may complete a quest, whose reward may complete another one. So each is stored whole before
// anybody hears of it.
#pragma once

#include "driftpeak/core/bundle/BundleManager.hpp"
#include "driftpeak/project/bundle/GameBundles.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::project {

struct EStarterPack;

class BundleManagerEvent : public platform::Event {
public:
    static constexpr platform::EventType REWARD_POPUP_CLOSED =
        "com.ziruvurizor.driftpeak.project.bundle.event.BundleManagerEvent::REWARD_POPUP_CLOSED";
    using Event::Event;
};

class BundleManagerProject : public core::BundleManager {
public:
    void Init() override;

    // Gives the reward of a quest, if it has any.
    void CreateQuestBundle(std::int32_t questTemplateId);
    // Gives what an entry of the shop promises, once it has been paid. A bundle of 15 products becomes a
    // deck, which the inventory manager tells by `ON_BUILD_DECK`. Saves the game.
    void CreateShopBundle(std::int32_t shopItemId);
    // Gives the reward of a node, which is another one the first time. `BUNDLE_CONSUMED` is told even if the
    // node has no reward.
    void CreateNodeCompleteBundle(std::int32_t storyNodeTemplateId, bool isFirstTime);
    // Gives the currencies of a bundle, and nothing else that is in it.
    void ConsumeBundleByBundleTemplate(const std::shared_ptr<core::BundleTemplate>& definition);

    // Null if the quest has no reward.
    std::shared_ptr<BundleQuestTemplate> GetBundleQuestTemplate(std::int32_t questTemplateId) const;

protected:
    std::shared_ptr<core::BundleManagerDal> CreateDal() override;
    void BundleConsumed(const core::ProductList& products) override;

private:
    using Definition = std::shared_ptr<core::BundleTemplate>;
    struct Grant {
        core::BundleList bundles;
        core::ProductList products;
    };
    enum class Content { ALL, CURRENCIES };
    // If the definition is missing, nothing is given.
    Grant GrantProducts(const Definition& definition, Content content = Content::ALL);
    void GrantAndTell(const Definition& definition, Content content = Content::ALL);

    void BuildStarterDeck(const core::BundleTemplate& definition, const EStarterPack& starterPack);
    void GrantSeries2StarterDeck(const core::BundleTemplate& definition);
    void OnReceiveSeries2StarterDeck(InventoryManagerEventGame& event);

    void OnConsumeBundle(core::BundleEvent& event);
    void ReportCards(const core::ProductList& products) const;
    void ShowReward(const Definition& definition, const core::ProductList& products);

    static InventoryManagerGame& Inventory();
};

}  // namespace driftpeak::project
