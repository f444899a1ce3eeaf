// A container that shows only what lies within a size of its own, counted from its origin unless told
// otherwise. What it hides doesn't count for its size.
#pragma once

#include "platform/display/DisplayContainer.hpp"

namespace mobile {

class ClippedSprite : public platform::DisplayContainer {
public:
    ClippedSprite(double width, double height, platform::Point clipPosition = {})
        : mClipPosition(clipPosition), mClipWidth(width), mClipHeight(height) {}

    double ClipWidth() const { return mClipWidth; }
    double ClipHeight() const { return mClipHeight; }
    void SetClipWidth(double width) { Change(mClipWidth, width); }
    void SetClipHeight(double height) { Change(mClipHeight, height); }

    // The clip in the stage's space. It is not scaled with the container.
    std::optional<platform::Rectangle> ClipRect() const override {
        const platform::Point origin = LocalToGlobal(mClipPosition);
        return platform::Rectangle{origin.x, origin.y, mClipWidth, mClipHeight};
    }

protected:
    platform::Rectangle LocalBounds(const platform::Transform& transform) const override {
        return transform.Apply(
            platform::Rectangle{mClipPosition.x, mClipPosition.y, mClipWidth, mClipHeight});
    }

private:
    const platform::Point mClipPosition;
    double mClipWidth;
    double mClipHeight;
};

}  // namespace mobile
