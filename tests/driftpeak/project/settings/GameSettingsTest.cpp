/*
 * Changes settings, saves them and loads them again, which stands for the next run of the game.
 * One test also opens the stored object itself to see what is in it, and another changes the
 * installation to see when the settings begin anew. All of them use the one GameSettings instance,
 * so values in its memory last beyond a test until a load replaces them.
 */
#include "driftpeak/project/settings/GameSettings.hpp"

#include <gtest/gtest.h>

#include "platform/files/Installation.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "tovraToolKit/data/SharedObjectManager.hpp"

namespace driftpeak::project {
namespace {

TEST(GameSettings, KeepsWhatWasSetForTheNextRun) {
    test::TestRuntime runtime;
    test::RegistryScope registry;
    GameSettings& settings = GameSettings::GetInstance();
    settings.LoadFromSharedObject();
    EXPECT_EQ(settings.Get(EGameSettings::SELECTED_ANIM_SPEED), 4);
    EXPECT_TRUE(settings.Get(EGameSettings::DECK_VALIDATION_POPUP_ENABLED));
    settings.Set(EGameSettings::SELECTED_ANIM_SPEED, 8);
    settings.Set(EGameSettings::LAST_NEWS_SEEN, "snow");
    runtime.Advance(600);

    const auto seen = std::make_shared<platform::ValueObject>();
    seen->Set("1_105", true);
    settings.Set(EGameSettings::MAP_STORIES_SEEN, seen);
    settings.Set(EGameSettings::MUSIC_VOLUME, 0.5);
    settings.Save();  // the game ends

    settings.LoadFromSharedObject();
    EXPECT_EQ(settings.Get(EGameSettings::SELECTED_ANIM_SPEED), 8);
    EXPECT_EQ(settings.Get(EGameSettings::LAST_NEWS_SEEN), "snow");
    EXPECT_EQ(settings.Get(EGameSettings::MUSIC_VOLUME), 0.5);
    const platform::Value stored = settings.Get(EGameSettings::MAP_STORIES_SEEN);
    EXPECT_TRUE((*stored.TryGet<std::shared_ptr<platform::ValueObject>>())->Find("1_105")->ToBool());

    // The load that follows must not bring the 0.5 back, so LoadDefaults() has to reset what is
    // stored and not just the memory.
    settings.LoadDefaults();
    settings.LoadFromSharedObject();
    EXPECT_EQ(settings.Get(EGameSettings::MUSIC_VOLUME), 1);
}

TEST(GameSettings, KeepsAllSettingsAndNothingElse) {
    test::TestRuntime runtime;
    test::RegistryScope registry;
    GameSettings& settings = GameSettings::GetInstance();
    // Opens the shared object anew for each call, so it shows what is stored and not what the
    // settings hold in memory. Without a stored object it gives an empty one, not null.
    const auto stored = [] {
        const auto store = platform::Make<tovra::SharedObjectManager>();
        store->Init("vex_settings_so__");
        const platform::Value value = store->GetValue("vex_settings_object");
        const auto* const object = value.TryGet<std::shared_ptr<platform::ValueObject>>();
        return object ? *object : std::make_shared<platform::ValueObject>();
    };
    settings.LoadFromSharedObject();
    // Save() hasn't been called yet: the first load has already stored all settings with their
    // defaults. The number has to change when a setting is added or removed.
    EXPECT_EQ(stored()->members.size(), 37u);
    EXPECT_EQ(stored()->Find("game_quality")->ToText(), "high");
    // The member exists but holds no value.
    EXPECT_FALSE(stored()->Find("facebook_user")->HasValue());
    EXPECT_TRUE(stored()->Find("arena_unsent_duels")->TryGet<std::shared_ptr<platform::ValueArray>>());

    constexpr Setting<bool> UNKNOWN{"of_another_version"};
    settings.Set(UNKNOWN, true);
    settings.Set(EGameSettings::MUSIC_MUTED, true);
    settings.Save();
    EXPECT_TRUE(stored()->Find("of_another_version"));
    settings.LoadFromSharedObject();
    // The entry was stored with the rest, but loading takes over only the settings that this
    // version knows.
    EXPECT_FALSE(settings.Get(UNKNOWN));
    EXPECT_TRUE(settings.Get(EGameSettings::MUSIC_MUTED));
}

TEST(GameSettings, StartAnewInAnotherInstallation) {
    test::TestRuntime runtime;
    test::RegistryScope registry;
    const std::filesystem::path state = runtime.ApplicationFolder().parent_path();
    GameSettings& settings = GameSettings::GetInstance();
    // The order matters: saving still happens under the old installation, then the installation is
    // looked up again, and only then are the settings loaded.
    const auto isMutedInNextRun = [&] {
        settings.Save();
        runtime.installation = platform::FindInstallation(state);
        settings.LoadFromSharedObject();
        return settings.Get(EGameSettings::MUSIC_MUTED);
    };
    EXPECT_FALSE(isMutedInNextRun());
    settings.Set(EGameSettings::MUSIC_MUTED, true);
    EXPECT_TRUE(isMutedInNextRun());
    // Replaces the application folder as a whole. The "installation" file lies beside it in the
    // parent folder and stays.
    std::filesystem::remove_all(runtime.ApplicationFolder());
    runtime.WriteApplicationFile("version", "a new one");
    EXPECT_TRUE(isMutedInNextRun()) << "an update is no other installation";

    // The player has taken their storage to another device.
    std::filesystem::remove(state / "installation");
    // Without that file the lookup finds a different installation, so the stored value no longer
    // counts, though it was saved a moment before.
    EXPECT_FALSE(isMutedInNextRun());
    settings.Set(EGameSettings::MUSIC_MUTED, true);
    EXPECT_TRUE(isMutedInNextRun());
}

}  // namespace
}  // namespace driftpeak::project
