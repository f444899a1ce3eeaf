// The settings of an earlier run.
#include "driftpeak/project/settings/GameSettings.hpp"

#include "fuzz/Target.hpp"
#include "platform/amf/Amf.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace {

using namespace driftpeak::project;

// The runtime is made before the registry scope, and both stay until the program ends, since the
// settings are used in every run.
test::TestRuntime& Runtime() {
    static auto* const runtime = new test::TestRuntime();
    [[maybe_unused]] static auto* const registry = new test::RegistryScope();
    return *runtime;
}

// Finds the file of the settings, which is the only one in its folder.
std::string FindFile() {
    // The name is looked up once and then kept. `at` throws if the folder is still empty, so
    // settings must have been saved before the first call, as `MakeSamples` does.
    static const std::string path =
        "settings/" + Runtime().files.List(platform::Folder::STORAGE, "settings").at(0);
    return path;
}

}  // namespace

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    auto& settings = GameSettings::GetInstance();
    const auto& files = Runtime().files;
    settings.LoadFromSharedObject();
    // A whole number, a fraction and a text, so that the sample holds different kinds of values.
    settings.Set(EGameSettings::SELECTED_ANIM_SPEED, 8);
    settings.Set(EGameSettings::MUSIC_VOLUME, 0.5);
    settings.Set(EGameSettings::LAST_NEWS_SEEN, "today");
    settings.Save();
    // The file may appear only some time after `Save`, so the loop runs until it is there. Only
    // then can `FindFile` find it.
    Runtime().RunUntil([&] { return !files.List(platform::Folder::STORAGE, "settings").empty(); });
    return {files.Read(platform::Folder::STORAGE, FindFile()).value()};
}

// Puts the data in place of the saved file and loads it into the one instance that all runs share.
// The values are then asked for, as a wrong kind may only show when it is read; what they are
// doesn't matter.
void fuzz::Read(std::span<const std::byte> data) {
    Runtime().files.Write(FindFile(), data);
    const auto& settings = GameSettings::GetInstance();
    GameSettings::GetInstance().LoadFromSharedObject();
    settings.Get(EGameSettings::MUSIC_MUTED);
    settings.Get(EGameSettings::MUSIC_VOLUME);
    settings.Get(EGameSettings::SELECTED_ANIM_SPEED);
    settings.Get(EGameSettings::LAST_NEWS_SEEN);
}
