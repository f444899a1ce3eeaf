// Shows a part of a picture, from its left edge: how full something is.
#pragma once

#include <algorithm>

#include "mobile/display/ClippedSprite.hpp"

namespace mobile {

class ProgressionSprite : public ClippedSprite {
public:
    explicit ProgressionSprite(platform::DisplayPointer visual)
        : ClippedSprite(0, visual->Height()), mVisual(std::move(visual)) {}

    // How much of the picture is shown, from 0 to 1. A sliver is always seen.
    void SetDisplayPercent(double part) { SetClipWidth(mVisual->Width() * std::clamp(part, 0.01, 1.0)); }

    // The clip is scaled with the picture, as a small one would otherwise look fuller than it is.
    std::optional<platform::Rectangle> ClipRect() const override {
        const platform::Point start = LocalToGlobal({});
        const platform::Point end = LocalToGlobal({ClipWidth(), ClipHeight()});
        return platform::Rectangle{start.x, start.y, end.x - start.x, end.y - start.y};
    }

protected:
    void OnCreated() override {
        ClippedSprite::OnCreated();
        AddChild(mVisual);
    }

private:
    const platform::DisplayPointer mVisual;
};

}  // namespace mobile
