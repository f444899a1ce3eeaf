#include "tovraToolKit/display/FpsDisplay.hpp"

#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <fstream>

#include "platform/Runtime.hpp"

namespace tovra {

namespace {

constexpr double GRAPH_WIDTH = 40;
constexpr double GRAPH_HEIGHT = 20;
constexpr double BAR_WIDTH = 2;
constexpr platform::Color BACKGROUND = 0x666666;
constexpr platform::Color LINES = 0x1100FF;
constexpr platform::Color BARS = 0x93D27C;

// How much memory the program holds now, in thousands of bytes.
std::int64_t ReadMemory() {
    std::int64_t reserved = 0;
    std::int64_t resident = 0;
    std::ifstream("/proc/self/statm") >> reserved >> resident;  // both count pages of memory
    return resident * sysconf(_SC_PAGESIZE) / 1000;
}

}  // namespace

void FpsDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    SetTouchable(false);
    AddChild(platform::Make<platform::Quad>(GRAPH_WIDTH, GRAPH_HEIGHT, BACKGROUND));
    mGraph = AddChild(platform::Make<platform::DisplayContainer>());
    for (const double y : {5, 10, 15})
        AddChild(platform::Make<platform::Quad>(GRAPH_WIDTH, 1, LINES))->SetY(y);
    mFpsText = AddText(0, 0, "00 fps");
    AddText(45, 0, "Update");
    mLogicText = AddText(45, 15, "00 fps");
    mMemoryText = AddText(95, 0, "0 Ko");

    mTimer =
        platform::Make<platform::Timer>(1000, 0, platform::Callback<void()>(this, &FpsDisplay::OnSecond));
    AddEventListener(platform::DisplayEvent::ENTER_FRAME, {this, [this] { mFrames += mTimer->IsRunning(); }});
    AddEventListener(platform::DisplayEvent::ADDED_TO_STAGE, {this, &FpsDisplay::Start});
    AddEventListener(platform::DisplayEvent::REMOVED_FROM_STAGE, {this, &FpsDisplay::Stop});
}

void FpsDisplay::Start() { mTimer->Start(); }
void FpsDisplay::Stop() { mTimer->Reset(); }

std::shared_ptr<platform::TextField> FpsDisplay::AddText(double x, double y, std::string text) {
    const platform::TextFormat format{.size = 11,
                                      .color = platform::WHITE,
                                      .horizontal = platform::HorizontalAlign::LEFT,
                                      .vertical = platform::VerticalAlign::TOP,
                                      .hasWordWrap = false};
    const auto field = AddChild(platform::Make<platform::TextField>(200, 15, std::move(text), format));
    field->SetPosition(x, y);
    return field;
}

void FpsDisplay::OnSecond() {
    AddBar(std::min(mFrames / 2.0, GRAPH_HEIGHT));
    const auto frameRate = std::lround(platform::Runtime::Current().loop.FrameRate());
    mFpsText->SetText(std::to_string(mFrames) + " / " + std::to_string(frameRate));
    mLogicText->SetText(std::to_string(mLogicFrames) + " fps");
    const std::int64_t change = ReadMemory() - mMemory;
    mMemory += change;
    mMemoryText->SetText("Memory Usage: " + std::to_string(mMemory) + " Ko(" + (change > 0 ? "+" : "") +
                         std::to_string(change) + " Ko)");
    mFrames = mLogicFrames = 0;
}

void FpsDisplay::AddBar(double height) {
    for (std::size_t i = 0; i < mGraph->NumChildren(); ++i) {
        const auto bar = mGraph->GetChildAt(i);
        bar->SetX(bar->X() - BAR_WIDTH);
    }
    if (mGraph->NumChildren() > 0 && mGraph->GetChildAt(0)->X() < 0) mGraph->RemoveChildAt(0)->Dispose();
    mGraph->AddChild(platform::Make<platform::Quad>(BAR_WIDTH, height, BARS))
        ->SetPosition(GRAPH_WIDTH - BAR_WIDTH, GRAPH_HEIGHT - height);
}

}  // namespace tovra
