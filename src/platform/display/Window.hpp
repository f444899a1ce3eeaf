// The window that shows the stage: as large as fits, in the middle, with bars beside it where the shape
// differs.
#pragma once

#include <SDL_events.h>
#include <SDL_mouse.h>
#include <SDL_rect.h>
#include <SDL_video.h>

#include <filesystem>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>

#include "platform/base/Handle.hpp"
#include "platform/display/Renderer.hpp"
#include "platform/display/Stage.hpp"

namespace platform {

// Thrown when there is no display on which a window could be seen.
struct NoDisplay : std::runtime_error {
    using runtime_error::runtime_error;
};

class Window {
public:
    // A headless window is never seen, and needs no display: it draws by software into pictures.
    enum class Kind { SHOWN, HEADLESS };

    // The size is in pixels; without one, the window fits the screen, or a headless one the stage. Throws
    // `NoDisplay`, or std::runtime_error for anything else that the device lacks.
    Window(const std::string& title, Stage& stage, Kind kind, std::optional<Point> size = std::nullopt);

    // Width and height of the device's screen, in pixels, for a stage that takes the screen's shape. Throws
    // `NoDisplay`.
    static Point ScreenSize();

    // Hands what happened since the last call to the stage. False once the player has closed the window.
    bool PollEvents();
    // Does nothing while no object on the stage has changed.
    void Draw();
    // Sets the icon that the desktop shows for the game. Takes the content of a picture's file.
    void SetIcon(std::span<const std::byte> picture);
    // The player can do the same with F11.
    void SetFullScreen(bool isFullScreen);
    // Saves what was drawn last, with the bars.
    bool SavePicture(const std::filesystem::path& path);

    // What draws: "opengles2" or "opengl".
    std::string DriverName() const;
    const Renderer& GetRenderer() const { return mRenderer; }

private:
    // Keeps SDL's video part running, from before the window is opened until after it is closed.
    struct Video {
        explicit Video(Kind kind);
        ~Video();
        Video(const Video&) = delete;
        Video& operator=(const Video&) = delete;
    };

    SDL_Renderer* GetDevice() const { return mRenderer.GetDevice().get(); }
    // The window's size in the device's pixels.
    SDL_Point PixelSize() const;
    void DrawBars();
    void ShowCursor();
    Transform StageToPixels() const;
    Point ToStage(double x, double y) const;
    void OnEvent(const SDL_Event& event);
    void OnWindowEvent(const SDL_WindowEvent& event);

    Stage& mStage;
    Video mVideo;
    Handle<SDL_Window, SDL_DestroyWindow> mWindow;
    Renderer mRenderer;
    Handle<SDL_Cursor, SDL_FreeCursor> mHand;
    bool mIsHandShown = false;
    bool mIsOpen = true;
    // The stage's change count when it was last drawn. Unset when the window itself has changed since.
    std::optional<std::uint64_t> mDrawnChange;
};

}  // namespace platform
