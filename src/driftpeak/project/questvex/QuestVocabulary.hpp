// The vocabulary of quests: what players do, and how it counts.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::project {

// What the player has done, as every domain reports it.
enum class ActionTypes : std::int32_t {
    DUEL = 1,
    TUTORIAL = 2,
    NODE_COMPLETED = 3,
    BUY_CARD = 4,
    EARN_CARD = 5,
    OWN_CARD = 6,
    EARN_VEX_COINS = 7,
    PLAY_FRIEND = 8,
    WIN_FRIEND = 9,
    HAVE_CURRENCY = 10,
    SELL_CARD = 11,
    WIN_AMBUSH = 12,
    USE_FRIEND = 13,
    COLLECT_TREASURE = 14,
    HAVE_STARS = 15,
    HAVE_SHINY_STARS = 16,
    MAKE_CRAFT = 17,
    DUEL_ARENA_WIN = 18,
    DUEL_ARENA_PLAY = 19,
    BUY_POWER_UP = 20,
    ARENA_SCORE_UPDATED = 21,
    BUY_LOOT = 22,
    REACH_CONTINENT = 23,
    BUY_CURRENCY = 24,
    HAVE_SERIE1_CARD = 25,
    COMPLETE_ALL_CHAPTER_STARS = 26,
    SAVE_DECK = 27,
};
inline constexpr common::EnumRow<ActionTypes> ACTION_TYPES[] = {
    {ActionTypes::DUEL, "DUEL", 1329962101},
    {ActionTypes::TUTORIAL, "TUTORIAL", 1331822222},
    {ActionTypes::NODE_COMPLETED, "NODE_COMPLETED"},
    {ActionTypes::BUY_CARD, "BUY_CARD", 1332248310},
    {ActionTypes::EARN_CARD, "EARN_CARD", 1332248581},
    {ActionTypes::OWN_CARD, "OWN_CARD", 1332335042},
    {ActionTypes::EARN_VEX_COINS, "EARN_VEX_COINS", 1332335793},
    {ActionTypes::PLAY_FRIEND, "PLAY_FRIEND"},
    {ActionTypes::WIN_FRIEND, "WIN_FRIEND"},
    {ActionTypes::HAVE_CURRENCY, "HAVE_CURRENCY"},
    {ActionTypes::SELL_CARD, "SELL_CARD"},
    {ActionTypes::WIN_AMBUSH, "WIN_AMBUSH"},
    {ActionTypes::USE_FRIEND, "USE_FRIEND"},
    {ActionTypes::COLLECT_TREASURE, "COLLECT_TREASURE"},
    {ActionTypes::HAVE_STARS, "HAVE_STARS"},
    {ActionTypes::HAVE_SHINY_STARS, "HAVE_SHINY_STARS"},
    {ActionTypes::MAKE_CRAFT, "MAKE_CRAFT"},
    {ActionTypes::DUEL_ARENA_WIN, "DUEL_ARENA_WIN"},
    {ActionTypes::DUEL_ARENA_PLAY, "DUEL_ARENA_PLAY"},
    {ActionTypes::BUY_POWER_UP, "BUY_POWER_UP"},
    {ActionTypes::ARENA_SCORE_UPDATED, "ARENA_SCORE_UPDATED"},
    {ActionTypes::BUY_LOOT, "BUY_LOOT"},
    {ActionTypes::REACH_CONTINENT, "REACH_CONTINENT"},
    {ActionTypes::BUY_CURRENCY, "BUY_CURRENCY"},
    {ActionTypes::HAVE_SERIE1_CARD, "HAVE_SERIE1_CARD"},
    {ActionTypes::COMPLETE_ALL_CHAPTER_STARS, "COMPLETE_ALL_CHAPTER_STARS"},
    {ActionTypes::SAVE_DECK, "SAVE_DECK"},
};
constexpr auto EnumRows(ActionTypes) { return std::span(ACTION_TYPES); }

// What a reported value means.
enum class QuestTargetTypes : std::int32_t {
    REPETITION = 1,
    FRONTEND_VALUE = 2,
    ITEM_TYPE = 3,
    ITEM_TEMPLATE_ID = 4,
    AREA_TEMPLATE_ID = 5,
    CONTAINER_TEMPLATE_ID_TO = 6,
    CONTAINER_TEMPLATE_ID_FROM = 7,
    QUANTITY = 8,
    AMOUNT = 9,
    WORLD_NODE_TEMPLATE_ID = 10,
};
inline constexpr common::EnumRow<QuestTargetTypes> QUEST_TARGET_TYPES[] = {
    {QuestTargetTypes::REPETITION, "REPETITION"},
    {QuestTargetTypes::FRONTEND_VALUE, "FRONTEND_VALUE"},
    {QuestTargetTypes::ITEM_TYPE, "ITEM_TYPE"},
    {QuestTargetTypes::ITEM_TEMPLATE_ID, "ITEM_TEMPLATE_ID"},
    {QuestTargetTypes::AREA_TEMPLATE_ID, "AREA_TEMPLATE_ID"},
    {QuestTargetTypes::CONTAINER_TEMPLATE_ID_TO, "CONTAINER_TEMPLATE_ID_TO"},
    {QuestTargetTypes::CONTAINER_TEMPLATE_ID_FROM, "CONTAINER_TEMPLATE_ID_FROM"},
    {QuestTargetTypes::QUANTITY, "QUANTITY"},
    {QuestTargetTypes::AMOUNT, "AMOUNT"},
    {QuestTargetTypes::WORLD_NODE_TEMPLATE_ID, "WORLD_NODE_TEMPLATE_ID"},
};
constexpr auto EnumRows(QuestTargetTypes) { return std::span(QUEST_TARGET_TYPES); }

enum class QuestTypes : std::int32_t {
    UNIQUE = 1,  // objectives, which players see in their list
    DAILY = 2,
    DAILY_ARENA = 3,   // starts anew each day
    WEEKLY_ARENA = 4,  // starts anew with the arena's week
    CHALLENGE = 5,
    HIDDEN_UNIQUE = 6,
};
inline constexpr common::EnumRow<QuestTypes> QUEST_TYPES[] = {
    {QuestTypes::UNIQUE, "UNIQUE"},           {QuestTypes::DAILY, "DAILY"},
    {QuestTypes::DAILY_ARENA, "DAILY_ARENA"}, {QuestTypes::WEEKLY_ARENA, "WEEKLY_ARENA"},
    {QuestTypes::CHALLENGE, "CHALLENGE"},     {QuestTypes::HIDDEN_UNIQUE, "HIDDEN_UNIQUE"},
};
constexpr auto EnumRows(QuestTypes) { return std::span(QUEST_TYPES); }

// How a reported value changes the value of a target.
enum class OperationTypes : std::int32_t {
    ADDITION = 1,
    SUBSTRACTION = 2,
    REPLACEMENT = 3,
};
inline constexpr common::EnumRow<OperationTypes> OPERATION_TYPES[] = {
    {OperationTypes::ADDITION, "ADDITION"},
    {OperationTypes::SUBSTRACTION, "SUBSTRACTION"},
    {OperationTypes::REPLACEMENT, "REPLACEMENT"},
};
constexpr auto EnumRows(OperationTypes) { return std::span(OPERATION_TYPES); }

// How a target's value is compared with that of its definition. If the comparison holds, the target is
// reached.
enum class ComparisonTypes : std::int32_t {
    EQUAL = 1,
    GREATER_EQUAL = 2,
    SMALLER_EQUAL = 3,
};
inline constexpr common::EnumRow<ComparisonTypes> COMPARISON_TYPES[] = {
    {ComparisonTypes::EQUAL, "EQUAL"},
    {ComparisonTypes::GREATER_EQUAL, "GREATER_EQUAL"},
    {ComparisonTypes::SMALLER_EQUAL, "SMALLER_EQUAL"},
};
constexpr auto EnumRows(ComparisonTypes) { return std::span(COMPARISON_TYPES); }

// When a dialog of a quest is shown.
enum class DialogTypes : std::int32_t { BEFORE = 1, AFTER = 2 };
inline constexpr common::EnumRow<DialogTypes> DIALOG_TYPES[] = {
    {DialogTypes::BEFORE, "BEFORE"},
    {DialogTypes::AFTER, "AFTER"},
};
constexpr auto EnumRows(DialogTypes) { return std::span(DIALOG_TYPES); }

// Quests that other domains ask for by their template's id.
enum class ImportantQuests : std::int32_t {
    SPELL_TUTORIAL_QUEST = 52,     // until it is done, story duels have no spells
    POWER_UP_TUTORIAL_QUEST = 62,  // until it is done, story duels have no power-ups
};

}  // namespace driftpeak::project
