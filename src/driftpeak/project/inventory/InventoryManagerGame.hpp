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
    // Comes with the deck.
    static constexpr platform::EventType ON_BUILD_DECK = INVENTORY_EVENT("ON_BUILD_DECK_RESPONSE");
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
    // The container of the selected avatar's cards, power-ups and decks. Null, with a log line, until these
    // are known.
    core::ItemPointer InventoryContainer() const;

    // All cards of the selected avatar, also those in decks, by rising id.
    Cards GetCompleteCardList() const;
    // A stack for each kind of card. Cards in decks are left out.
    Cards GetCompleteDifferentFloatingCardList() const;
    Decks GetCompleteDeckList() const;
    std::shared_ptr<Deck> GetDeckById(std::int32_t deckId) const;
    // Whether the default deck is complete, so that the player can duel with it.
    bool PlayerHasValidDefaultDeck() const;
    // The power-ups that the duel and the shop offer.
    std::vector<std::shared_ptr<PowerUpTemplate>> GetCompletePowerUpsList() const;
    // The power-ups among all templates, whatever their item type, by rising id.
    std::vector<std::shared_ptr<PowerUpTemplate>> GetCompleteGamePowerUpsList() const;
    std::vector<std::shared_ptr<PowerUp>> GetCompletePowerUpItemList() const;
    std::vector<std::shared_ptr<core::Consumable>> GetCompleteEnergyItemList() const;

    static std::int32_t GetCardCount(const Cards& cards);
    // How many items of any kind the player has. With `recursive`, those in decks count, too.
    std::int32_t GetItemOwnedAmount(std::int32_t itemTemplateId, bool recursive = false) const;
    // How many copies of a card the player has outside of decks. With `rebuild`, all cards are counted anew.
    std::int32_t GetCardQuantityFromCache(std::int32_t cardTemplateId, bool rebuild = true);
    std::int32_t GetQuantityAvailableToSellByCardTemplateId(std::int32_t cardTemplateId,
                                                            bool rebuild = true) {
        return GetCardQuantityFromCache(cardTemplateId, rebuild);
    }
    void BuildLocalCache();

    // Makes a deck. Its cards name stacks of the inventory, with the copies to take from each.
    void BuildDeck(const std::shared_ptr<FullDeck>& deck);
    // Changes the deck's name, and whether it is the default one. Other decks keep their flag: clear that of
    // the old default deck first.
    void UpdateDeck(const std::shared_ptr<Deck>& deck);
    void UpdateFullDeck(const std::shared_ptr<FullDeck>& deck);
    // Gives decks other cards. A deck without exactly 15 cards can't stay the default one.
    void UpdateDeckAndCards(const Decks& decks, const std::vector<Cards>& cards);
    // Holds back the answer to an update of decks that is on its way, until `ReceivePendingResponse` or the
    // next update.
    void HoldResponse() { mIsWaiting = true; }
    void ReceivePendingResponse();
    static std::shared_ptr<FullDeck> ConvertDeckToFullDeck(const Deck& deck);
    void DestroyDeck(const Deck& deck);
    // Asks the server for another player's deck.
    void GetAvatarDefaultDeck(std::int32_t avatarId, std::int32_t relationId);

    // Uses up one unit for each entry of the list.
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
    // All items of a type, as records of this kind.
    template <class Kind>
    std::vector<std::shared_ptr<Kind>> GetCompleteList(core::ItemTypes type) const;
    void ApplyPendingResponse();
    void ReceiveUpdateFullDeckResponse(const UpdateFullDeckResponse& response);
    // True if the item becomes energy, which is no possession. The energy is added to the total.
    bool TakeEnergy(const Item& item, std::int32_t& energy) const;
    bool IsCurrency(const core::ItemPointer& item) const;

    std::map<std::int32_t, std::int32_t>
        mLocalCardCacheQuantity;  // how many copies the player has, by card template
    bool mIsLocalCacheBuilt = false;
    bool mIsWaiting = false;
    std::shared_ptr<UpdateFullDeckResponse> mPendingResponse;  // the answer that is held back
};

}  // namespace driftpeak::project
