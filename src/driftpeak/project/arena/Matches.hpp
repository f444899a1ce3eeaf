// The records of the arena: the player's set of opponents, and how the player has done there.
#pragma once

#include <algorithm>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::project {

enum class MatchResultTypes : std::int32_t {
    PENDING = 1,
    STARTED = 2,  // known to the device only
    VICTORY = 3,
    DEFEAT = 4,
};
inline constexpr common::EnumRow<MatchResultTypes> MATCH_RESULT_TYPES[] = {
    ENUM_ROW(MatchResultTypes, PENDING),
    ENUM_ROW(MatchResultTypes, STARTED),
    ENUM_ROW(MatchResultTypes, VICTORY),
    ENUM_ROW(MatchResultTypes, DEFEAT),
};
constexpr auto EnumRows(MatchResultTypes) { return std::span(MATCH_RESULT_TYPES); }

// How many wins in a row a player has: the more, the more points the next one brings.
enum class BonusTypes : std::int32_t { STAGE1, STAGE2, STAGE3, STAGE4, STAGE5, STAGE6 };

}  // namespace driftpeak::project

template <>
struct common::EnumRow<driftpeak::project::BonusTypes> {
    driftpeak::project::BonusTypes id;
    std::string_view enumName;
    std::int32_t multiplier;  // how many times the usual points a win brings on this stage
};

namespace driftpeak::project {

inline constexpr common::EnumRow<BonusTypes> BONUS_TYPES[] = {
    ENUM_ROW(BonusTypes, STAGE1, 1), ENUM_ROW(BonusTypes, STAGE2, 2),  ENUM_ROW(BonusTypes, STAGE3, 4),
    ENUM_ROW(BonusTypes, STAGE4, 8), ENUM_ROW(BonusTypes, STAGE5, 16), ENUM_ROW(BonusTypes, STAGE6, 16),
};
constexpr auto EnumRows(BonusTypes) { return std::span(BONUS_TYPES); }

// The multiplier of a stage, by its id. Beyond the last stage, it stays the same.
constexpr std::int32_t GetMultiplier(std::int32_t bonusTypeId) {
    return BONUS_TYPES[std::clamp(bonusTypeId, 0, static_cast<std::int32_t>(BonusTypes::STAGE6))].multiplier;
}

// One opponent: another player's deck.
struct DuelArena : platform::Record {
    RECORD(DuelArena)
    double externalId = platform::UNSET;  // the opponent's number in the social network
    std::vector<std::int32_t> cardTemplatesId;
    MatchResultTypes matchResultId{};
    std::int32_t opponentScore = 0;
    std::int32_t matchScore = 0;
    std::string firstName;
    std::string lastName;
    std::string picUrl;
};

struct Matches : platform::Record {
    RECORD(Matches)
    double externalId = platform::UNSET;  // the player's own number in the social network
    std::vector<std::shared_ptr<DuelArena>> duels;
    std::optional<platform::Date> lastDateGenerated;
    std::int32_t bonusTypeId = 0;  // one of `BonusTypes`
};

struct PlayerRegistry : platform::Record {
    RECORD(PlayerRegistry)
    double externalId = platform::UNSET;
    std::vector<std::int32_t> cardTemplatesId;  // the player's deck, as the server has it
    std::int32_t score = 0;
    std::int32_t victories = 0;
    std::int32_t defeat = 0;
    std::int32_t aiVictories = 0;  // how often the player's deck won when others fought it
    std::int32_t aiDefeat = 0;
};

void RegisterArenaRecords();

}  // namespace driftpeak::project
