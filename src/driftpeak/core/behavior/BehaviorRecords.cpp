/*
 * Describes the behaviour and component records to the record system, all in one package that
 * RegisterBehaviorRecords registers.
 */
#include "driftpeak/core/behavior/BehaviorRecords.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

static platform::RecordPackage BEHAVIOR("com.ziruvurizor.driftpeak.core.behavior.amf");

// The four kinds of behaviour name Behavior as their base and list only the id that they add. The
// id and behaviorTypeId that they share are described once, on Behavior's own line, so a field
// common to all four belongs there.
DESCRIBE_RECORD(BehaviorType, Record, BEHAVIOR, id, resourceName, enumName, description)
DESCRIBE_RECORD(Behavior, Record, BEHAVIOR, id, behaviorTypeId)
DESCRIBE_RECORD(AvatarBehavior, Behavior, BEHAVIOR, avatarId)
DESCRIBE_RECORD(AvatarTemplateBehavior, Behavior, BEHAVIOR, avatarTemplateId)
DESCRIBE_RECORD(ItemBehavior, Behavior, BEHAVIOR, itemId)
DESCRIBE_RECORD(ItemTemplateBehavior, Behavior, BEHAVIOR, itemTemplateId)
DESCRIBE_RECORD(ComponentType, Record, BEHAVIOR, id, resourceName, enumName, description)
DESCRIBE_RECORD(ComponentTemplate, Record, BEHAVIOR, id, componentTypeId, resourceName, resourceDescription)
DESCRIBE_RECORD(Component, Record, BEHAVIOR, id, componentTemplateId, behaviorId)
DESCRIBE_RECORD(ComponentTemplateGroup, Record, BEHAVIOR)
DESCRIBE_RECORD(ComponentTemplateToComponentTemplateGroup, Record, BEHAVIOR)

void RegisterBehaviorRecords() { BEHAVIOR.Register(); }

}  // namespace driftpeak::core
