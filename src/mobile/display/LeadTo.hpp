// Buttons that lead to another screen. While the game has no such screen, they are disabled.
//
//     LeadTo(*shopButton, EGlintModuleDefinition::SHOP);
//     LeadTo(*arenaButton, EGlintModuleDefinition::ARENA, {this, &MainMenuView::OpenArena});
#pragma once

#include "driftpeak/project/screen/EGlintModuleDefinition.hpp"
#include "platform/display/Button.hpp"

namespace mobile {

void LeadTo(platform::Button& button, driftpeak::project::EGlintModuleDefinition screen);
// Calls a function at the tap, which must open the screen itself: for a way on which the player is asked
// something first.
void LeadTo(platform::Button& button, driftpeak::project::EGlintModuleDefinition screen,
            platform::Callback<void()> onTap);

}  // namespace mobile
