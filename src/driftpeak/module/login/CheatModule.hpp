// For developers: starts anew, opens everything, or forgets what the device knows.
#pragma once

#include "mobile/module/GlintModule.hpp"
#include "platform/event/EventDispatcher.hpp"

namespace driftpeak::screen {

class CheatModule : public mobile::GlintModule {
public:
    CheatModule() : GlintModule("cheat") {}

    void Back() override { CloseModule(); }

private:
    void CreateContent() override;
    void AddButton(mobile::Element& column, const std::string& label, void (CheatModule::*action)());

    void Logout();
    void ClearSettings();
    void DeleteSave();
    void ResetProgression();
    void UnlockProgression();
    void BlockUntilSaved();
};

}  // namespace driftpeak::screen
