/*
 * Opens an SDL window with a device, passes input on to the stage and draws the stage into it.
 * `PollEvents` empties SDL's queue and turns positions into those of the stage; `Draw` renders
 * only if the count of changes differs from the one drawn last, or if a window event has cleared
 * it. Both directions rest on `StageToPixels`, so what is seen and what is touched agree. SDL's
 * video part must run before the window opens, and the window must exist before its device.
 */
#include "platform/display/Window.hpp"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <fstream>

#include "platform/base/CallSafely.hpp"
#include "platform/display/TextureStore.hpp"

namespace platform {

namespace {

constexpr int MOUSE = 0;  // fingers count from 1

// As large as the stage in a picture; on a screen, as large as fits with some room around it.
Point FirstSize(const Stage& stage, Window::Kind kind) {
    constexpr double PART_OF_SCREEN = 0.8;
    const Point size{stage.StageWidth(), stage.StageHeight()};
    SDL_Rect room{};
    // A headless window is sorted out first, so that no display is asked for its size.
    if (kind == Window::Kind::HEADLESS || SDL_GetDisplayUsableBounds(0, &room) != 0) return size;
    // A stage of 1000 by 500 on a free area of 1920 by 1080 gets 0.8 * 1.92 = 1.536, which makes a
    // window of 1536 by 768.
    const double scale = PART_OF_SCREEN * std::min(room.w / size.x, room.h / size.y);
    return {std::round(size.x * scale), std::round(size.y * scale)};
}

SDL_Window* OpenWindow(const std::string& title, Point size) {
    // With high density allowed, the device may have more pixels than the window has coordinates.
    // `ToStage` makes up for that.
    SDL_Window* const window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                                static_cast<int>(size.x), static_cast<int>(size.y),
                                                SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) throw std::runtime_error(SDL_GetError());
    return window;
}

int FindDriver(std::string_view name) {
    SDL_RendererInfo info{};
    for (int i = 0; i < SDL_GetNumRenderDrivers(); ++i)
        if (SDL_GetRenderDriverInfo(i, &info) == 0 && info.name == name) return i;
    return -1;
}

// Left to itself, SDL would end with drawing by software, which can't add light.
Device OpenDevice(SDL_Window* window, Window::Kind kind) {
    // Only a window that is shown waits for the screen's refresh when it presents.
    const Uint32 pace = kind == Window::Kind::SHOWN ? SDL_RENDERER_PRESENTVSYNC : 0;
    std::string errors;
    for (const char* const name : {"opengles2", "opengl"}) {
        // A driver that wasn't found must not reach SDL, which takes -1 as leave to choose one
        // itself.
        const int driver = FindDriver(name);
        SDL_Renderer* const renderer =
            driver < 0 ? nullptr : SDL_CreateRenderer(window, driver, SDL_RENDERER_TARGETTEXTURE | pace);
        if (renderer) return Device(renderer, SDL_DestroyRenderer);
        errors += std::string(" (") + name + ": " + (driver < 0 ? "unknown" : SDL_GetError()) + ")";
    }
    throw std::runtime_error("It needs OpenGL ES 2 or OpenGL to draw, and this device has neither" + errors);
}

}  // namespace

Window::Video::Video(Kind kind) {
    // Otherwise SDL would also report a finger as a mouse, and the stage would get each touch
    // twice. Like the other hints here, it has to be set before the video part starts.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // A card game has no need to switch off the effects of the whole desktop.
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    // Left to itself, SDL would also take a driver that shows nothing.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, kind == Kind::HEADLESS ? "offscreen" : "x11,wayland");
    // The sound device and others belong to their own services.
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw NoDisplay(SDL_GetError());
}

Window::Video::~Video() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }

Point Window::ScreenSize() {
    // SDL counts how often a part was started, so the end of this one doesn't close the video of a
    // window that is open.
    const Video video(Kind::SHOWN);
    SDL_DisplayMode screen{};
    if (SDL_GetDesktopDisplayMode(0, &screen) != 0) throw NoDisplay(SDL_GetError());
    return {static_cast<double>(screen.w), static_cast<double>(screen.h)};
}

// The members are made in the order in which the class declares them, and torn down in reverse:
// the device goes before the window, and the window before SDL's video. That also holds when a
// later step throws.
Window::Window(const std::string& title, Stage& stage, Kind kind, std::optional<Point> size)
    : mStage(stage),
      mVideo(kind),
      mWindow(OpenWindow(title, size ? *size : FirstSize(stage, kind))),
      mRenderer(OpenDevice(mWindow.get(), kind)),
      mHand(SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND)) {
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());  // sound mixers list the game by it
    // `SDL_TEXTINPUT`, from which the stage gets its text, only comes while text input is on.
    SDL_StartTextInput();
}

std::string Window::DriverName() const {
    SDL_RendererInfo info{};
    return SDL_GetRendererInfo(GetDevice(), &info) == 0 ? info.name : "";
}

SDL_Point Window::PixelSize() const {
    SDL_Point size{};
    SDL_GetRendererOutputSize(GetDevice(), &size.x, &size.y);
    return size;
}

Transform Window::StageToPixels() const {
    const auto [width, height] = PixelSize();
    // The smaller ratio lets the whole stage fit. A stage of 800 by 600 on 1920 by 1080 pixels
    // takes min(2.4, 1.8) = 1.8, is 1440 wide and starts at x = 240. The offsets are rounded to
    // whole pixels.
    const double scale = std::min(width / mStage.StageWidth(), height / mStage.StageHeight());
    return {scale,
            0,
            0,
            scale,
            std::round((width - mStage.StageWidth() * scale) / 2),
            std::round((height - mStage.StageHeight() * scale) / 2)};
}

// Turns the window's coordinates, which on some displays count other pixels than the device, into those of
// the stage.
Point Window::ToStage(double x, double y) const {
    int width = 0;
    SDL_GetWindowSize(mWindow.get(), &width, nullptr);
    // A window 1000 wide on 2000 pixels has a density of 2, so x = 100 is pixel 200. A width of 0
    // must not be divided by.
    const double density = width > 0 ? static_cast<double>(PixelSize().x) / width : 1;
    return StageToPixels().Inverse().Apply(Point{x * density, y * density});
}

bool Window::PollEvents() {
    SDL_Event event;
    // What a listener throws must not keep the rest from the stage.
    while (SDL_PollEvent(&event)) CallSafely("Window", [&] { OnEvent(event); });
    // Asked after the events, so that what a listener has just changed counts at once.
    if (mStage.KeepsAwake())
        SDL_DisableScreenSaver();
    else
        SDL_EnableScreenSaver();
    return mIsOpen;
}

void Window::OnEvent(const SDL_Event& event) {
    // SDL gives fingers as parts of the window from 0 to 1, so they are first scaled to its
    // coordinates, which `ToStage` expects.
    const auto finger = [&] {
        int width = 0;
        int height = 0;
        SDL_GetWindowSize(mWindow.get(), &width, &height);
        return ToStage(event.tfinger.x * width, event.tfinger.y * height);
    };
    // The identifier may be larger than an int, so only its last three digits are kept. Adding 1
    // keeps finger 0 apart from `MOUSE`.
    const auto fingerId = [&] { return static_cast<int>(event.tfinger.fingerId % 1000) + 1; };
    // The event is a union, so this means something only in the two cases for mouse buttons.
    const bool isLeft = event.button.button == SDL_BUTTON_LEFT;
    switch (event.type) {
        case SDL_QUIT:
            mIsOpen = false;
            break;
        case SDL_WINDOWEVENT:
            OnWindowEvent(event.window);
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (isLeft) mStage.OnTouchBegan(MOUSE, ToStage(event.button.x, event.button.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (isLeft) mStage.OnTouchEnded(MOUSE, ToStage(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            if (event.motion.state & SDL_BUTTON_LMASK)
                mStage.OnTouchMoved(MOUSE, ToStage(event.motion.x, event.motion.y));
            else
                mStage.OnHover(ToStage(event.motion.x, event.motion.y));
            break;
        // SDL counts up and right as positive: one step to the right gives 0 - 1 = -1, the same as
        // one step down.
        case SDL_MOUSEWHEEL:
            // A wheel tilted to the right leads to the end, like one turned down.
            mStage.OnWheel(ToStage(event.wheel.mouseX, event.wheel.mouseY),
                           static_cast<double>(event.wheel.preciseY) - event.wheel.preciseX);
            break;
        case SDL_FINGERDOWN:
            mStage.OnTouchBegan(fingerId(), finger());
            break;
        case SDL_FINGERMOTION:
            mStage.OnTouchMoved(fingerId(), finger());
            break;
        case SDL_FINGERUP:
            mStage.OnTouchEnded(fingerId(), finger());
            break;
        case SDL_TEXTINPUT:
            mStage.OnText(event.text.text);
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            // Repeats are left out, or holding the key would switch back and forth. The stage
            // still gets F11 like other keys.
            if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_F11 && event.key.repeat == 0)
                SetFullScreen((SDL_GetWindowFlags(mWindow.get()) & SDL_WINDOW_FULLSCREEN) == 0);
            mStage.OnKey(event.type == SDL_KEYDOWN ? KeyEvent::KEY_DOWN : KeyEvent::KEY_UP,
                         event.key.keysym.sym, event.key.keysym.mod);
            break;
        default:
            break;
    }
}

void Window::OnWindowEvent(const SDL_WindowEvent& event) {
    // Makes the next `Draw` render even if the stage stands still. It comes before the listeners,
    // so that it holds even if one of them throws.
    mDrawnChange.reset();
    if (event.event == SDL_WINDOWEVENT_SIZE_CHANGED)
        mStage.DispatchEvent(DisplayEvent(DisplayEvent::RESIZE));
    else if (event.event == SDL_WINDOWEVENT_FOCUS_LOST)
        mStage.DispatchEvent(DisplayEvent(DisplayEvent::DEACTIVATE));
    else if (event.event == SDL_WINDOWEVENT_FOCUS_GAINED)
        mStage.DispatchEvent(DisplayEvent(DisplayEvent::ACTIVATE));
    else if (event.event == SDL_WINDOWEVENT_LEAVE)
        mStage.OnMouseLeft();
}

void Window::ShowCursor() {
    // The cursor is set only when the wish changes, not in each frame.
    if (mStage.ShowsHandCursor() == mIsHandShown) return;
    mIsHandShown = !mIsHandShown;
    SDL_SetCursor(mIsHandShown ? mHand.get() : SDL_GetDefaultCursor());
}

void Window::Draw() {
    ShowCursor();
    // Stands before the early return, so that pages reach the device even while nothing on the
    // stage changes. Each call takes one at most.
    if (const auto page = mStage.TakeArrivedPage()) page->Upload(mRenderer);
    if (mDrawnChange == DisplayObject::ChangeCount()) return;
    // Noted before rendering, so that a change made during it counts as new and is drawn by the
    // next call.
    mDrawnChange = DisplayObject::ChangeCount();
    mRenderer.Begin(StageToPixels(), mStage.Background());
    mStage.Render(mRenderer, {}, 1);
    mRenderer.Finish();
    DrawBars();
    SDL_RenderPresent(GetDevice());
}

// Draws the bars over whatever sticks out of the stage.
void Window::DrawBars() {
    const auto [width, height] = PixelSize();
    // The same transform as for drawing, so the bars meet the edges of the stage. For 800 by 600
    // on 1920 by 1080 pixels, the left one ends at 240 and the right one starts at 1680.
    const Rectangle shown = StageToPixels().Apply({0, 0, mStage.StageWidth(), mStage.StageHeight()});
    const int left = static_cast<int>(std::lround(shown.x));
    const int top = static_cast<int>(std::lround(shown.y));
    const int right = static_cast<int>(std::lround(shown.Right()));
    const int bottom = static_cast<int>(std::lround(shown.Bottom()));
    SDL_SetRenderDrawColor(GetDevice(), 0, 0, 0, 255);
    // Where the stage fills a side, its bars have no width or height and are skipped.
    for (const SDL_Rect& bar : {SDL_Rect{0, 0, left, height}, SDL_Rect{right, 0, width - right, height},
                                SDL_Rect{0, 0, width, top}, SDL_Rect{0, bottom, width, height - bottom}})
        if (!SDL_RectEmpty(&bar)) SDL_RenderFillRect(GetDevice(), &bar);
}

void Window::SetIcon(std::span<const std::byte> picture) {
    // If the content can't be decoded, the icon stays as it was. SDL makes its own copy, so the
    // pixels may go afterwards.
    if (const Pixels icon = DecodePicture(picture)) SDL_SetWindowIcon(mWindow.get(), icon.get());
}

void Window::SetFullScreen(bool isFullScreen) {
    // This mode keeps the resolution of the desktop and only stretches the window over it.
    SDL_SetWindowFullscreen(mWindow.get(), isFullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

bool Window::SavePicture(const std::filesystem::path& path) {
    const auto [width, height] = PixelSize();
    const Pixels pixels = MakePixels(width, height);
    if (!pixels || SDL_RenderReadPixels(GetDevice(), nullptr, pixels->format->format, pixels->pixels,
                                        pixels->pitch) != 0)
        return false;
    // SDL_image reports success when a file is cut short, as on a full disk. So the picture is made in memory
    // first.
    std::string content(static_cast<std::size_t>(pixels->pitch * height * 2 + 100'000), '\0');
    // The stream writes into the string and can't make it grow, hence the generous size: a pitch
    // of 400 with 100 rows gives 80,000 + 100,000 bytes.
    SDL_RWops* const memory = SDL_RWFromMem(content.data(), static_cast<int>(content.size()));
    // The 0 leaves the stream open, as its position is needed next.
    const bool isEncoded = IMG_SavePNG_RW(pixels.get(), memory, 0) == 0;
    // The position is the number of bytes written, and cuts off the unused rest. A failure, which
    // is negative, counts as 0.
    content.resize(static_cast<std::size_t>(std::max<Sint64>(SDL_RWtell(memory), 0)));
    SDL_RWclose(memory);
    std::ofstream file(path, std::ios::binary);
    file << content;
    // Closing writes out what is still buffered, so a full disk shows in the state of `file`
    // before it is returned.
    file.close();
    return isEncoded && file;
}

}  // namespace platform
