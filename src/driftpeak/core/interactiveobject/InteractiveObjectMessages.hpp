// What is asked of the server when an avatar uses an object of the isometric world, and what it answers.
#pragma once

#include "common/core/amf/Message.hpp"

namespace driftpeak::core {

struct StartInteractRequest : common::AbstractRequest {
    RECORD(StartInteractRequest)
    std::int32_t itemId = 0;
    std::int32_t slotId = 0;
};
struct StartInteractResponse : common::AbstractResponse {
    RECORD(StartInteractResponse)
    std::int32_t itemId = 0;
    std::int32_t slotId = 0;
    std::int32_t queuePosition = 0;  // above 0, the avatar has to wait
    bool start = false;
};
// Sent without a request, when it may be the avatar's turn.
struct UpdateInteractResponse : common::AbstractResponse {
    RECORD(UpdateInteractResponse)
    std::int32_t itemId = 0;
    std::int32_t slotId = 0;
    std::int32_t queuePosition = 0;
    bool start = false;
};
struct StopInteractRequest : common::AbstractRequest {
    RECORD(StopInteractRequest)
    std::int32_t itemId = 0;
};
struct StopInteractResponse : common::AbstractResponse {
    RECORD(StopInteractResponse)
    std::int32_t itemId = 0;
};

void RegisterInteractiveObjectMessages();

}  // namespace driftpeak::core
