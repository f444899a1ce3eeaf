// Makes the game's own messages and records known, beside those of the framework.
#pragma once

namespace driftpeak::project {

// Call this once, before anything is decoded.
void RegisterGeneratedCode();

}  // namespace driftpeak::project
