// How a phone or tablet is held. The screen of a PC stands as it stands.
#pragma once

#include <string>

namespace platform {

// "LandscapeLeft", "LandscapeRight", "Portrait" or "PortraitUpsideDown". Empty where nobody knows.
std::string GetScreenOrientation();
// Asks the device to turn the picture that way.
void SetScreenOrientation(const std::string& orientation);

}  // namespace platform
