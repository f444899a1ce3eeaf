// What a server's account service knows of a player beyond their name. The game itself decides nothing by it.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

enum class PlayerStates : std::int32_t { NONE = 0 };
// The array is inline, so all files that include this header share one copy of it.
inline constexpr common::EnumRow<PlayerStates> PLAYER_STATES[] = {ENUM_ROW(PlayerStates, NONE, 1287091736)};
// The argument's value is ignored; its type alone picks the overload. As the function stands in
// the enum's namespace, a template elsewhere finds it by argument-dependent lookup. The span stays
// valid because the array lives as long as the program.
constexpr auto EnumRows(PlayerStates) { return std::span(PLAYER_STATES); }

// No status has the value 0, so a value-initialized PlayerStatuses{} matches none of the rows.
// PlayerMembershipStatuses{}, by contrast, is DEFAULT.
enum class PlayerStatuses : std::int32_t { CANCELED = -4, ACTIVE = -3, TO_ACTIVATE = -2, BANNED = -1 };
// The numbers in these rows don't fit in 32 bits. A double still holds them exactly, as it does
// whole numbers up to 2^53.
inline constexpr common::EnumRow<PlayerStatuses> PLAYER_STATUSES[] = {
    ENUM_ROW(PlayerStatuses, CANCELED, 1286306769629),
    ENUM_ROW(PlayerStatuses, ACTIVE, 1286306769628),
    ENUM_ROW(PlayerStatuses, TO_ACTIVATE, 1286306769627),
    ENUM_ROW(PlayerStatuses, BANNED, 1286306769626),
};
constexpr auto EnumRows(PlayerStatuses) { return std::span(PLAYER_STATUSES); }

enum class PlayerMembershipStatuses : std::int32_t { GUEST = -1, DEFAULT = 0 };
inline constexpr common::EnumRow<PlayerMembershipStatuses> PLAYER_MEMBERSHIP_STATUSES[] = {
    ENUM_ROW(PlayerMembershipStatuses, GUEST, 1286395433),
    ENUM_ROW(PlayerMembershipStatuses, DEFAULT, 1286395432),
};
constexpr auto EnumRows(PlayerMembershipStatuses) { return std::span(PLAYER_MEMBERSHIP_STATUSES); }

// The kind of outside account that is linked to the player's own.
enum class PlayerExternalTypes : std::int32_t { FACEBOOK = -1, NONE = 0 };
inline constexpr common::EnumRow<PlayerExternalTypes> PLAYER_EXTERNAL_TYPES[] = {
    ENUM_ROW(PlayerExternalTypes, FACEBOOK, 1286395431),
    ENUM_ROW(PlayerExternalTypes, NONE, 1286395430),
};
constexpr auto EnumRows(PlayerExternalTypes) { return std::span(PLAYER_EXTERNAL_TYPES); }

// PlayerTelephoneTypes has a HOME of the same value; being enum classes, the two can't be mixed up
// without a cast.
enum class PlayerAddressTypes : std::int32_t { HOME = -1 };
inline constexpr common::EnumRow<PlayerAddressTypes> PLAYER_ADDRESS_TYPES[] = {
    ENUM_ROW(PlayerAddressTypes, HOME, 1287091735)};
constexpr auto EnumRows(PlayerAddressTypes) { return std::span(PLAYER_ADDRESS_TYPES); }

enum class PlayerTelephoneTypes : std::int32_t { HOME = -1 };
inline constexpr common::EnumRow<PlayerTelephoneTypes> PLAYER_TELEPHONE_TYPES[] = {
    ENUM_ROW(PlayerTelephoneTypes, HOME, 1287091737)};
constexpr auto EnumRows(PlayerTelephoneTypes) { return std::span(PLAYER_TELEPHONE_TYPES); }

// Why the account service refuses something.
enum class PlayerErrorCodes : std::int32_t {
    // These values are separate from PlayerStatuses: BANNED is -4 here and -1 there, so never cast
    // one to the other.
    INVALID_HASH = -9,
    NO_TIME_LEFT_TO_PLAY = -8,
    SERVER_NOT_ACTIVE = -7,
    SERVER_FULL = -6,
    IDLE = -5,
    BANNED = -4,
    NOT_ADMIN = -3,
    WRONG_PASSWORD = -2,
    WRONG_USERNAME = -1,
    // Zero is an error here and not success, and it is also what a value-initialized
    // PlayerErrorCodes{} gives.
    FATAL_ERROR = 0,
};

}  // namespace driftpeak::core

// These rows also describe the reason in words.
template <>
struct common::EnumRow<driftpeak::core::PlayerErrorCodes> {
    // A specialization replaces the general row completely, so the common members are declared
    // again. It must come before the first use of this row type, in the table below, and in a
    // namespace that encloses common; that is why driftpeak::core is closed and opened again.
    driftpeak::core::PlayerErrorCodes id;
    std::string_view enumName;
    double resourceNameId = 0;
    // Only refers to its text, so a row must be given a literal or something else that outlives
    // it.
    std::string_view description;
};

namespace driftpeak::core {

// Find a row by its id, not by using the code as an index: INVALID_HASH is -9 and stands at index
// 0, FATAL_ERROR is 0 and stands at index 9.
inline constexpr common::EnumRow<PlayerErrorCodes> PLAYER_ERROR_CODES[] = {
    ENUM_ROW(PlayerErrorCodes, INVALID_HASH, 1303320945,
             "An error occured while connecting to the server. Please try again."),
    ENUM_ROW(PlayerErrorCodes, NO_TIME_LEFT_TO_PLAY, 1303238671, "No more time left to play."),
    ENUM_ROW(PlayerErrorCodes, SERVER_NOT_ACTIVE, 1303238676, "This server is not active."),
    ENUM_ROW(PlayerErrorCodes, SERVER_FULL, 1303238675, "Server full."),
    ENUM_ROW(PlayerErrorCodes, IDLE, 1303238673, "Idle for too long."),
    ENUM_ROW(PlayerErrorCodes, BANNED, 1303238672, "This account is banned."),
    ENUM_ROW(PlayerErrorCodes, NOT_ADMIN, 1303238674, "Must be admin."),
    ENUM_ROW(PlayerErrorCodes, WRONG_PASSWORD, 1303238669, "Wrong password."),
    ENUM_ROW(PlayerErrorCodes, WRONG_USERNAME, 1303238670, "Wrong username."),
    ENUM_ROW(PlayerErrorCodes, FATAL_ERROR, 1303238668, "Fatal Error"),
};
constexpr auto EnumRows(PlayerErrorCodes) { return std::span(PLAYER_ERROR_CODES); }

}  // namespace driftpeak::core
