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

}  // namespace driftpeak::project

template <>
struct common::EnumRow<driftpeak::project::ActionTypes> {
    driftpeak::project::ActionTypes id;
    std::string_view enumName;
    double resourceNameId = 0;
    bool isFrontEnd = false;  // only the client notices this action
};

namespace driftpeak::project {

inline constexpr common::EnumRow<ActionTypes> ACTION_TYPES[] = {
    ENUM_ROW(ActionTypes, DUEL, 1329962101),
    ENUM_ROW(ActionTypes, TUTORIAL, 1331822222),
    ENUM_ROW(ActionTypes, NODE_COMPLETED),
    ENUM_ROW(ActionTypes, BUY_CARD, 1332248310),
    ENUM_ROW(ActionTypes, EARN_CARD, 1332248581),
    ENUM_ROW(ActionTypes, OWN_CARD, 1332335042),
    ENUM_ROW(ActionTypes, EARN_VEX_COINS, 1332335793),
    ENUM_ROW(ActionTypes, PLAY_FRIEND),
    ENUM_ROW(ActionTypes, WIN_FRIEND),
    ENUM_ROW(ActionTypes, HAVE_CURRENCY),
    ENUM_ROW(ActionTypes, SELL_CARD),
    ENUM_ROW(ActionTypes, WIN_AMBUSH),
    ENUM_ROW(ActionTypes, USE_FRIEND),
    ENUM_ROW(ActionTypes, COLLECT_TREASURE),
    ENUM_ROW(ActionTypes, HAVE_STARS),
    ENUM_ROW(ActionTypes, HAVE_SHINY_STARS),
    ENUM_ROW(ActionTypes, MAKE_CRAFT),
    ENUM_ROW(ActionTypes, DUEL_ARENA_WIN),
    ENUM_ROW(ActionTypes, DUEL_ARENA_PLAY),
    ENUM_ROW(ActionTypes, BUY_POWER_UP),
    ENUM_ROW(ActionTypes, ARENA_SCORE_UPDATED),
    ENUM_ROW(ActionTypes, BUY_LOOT),
    ENUM_ROW(ActionTypes, REACH_CONTINENT),
    ENUM_ROW(ActionTypes, BUY_CURRENCY),
    ENUM_ROW(ActionTypes, HAVE_SERIE1_CARD),
    ENUM_ROW(ActionTypes, COMPLETE_ALL_CHAPTER_STARS),
    ENUM_ROW(ActionTypes, SAVE_DECK, 0, true),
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
    ENUM_ROW(QuestTargetTypes, REPETITION),
    ENUM_ROW(QuestTargetTypes, FRONTEND_VALUE),
    ENUM_ROW(QuestTargetTypes, ITEM_TYPE),
    ENUM_ROW(QuestTargetTypes, ITEM_TEMPLATE_ID),
    ENUM_ROW(QuestTargetTypes, AREA_TEMPLATE_ID),
    ENUM_ROW(QuestTargetTypes, CONTAINER_TEMPLATE_ID_TO),
    ENUM_ROW(QuestTargetTypes, CONTAINER_TEMPLATE_ID_FROM),
    ENUM_ROW(QuestTargetTypes, QUANTITY),
    ENUM_ROW(QuestTargetTypes, AMOUNT),
    ENUM_ROW(QuestTargetTypes, WORLD_NODE_TEMPLATE_ID),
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
    ENUM_ROW(QuestTypes, UNIQUE),       ENUM_ROW(QuestTypes, DAILY),     ENUM_ROW(QuestTypes, DAILY_ARENA),
    ENUM_ROW(QuestTypes, WEEKLY_ARENA), ENUM_ROW(QuestTypes, CHALLENGE), ENUM_ROW(QuestTypes, HIDDEN_UNIQUE),
};
constexpr auto EnumRows(QuestTypes) { return std::span(QUEST_TYPES); }

// How a reported value changes the value of a target.
enum class OperationTypes : std::int32_t {
    ADDITION = 1,
    SUBSTRACTION = 2,
    REPLACEMENT = 3,
};

}  // namespace driftpeak::project

template <>
struct common::EnumRow<driftpeak::project::OperationTypes> {
    driftpeak::project::OperationTypes id;
    std::string_view enumName;
    bool isCummulative;  // a value counts even if it doesn't reach the target
};

namespace driftpeak::project {

inline constexpr common::EnumRow<OperationTypes> OPERATION_TYPES[] = {
    ENUM_ROW(OperationTypes, ADDITION, true),
    ENUM_ROW(OperationTypes, SUBSTRACTION, true),
    ENUM_ROW(OperationTypes, REPLACEMENT, false),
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
    ENUM_ROW(ComparisonTypes, EQUAL),
    ENUM_ROW(ComparisonTypes, GREATER_EQUAL),
    ENUM_ROW(ComparisonTypes, SMALLER_EQUAL),
};
constexpr auto EnumRows(ComparisonTypes) { return std::span(COMPARISON_TYPES); }

// When a dialog of a quest is shown.
enum class DialogTypes : std::int32_t { BEFORE = 1, AFTER = 2 };
inline constexpr common::EnumRow<DialogTypes> DIALOG_TYPES[] = {
    ENUM_ROW(DialogTypes, BEFORE),
    ENUM_ROW(DialogTypes, AFTER),
};
constexpr auto EnumRows(DialogTypes) { return std::span(DIALOG_TYPES); }

// Quests that other domains ask for by their template's id.
enum class EImportantQuestsTemplateIds : std::int32_t {
    SPELL_TUTORIAL_QUEST = 52,         // until it is done, story duels have no spells
    POWER_UP_TUTORIAL_QUEST = 62,      // until it is done, story duels have no power-ups
    DECK_BUILDER_TUTORIAL_QUEST = 83,  // opens the deck builder
    FRIEND_DUEL_QUEST = 52,
    // With these, the ready-made decks are offered.
    STARTER_PACK_OFFER_01 = 101,
    STARTER_PACK_OFFER_02 = 117,
    STARTER_PACK_OFFER_03 = 128,
    STARTER_PACK_OFFER_04 = 139,
    STARTER_PACK_OFFER_05 = 153,
    STARTER_PACK_OFFER_06 = 170,
    STARTER_PACK_OFFER_07 = 189,
};

// The deck that is offered with a quest, as `EStarterPack` counts them; 0 for none.
constexpr std::int32_t GetStarterPackIdByQuestTemplateId(std::int32_t questTemplateId) {
    using enum EImportantQuestsTemplateIds;
    constexpr EImportantQuestsTemplateIds OFFERS[] = {
        STARTER_PACK_OFFER_01, STARTER_PACK_OFFER_02, STARTER_PACK_OFFER_03, STARTER_PACK_OFFER_04,
        STARTER_PACK_OFFER_05, STARTER_PACK_OFFER_06, STARTER_PACK_OFFER_07};
    const auto* const offer = std::ranges::find(OFFERS, EImportantQuestsTemplateIds{questTemplateId});
    return offer == std::end(OFFERS) ? 0 : static_cast<std::int32_t>(offer - OFFERS) + 1;
}

}  // namespace driftpeak::project
