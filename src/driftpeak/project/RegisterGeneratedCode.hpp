// Makes the game's own messages and records known, beside those of the framework.
#pragma once

namespace driftpeak::project {

// Once, before anything is decoded.
void RegisterGeneratedCode();

}  // namespace driftpeak::project
