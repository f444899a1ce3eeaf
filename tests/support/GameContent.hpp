// The game with all its own content and a new player, but without its screens: a test opens those it needs.
#pragma once

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/module/Screens.hpp"
#include "support/OfflineEngine.hpp"
#include "support/Screen.hpp"

namespace test {

class GameContent {
public:
    explicit GameContent(std::span<const mobile::ModuleRow> modules = {},
                         std::span<const driftpeak::popup::PopupRow> popups = {});
    ~GameContent() { mEngine->Dispose(); }

    TestRuntime runtime{nullptr, {1365, 768}};
    Screen screen{runtime};
    mobile::Screens screens;

private:
    std::shared_ptr<OfflineEngine> mEngine = platform::Make<OfflineEngine>();
};

}  // namespace test
