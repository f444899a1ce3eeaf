// Asks the player whether they want to leave the game, and ends it if they do.
#pragma once

namespace driftpeak::screen {

void AskToQuit();

}  // namespace driftpeak::screen
