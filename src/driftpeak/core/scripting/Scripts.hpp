// Scripts, as their file holds them: lists of actions that run one after the other. Their conditions are
// kept, but nobody looks at them.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

// An action changes the game; a boolean operand is true or false.
enum class ScriptOperandTypes : std::int32_t { ACTION = -2, BOOLEAN = -1 };
inline constexpr common::EnumRow<ScriptOperandTypes> SCRIPT_OPERAND_TYPES[] = {
    {ScriptOperandTypes::ACTION, "ACTION", 1307116034},
    {ScriptOperandTypes::BOOLEAN, "BOOLEAN", 1307116033},
};
constexpr auto EnumRows(ScriptOperandTypes) { return std::span(SCRIPT_OPERAND_TYPES); }

// All are boolean.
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
inline constexpr common::EnumRow<ScriptOperands> SCRIPT_OPERANDS[] = {
    {ScriptOperands::NOT, "NOT", 1308081244},
    {ScriptOperands::GIVE_BUNDLE, "GIVE_BUNDLE", 1308081243},
    {ScriptOperands::EQUAL, "EQUAL", 1306272298},
    {ScriptOperands::LOWER, "LOWER", 1306272297},
    {ScriptOperands::GREATER, "GREATER", 1306272296},
    {ScriptOperands::FALSE, "FALSE", 1306272295},
    {ScriptOperands::TRUE, "TRUE", 1306272294},
    {ScriptOperands::AND, "AND", 1306272293},
    {ScriptOperands::OR, "OR", 1306272292},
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
    std::int32_t actionZoneId = 0;  // where to
};

struct Script : platform::Record {
    RECORD(Script)
    std::int32_t id = 0;
    std::vector<std::shared_ptr<ScriptCondition>> conditions;
    std::vector<std::shared_ptr<ScriptAction>> actions;
};

void RegisterScriptRecords();

}  // namespace driftpeak::core
