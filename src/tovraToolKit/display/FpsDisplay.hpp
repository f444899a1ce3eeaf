// How fast the game runs, second by second, for its developers: drawn frames with their history, logic
// frames, memory and, if asked for, how many display objects come and go.
//
// Whoever shows it registers its `Update` with the game's update manager, for the logic frames.
#pragma once

#include <cstdint>

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Quad.hpp"
#include "platform/loop/Timer.hpp"
#include "platform/text/TextField.hpp"
#include "tovraToolKit/display/IUpdatable.hpp"

namespace tovra {

struct FpsDisplayLook {
    platform::Color graphBackGround = 0x666666;
    platform::Color graphLineColor = 0x1100FF;
    platform::Color graphFillColor = 0x93D27C;
    platform::Color defaultTextColor = platform::WHITE;
    platform::Color fpsTextColor = platform::WHITE;
    double fontSize = 11;
    platform::Color defaultGlow = 0x333333;  // the colour of the texts' outline
};

class FpsDisplay : public platform::DisplayContainer, public IUpdatable {
public:
    explicit FpsDisplay(FpsDisplayLook look = {}) : mLook(look) {}

    // The display runs by itself while it is on the stage. These two let it pause there.
    void Start();
    void Stop();
    // Counts logic frames.
    void Update(std::uint32_t frames) override { mLogicFrames += frames; }

    // Outlines the texts, so that they can be read over anything.
    void ApplyFilter(bool enable = true);
    // Counts the objects that join and leave the stage from now on.
    void SetDisplaySpriteCount(bool isCounting);

protected:
    void OnCreated() override;

private:
    std::shared_ptr<platform::TextField> AddText(double x, double y, std::string text, platform::Color color);
    void OnFrame();
    void OnSecond();
    void ShowMemory();
    void ShowSprites();
    void AddBar(double height);
    void OnAddedToStage();
    void OnRemovedFromStage();
    void CountAdded(platform::DisplayEvent& event);
    void CountRemoved(platform::DisplayEvent& event);

    const FpsDisplayLook mLook;
    std::uint32_t mFrames = 0;
    std::uint32_t mLogicFrames = 0;
    std::int64_t mMemory = 0;
    double mLastFrameTime = 0;
    int mLastReleaseTime = 0;  // how long the last frame took that gave memory back
    bool mIsCountingSprites = false;
    std::int64_t mSprites = 0;
    std::int64_t mSpritesAdded = 0;
    std::int64_t mSpritesRemoved = 0;
    std::shared_ptr<platform::DisplayContainer> mGraph;
    std::shared_ptr<platform::TextField> mFpsText;
    std::shared_ptr<platform::TextField> mLogicText;
    std::shared_ptr<platform::TextField> mMemoryText;
    std::shared_ptr<platform::TextField> mSpriteText;
    std::shared_ptr<platform::Timer> mTimer;
};

}  // namespace tovra
