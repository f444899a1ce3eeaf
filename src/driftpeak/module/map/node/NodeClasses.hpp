// The classes that the scenes of the maps name for their nodes.
#pragma once

#include "driftpeak/module/map/node/DuelFriendNode.hpp"
#include "driftpeak/module/map/node/StoryNodes.hpp"
#include "driftpeak/module/map/node/TutorialNode.hpp"
#include "driftpeak/module/map/node/WorldNode.hpp"

namespace driftpeak::screen::map {

// The class name becomes part of the text key as it is written here, so renaming a class changes
// the name that the scenes must use.
#define NODE_CLASS(name) \
    { "com.ziruvurizor.driftpeak.module.map.node." #name, scrolling::CreateWorldObject<name> }
// A new node class needs an entry here and its header included above.
inline constexpr scrolling::WorldObjectClass NODE_CLASSES[] = {
    NODE_CLASS(TravelNode),   NODE_CLASS(TreasureNode),   NODE_CLASS(DuelNode),
    NODE_CLASS(TeleportNode), NODE_CLASS(StartNode),      NODE_CLASS(EndNode),
    NODE_CLASS(TutorialNode), NODE_CLASS(DuelFriendNode), NODE_CLASS(WorldNode),
};
#undef NODE_CLASS

}  // namespace driftpeak::screen::map
