// For as long as it lives, drawing goes into a texture: also in the middle of drawing something else.
#pragma once

#include <SDL_render.h>

namespace platform {

class RenderTarget {
public:
    RenderTarget(SDL_Renderer* device, SDL_Texture* target)
        : mDevice(device), mOuter(SDL_GetRenderTarget(device)), mIsClipped(SDL_RenderIsClipEnabled(device)) {
        SDL_RenderGetClipRect(device, &mClip);
        SDL_SetRenderTarget(device, target);
    }
    ~RenderTarget() {
        SDL_SetRenderTarget(mDevice, mOuter);
        SDL_RenderSetClipRect(mDevice, mIsClipped ? &mClip : nullptr);
    }
    RenderTarget(const RenderTarget&) = delete;
    RenderTarget& operator=(const RenderTarget&) = delete;

private:
    SDL_Renderer* mDevice;
    SDL_Texture* mOuter;
    SDL_bool mIsClipped;
    SDL_Rect mClip{};
};

}  // namespace platform
