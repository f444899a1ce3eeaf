/*
 * Carries out a teleport script action by finding the action's zone among the objects of the shown
 * world and putting the selected avatar at its middle.
 */
#include "framework/world/actionzone/TeleportBehaviour.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "framework/world/WorldManager.hpp"
#include "framework/world/actionzone/ActionZoneBO.hpp"

namespace framework {

void TeleportBehaviour::Execute() {
    ScriptActionAbstract::Execute();
    const auto action = std::dynamic_pointer_cast<driftpeak::core::TeleportAction>(Info());
    auto* const worlds = common::FindManager<WorldManager>();
    const auto avatar = std::dynamic_pointer_cast<AvatarIso>(
        common::ManagerA::Require<driftpeak::core::AvatarManager>().GetSelectedAvatar());
    // The cast is also a check: an id that belongs to some other kind of object gives null, as do
    // a missing action and a missing world manager.
    const auto zone = action && worlds ? std::dynamic_pointer_cast<ActionZoneBO>(
                                             worlds->GetWorld().GetSceneObjectById(action->actionZoneId))
                                       : nullptr;
    if (!avatar || !zone) return OnError();
    worlds->ForceAvatarPosition(zone->Middle(), *avatar);
    OnCompleted();
}

}  // namespace framework
