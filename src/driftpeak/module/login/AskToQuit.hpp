// Asks the player whether he wants to leave the game, and ends it if he does.
#pragma once

namespace driftpeak::screen {

void AskToQuit();

}  // namespace driftpeak::screen
