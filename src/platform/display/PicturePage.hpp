// A page of pixels.
#pragma once

#include <SDL_surface.h>

#include "platform/display/Texture.hpp"

namespace platform {

class PicturePage : public TexturePage {
public:
    // Whether the page keeps its pixels in memory: it must if it is painted on later, or shown on one device
    // after another.
    enum class Keep { NOTHING, PIXELS };

    explicit PicturePage(Pixels pixels, Keep keep = Keep::NOTHING)
        : TexturePage(pixels->w, pixels->h), mPixels(std::move(pixels)), mKeep(keep) {}

    // Replaces the pixels of an area, opacity included. The change is seen when something on the stage next
    // changes.
    void Paint(SDL_Surface& picture, int x, int y);

protected:
    SDL_Surface& GetPixels() const { return *mPixels; }
    // Must be called after the page's pixels were changed: only areas marked here are sent to the graphics
    // device.
    void MarkPainted(const SDL_Rect& area);

    DeviceTexture Create(const Renderer& renderer) override;
    void Update(SDL_Texture& texture) override;

private:
    Pixels mPixels;
    Keep mKeep;
    SDL_Rect mPainted{};  // the area painted since the last upload
};

}  // namespace platform
