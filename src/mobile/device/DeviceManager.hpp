// What kind of device the game runs on, and the shape that the stage takes on its screen.
//
// Set once at the start. From then on the stage keeps its shape, whatever becomes of the window.
#pragma once

#include <string_view>

#include "mobile/device/EResolutionCategory.hpp"
#include "platform/display/ScreenOrientation.hpp"

namespace mobile {

class DeviceManager {
public:
    static DeviceManager& GetInstance();

    // Takes the name of the operating system, and the screen's width and height in pixels.
    void Init(std::string_view systemName, platform::Point screen);

    // False on a desktop computer.
    bool IsMobile() const { return mIsMobile; }
    bool IsIphone5() const { return mResolutionCategory == EResolutionCategory::IPHONE_5; }
    bool IsIPad() const { return mResolutionCategory == EResolutionCategory::IPAD; }
    EResolutionCategory ResolutionCategory() const { return mResolutionCategory; }

    // The size of the screen in pixels: x is the short side, y the long one.
    platform::Point CapabilitieSize() const { return mCapabilitieSize; }
    // By how much the stage is larger than the drawn screen, so that it has the shape of the real one.
    platform::Point ResolutionOffset() const { return mResolutionOffset; }
    // Width and height of the stage, in points. It lies on its long side.
    platform::Point StageSize() const;

    // How the device is held. Setting it turns the picture; the stage keeps its shape.
    std::string Orientation() const { return platform::GetScreenOrientation(); }
    void SetOrientation(const std::string& orientation) { platform::SetScreenOrientation(orientation); }

private:
    void CalculateResolutionOffset();

    bool mIsMobile = true;
    EResolutionCategory mResolutionCategory = EResolutionCategory::IPAD;
    platform::Point mCapabilitieSize = ResolutionOf(EResolutionCategory::IPAD);
    platform::Point mResolutionOffset;
};

}  // namespace mobile
