// The player's cards, decks and power-ups, and the one place where every change of possessions is applied.
#pragma once

#include <map>

#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"
#include "driftpeak/project/inventory/InventoryCacheLogicKX.hpp"

namespace driftpeak::project {

class InventoryManagerEventGame : public core::InventoryManagerEvent {
public:
#define INVENTORY_EVENT(name) "com.ziruvurizor.driftpeak.project.inventory.InventoryManagerEventGame::" name
    static constexpr platform::EventType ON_BUILD_DECK =
        INVENTORY_EVENT("ON_BUILD_DECK_RESPONSE");  // with the deck
    static constexpr platform::EventType ON_UPDATE_DECK = INVENTORY_EVENT("ON_UPDATE_DECK");
    static constexpr platform::EventType ON_UPDATE_FULL_DECK = INVENTORY_EVENT("ON_UPDATE_FULL_DECK");
    static constexpr platform::EventType ON_DESTROY_DECK = INVENTORY_EVENT("ON_DESTROY_DECK");
    static constexpr platform::EventType ON_CONSUME_ITEMS = INVENTORY_EVENT("ON_CONSUME_ITEMS");
    static constexpr platform::EventType ON_DEFAULT_DECK_LOADED = INVENTORY_EVENT("ON_DEFAULT_DECK_LOADED");
    static constexpr platform::EventType ON_CURRENCY_UPDATED = INVENTORY_EVENT("ON_CURRENCY_UPDATED");
    static constexpr platform::EventType DEFAULT_DECK_UPDATED = INVENTORY_EVENT("DEFAULT_DECK_UPDATED");
    static constexpr platform::EventType ON_GUILD_REWARD_RECEIVED =
        INVENTORY_EVENT("ON_GUILD_REWARD_RECEIVED");
#undef INVENTORY_EVENT

    using InventoryManagerEvent::InventoryManagerEvent;
    std::shared_ptr<GuildReward> guildRewardData;
};

class InventoryManagerGame : public core::InventoryManager {
public:
    using Cards = std::vector<std::shared_ptr<Card>>;
    using Decks = std::vector<std::shared_ptr<Deck>>;

    static constexpr std::int32_t DECK_SIZE = 15;

    InventoryCacheLogicKX& GameCacheLogic() const;
    // Holds the selected avatar's cards, power-ups and decks. Null, with a log line, before they are here.
    core::ItemPointer InventoryContainer() const;

    // All of the selected avatar's cards, those in decks among them, by rising id.
    Cards GetCompleteCardList() const;
    // One stack for each kind of card, without those in decks.
    Cards GetCompleteDifferentFloatingCardList() const;
    Decks GetCompleteDeckList() const;
    std::shared_ptr<Deck> GetDeckById(std::int32_t deckId) const;
    // Whether the deck to duel with is complete.
    bool PlayerHasValidDefaultDeck() const;
    std::vector<std::shared_ptr<PowerUpTemplate>> GetCompletePowerUpsList() const;
    std::vector<std::shared_ptr<PowerUp>> GetCompletePowerUpItemList() const;
    std::vector<std::shared_ptr<core::Consumable>> GetCompleteEnergyItemList() const;

    static std::int32_t GetCardCount(const Cards& cards);
    // Of any kind of item; with what lies in decks when recursive.
    std::int32_t GetItemOwnedAmount(std::int32_t itemTemplateId, bool recursive = false) const;
    // Without those in decks. A list of cards counts once, for its first card, and takes the rest from there.
    std::int32_t GetCardQuantityFromCache(std::int32_t cardTemplateId, bool rebuild = true);
    std::int32_t GetQuantityAvailableToSellByCardTemplateId(std::int32_t cardTemplateId,
                                                            bool rebuild = true) {
        return GetCardQuantityFromCache(cardTemplateId, rebuild);
    }
    void BuildLocalCache();

    // The cards name stacks of the inventory, with the copies to take from each.
    void BuildDeck(const std::shared_ptr<FullDeck>& deck);
    // Its name and default flag. Other decks keep theirs: clear the old default deck's flag first.
    void UpdateDeck(const std::shared_ptr<Deck>& deck);
    void UpdateFullDeck(const std::shared_ptr<FullDeck>& deck);
    // A deck without exactly 15 cards can't stay the default one.
    void UpdateDeckAndCards(const Decks& decks, const std::vector<Cards>& cards);
    static std::shared_ptr<FullDeck> ConvertDeckToFullDeck(const Deck& deck);
    void DestroyDeck(const Deck& deck);
    // Another player's, from the server.
    void GetAvatarDefaultDeck(std::int32_t avatarId, std::int32_t relationId);

    // One unit for each entry.
    void ConsumeItems(const std::vector<std::int32_t>& itemIds);
    void GetGuildReward();

    // Applies what an operation did to the player's possessions. Energy boosts become energy at once.
    void ParseInventoryChange(const std::shared_ptr<InventoryChange>& change);

    // Called by the data access when the server answers.
    void OnGetItemsResponse(core::GetItemsResponse& response) override;
    void OnBuildDeckResponse(BuildDeckResponse& response);
    void OnUpdateDeckResponse(UpdateDeckResponse& response);
    void OnUpdateFullDeckResponse(UpdateFullDeckResponse& response);
    void OnDestroyDeckResponse(DestroyDeckResponse& response);
    void OnConsumeItemsResponse(ConsumeItemsResponse& response);
    void OnGetDefaultDeckAvatarResponse(GetDefaultDeckAvatarResponse& response);
    void OnGetGuildRewardResponse(GetGuildRewardResponse& response);
    void OnCurrencyChangedNotification(CurrencyChangedNotification& notification);

protected:
    std::shared_ptr<core::InventoryCacheLogic> CreateCacheLogic() override;
    std::shared_ptr<core::InventoryManagerDal> CreateDal() override;
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<InventoryManagerEventGame>(type);
    }
    bool UpdateItemChargeCount(std::int32_t itemId, std::int32_t chargeCount) override;

private:
    // All items of a type that are records of this kind.
    template <class Kind>
    std::vector<std::shared_ptr<Kind>> GetCompleteList(core::ItemTypes type) const;
    // True for what becomes energy, which is no possession; the energy is added up.
    bool TakeEnergy(const Item& item, std::int32_t& energy) const;
    std::int32_t CountCoins() const;
    bool IsCurrency(const core::ItemPointer& item) const;

    std::map<std::int32_t, std::int32_t> mLocalCardCacheQuantity;  // by template
    bool mIsLocalCacheBuilt = false;
};

}  // namespace driftpeak::project
