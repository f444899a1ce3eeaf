// What has changed in the campaign. An operation that fails tells nothing.
#pragma once

#include <cstdint>
#include <vector>

#include "platform/event/Event.hpp"

namespace driftpeak::project {

// Tells listeners which of the campaign's operations has finished, by a type and a list of ids.
// What the ids mean depends on the type, so listeners must check the type before they read the
// list. The manager leaves the list empty where it has no ids to name, and listeners then turn to
// its cache for the new state.
class WorldmapManagerEvent : public platform::Event {
public:
// Joins adjacent string literals at compile time, so the argument must itself be a literal.
#define WORLDMAP_EVENT(name) "com.ziruvurizor.driftpeak.project.worldmap.event.WorldmapManagerEvent::" name
    // Carries the map's id if the map was known.
    static constexpr platform::EventType GET_STORYMAP_RESPONSE = WORLDMAP_EVENT("GET_STORYMAP_RESPONSE");
    static constexpr platform::EventType GET_WORLDMAP_RESPONSE = WORLDMAP_EVENT("GET_WORLDMAP_RESPONSE");
    static constexpr platform::EventType COMPETE_STORYNODE_RESPONSE =
        WORLDMAP_EVENT("COMPETE_STORYNODE_RESPONSE");
    static constexpr platform::EventType UNLOCK_STORYNODE_RESPONSE =
        WORLDMAP_EVENT("UNLOCK_STORYNODE_RESPONSE");
    static constexpr platform::EventType UNLOCK_WORLDNODE_RESPONSE =
        WORLDMAP_EVENT("UNLOCK_WORLDNODE_RESPONSE");  // carries the nodes' template ids
    static constexpr platform::EventType WORLDNODE_COMPLETED_RESPONSE =
        WORLDMAP_EVENT("WORLDNODE_COMPLETED_RESPONSE");
    static constexpr platform::EventType GET_MAPPROGRESSION_RESPONSE =
        WORLDMAP_EVENT("GET_MAPPROGRESSION_RESPONSE");
    static constexpr platform::EventType ON_FRIEND_DUEL_COMPLETED =
        WORLDMAP_EVENT("ON_FRIEND_DUEL_COMPLETED");
#undef WORLDMAP_EVENT

    explicit WorldmapManagerEvent(platform::EventType type, std::vector<std::int32_t> mapIds = {})
        : Event(type), mapIdList(std::move(mapIds)) {}

    std::vector<std::int32_t> mapIdList;
};

}  // namespace driftpeak::project
