/*
 * Makes a button open a screen, or disables it if the game lacks that screen; the short form hands
 * the long one a callback that leaves for it.
 */
#include "mobile/display/LeadTo.hpp"

#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/display/OnTap.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace mobile {

using driftpeak::project::EGlintModuleDefinition;
using driftpeak::project::IScreens;

void LeadTo(platform::Button& button, EGlintModuleDefinition screen) {
    LeadTo(button, screen, {platform::UNOWNED, [screen] { IScreens::Current().LeaveFor(screen); }});
}

void LeadTo(platform::Button& button, EGlintModuleDefinition screen, platform::Callback<void()> onTap) {
    // Asked once, here; a disabled button gets no tap listener.
    if (!IScreens::Current().HasModule(screen)) return utils::DisableSolidly(button);
    OnTap(button, std::move(onTap));
}

}  // namespace mobile
