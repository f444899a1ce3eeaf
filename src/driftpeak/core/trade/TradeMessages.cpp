/*
 * Describes the trade messages field by field under one package, which `RegisterTradeMessages`
 * then registers. The lists repeat the fields of the structs in the header, so a field that is
 * added, renamed or removed there has to be changed here as well.
 */
#include "driftpeak/core/trade/TradeMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

// Stands above the descriptions because each of them names it.
static platform::RecordPackage TRADE("com.ziruvurizor.driftpeak.core.trade.amf");

// After its base and the package, each record lists the fields that it declares itself;
// `CancelTradeRequest` has none and ends there.
DESCRIBE_RECORD(AskForTradeRequest, AbstractRequest, TRADE, avatarIdTo, containerIdTo)
DESCRIBE_RECORD(AcceptTradeRequest, AbstractRequest, TRADE, tradeAccepted, containerIdTo)
DESCRIBE_RECORD(AddItemToTradeRequest, AbstractRequest, TRADE, itemId)
DESCRIBE_RECORD(RemoveItemFromTradeRequest, AbstractRequest, TRADE, itemId)
DESCRIBE_RECORD(AcceptTradeOfferRequest, AbstractRequest, TRADE, tradeAccepted)
DESCRIBE_RECORD(CancelTradeRequest, AbstractRequest, TRADE)
DESCRIBE_RECORD(AskForTradeResponse, AbstractResponse, TRADE, avatarId)
DESCRIBE_RECORD(AcceptTradeResponse, AbstractResponse, TRADE, tradeAccepted, avatarIdB, containerId)
DESCRIBE_RECORD(AddItemToTradeResponse, AbstractResponse, TRADE, itemId, fairness, avatarId)
DESCRIBE_RECORD(RemoveItemFromTradeResponse, AbstractResponse, TRADE, itemId, fairness, avatarId)
DESCRIBE_RECORD(AcceptTradeOfferResponse, AbstractResponse, TRADE, tradeCompleted, avatarId)
DESCRIBE_RECORD(CancelTradeResponse, AbstractResponse, TRADE, avatarId)

void RegisterTradeMessages() { TRADE.Register(); }

}  // namespace driftpeak::core
