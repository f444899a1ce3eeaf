/*
 * Describes the script records, each with its base and its own fields, in one package.
 * RegisterScriptRecords registers that package as a whole.
 */
#include "driftpeak/core/scripting/Scripts.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

static platform::RecordPackage SCRIPTING("com.ziruvurizor.driftpeak.core.scripting.amf");

// Inherited fields aren't repeated: ScriptConditionOperand lists three and has scriptOperandTypeId
// through its base.
DESCRIBE_RECORD(ScriptOperand, Record, SCRIPTING, scriptOperandTypeId)
DESCRIBE_RECORD(ScriptCondition, Record, SCRIPTING, scriptOperandLeft, scriptOperatorId, scriptOperandRight)
DESCRIBE_RECORD(ScriptConditionOperand, ScriptOperand, SCRIPTING, scriptOperandLeft, scriptOperatorId,
                scriptOperandRight)
DESCRIBE_RECORD(ScriptAction, Record, SCRIPTING, scriptActionTypeId)
DESCRIBE_RECORD(TeleportAction, ScriptAction, SCRIPTING, actionZoneId)
DESCRIBE_RECORD(Script, Record, SCRIPTING, id, conditions, actions)

void RegisterScriptRecords() { SCRIPTING.Register(); }

}  // namespace driftpeak::core
