// The failures that engine events carry. The server numbers its refusals of a login in the same way.
#pragma once

#include <cstdint>
#include <string>

namespace common {

// The codes are plain integers, so a number without a name here can be passed on and localized
// too. The numbering has gaps: 9, 12 to 14, 24, 25 and 29 have no name.
class EEngineErrorCode {
public:
    EEngineErrorCode() = delete;

    // Negative because 0 is already a failure, so a test for zero doesn't tell whether something
    // went wrong.
    static constexpr std::int32_t NONE = -1;
    // Engine reports this one whenever a start-up step fails, whichever step it was.
    static constexpr std::int32_t ERROR_FATAL_ERROR = 0;
    static constexpr std::int32_t ERROR_UNABLE_TO_CONNECT_TO_ANY_SERVER = 1;
    static constexpr std::int32_t ERROR_CONNECTION_TO_SERVER_FAILED = 2;
    static constexpr std::int32_t ERROR_LOGIN_FAILED = 3;
    // The player reads the same text for this as for 11; only code can tell the two apart.
    static constexpr std::int32_t ERROR_LOGIN_FAILED_WRONG_PASSWORD = 4;
    // Has no entry in the table of texts and gets the general one, while 6, 7 and 8 share
    // CONNECTION_SERVER_FAILED.
    static constexpr std::int32_t ERROR_UNABLE_TO_LOAD_CONFIG_FILE = 5;
    static constexpr std::int32_t ERROR_UNABLE_TO_INIT_UTIL = 6;
    static constexpr std::int32_t ERROR_CONFIG_FILE_INVALID = 7;
    static constexpr std::int32_t ERROR_CHANNEL_LIST_FILE_INVALID = 8;
    static constexpr std::int32_t ERROR_COULD_NOT_JOINED_REQUESTED_ZONE = 10;
    static constexpr std::int32_t ERROR_LOGIN_FAILED_WRONG_USERNAME_OR_PASSWORD = 11;
    // From here to 18, the key of the text equals the name of the code.
    static constexpr std::int32_t UNABLE_RETREIVE_GAME_VAR = 15;
    static constexpr std::int32_t WRONG_FORMAT_FOR_GAME_VAR = 16;
    static constexpr std::int32_t UNABLE_LOAD_QMV = 17;
    static constexpr std::int32_t GAME_QMV_CORRUPTED = 18;
    // From here on, no code has a text of its own: LocalizeError gives 19 to 39 the general one.
    static constexpr std::int32_t ERROR_UNABLE_TO_GET_KEY = 19;
    static constexpr std::int32_t ERROR_SECURITY_INVALID_PACKET = 20;
    static constexpr std::int32_t ERROR_SECURITY_PACKET_ALTERED = 21;
    static constexpr std::int32_t ERROR_SECURITY_PACKET_RECEIVED_TWICE = 22;
    static constexpr std::int32_t ERROR_LOGIN_BANNED = 23;
    static constexpr std::int32_t ERROR_LOGIN_IDLE = 26;
    static constexpr std::int32_t ERROR_ZONE_SERVER_FULL = 27;
    static constexpr std::int32_t ERROR_ZONE_NOT_ACTIVE = 28;
    static constexpr std::int32_t ERROR_NOT_CONNECTED = 30;
    static constexpr std::int32_t ERROR_LOST_CONNECTION_GAME_SERVER_LOGGED = 31;
    static constexpr std::int32_t DISCONNECTED_SERVER_FULL = 32;
    static constexpr std::int32_t DISCONNECT_BY_DISPOSE = 33;
    static constexpr std::int32_t DISCONNECT_BY_INVALID_RAW_DATA = 34;
    static constexpr std::int32_t DISCONNECT_BY_CONNETION_CLOSED = 35;
    static constexpr std::int32_t DISCONNECT_BY_PING_EXCEPTION = 36;
    static constexpr std::int32_t DISCONNECT_BY_IDLE_NOT_CONNECTED = 37;
    static constexpr std::int32_t DISCONNECT_BY_IDLE_NOT_LOGGED = 38;
    static constexpr std::int32_t DISCONNECT_BY_IDLE_LOGGED = 39;

    // The text that tells the player of a failure. Any number has one.
    static std::string LocalizeError(std::int32_t code);
};

}  // namespace common
