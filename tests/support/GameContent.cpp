/*
 * Starts the engine on the built content with a new player, and returns once the common and popup
 * assets are loaded.
 */
#include "support/GameContent.hpp"

#include <filesystem>

#include "common/core/engine/EngineEvent.hpp"
#include "support/Folders.hpp"
#include "support/SavedPlayer.hpp"

namespace test {

GameContent::GameContent(std::span<const mobile::ModuleRow> modules,
                         std::span<const driftpeak::popup::PopupRow> popups)
    : screens(modules, popups) {
    // Links stand in for copies, so a write through one would change the built content itself.
    // They must exist before the engine starts.
    for (const auto& entry : std::filesystem::directory_iterator(ApplicationFolder()))
        std::filesystem::create_directory_symlink(entry.path(),
                                                  runtime.ApplicationFolder() / entry.path().filename());
    bool isStarted = false;
    // Added before Init, so that a success reported during Init isn't missed.
    mEngine->AddEventListener(common::EngineEvent::INITIALIZATION_SUCCESS, [&] { isStarted = true; });
    mEngine->Init(common::ZephyrVarData());
    runtime.RunUntil([&] { return isStarted; });
    SavedPlayer::Start();
    bool isLoaded = false;
    mobile::AssetManagerWrapper::GetInstance().LoadList(
        {mobile::EAssetListDefinition::COMMON, mobile::EAssetListDefinition::POPUP},
        [&](bool) { isLoaded = true; });
    runtime.RunUntil([&] { return isLoaded; });
}

}  // namespace test
