// What happens to those who walk in the isometric world.
#pragma once

#include "driftpeak/core/world/WorldMessages.hpp"
#include "framework/iso/scene/Geometry.hpp"
#include "util/event/GenericEvent.hpp"

namespace framework {

class WorldManagerEvent : public util::GenericEvent {
public:
    // An avatar has stopped: most often, as it has arrived.
    static constexpr platform::EventType PATH_COMPLETE = "PATH_COMPLETE";
    // The server has told which avatars are near.
    static constexpr platform::EventType ON_GET_NEARBY_LIST = "WorldManagerEvent_ON_GET_NEARBY_LIST";

    using GenericEvent::GenericEvent;

    GeometryPointer isoGeometry;
    std::vector<std::shared_ptr<driftpeak::core::NearbyAvatar>> nearbyAvatars;
};

}  // namespace framework
