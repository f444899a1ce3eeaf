// The base of the screens on which players begin duels against others. These need the server, and the newest
// game.
#pragma once

#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen::arena {

class OnlineDuelModule : public mobile::GlintModule {
public:
    using GlintModule::GlintModule;

    void OnDisconnectionEvent() override;

protected:
    // Covers the screen until a duel may begin. When it may not, the main menu opens, and the player hears
    // why.
    void CheckVersion(platform::Callback<void()> onCurrent);

private:
    void OnVersionEvent(const platform::Event& event);
    void LeaveWithoutConnection();

    platform::Callback<void()> mOnCurrent;
};

}  // namespace driftpeak::screen::arena
