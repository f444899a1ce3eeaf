// What a server of the zone is for.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

enum class ServerTypes : std::int32_t { TOOL = -2, GAME = -1, NONE = 0 };
inline constexpr common::EnumRow<ServerTypes> SERVER_TYPES[] = {
    ENUM_ROW(ServerTypes, TOOL),
    ENUM_ROW(ServerTypes, GAME),
    ENUM_ROW(ServerTypes, NONE),
};
constexpr auto EnumRows(ServerTypes) { return std::span(SERVER_TYPES); }

}  // namespace driftpeak::core
