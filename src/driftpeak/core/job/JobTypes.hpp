// The jobs that avatars can have. The game lists them, and reads them nowhere.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

enum class JobTypes : std::int32_t { VENDOR = -2, BANKER = -1, NONE = 0 };
inline constexpr common::EnumRow<JobTypes> JOB_TYPES[] = {
    ENUM_ROW(JobTypes, VENDOR, 1287416053),
    ENUM_ROW(JobTypes, BANKER, 1287416052),
    ENUM_ROW(JobTypes, NONE, 1287416051),
};
constexpr auto EnumRows(JobTypes) { return std::span(JOB_TYPES); }

}  // namespace driftpeak::core
