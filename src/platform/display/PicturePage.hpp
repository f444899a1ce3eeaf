// A page of pixels.
#pragma once

#include <SDL_surface.h>

#include "platform/display/Texture.hpp"

namespace platform {

class PicturePage : public TexturePage {
public:
    // A page that is to be painted on, or shown on one device after another, keeps its pixels.
    enum class Keep { NOTHING, PIXELS };

    explicit PicturePage(Pixels pixels, Keep keep = Keep::NOTHING)
        : TexturePage(pixels->w, pixels->h), mPixels(std::move(pixels)), mKeep(keep) {}

    // Replaces the pixels of an area, opacity included. Seen when something on the stage next changes.
    void Paint(SDL_Surface& picture, int x, int y);

protected:
    DeviceTexture Create(const Renderer& renderer) override;
    void Update(SDL_Texture& texture) override;

private:
    Pixels mPixels;
    Keep mKeep;
    SDL_Rect mPainted{};  // since the last upload
};

}  // namespace platform
