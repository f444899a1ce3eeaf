// What the game asks of the server about the player's energy, and what it hears.
#pragma once

#include "driftpeak/core/energy/Energy.hpp"

namespace driftpeak::project {

// The framework's record as the game holds it, from the first time that energy is used.
struct EnergyAvatar : core::EnergyAvatar {
    RECORD(EnergyAvatar)
    bool projectSpecific = false;
};

// For a treasure that is opened, `duelResult` is set, for a duel it isn't.
struct ConsumeEnergyRequest : common::AbstractRequest {
    RECORD(ConsumeEnergyRequest)
    std::int32_t nodeTemplateId = 0;
    bool duelResult = false;
};
struct ConsumeEnergyResponse : common::AbstractResponse {
    RECORD(ConsumeEnergyResponse)
};

struct ConsumeEnergyShuffleDeckRequest : common::AbstractRequest {
    RECORD(ConsumeEnergyShuffleDeckRequest)
    std::int32_t energyCost = 0;
};
struct ConsumeEnergyShuffleDeckResponse : common::AbstractResponse {
    RECORD(ConsumeEnergyShuffleDeckResponse)
};

// The whole record, in its new state.
struct EnergyChangedNotification : common::ServerMessage {
    RECORD(EnergyChangedNotification)
    std::shared_ptr<EnergyAvatar> updatedEnergyAvatar;
};

void RegisterEnergyMessages();

}  // namespace driftpeak::project
