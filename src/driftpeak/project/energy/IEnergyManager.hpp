// The player's energy, as other domains change it.
#pragma once

#include <cstdint>
#include <string_view>

namespace driftpeak::project {

class IEnergyManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.energy::EnergyManager";
    virtual ~IEnergyManager() = default;

    virtual void UpdateEnergyValue(std::int32_t amount, bool capAtMaximum) = 0;
};

}  // namespace driftpeak::project
