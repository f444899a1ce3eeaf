/*
 * Answers the energy manager's requests on the device. When a request takes points, SetEnergy
 * first hands the manager a new record, and the response follows after that, so whoever hears the
 * response already finds the new energy. The points in the old record stay as they were.
 */
#include "driftpeak/project/energy/EnergyManagerDalMobile.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

namespace {

// What a duel costs if it has no price of its own, or if the player can't pay that price.
constexpr std::int32_t ENERGY_AMBUSH = 15;

std::shared_ptr<StoryNodeTemplate> FindNodeTemplate(std::int32_t nodeTemplateId) {
    auto* const worldmap = common::ManagerA::GetManager<WorldmapManagerVEX>();
    return worldmap ? worldmap->CacheLogic().GetStoryNodeTemplateById(nodeTemplateId) : nullptr;
}

}  // namespace

EnergyManagerDalMobile::EnergyManagerDalMobile(EnergyManager& manager) : mManager(manager) {
    Receive(manager, &EnergyManager::OnGetEnergyResponse, &EnergyManager::OnConsumeEnergyResponse,
            &EnergyManager::OnConsumeEnergyShuffleDeckResponse, &EnergyManager::OnEnergyChangedNotification);
    Answer(&EnergyManagerDalMobile::DoConsumeEnergyRequest,
           &EnergyManagerDalMobile::DoConsumeEnergyShuffleDeckRequest);
    Retire<core::GetEnergyRequest>("You should use the cache instead.");
}

void EnergyManagerDalMobile::DoConsumeEnergyRequest(const ConsumeEnergyRequest& request) {
    const auto nodeTemplate = FindNodeTemplate(request.nodeTemplateId);
    // This copy of the pointer keeps the old record alive while SetEnergy replaces it in the
    // manager.
    const auto current = mManager.CurrentEnergy();
    // Without a node or a record, the request ends with no response at all.
    if (!nodeTemplate || !current) return;
    const std::int32_t cost = nodeTemplate->energyCost;
    ConsumeEnergyResponse response;
    if (!request.duelResult) {
        // A duel is never refused for lack of energy. With a price of 20, a player with 30 keeps
        // 10, one with 18 pays 15 and keeps 3, and one with 10 drops to 0.
        const bool paysPrice = cost > 0 && current->energy >= cost;
        SetEnergy(std::max(current->energy - (paysPrice ? cost : ENERGY_AMBUSH), 0));
    } else if (nodeTemplate->nodeTypeId == NodeTypes::TRAVEL ||
               nodeTemplate->nodeTypeId == NodeTypes::TREASURE) {
        Charge(cost, response);
    }
    // Also reached for other kinds of nodes with duelResult set, which cost nothing.
    mManager.OnConsumeEnergyResponse(response);
}

void EnergyManagerDalMobile::DoConsumeEnergyShuffleDeckRequest(
    const ConsumeEnergyShuffleDeckRequest& request) {
    const auto current = mManager.CurrentEnergy();
    if (!current) return;
    ConsumeEnergyShuffleDeckResponse response;
    // The date is set before Charge, because SetEnergy copies the fields of this record into the
    // new one. A player who can't pay keeps the old date.
    if (current->energy >= request.energyCost)
        current->lastUpdateDate = platform::Date{platform::Runtime::Current().clock.CalendarNow()};
    Charge(request.energyCost, response);
    mManager.OnConsumeEnergyShuffleDeckResponse(response);
}

// Energy equal to the cost is enough. A refusal leaves the energy alone and travels inside the
// response; nothing is thrown.
void EnergyManagerDalMobile::Charge(std::int32_t cost, common::AbstractResponse& response) {
    const std::int32_t energy = mManager.CurrentEnergy()->energy;
    if (energy >= cost) return SetEnergy(energy - cost);
    response.exception = std::make_shared<common::AbstractException>();
    response.exception->message = "The user didn't have enough energy.";
}

void EnergyManagerDalMobile::SetEnergy(std::int32_t energy) {
    EnergyChangedNotification notification;
    notification.updatedEnergyAvatar = std::make_shared<EnergyAvatar>();
    // The copy comes first, or it would overwrite the two fields set below.
    platform::CopyFields(*mManager.CurrentEnergy(), *notification.updatedEnergyAvatar);
    notification.updatedEnergyAvatar->avatarId = core::SelectedAvatarId();
    notification.updatedEnergyAvatar->energy = energy;
    mManager.OnEnergyChangedNotification(notification);
}

}  // namespace driftpeak::project
