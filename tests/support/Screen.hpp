// The stage as a player has it, without a display: tap, drag, let time pass, and look.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "platform/display/Window.hpp"
#include "support/TestRuntime.hpp"

namespace test {

// The topmost object of this text or name in a tree; null when none is seen.
platform::DisplayPointer Find(const platform::DisplayPointer& top, std::string_view textOrName);

class Screen {
public:
    // Texts are in the game's own font.
    explicit Screen(TestRuntime& runtime);
    ~Screen();

    void Step(double milliseconds) { mRuntime.Advance(milliseconds); }
    // For long games, as drawing takes nearly all of their time: only one frame in so many is drawn. At
    // first, every one is.
    void DrawOneIn(int frames) { mDrawnOneIn = frames; }
    void Tap(platform::Point point);
    // The topmost object of this text or name. Fails the test when it can't be tapped.
    void TapOn(std::string_view textOrName);
    // It is there, a touch of its middle would reach it, and it isn't disabled.
    bool CanTap(std::string_view textOrName);
    // With the mouse, and without a button.
    void PointAt(std::string_view textOrName);
    bool Shows(std::string_view textOrName) const;
    void Drag(platform::Point from, platform::Point to);
    // The two halves of a drag.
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
