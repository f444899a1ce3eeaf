// What the player has set on this device, and which things they have been shown already. None of it is part
// of their save.
//
//     GameSettings::GetInstance().Set(EGameSettings::MUSIC_MUTED, true);
//     if (GameSettings::GetInstance().Get(EGameSettings::MUSIC_MUTED)) …
#pragma once

#include <concepts>
#include <map>
#include <string>
#include <string_view>
#include <tuple>

#include "platform/base/Object.hpp"
#include "platform/record/Value.hpp"

namespace driftpeak::project {

template <class T>
struct Setting {
    std::string_view name;
    T defaultValue{};
};

// What a setting for an object or a list holds until it is set.
enum class EUnset { NOTHING, EMPTY_OBJECT, EMPTY_LIST };

struct EGameSettings {
    static constexpr Setting<double> MUSIC_VOLUME{"music_volume", 1};
    static constexpr Setting<double> SFX_VOLUME{"sfx_volume", 1};
    static constexpr Setting<bool> MUSIC_MUTED{"music_muted"};
    static constexpr Setting<bool> SFX_MUTED{"sfx_muted"};
    // The kind of deck with which the player duels: 0 attack, 1 defense, 2 balanced, 3 a deck of their own.
    static constexpr Setting<std::int32_t> SELECTED_DECK_TYPE{"selected_deck_type", 0};
    // The speed of duels: 1, 4 or 8.
    static constexpr Setting<std::int32_t> SELECTED_ANIM_SPEED{"selected_anim_speed", 4};
    static constexpr Setting<bool> ADVANTAGE_POPUP_ALREADY_DISPLAYED{"advantage_popup_already_displayed"};
    static constexpr Setting<bool> DECK_VALIDATION_POPUP_ENABLED{"deck_validation_popup_enabled", true};
    static constexpr Setting<bool> SERIES_2_UNLOCK{"series_2_unlock"};
    static constexpr Setting<bool> LIVE_PVP_TUTO_COMPLETED{"live_pvp_tuto_completed"};
    static constexpr Setting<std::string_view> LAST_NEWS_SEEN{"last_news_seen"};
    static constexpr Setting<std::string_view> APP_RATING_VERSION{"app_rating_version"};
    static constexpr Setting<std::int32_t> APP_RATING_LATER_INCREMENT{"app_rating_later_increment"};
    // These are times, in milliseconds since 1970.
    static constexpr Setting<double> LAST_POWERUP_IN_CONTEXT{"last_powerup_in_context"};
    static constexpr Setting<double> GUILD_DUEL_FEEDBACK_TIMESTAMP{"guild_duel_feedback_timestamp"};
    static constexpr Setting<bool> GUILD_DISPLAY_DUEL_FEEDBACK{"guild_display_duel_feedback", true};
    static constexpr Setting<bool> GUILD_DISPLAY_GUILD_WELCOME{"guild_display_guild_welcome", true};
    static constexpr Setting<EUnset> MAP_STORIES_SEEN{"map_stories_seen", EUnset::EMPTY_OBJECT};
    static constexpr Setting<EUnset> ARENA_UNSENT_DUELS{"arena_unsent_duels", EUnset::EMPTY_LIST};
    static constexpr Setting<EUnset> FACEBOOK_USER{"facebook_user"};
    // No screen of this version reads these. They are kept for other versions.
    static constexpr Setting<EUnset> SAVE_GAME_AI{"save_game_ai"};
    static constexpr Setting<EUnset> SAVE_GAME_PLAYER{"save_game_player"};
    static constexpr Setting<std::int32_t> LEADERBOARD_TYPES{"leaderboard_types", 4};
    static constexpr Setting<std::string_view> GAME_QUALITY{"game_quality", "high"};
    static constexpr Setting<std::string_view> LANGUAGE{"language", "en"};
    static constexpr Setting<bool> DUEL_ARENA_INTRO_POPUP_SEEN{"duel_arena_intro_popup_seen"};
    static constexpr Setting<bool> PUBLISH_ACTIONS_PERMISSION{"publish_actions_permission"};
    static constexpr Setting<EUnset> CONTEXTUAL_BUY_CARD{"contextual_buy_card"};
    static constexpr Setting<EUnset> CONTEXTUAL_BUY_POWER_UP{"contextual_buy_power_up"};
    static constexpr Setting<EUnset> CONTEXTUAL_BUY_DUEL{"contextual_buy_duel"};
    static constexpr Setting<bool> CONTEXTUAL_STARTER_PACK_01{"contextual_starter_pack_01"};
    static constexpr Setting<bool> CONTEXTUAL_STARTER_PACK_02{"contextual_starter_pack_02"};
    static constexpr Setting<bool> CONTEXTUAL_STARTER_PACK_03{"contextual_starter_pack_03"};
    static constexpr Setting<bool> CONTEXTUAL_STARTER_PACK_04{"contextual_starter_pack_04"};
    static constexpr Setting<bool> CONTEXTUAL_STARTER_PACK_05{"contextual_starter_pack_05"};
    static constexpr Setting<bool> CONTEXTUAL_STARTER_PACK_06{"contextual_starter_pack_06"};
    static constexpr Setting<bool> CONTEXTUAL_STARTER_PACK_07{"contextual_starter_pack_07"};

    // Only what stands here is kept for the next run.
    static constexpr std::tuple ALL{MUSIC_VOLUME,
                                    SFX_VOLUME,
                                    MUSIC_MUTED,
                                    SFX_MUTED,
                                    SELECTED_DECK_TYPE,
                                    SELECTED_ANIM_SPEED,
                                    ADVANTAGE_POPUP_ALREADY_DISPLAYED,
                                    DECK_VALIDATION_POPUP_ENABLED,
                                    SERIES_2_UNLOCK,
                                    LIVE_PVP_TUTO_COMPLETED,
                                    LAST_NEWS_SEEN,
                                    APP_RATING_VERSION,
                                    APP_RATING_LATER_INCREMENT,
                                    LAST_POWERUP_IN_CONTEXT,
                                    GUILD_DUEL_FEEDBACK_TIMESTAMP,
                                    GUILD_DISPLAY_DUEL_FEEDBACK,
                                    GUILD_DISPLAY_GUILD_WELCOME,
                                    MAP_STORIES_SEEN,
                                    ARENA_UNSENT_DUELS,
                                    FACEBOOK_USER,
                                    SAVE_GAME_AI,
                                    SAVE_GAME_PLAYER,
                                    LEADERBOARD_TYPES,
                                    GAME_QUALITY,
                                    LANGUAGE,
                                    DUEL_ARENA_INTRO_POPUP_SEEN,
                                    PUBLISH_ACTIONS_PERMISSION,
                                    CONTEXTUAL_BUY_CARD,
                                    CONTEXTUAL_BUY_POWER_UP,
                                    CONTEXTUAL_BUY_DUEL,
                                    CONTEXTUAL_STARTER_PACK_01,
                                    CONTEXTUAL_STARTER_PACK_02,
                                    CONTEXTUAL_STARTER_PACK_03,
                                    CONTEXTUAL_STARTER_PACK_04,
                                    CONTEXTUAL_STARTER_PACK_05,
                                    CONTEXTUAL_STARTER_PACK_06,
                                    CONTEXTUAL_STARTER_PACK_07};
};

class GameSettings : public platform::Object {
public:
    static GameSettings& GetInstance();

    // Loads what an earlier run of the same installation has kept. Until then, and for settings that are
    // missing, the defaults hold.
    void LoadFromSharedObject();
    // Sets everything back to the defaults, and writes them.
    void LoadDefaults();
    // Settings are written half a second after a change, and when the game ends.
    void Save();

    bool Get(const Setting<bool>& setting) const;
    std::int32_t Get(const Setting<std::int32_t>& setting) const;
    double Get(const Setting<double>& setting) const;
    std::string Get(const Setting<std::string_view>& setting) const;
    platform::Value Get(const Setting<EUnset>& setting) const;

    template <class T>
    void Set(const Setting<T>& setting, std::type_identity_t<T> value) {
        if constexpr (std::same_as<T, std::string_view>)
            SetValue(setting.name, std::string(value));
        else
            SetValue(setting.name, value);
    }
    void Set(const Setting<EUnset>& setting, platform::Value value) {
        SetValue(setting.name, std::move(value));
    }

private:
    const platform::Value* Find(std::string_view name) const;
    void SetValue(std::string_view name, platform::Value value);

    std::map<std::string, platform::Value, std::less<>> mValues;
    bool mIsSavePending = false;
};

}  // namespace driftpeak::project
