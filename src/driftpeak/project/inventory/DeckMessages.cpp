#include "driftpeak/project/inventory/DeckMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.inventory.amf." name

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;
using common::ServerMessage;
using platform::Record;

DESCRIBE_RECORD(BuildDeckRequest, AbstractRequest, ALIAS("BuildDeckRequest"), deck)
DESCRIBE_RECORD(BuildDeckResponse, AbstractResponse, ALIAS("BuildDeckResponse"), deck, inventoryChange)
DESCRIBE_RECORD(UpdateDeckRequest, AbstractRequest, ALIAS("UpdateDeckRequest"), deck)
DESCRIBE_RECORD(UpdateDeckResponse, AbstractResponse, ALIAS("UpdateDeckResponse"), deck, inventoryChange)
DESCRIBE_RECORD(UpdateFullDeckRequest, AbstractRequest, ALIAS("UpdateFullDeckRequest"), deck)
DESCRIBE_RECORD(UpdateFullDeckResponse, AbstractResponse, ALIAS("UpdateFullDeckResponse"), decks,
                inventoryChange)
DESCRIBE_RECORD(DestroyDeckRequest, AbstractRequest, ALIAS("DestroyDeckRequest"), deckId)
DESCRIBE_RECORD(DestroyDeckResponse, AbstractResponse, ALIAS("DestroyDeckResponse"), deckId)
DESCRIBE_RECORD(ConsumeItemsRequest, AbstractRequest, ALIAS("ConsumeItemsRequest"), itemIds)
DESCRIBE_RECORD(ConsumeItemsResponse, AbstractResponse, ALIAS("ConsumeItemsResponse"), inventoryChange)
DESCRIBE_RECORD(GetDefaultDeckAvatarRequest, AbstractRequest, ALIAS("GetDefaultDeckAvatarRequest"), avatarId,
                relationId)
DESCRIBE_RECORD(GetDefaultDeckAvatarResponse, AbstractResponse, ALIAS("GetDefaultDeckAvatarResponse"),
                fullDeck)
DESCRIBE_RECORD(GuildReward, Record, ALIAS("GuildReward"), id, externalId, itemTemplateId, itemQuantity,
                avatarId, avatarRank, guildTemplateId, guildRank)
DESCRIBE_RECORD(GetGuildRewardRequest, AbstractRequest, ALIAS("GetGuildRewardRequest"), avatarId)
DESCRIBE_RECORD(GetGuildRewardResponse, AbstractResponse, ALIAS("GetGuildRewardResponse"), guildReward)
DESCRIBE_RECORD(CurrencyChangedNotification, ServerMessage, ALIAS("CurrencyChangedNotification"),
                updatedCurrencies)
DESCRIBE_RECORD(BetaGiftReceivedNotification, ServerMessage, ALIAS("BetaGiftReceivedNotification"))
DESCRIBE_RECORD(DownTimeJuneGiftReceivedNotification, ServerMessage,
                ALIAS("DownTimeJuneGiftReceivedNotification"))

void RegisterDeckMessages() {
    platform::RecordRegistry::Add<BuildDeckRequest, BuildDeckResponse, UpdateDeckRequest, UpdateDeckResponse,
                                  UpdateFullDeckRequest, UpdateFullDeckResponse, DestroyDeckRequest,
                                  DestroyDeckResponse, ConsumeItemsRequest, ConsumeItemsResponse,
                                  GetDefaultDeckAvatarRequest, GetDefaultDeckAvatarResponse, GuildReward,
                                  GetGuildRewardRequest, GetGuildRewardResponse, CurrencyChangedNotification,
                                  BetaGiftReceivedNotification, DownTimeJuneGiftReceivedNotification>();
}

}  // namespace driftpeak::project
