// What the card game asks of the server about decks and items, and what it hears.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project {

// The cards are stacks of the inventory, each with the number of copies to take from it.
struct BuildDeckRequest : common::AbstractRequest {
    RECORD(BuildDeckRequest)
    std::shared_ptr<FullDeck> deck;
};
struct BuildDeckResponse : common::AbstractResponse {
    RECORD(BuildDeckResponse)
    std::shared_ptr<FullDeck> deck;
    std::shared_ptr<InventoryChange> inventoryChange;
};

// Changes the deck's own fields, and none of its cards.
struct UpdateDeckRequest : common::AbstractRequest {
    RECORD(UpdateDeckRequest)
    std::shared_ptr<Deck> deck;
};
struct UpdateDeckResponse : common::AbstractResponse {
    RECORD(UpdateDeckResponse)
    std::shared_ptr<Deck> deck;
    std::shared_ptr<InventoryChange> inventoryChange;
};

// Changes the cards of decks: each deck lists those that it shall have.
struct UpdateFullDeckRequest : common::AbstractRequest {
    RECORD(UpdateFullDeckRequest)
    std::vector<std::shared_ptr<FullDeck>> deck;
};
struct UpdateFullDeckResponse : common::AbstractResponse {
    RECORD(UpdateFullDeckResponse)
    std::vector<std::shared_ptr<FullDeck>> decks;
    std::shared_ptr<InventoryChange> inventoryChange;
};

struct DestroyDeckRequest : common::AbstractRequest {
    RECORD(DestroyDeckRequest)
    std::int32_t deckId = 0;
};
struct DestroyDeckResponse : common::AbstractResponse {
    RECORD(DestroyDeckResponse)
    std::int32_t deckId = 0;
};

// Uses items up. The list has an id for each unit.
struct ConsumeItemsRequest : common::AbstractRequest {
    RECORD(ConsumeItemsRequest)
    std::vector<std::int32_t> itemIds;
};
struct ConsumeItemsResponse : common::AbstractResponse {
    RECORD(ConsumeItemsResponse)
    std::shared_ptr<InventoryChange> inventoryChange;
};

struct GetDefaultDeckAvatarRequest : common::AbstractRequest {
    RECORD(GetDefaultDeckAvatarRequest)
    std::int32_t avatarId = 0;
    std::int32_t relationId = 0;
    CONSTRAINTS(AtLeast("relationId", 1))
};
struct GetDefaultDeckAvatarResponse : common::AbstractResponse {
    RECORD(GetDefaultDeckAvatarResponse)
    std::shared_ptr<FullDeck> fullDeck;
};

// What an avatar earned by the rank of its guild.
struct GuildReward : platform::Record {
    RECORD(GuildReward)
    std::int32_t id = 0;
    double externalId = platform::UNSET;
    std::int32_t itemTemplateId = 0;
    std::int32_t itemQuantity = 0;
    std::int32_t avatarId = 0;
    std::int32_t avatarRank = 0;
    std::int32_t guildTemplateId = 0;
    std::int32_t guildRank = 0;
};
struct GetGuildRewardRequest : common::AbstractRequest {
    RECORD(GetGuildRewardRequest)
    std::int32_t avatarId = 0;
};
struct GetGuildRewardResponse : common::AbstractResponse {
    RECORD(GetGuildRewardResponse)
    std::shared_ptr<GuildReward> guildReward;
};

struct CurrencyChangedNotification : common::ServerMessage {
    RECORD(CurrencyChangedNotification)
    std::vector<std::shared_ptr<Item>> updatedCurrencies;
};
// The server sends these two, and the game ignores them.
struct BetaGiftReceivedNotification : common::ServerMessage {
    RECORD(BetaGiftReceivedNotification)
};
struct DownTimeJuneGiftReceivedNotification : common::ServerMessage {
    RECORD(DownTimeJuneGiftReceivedNotification)
};

void RegisterDeckMessages();

}  // namespace driftpeak::project
