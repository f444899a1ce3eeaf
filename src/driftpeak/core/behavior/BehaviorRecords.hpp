// How the server describes what avatars and items can do: a behaviour of some type, made up of components.
// The game reads none of it yet.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/resource/BasicResourceDetail.hpp"

namespace driftpeak::core {

// The two texts are plain strings, but the name is a pointer to a resource, null until filled in.
struct BehaviorType : platform::Record {
    RECORD(BehaviorType)
    std::int32_t id = 0;
    std::shared_ptr<BasicResourceDetail> resourceName;
    std::string enumName;
    std::string description;
};
// Refers to its type by number, not by pointer, so a reader has to look the type up and allow for
// finding none.
struct Behavior : platform::Record {
    RECORD(Behavior)
    std::int32_t id = 0;
    std::int32_t behaviorTypeId = 0;
};
// This and the next three differ only in whose id they add: an avatar, an avatar template, an item
// or an item template.
struct AvatarBehavior : Behavior {
    RECORD(AvatarBehavior)
    std::int32_t avatarId = 0;
};
struct AvatarTemplateBehavior : Behavior {
    RECORD(AvatarTemplateBehavior)
    std::int32_t avatarTemplateId = 0;
};
struct ItemBehavior : Behavior {
    RECORD(ItemBehavior)
    std::int32_t itemId = 0;
};
struct ItemTemplateBehavior : Behavior {
    RECORD(ItemTemplateBehavior)
    std::int32_t itemTemplateId = 0;
};

struct ComponentType : platform::Record {
    RECORD(ComponentType)
    std::int32_t id = 0;
    std::shared_ptr<BasicResourceDetail> resourceName;
    std::string enumName;
    std::string description;
};
struct ComponentTemplate : platform::Record {
    RECORD(ComponentTemplate)
    std::int32_t id = 0;
    std::int32_t componentTypeId = 0;
    std::shared_ptr<BasicResourceDetail> resourceName;
    std::shared_ptr<BasicResourceDetail> resourceDescription;
};
// Joins a template to a behaviour by their ids: with componentTemplateId 4 and behaviorId 9, it
// puts template 4 into behaviour 9. Several components can carry the same behaviorId.
struct Component : platform::Record {
    RECORD(Component)
    std::int32_t id = 0;
    std::int32_t componentTemplateId = 0;
    std::int32_t behaviorId = 0;
};
// Has no fields of its own, and neither has the record after it.
struct ComponentTemplateGroup : platform::Record {
    RECORD(ComponentTemplateGroup)
};
struct ComponentTemplateToComponentTemplateGroup : platform::Record {
    RECORD(ComponentTemplateToComponentTemplateGroup)
};

void RegisterBehaviorRecords();

}  // namespace driftpeak::core
