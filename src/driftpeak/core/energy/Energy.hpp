// The player's energy, which duels and treasures cost and time gives back.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

enum class EnergyTypes : std::int32_t {
    OTHER_AVATAR = -2,
    AVATAR = -1,
    NONE = 0,
};
inline constexpr common::EnumRow<EnergyTypes> ENERGY_TYPES[] = {
    ENUM_ROW(EnergyTypes, OTHER_AVATAR, 1300135526),
    ENUM_ROW(EnergyTypes, AVATAR, 1300135525),
    ENUM_ROW(EnergyTypes, NONE, 1300135524),
};
constexpr auto EnumRows(EnergyTypes) { return std::span(ENERGY_TYPES); }

// Empty here: a game derives from it what it adds to the energy.
struct EnergyParameter : platform::Record {
    RECORD(EnergyParameter)
};

struct Energy : platform::Record {
    RECORD(Energy)
    std::int32_t energy = 0;         // rewards may lift it above the maximum
    std::int32_t maximumEnergy = 0;  // time gives no more than this
    EnergyTypes energyTypeId{};
    std::optional<platform::Date>
        lastUpdateDate;  // when time gave the last points; without a date, time gives none
    std::shared_ptr<EnergyParameter> energyParameter;
};

struct EnergyAvatar : Energy {
    RECORD(EnergyAvatar)
    std::int32_t avatarId = 0;
};

// What an avatar knows of another one's energy.
struct EnergyOtherAvatar : Energy {
    RECORD(EnergyOtherAvatar)
    std::int32_t avatarId = 0;
    std::int32_t otherAvatarId = 0;
};

struct GetEnergyRequest : common::AbstractRequest {
    RECORD(GetEnergyRequest)
};
struct GetEnergyResponse : common::AbstractResponse {
    RECORD(GetEnergyResponse)
    std::shared_ptr<Energy> energyAvatar;
    std::vector<std::shared_ptr<EnergyOtherAvatar>> energyOtherAvatar;
};

void RegisterEnergyRecords();

}  // namespace driftpeak::core
