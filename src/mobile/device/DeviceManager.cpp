#include "mobile/device/DeviceManager.hpp"

#include <cmath>

#include "platform/base/Text.hpp"

namespace mobile {

namespace {

constexpr std::string_view DESKTOP[] = {"windows", "mac", "linux"};

bool IsMultiple(double length, double unit) { return std::fmod(length, unit) == 0; }

}  // namespace

DeviceManager& DeviceManager::GetInstance() {
    static DeviceManager instance;
    return instance;
}

void DeviceManager::Init(std::string_view systemName, platform::Point screen) {
    const std::string name = platform::ToLower(systemName);
    mIsMobile = std::ranges::none_of(
        DESKTOP, [&](std::string_view desktop) { return name.find(desktop) != std::string::npos; });
    mCapabilitieSize = {std::min(screen.x, screen.y), std::max(screen.x, screen.y)};
    mResolutionCategory = GetBestCategory(mCapabilitieSize);
    mResolutionOffset = {};
    CalculateResolutionOffset();
}

void DeviceManager::CalculateResolutionOffset() {
    const platform::Point screen = mCapabilitieSize;
    const platform::Point drawn = ResolutionOf(mResolutionCategory);
    // A phone or tablet whose screen nearly has the size of one of the drawn screens keeps that size, with
    // bars beside it. A desktop's window can have any shape.
    if (mIsMobile && (screen.y <= drawn.y || IsMultiple(screen.y, drawn.y) || IsMultiple(screen.x, drawn.x)))
        return;
    const double scale = screen.x / drawn.x;
    constexpr double WIDEST = 1366;  // backgrounds are painted that far
    mResolutionOffset.y = std::min(std::floor((screen.y - drawn.y * scale) / scale + 0.5), WIDEST - drawn.y);
}

platform::Point DeviceManager::StageSize() const {
    const platform::Point drawn = ResolutionOf(mResolutionCategory);
    return {drawn.y + mResolutionOffset.y, drawn.x + mResolutionOffset.x};
}

}  // namespace mobile
