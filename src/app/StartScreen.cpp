#include "app/StartScreen.hpp"

namespace app {

using platform::Make;
using platform::Quad;
using platform::TextField;
using platform::TextFormat;

namespace {

constexpr double BAR_WIDTH = 420;
constexpr double BAR_HEIGHT = 10;
constexpr double SECONDS = 0.2;  // in which the bar moves on

constexpr platform::Color SKY = 0x16222E;
constexpr platform::Color ICE = 0xD9ECF5;
constexpr platform::Color GROOVE = 0x2C3E50;
constexpr platform::Color SUN = 0xF2B84B;

}  // namespace

StartScreen::StartScreen(double width, double height)
    : mWidth(width),
      mHeight(height),
      mBar(Make<Quad>(1, BAR_HEIGHT, SUN)),
      mText(Make<TextField>(BAR_WIDTH, 24, "", TextFormat{.size = 20, .color = ICE})) {}

void StartScreen::OnCreated() {
    DisplayContainer::OnCreated();
    const double left = (mWidth - BAR_WIDTH) / 2;
    const double top = mHeight * 0.6;
    AddChild(Make<Quad>(mWidth, mHeight, SKY));
    AddChild(
        Make<TextField>(mWidth, 90, "DRIFTPEAK", TextFormat{.font = "HanzelBold", .size = 72, .color = ICE}))
        ->SetY(mHeight * 0.35);
    AddChild(Make<Quad>(BAR_WIDTH, BAR_HEIGHT, GROOVE))->SetPosition(left, top);
    AddChild(mBar)->SetPosition(left, top);
    mBar->SetScaleX(0);
    AddChild(mText)->SetPosition(left, top + 16);
}

void StartScreen::ShowProgress(double progress, const std::string& text) {
    platform::tween::To(mBar, SECONDS, {{platform::tween::SCALE_X, BAR_WIDTH * progress}});
    mText->SetText(text);
}

}  // namespace app
