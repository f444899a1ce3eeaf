/*
 * Drives the stage with touches and looks at the result through a headless window. Once the
 * constructor has added its callback to the runtime's loop, letting time pass also draws. Objects
 * are looked up by text or name, and their middle becomes the point to touch. Before a tap by
 * name, a hit test checks that the touch would arrive at the object or at the part around it that
 * handles touches. Methods that need places or colours draw first, since drawing settles the
 * layout.
 */
#include "support/Screen.hpp"

#include <SDL_render.h>

#include <gtest/gtest.h>

#include "platform/display/Button.hpp"
#include "platform/display/Image.hpp"
#include "platform/display/Quad.hpp"
#include "platform/text/TextField.hpp"
#include "support/GameFont.hpp"

namespace {

// Set by the first Screen and never reset, so a program that made no Screen still gets its leak
// check.
bool hasUsedDriver = false;

}  // namespace

#if defined(__SANITIZE_ADDRESS__)
#include <sanitizer/lsan_interface.h>

// The leak sanitizer asks this when the program ends. The graphics driver's threads are busy to the end, and
// reading their memory sometimes crashes it.
extern "C" int __lsan_is_turned_off() { return hasUsedDriver; }
#else
// Without the address sanitizer there is nothing to switch, but DriverMemory still needs something
// to call.
static void __lsan_disable() {}
static void __lsan_enable() {}
#endif

namespace test {

// An invisible object hides its whole subtree from the search. A match on the object itself wins
// over its children, and children are tried from last to first, as later ones lie on top. With
// three children, `i` runs 2, 1, 0; without a container the count is 0 and the loop never starts.
platform::DisplayPointer Find(const platform::DisplayPointer& top, std::string_view textOrName) {
    if (!top->Visible()) return nullptr;
    const auto* const text = dynamic_cast<const platform::TextField*>(top.get());
    if (top->Name() == textOrName || (text && text->Text() == textOrName)) return top;
    const auto* const container = dynamic_cast<const platform::DisplayContainer*>(top.get());
    for (std::size_t i = container ? container->NumChildren() : 0; i-- > 0;)
        if (auto found = Find(container->GetChildAt(i), textOrName)) return found;
    return nullptr;
}

// The leak check is off from here until `End`. The member stands before `mWindow` in the class, so
// the window's creation already falls into this span.
Screen::DriverMemory::DriverMemory() { __lsan_disable(); }
void Screen::DriverMemory::End() { __lsan_enable(); }

Screen::Screen(TestRuntime& runtime)
    : mRuntime(runtime), mWindow("test", *runtime.stage, platform::Window::Kind::HEADLESS) {
    hasUsedDriver = true;
    // Lets the driver prepare now whatever it needs to draw, while the memory for that isn't counted.
    const auto group = runtime.stage->AddChild(platform::Make<platform::DisplayContainer>());
    // Gives the first drawing both a plain quad and an image to handle; the group is discarded
    // right after.
    group->AddChild(platform::Make<platform::Quad>(1, 1));
    group->AddChild(platform::Make<platform::Image>(nullptr));
    mWindow.Draw();
    group->Discard();
    mDriverMemory.End();
    runtime.fonts.Register("", ReadGameFont());
    runtime.loop.AddFrameCallback(mDraw);
}

// The callback captures this object, while the loop belongs to the runtime and goes on without it.
Screen::~Screen() { mRuntime.loop.RemoveFrameCallback(mDraw); }

void Screen::Tap(platform::Point point) {
    mRuntime.stage->OnTouchBegan(0, point);
    // A frame passes between touch and release, so that the game sees them as separate moments.
    Step(TestRuntime::FRAME);
    mRuntime.stage->OnTouchEnded(0, point);
    Step(TestRuntime::FRAME);
}

bool Screen::Shows(std::string_view textOrName) const { return Find(mRuntime.stage, textOrName) != nullptr; }

namespace {

platform::Point MiddleOf(const platform::DisplayObject& object) {
    const platform::Rectangle bounds = object.GetBounds(nullptr);
    return {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
}

bool IsDisabled(const platform::DisplayObject& object) {
    const auto* const button = dynamic_cast<const platform::Button*>(&object);
    return button && !button->IsEnabled();
}

// The part of an object that takes its touches. A text is often only the label of a button, or the name of a
// node.
const platform::DisplayObject& TouchedPart(const platform::DisplayObject& object) {
    // Climbs to the nearest ancestor that listens for touches, starting with the object itself.
    // Without a listener, it stops below "LayerElementManager" or at the root. The label of a
    // listening button thus leads to the button.
    const platform::DisplayObject* part = &object;
    while (part->Parent() && part->Parent()->Name() != "LayerElementManager" &&
           !part->HasEventListener(platform::TouchEvent::TOUCH))
        part = part->Parent();
    return *part;
}

// Null, as when a hit test finds nothing, counts as outside; the part itself counts as inside.
bool IsWithin(const platform::DisplayObject& part, const platform::DisplayObject* object) {
    while (object && object != &part) object = object->Parent();
    return object;
}

bool TakesTouches(platform::Stage& stage, const platform::DisplayPointer& object) {
    if (!object) return false;
    const platform::DisplayObject& part = TouchedPart(*object);
    // The middle of the object is tested, not that of its part. Hitting a sibling inside the same
    // part is fine, but anything from elsewhere that covers the point makes this false.
    return !IsDisabled(part) && IsWithin(part, stage.HitTest(MiddleOf(*object)));
}

}  // namespace

bool Screen::CanTap(std::string_view textOrName) {
    const auto canTap = [&] { return TakesTouches(*mRuntime.stage, Find(mRuntime.stage, textOrName)); };
    // A no at this stage is final and saves the drawing. After a yes, the object is looked up
    // again, as drawing may have moved it.
    if (!canTap()) return false;
    mWindow.Draw();  // things get their places when they are drawn
    return canTap();
}

std::optional<platform::Point> Screen::PlaceOf(std::string_view textOrName) {
    mWindow.Draw();
    const auto found = Find(mRuntime.stage, textOrName);
    if (found) return MiddleOf(*found);
    ADD_FAILURE() << "Nothing on the stage is called \"" << textOrName << '"';
    return std::nullopt;
}

void Screen::TapOn(std::string_view textOrName) {
    const auto place = PlaceOf(textOrName);
    if (!place) return;
    // The failure doesn't leave the method, so the touch is still sent.
    if (!TakesTouches(*mRuntime.stage, Find(mRuntime.stage, textOrName)))
        ADD_FAILURE() << '"' << textOrName << "\" is disabled, off the stage, or under something else";
    Tap(*place);
}

void Screen::PointAt(std::string_view textOrName) {
    if (const auto place = PlaceOf(textOrName)) mRuntime.stage->OnHover(*place);
}

void Screen::Drag(platform::Point from, platform::Point to) {
    Hold(from, to);
    Release(to);
}

void Screen::Hold(platform::Point from, platform::Point to) {
    constexpr int STEPS = 10;
    mRuntime.stage->OnTouchBegan(0, from);
    // Moves in ten equal steps with a frame before each: from x = 0 to 50, the finger goes to 5,
    // 10 and so on up to 50. No frame follows the last move; `Release` or the test's own `Step`
    // brings it.
    for (int i = 1; i <= STEPS; ++i) {
        Step(TestRuntime::FRAME);
        mRuntime.stage->OnTouchMoved(
            0, {from.x + (to.x - from.x) * i / STEPS, from.y + (to.y - from.y) * i / STEPS});
    }
}

void Screen::Release(platform::Point point) {
    mRuntime.stage->OnTouchEnded(0, point);
    Step(TestRuntime::FRAME);
}

platform::Color Screen::ColorAt(platform::Point point) {
    mWindow.Draw();
    const SDL_Rect pixel{static_cast<int>(point.x), static_cast<int>(point.y), 1, 1};
    // RGBA32 means the byte order red, green, blue, alpha on every platform. Alpha is dropped, so
    // 255, 128, 0 becomes 0xFF8000.
    std::uint8_t color[4] = {};
    SDL_RenderReadPixels(mWindow.GetRenderer().GetDevice().get(), &pixel, SDL_PIXELFORMAT_RGBA32, color,
                         sizeof color);
    return static_cast<platform::Color>(color[0] << 16 | color[1] << 8 | color[2]);
}

std::filesystem::path Screen::TakePicture(const std::string& name) {
    // Depends on the working directory that the test runs in.
    const std::filesystem::path folder = std::filesystem::current_path() / "pictures";
    std::filesystem::create_directories(folder);
    mWindow.Draw();
    mWindow.SavePicture(folder / (name + ".png"));
    return folder / (name + ".png");
}

}  // namespace test
