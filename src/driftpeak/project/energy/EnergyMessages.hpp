// What the game asks of the server about the player's energy, and what it hears.
#pragma once

#include "driftpeak/core/energy/Energy.hpp"

namespace driftpeak::project {

// The framework's records under the game's own names. The game holds this one as soon as energy was used.
struct EnergyAvatar : core::EnergyAvatar {
    RECORD(EnergyAvatar)
    bool projectSpecific = false;
};

struct EnergyOtherAvatar : core::EnergyOtherAvatar {
    RECORD(EnergyOtherAvatar)
    bool projectSpecific = false;
};
struct EnergyParameter : core::EnergyParameter {
    RECORD(EnergyParameter)
    bool projectSpecific = false;
};

// `duelResult` is set when a treasure is opened, and not for duels.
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

// Brings the player's whole energy record in its new state.
struct EnergyChangedNotification : common::ServerMessage {
    RECORD(EnergyChangedNotification)
    std::shared_ptr<EnergyAvatar> updatedEnergyAvatar;
};

void RegisterEnergyMessages();

}  // namespace driftpeak::project
