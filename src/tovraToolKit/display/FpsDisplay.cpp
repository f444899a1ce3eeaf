/*
 * Draws a small panel that measures the program while it is on the stage. OnCreated builds the
 * background, graph and texts, and ties the timer and the stage events to their handlers. Between
 * two ticks of the timer, OnFrame, Update, CountAdded and CountRemoved add to counters; OnSecond
 * turns these into a bar and texts and sets the per-second ones back to 0. Joining the stage
 * starts the timer and, if asked for, the counting of objects; leaving it ends both.
 */
#include "tovraToolKit/display/FpsDisplay.hpp"

#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <fstream>

#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "platform/loop/Clock.hpp"

namespace tovra {

using platform::DisplayEvent;

namespace {

constexpr double GRAPH_WIDTH = 40;
constexpr double GRAPH_HEIGHT = 20;
// The graph's width divided by this is the number of seconds that it shows: 40 / 2 = 20.
constexpr double BAR_WIDTH = 2;

// How much memory the program holds now, in thousands of bytes.
std::int64_t ReadMemory() {
    // If the file can't be read, both stay 0 and the memory counts as 0.
    std::int64_t reserved = 0;
    std::int64_t resident = 0;
    std::ifstream("/proc/self/statm") >> reserved >> resident;  // these are numbers of pages
    // With pages of 4096 bytes, 5000 of them give 20480.
    return resident * sysconf(_SC_PAGESIZE) / 1000;
}

double Now() { return platform::Runtime::Current().clock.Now(); }

// An object that joins the stage brings its whole branch along.
std::int64_t CountBranch(const platform::DisplayObject& top) {
    std::int64_t count = 1;
    if (const auto* const container = dynamic_cast<const platform::DisplayContainer*>(&top))
        for (std::size_t i = 0; i < container->NumChildren(); ++i)
            count += CountBranch(*container->GetChildAt(i));
    return count;
}

std::int64_t CountTarget(const DisplayEvent& event) {
    const auto* const object = dynamic_cast<const platform::DisplayObject*>(event.Target());
    return object ? CountBranch(*object) : 0;
}

}  // namespace

void FpsDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    SetTouchable(false);
    AddChild(platform::Make<platform::Quad>(GRAPH_WIDTH, GRAPH_HEIGHT, mLook.graphBackGround));
    mGraph = AddChild(platform::Make<platform::DisplayContainer>());
    // Bars are half as high as their frame count, so these lines mark, from the top, 30, 20 and 10
    // frames a second.
    for (const double y : {5, 10, 15})
        AddChild(platform::Make<platform::Quad>(GRAPH_WIDTH, 1, mLook.graphLineColor))->SetY(y);
    mFpsText = AddText(0, 0, "00 fps", mLook.fpsTextColor);
    AddText(45, 0, "Update", mLook.defaultTextColor);
    mLogicText = AddText(45, 15, "00 fps", mLook.defaultTextColor);
    mMemoryText = AddText(95, 0, "0 Ko", mLook.defaultTextColor);
    mSpriteText = AddText(95, 15, "", mLook.defaultTextColor);

    mTimer =
        platform::Make<platform::Timer>(1000, 0, platform::Callback<void()>(this, &FpsDisplay::OnSecond));
    AddEventListener(DisplayEvent::ENTER_FRAME, {this, &FpsDisplay::OnFrame});
    AddEventListener(DisplayEvent::ADDED_TO_STAGE, {this, &FpsDisplay::OnAddedToStage});
    AddEventListener(DisplayEvent::REMOVED_FROM_STAGE, {this, &FpsDisplay::OnRemovedFromStage});
}

void FpsDisplay::Start() { mTimer->Start(); }
void FpsDisplay::Stop() { mTimer->Reset(); }

// An earlier SetDisplaySpriteCount may have found no stage to listen to, so it is called again
// here. mSprites starts from 0 and so tells the change since this moment, not the total on the
// stage.
void FpsDisplay::OnAddedToStage() {
    mSprites = 0;
    SetDisplaySpriteCount(mIsCountingSprites);
    Start();
}

// The stage is used unchecked, so it must still be reachable while this event is told.
// mIsCountingSprites stays as it is, which lets the counting resume at the next OnAddedToStage.
void FpsDisplay::OnRemovedFromStage() {
    GetStage()->RemoveEventListener(DisplayEvent::ADDED, {this, &FpsDisplay::CountAdded});
    GetStage()->RemoveEventListener(DisplayEvent::REMOVED, {this, &FpsDisplay::CountRemoved});
    Stop();
}

// Going through the direct children is enough, as AddText puts the texts there; the quads and the
// graph fail the cast.
void FpsDisplay::ApplyFilter(bool enable) {
    for (std::size_t i = 0; i < NumChildren(); ++i)
        if (const auto text = std::dynamic_pointer_cast<platform::TextField>(GetChildAt(i)))
            text->SetOutline(enable ? std::optional(platform::TextOutline{.color = mLook.defaultGlow})
                                    : std::nullopt);
}

// Off the stage, only the wish is kept, and OnAddedToStage applies it.
void FpsDisplay::SetDisplaySpriteCount(bool isCounting) {
    mIsCountingSprites = isCounting;
    platform::Stage* const stage = GetStage();
    if (!stage) return;
    // Removing first keeps a second call with true from listening twice, which would count each
    // object double.
    const auto listen = [&](platform::EventType type, const platform::EventHandler& handler) {
        stage->RemoveEventListener(type, handler);
        if (isCounting) stage->AddEventListener(type, handler);
    };
    listen(DisplayEvent::ADDED, {this, &FpsDisplay::CountAdded});
    listen(DisplayEvent::REMOVED, {this, &FpsDisplay::CountRemoved});
}

void FpsDisplay::CountAdded(DisplayEvent& event) {
    const std::int64_t count = CountTarget(event);
    mSpritesAdded += count;
    mSprites += count;
}

void FpsDisplay::CountRemoved(DisplayEvent& event) {
    const std::int64_t count = CountTarget(event);
    mSpritesRemoved += count;
    mSprites -= count;
}

void FpsDisplay::OnFrame() {
    const double now = Now();
    // mMemory is the figure of the latest ShowMemory, not of the last frame. mLastFrameTime must
    // still hold the previous frame's time here, so it is set afterwards.
    if (ReadMemory() < mMemory) mLastReleaseTime = static_cast<int>(now - mLastFrameTime);
    mLastFrameTime = now;
    // Adds 1 or 0, so frames drawn while the timer stands still don't count.
    mFrames += mTimer->IsRunning();
}

std::shared_ptr<platform::TextField> FpsDisplay::AddText(double x, double y, std::string text,
                                                         platform::Color color) {
    const platform::TextFormat format{.size = mLook.fontSize,
                                      .color = color,
                                      .horizontal = platform::HorizontalAlign::LEFT,
                                      .vertical = platform::VerticalAlign::TOP,
                                      .hasWordWrap = false};
    const auto field = AddChild(platform::Make<platform::TextField>(200, 15, std::move(text), format));
    field->SetPosition(x, y);
    return field;
}

// The counters are cleared last, because the bar, the texts and the averages in ShowSprites still
// read them.
void FpsDisplay::OnSecond() {
    // 30 frames give a bar of 15, and from 40 on the bar fills the graph.
    AddBar(std::min(mFrames / 2.0, GRAPH_HEIGHT));
    const auto frameRate = std::lround(platform::Runtime::Current().loop.FrameRate());
    mFpsText->SetText(std::to_string(mFrames) + " / " + std::to_string(frameRate));
    mLogicText->SetText(std::to_string(mLogicFrames) + " fps");
    ShowMemory();
    if (mIsCountingSprites) ShowSprites();
    mFrames = mLogicFrames = 0;
}

// mMemory is 0 before the first call, which therefore shows the whole memory as its change.
// Negative numbers bring their own sign, so only the plus is added: 20480 after 20000 reads +480.
void FpsDisplay::ShowMemory() {
    const std::int64_t change = ReadMemory() - mMemory;
    mMemory += change;
    mMemoryText->SetText("Memory Usage: " + std::to_string(mMemory) + " Ko(" + (change > 0 ? "+" : "") +
                         std::to_string(change) + " Ko) : GC (" + std::to_string(mLastReleaseTime) + ")");
}

void FpsDisplay::ShowSprites() {
    // Rounds to whole objects: 90 in 60 frames are 1.5 and read 2. A second without frames divides
    // by 1 instead of 0.
    const auto perFrame = [this](std::int64_t count) {
        return std::to_string(std::lround(static_cast<double>(count) / std::max(mFrames, 1u)));
    };
    mSpriteText->SetText("Sprite Count: " + std::to_string(mSprites) + " (+" + std::to_string(mSpritesAdded) +
                         " / -" + std::to_string(mSpritesRemoved) + ") : (+" + perFrame(mSpritesAdded) +
                         " / -" + perFrame(mSpritesRemoved) + ") pf");
    mSpritesAdded = mSpritesRemoved = 0;
}

// New bars go to the end of the list, so child 0 is the oldest. A bar starts at 38, is at 0 after
// 19 more calls and goes at -2 in the next, so one removal a call is enough.
void FpsDisplay::AddBar(double height) {
    for (std::size_t i = 0; i < mGraph->NumChildren(); ++i) {
        const auto bar = mGraph->GetChildAt(i);
        bar->SetX(bar->X() - BAR_WIDTH);
    }
    if (mGraph->NumChildren() > 0 && mGraph->GetChildAt(0)->X() < 0) mGraph->RemoveChildAt(0)->Dispose();
    mGraph->AddChild(platform::Make<platform::Quad>(BAR_WIDTH, height, mLook.graphFillColor))
        ->SetPosition(GRAPH_WIDTH - BAR_WIDTH, GRAPH_HEIGHT - height);
}

}  // namespace tovra
