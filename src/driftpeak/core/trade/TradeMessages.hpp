// The messages by which two players trade items. Both get every answer, whoever caused it: its `avatarId`
// says who did.
#pragma once

#include "common/core/amf/Message.hpp"

namespace driftpeak::core {

struct AskForTradeRequest : common::AbstractRequest {
    RECORD(AskForTradeRequest)
    std::int32_t avatarIdTo = 0;
    std::int32_t containerIdTo = 0;  // the asker's own container, to which the items will go
};
struct AcceptTradeRequest : common::AbstractRequest {
    RECORD(AcceptTradeRequest)
    bool tradeAccepted = false;
    std::int32_t containerIdTo = 0;  // 0 if the player doesn't want to trade
};
struct AddItemToTradeRequest : common::AbstractRequest {
    RECORD(AddItemToTradeRequest)
    std::int32_t itemId = 0;
};
struct RemoveItemFromTradeRequest : common::AbstractRequest {
    RECORD(RemoveItemFromTradeRequest)
    std::int32_t itemId = 0;
};
struct AcceptTradeOfferRequest : common::AbstractRequest {
    RECORD(AcceptTradeOfferRequest)
    bool tradeAccepted = false;
};
struct CancelTradeRequest : common::AbstractRequest {
    RECORD(CancelTradeRequest)
};

struct AskForTradeResponse : common::AbstractResponse {
    RECORD(AskForTradeResponse)
    std::int32_t avatarId = 0;
};
struct AcceptTradeResponse : common::AbstractResponse {
    RECORD(AcceptTradeResponse)
    bool tradeAccepted = false;
    std::int32_t avatarIdB = 0;    // who was asked
    std::int32_t containerId = 0;  // the container from which the other player trades
};
struct AddItemToTradeResponse : common::AbstractResponse {
    RECORD(AddItemToTradeResponse)
    std::int32_t itemId = 0;
    std::int32_t fairness = 0;  // how fair the server finds the trade
    std::int32_t avatarId = 0;
};
struct RemoveItemFromTradeResponse : common::AbstractResponse {
    RECORD(RemoveItemFromTradeResponse)
    std::int32_t itemId = 0;
    std::int32_t fairness = 0;
    std::int32_t avatarId = 0;
};
struct AcceptTradeOfferResponse : common::AbstractResponse {
    RECORD(AcceptTradeOfferResponse)
    bool tradeCompleted = false;  // true once both have accepted
    std::int32_t avatarId = 0;
};
struct CancelTradeResponse : common::AbstractResponse {
    RECORD(CancelTradeResponse)
    std::int32_t avatarId = 0;
};

void RegisterTradeMessages();

}  // namespace driftpeak::core
