// The stage as a player has it, without a display: tap, drag, let time pass, and look.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "platform/display/Window.hpp"
#include "support/TestRuntime.hpp"

namespace test {

// Finds the topmost object with this text or name in a tree. Null if none is seen.
platform::DisplayPointer Find(const platform::DisplayPointer& top, std::string_view textOrName);

class Screen {
public:
    // Uses the game's own fonts for texts.
    explicit Screen(TestRuntime& runtime);
    ~Screen();

    void Step(double milliseconds) { mRuntime.Advance(milliseconds); }
    // Draws only one frame in so many, as drawing takes nearly all the time of long games. At first, every
    // frame is drawn.
    void DrawOneIn(int frames) { mDrawnOneIn = frames; }
    void Tap(platform::Point point);
    // Taps the topmost object with this text or name. Fails the test if there is none, or if it can't be
    // tapped.
    void TapOn(std::string_view textOrName);
    // True if there is such an object, if a touch of its middle reaches it, and if it isn't disabled.
    bool CanTap(std::string_view textOrName);
    // Moves the mouse over an object, without pressing a button.
    void PointAt(std::string_view textOrName);
    bool Shows(std::string_view textOrName) const;
    void Drag(platform::Point from, platform::Point to);
    // These two are the halves of a drag: `Hold` leaves the finger on the screen, and `Release` lifts it.
    void Hold(platform::Point from, platform::Point to);
    void Release(platform::Point point);

    // Draws the stage and gives the colour at a point of it.
    platform::Color ColorAt(platform::Point point);
    // Draws the stage into a PNG file under the build folder's "pictures", to be looked at.
    std::filesystem::path TakePicture(const std::string& name);

    platform::Window& GetWindow() { return mWindow; }

private:
    // The graphics driver keeps memory until the program ends, which is no leak of ours.
    class DriverMemory {
    public:
        DriverMemory();
        void End();
    };

    std::optional<platform::Point> PlaceOf(std::string_view textOrName);

    TestRuntime& mRuntime;
    DriverMemory mDriverMemory;
    platform::Window mWindow;
    int mFrame = 0;
    int mDrawnOneIn = 1;
    const platform::FrameCallback mDraw = [this] {
        if (++mFrame % mDrawnOneIn == 0) mWindow.Draw();
    };
};

}  // namespace test
