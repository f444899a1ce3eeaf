// Plays the server for energy: what duels and treasures cost.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/project/energy/EnergyMessages.hpp"

namespace driftpeak::project {

class EnergyManager;

class EnergyManagerDalMobile : public common::AbstractDal {
public:
    explicit EnergyManagerDalMobile(EnergyManager& manager);

private:
    void DoConsumeEnergyRequest(const ConsumeEnergyRequest& request);
    void DoConsumeEnergyShuffleDeckRequest(const ConsumeEnergyShuffleDeckRequest& request);

    // Takes the points if the player has as many. Otherwise the answer says that they don't.
    void Charge(std::int32_t cost, common::AbstractResponse& response);
    void SetEnergy(std::int32_t energy);

    EnergyManager& mManager;
};

}  // namespace driftpeak::project
