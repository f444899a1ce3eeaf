// Every screen and every popup of the game: a new one needs its row here, and no more.
#pragma once

#include <span>

#include "driftpeak/popup/PopupManager.hpp"
#include "mobile/module/GlintModuleManager.hpp"

namespace driftpeak::screen {

std::span<const mobile::ModuleRow> ModuleTable();
std::span<const popup::PopupRow> PopupTable();

}  // namespace driftpeak::screen
