// How a duel ended, as it is reported and saved.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::project {

enum class EDuelResult : std::int32_t {
    WIN_RESULT = 0,
    LOSE_RESULT = 1,
    FORFEIT_RESULT = 2,
    SKIP_RESULT = 3,  // counts as won, but earns no star
    TRY_AGAIN_RESULT = 4,
};
inline constexpr common::EnumRow<EDuelResult> DUEL_RESULTS[] = {
    {EDuelResult::WIN_RESULT, "WIN"},
    {EDuelResult::LOSE_RESULT, "LOSE"},
    {EDuelResult::FORFEIT_RESULT, "FORFEIT"},
    {EDuelResult::SKIP_RESULT, "SKIP"},
    {EDuelResult::TRY_AGAIN_RESULT, "TRY_AGAIN"},
};
constexpr auto EnumRows(EDuelResult) { return std::span(DUEL_RESULTS); }

}  // namespace driftpeak::project
