// Scripts, as their file holds them: lists of actions that run one after the other. Their conditions are
// kept, but nobody looks at them.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

// An action changes the game; a boolean operand is true or false.
enum class ScriptOperandTypes : std::int32_t { ACTION = -2, BOOLEAN = -1 };
inline constexpr common::EnumRow<ScriptOperandTypes> SCRIPT_OPERAND_TYPES[] = {
    ENUM_ROW(ScriptOperandTypes, ACTION, 1307116034),
    ENUM_ROW(ScriptOperandTypes, BOOLEAN, 1307116033),
};
constexpr auto EnumRows(ScriptOperandTypes) { return std::span(SCRIPT_OPERAND_TYPES); }

// All these operands are boolean.
enum class ScriptOperands : std::int32_t {
    NOT = -9,
    GIVE_BUNDLE = -8,
    EQUAL = -7,
    LOWER = -6,
    GREATER = -5,
    FALSE = -4,
    TRUE = -3,
    AND = -2,
    OR = -1,
};

}  // namespace driftpeak::core

template <>
struct common::EnumRow<driftpeak::core::ScriptOperands> {
    driftpeak::core::ScriptOperands id;
    std::string_view enumName;
    double resourceNameId;
    // The class that a game which looks at conditions has for the operand. Its name is the operand's own.
    std::string_view canonicalClassName;

    constexpr std::string_view OperandName() const {
        return canonicalClassName.substr(canonicalClassName.rfind('.') + 1);
    }
};

namespace driftpeak::core {

inline constexpr common::EnumRow<ScriptOperands> SCRIPT_OPERANDS[] = {
    ENUM_ROW(ScriptOperands, NOT, 1308081244, "com.ziruvurizor.driftpeak.core.scripting.bol.operand.Not"),
    ENUM_ROW(ScriptOperands, GIVE_BUNDLE, 1308081243,
             "com.ziruvurizor.driftpeak.project.scripting.bol.operand.GiveBundle"),
    ENUM_ROW(ScriptOperands, EQUAL, 1306272298, "com.ziruvurizor.driftpeak.core.scripting.bol.operand.Equal"),
    ENUM_ROW(ScriptOperands, LOWER, 1306272297,
             "com.ziruvurizor.driftpeak.core.scripting.bol.operand.LowerThan"),
    ENUM_ROW(ScriptOperands, GREATER, 1306272296,
             "com.ziruvurizor.driftpeak.core.scripting.bol.operand.GreaterThan"),
    ENUM_ROW(ScriptOperands, FALSE, 1306272295, "com.ziruvurizor.driftpeak.core.scripting.bol.operand.False"),
    ENUM_ROW(ScriptOperands, TRUE, 1306272294, "com.ziruvurizor.driftpeak.core.scripting.bol.operand.True"),
    ENUM_ROW(ScriptOperands, AND, 1306272293, "com.ziruvurizor.driftpeak.core.scripting.bol.operand.And"),
    ENUM_ROW(ScriptOperands, OR, 1306272292, "com.ziruvurizor.driftpeak.core.scripting.bol.operand.Or"),
};
constexpr auto EnumRows(ScriptOperands) { return std::span(SCRIPT_OPERANDS); }

struct ScriptOperand : platform::Record {
    RECORD(ScriptOperand)
    ScriptOperandTypes scriptOperandTypeId{};
};
struct ScriptCondition : platform::Record {
    RECORD(ScriptCondition)
    std::shared_ptr<ScriptOperand> scriptOperandLeft;
    ScriptOperands scriptOperatorId{};
    std::shared_ptr<ScriptOperand> scriptOperandRight;
};
// A condition within a condition.
struct ScriptConditionOperand : ScriptOperand {
    RECORD(ScriptConditionOperand)
    std::shared_ptr<ScriptOperand> scriptOperandLeft;
    ScriptOperands scriptOperatorId{};
    std::shared_ptr<ScriptOperand> scriptOperandRight;
};

// What an action does is decided by its class.
struct ScriptAction : platform::Record {
    RECORD(ScriptAction)
    std::int32_t scriptActionTypeId = 0;
};
struct TeleportAction : ScriptAction {
    RECORD(TeleportAction)
    std::int32_t actionZoneId = 0;  // the zone to which the avatar goes
};

struct Script : platform::Record {
    RECORD(Script)
    std::int32_t id = 0;
    std::vector<std::shared_ptr<ScriptCondition>> conditions;
    std::vector<std::shared_ptr<ScriptAction>> actions;
};

void RegisterScriptRecords();

}  // namespace driftpeak::core
