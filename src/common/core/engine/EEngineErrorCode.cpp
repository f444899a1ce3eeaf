/*
 * Finds the player's text for an error code: a table gives the key, and the localizer looks that
 * up in its "engine" section. Codes may share a key, and those outside the table share a general
 * one.
 */
#include "common/core/engine/EEngineErrorCode.hpp"

#include <algorithm>
#include <string_view>

#include "common/core/localization/ILocalizerManager.hpp"
#include "common/core/manager/ManagerA.hpp"

namespace common {

namespace {

struct ErrorText {
    std::int32_t code;
    // Not always the name of the code: ERROR_LOGIN_FAILED has the key LOGIN_FAILED.
    std::string_view key;
};

constexpr ErrorText ERROR_TEXTS[] = {
    {EEngineErrorCode::ERROR_FATAL_ERROR, "ERROR_FATAL_ERROR"},
    {EEngineErrorCode::ERROR_LOGIN_FAILED, "LOGIN_FAILED"},
    {EEngineErrorCode::ERROR_LOGIN_FAILED_WRONG_PASSWORD, "WRONG_USERNAME_OR_PASSWORD"},
    {EEngineErrorCode::ERROR_LOGIN_FAILED_WRONG_USERNAME_OR_PASSWORD, "WRONG_USERNAME_OR_PASSWORD"},
    {EEngineErrorCode::ERROR_UNABLE_TO_INIT_UTIL, "CONNECTION_SERVER_FAILED"},
    {EEngineErrorCode::ERROR_CONFIG_FILE_INVALID, "CONNECTION_SERVER_FAILED"},
    {EEngineErrorCode::ERROR_CHANNEL_LIST_FILE_INVALID, "CONNECTION_SERVER_FAILED"},
    {EEngineErrorCode::UNABLE_RETREIVE_GAME_VAR, "UNABLE_RETREIVE_GAME_VAR"},
    {EEngineErrorCode::WRONG_FORMAT_FOR_GAME_VAR, "WRONG_FORMAT_FOR_GAME_VAR"},
    {EEngineErrorCode::UNABLE_LOAD_QMV, "UNABLE_LOAD_QMV"},
    {EEngineErrorCode::GAME_QMV_CORRUPTED, "GAME_QMV_CORRUPTED"},
};
constexpr std::string_view ANY_OTHER_ERROR = "UNABLE_ESTABLISH_CONNECTION_SERVER";

}  // namespace

std::string EEngineErrorCode::LocalizeError(std::int32_t code) {
    auto* const localizer = ManagerA::GetManager<ILocalizerManager>();
    // The engine creates the localizer only in the course of its start-up, so an earlier failure
    // gets this fixed text.
    if (!localizer) return "...could not localize error code, localizer manager doesnt exist...";
    // An unlisted code leads to the end of the table: 2, for example, gets ANY_OTHER_ERROR.
    const auto* const text = std::ranges::find(ERROR_TEXTS, code, &ErrorText::code);
    return localizer->GetString("engine", text == std::end(ERROR_TEXTS) ? ANY_OTHER_ERROR : text->key);
}

}  // namespace common
