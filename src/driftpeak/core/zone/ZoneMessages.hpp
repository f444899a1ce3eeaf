// The messages of the zone: the game's servers as a whole.
#pragma once

#include "common/core/servercom/ChannelMessages.hpp"

namespace driftpeak::core {

struct SoftServerShutdownNotification : common::ServerMessage {
    RECORD(SoftServerShutdownNotification)
    double delayBeforeShutdown = platform::UNSET;
    double resourceShutdownMessageId = platform::UNSET;  // the id of the text that tells the players
};

void RegisterZoneMessages();

}  // namespace driftpeak::core
