/*
 * Describes the messages about decks and items, so that the record system knows their fields. Each
 * message lists only what it adds to its base for requests, responses or notifications.
 * `GuildReward` is no message itself, but a plain record that a response carries. One call at the
 * end registers the package that they share.
 */
#include "driftpeak/project/inventory/DeckMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;
using common::ServerMessage;
using platform::Record;

// Named like the package of the cards, but an object of this file alone.
static platform::RecordPackage INVENTORY("com.ziruvurizor.driftpeak.project.inventory.amf");

// The names must be those of the members, even where a pair differs: `UpdateFullDeckRequest` has
// its list in `deck`, and its response in `decks`. Where nothing follows the package, the record
// adds no fields.
DESCRIBE_RECORD(BuildDeckRequest, AbstractRequest, INVENTORY, deck)
DESCRIBE_RECORD(BuildDeckResponse, AbstractResponse, INVENTORY, deck, inventoryChange)
DESCRIBE_RECORD(UpdateDeckRequest, AbstractRequest, INVENTORY, deck)
DESCRIBE_RECORD(UpdateDeckResponse, AbstractResponse, INVENTORY, deck, inventoryChange)
DESCRIBE_RECORD(UpdateFullDeckRequest, AbstractRequest, INVENTORY, deck)
DESCRIBE_RECORD(UpdateFullDeckResponse, AbstractResponse, INVENTORY, decks, inventoryChange)
DESCRIBE_RECORD(DestroyDeckRequest, AbstractRequest, INVENTORY, deckId)
DESCRIBE_RECORD(DestroyDeckResponse, AbstractResponse, INVENTORY, deckId)
DESCRIBE_RECORD(ConsumeItemsRequest, AbstractRequest, INVENTORY, itemIds)
DESCRIBE_RECORD(ConsumeItemsResponse, AbstractResponse, INVENTORY, inventoryChange)
DESCRIBE_RECORD(GetDefaultDeckAvatarRequest, AbstractRequest, INVENTORY, avatarId, relationId)
DESCRIBE_RECORD(GetDefaultDeckAvatarResponse, AbstractResponse, INVENTORY, fullDeck)
DESCRIBE_RECORD(GuildReward, Record, INVENTORY, id, externalId, itemTemplateId, itemQuantity, avatarId,
                avatarRank, guildTemplateId, guildRank)
DESCRIBE_RECORD(GetGuildRewardRequest, AbstractRequest, INVENTORY, avatarId)
DESCRIBE_RECORD(GetGuildRewardResponse, AbstractResponse, INVENTORY, guildReward)
DESCRIBE_RECORD(CurrencyChangedNotification, ServerMessage, INVENTORY, updatedCurrencies)
DESCRIBE_RECORD(BetaGiftReceivedNotification, ServerMessage, INVENTORY)
DESCRIBE_RECORD(DownTimeJuneGiftReceivedNotification, ServerMessage, INVENTORY)

void RegisterDeckMessages() { INVENTORY.Register(); }

}  // namespace driftpeak::project
