#include "platform/display/Window.hpp"

#include <SDL.h>
#include <SDL_image.h>

#include <cstdlib>

namespace platform {

namespace {

constexpr int MOUSE = 0;  // fingers count from 1

SDL_Window* OpenWindow(const std::string& title, const Stage& stage, Window::Kind kind) {
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2,opengl");
    // The sound device and others belong to their own services.
    if (kind == Window::Kind::HEADLESS) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    // SDL would take a driver that shows nothing.
    if (kind == Window::Kind::SHOWN && !std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY"))
        throw NoDisplay("Neither X nor Wayland runs here");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw NoDisplay(SDL_GetError());
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_Window* const window = SDL_CreateWindow(
        title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(stage.StageWidth()),
        static_cast<int>(stage.StageHeight()), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) throw std::runtime_error(SDL_GetError());
    return window;
}

SDL_Renderer* OpenRenderer(SDL_Window* window, Window::Kind kind) {
    const Uint32 pace = kind == Window::Kind::SHOWN ? SDL_RENDERER_PRESENTVSYNC : 0;
    SDL_Renderer* const renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_TARGETTEXTURE | pace);
    if (!renderer) throw std::runtime_error(SDL_GetError());
    return renderer;
}

}  // namespace

Window::Window(const std::string& title, Stage& stage, Kind kind)
    : mStage(stage),
      mWindow(OpenWindow(title, stage, kind)),
      mDevice(OpenRenderer(mWindow.get(), kind)),
      mRenderer(mDevice.get()) {
    SDL_StartTextInput();
}

Window::~Window() {
    mDevice.reset();
    mWindow.reset();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Transform Window::StageToPixels() const {
    int width = 0;
    int height = 0;
    SDL_GetRendererOutputSize(mDevice.get(), &width, &height);
    const double scale = std::min(width / mStage.StageWidth(), height / mStage.StageHeight());
    return {scale,
            0,
            0,
            scale,
            std::round((width - mStage.StageWidth() * scale) / 2),
            std::round((height - mStage.StageHeight() * scale) / 2)};
}

// From the window's coordinates, which count other pixels than the device on some displays.
Point Window::ToStage(double x, double y) const {
    int windowWidth = 0;
    int pixelWidth = 0;
    SDL_GetWindowSize(mWindow.get(), &windowWidth, nullptr);
    SDL_GetRendererOutputSize(mDevice.get(), &pixelWidth, nullptr);
    const double density = windowWidth > 0 ? static_cast<double>(pixelWidth) / windowWidth : 1;
    return StageToPixels().Inverse().Apply(Point{x * density, y * density});
}

bool Window::PollEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) OnEvent(event);
    return mIsOpen;
}

void Window::OnEvent(const SDL_Event& event) {
    const auto finger = [&] {
        int width = 0;
        int height = 0;
        SDL_GetWindowSize(mWindow.get(), &width, &height);
        return ToStage(event.tfinger.x * width, event.tfinger.y * height);
    };
    const auto fingerId = [&] { return static_cast<int>(event.tfinger.fingerId % 1000) + 1; };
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
            mStage.OnKey(event.type == SDL_KEYDOWN ? KeyEvent::KEY_DOWN : KeyEvent::KEY_UP,
                         event.key.keysym.sym, (event.key.keysym.mod & KMOD_CTRL) != 0);
            break;
        default:
            break;
    }
}

void Window::OnWindowEvent(const SDL_WindowEvent& event) {
    mDrawnChange.reset();
    if (event.event == SDL_WINDOWEVENT_SIZE_CHANGED)
        mStage.DispatchEvent(DisplayEvent(DisplayEvent::RESIZE));
    else if (event.event == SDL_WINDOWEVENT_FOCUS_LOST)
        mStage.DispatchEvent(DisplayEvent(DisplayEvent::DEACTIVATE));
    else if (event.event == SDL_WINDOWEVENT_FOCUS_GAINED)
        mStage.DispatchEvent(DisplayEvent(DisplayEvent::ACTIVATE));
}

void Window::Draw() {
    if (mDrawnChange == DisplayObject::ChangeCount()) return;
    mDrawnChange = DisplayObject::ChangeCount();
    mRenderer.Begin(StageToPixels(), 0);
    const Rectangle whole{0, 0, mStage.StageWidth(), mStage.StageHeight()};
    mRenderer.SetClip(whole);
    mRenderer.Draw(whole, {}, mStage.Background(), 1);
    mStage.Render(mRenderer, {}, 1);
    mRenderer.SetClip(std::nullopt);
    mRenderer.Finish();
    SDL_RenderPresent(mDevice.get());
}

void Window::SetFullScreen(bool isFullScreen) {
    SDL_SetWindowFullscreen(mWindow.get(), isFullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

bool Window::SavePicture(const std::filesystem::path& path) {
    int width = 0;
    int height = 0;
    SDL_GetRendererOutputSize(mDevice.get(), &width, &height);
    const Pixels pixels(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
    return pixels &&
           SDL_RenderReadPixels(mDevice.get(), nullptr, pixels->format->format, pixels->pixels,
                                pixels->pitch) == 0 &&
           IMG_SavePNG(pixels.get(), path.c_str()) == 0;
}

TexturePointer Window::DrawToTexture(DisplayObject& object, double width, double height) {
    const double scale = StageToPixels().a;
    const auto page = std::make_shared<TexturePage>(mDevice.get(), static_cast<int>(std::ceil(width * scale)),
                                                    static_cast<int>(std::ceil(height * scale)));
    SDL_Texture* const screen = mRenderer.SetTarget(page->Upload(mDevice.get()));
    mRenderer.Begin({scale, 0, 0, scale, 0, 0}, 0, 0);
    object.Render(mRenderer, {}, 1);
    mRenderer.Finish();
    mRenderer.SetTarget(screen);
    return std::make_shared<const Texture>(page, scale);
}

}  // namespace platform
