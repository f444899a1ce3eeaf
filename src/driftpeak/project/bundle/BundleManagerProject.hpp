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

    // Nothing happens for a quest without a reward.
    void CreateQuestBundle(std::int32_t questTemplateId);
    // For an entry of the shop that has been paid. A bundle of 15 products becomes a deck, which the
    // inventory manager tells by `ON_BUILD_DECK`. Saves the game.
    void CreateShopBundle(std::int32_t shopItemId);
    // The first time, a node has another reward than later. `BUNDLE_CONSUMED` also comes for a node without
    // any.
    void CreateNodeCompleteBundle(std::int32_t storyNodeTemplateId, bool isFirstTime);
    // Gives the currencies of a bundle, and nothing else that is in it.
    void ConsumeBundleByBundleTemplate(const std::shared_ptr<core::BundleTemplate>& definition);

    // Null for a quest without a reward.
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
    // Nothing comes of a definition that is missing.
    Grant GrantProducts(const Definition& definition, Content content = Content::ALL);
    void GrantAndTell(const Definition& definition, Content content = Content::ALL);

    void BuildStarterDeck(const core::BundleTemplate& definition, const EStarterPack& starterPack);
    void RemoveCurrentDefaultDeck();
    void GrantSeries2StarterDeck(const core::BundleTemplate& definition);
    void OnReceiveSeries2StarterDeck(InventoryManagerEventGame& event);

    void OnConsumeBundle(core::BundleEvent& event);
    void ReportCards(const core::ProductList& products) const;
    void ShowReward(const Definition& definition, const core::ProductList& products);

    static InventoryManagerGame& Inventory();
};

}  // namespace driftpeak::project
