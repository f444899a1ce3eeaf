/*
 * Shows recent lines in a text field and lets old ones scroll off the top. The static calls reach
 * the current console through a weak pointer and do nothing when it is gone. New text restarts the
 * idle time, and a timer moves the field up once that has run out. The list of lines always ends
 * with an empty one, which inserting relies on.
 */
#include "tovraToolKit/display/Console.hpp"

#include <algorithm>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/join.hpp>
#include <boost/algorithm/string/split.hpp>

#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace tovra {

namespace {

constexpr std::size_t MOST_LINES = 20;
constexpr double CROP_INTERVAL = 1000.0 / 30;
constexpr double IDLE_TIME = 3000;
constexpr double LINE_HEIGHT = 13;

}  // namespace

void Console::OnCreated() {
    DisplayContainer::OnCreated();
    // Needs a shared pointer that already owns the console, so it can't be done in a constructor.
    sInstance = std::static_pointer_cast<Console>(shared_from_this());
    SetTouchable(false);
    mConsoleText = AddChild(platform::Make<platform::TextField>(
        960, 640, "",
        platform::TextFormat{.size = 11,
                             .color = platform::WHITE,
                             .horizontal = platform::HorizontalAlign::LEFT,
                             .vertical = platform::VerticalAlign::TOP}));
    mConsoleText->SetOutline(platform::TextOutline{.color = 0x333333, .thickness = 1});
    mCropTimer =
        platform::Make<platform::Timer>(CROP_INTERVAL, 0, platform::Callback<void()>(this, &Console::Crop));
    mCropTimer->Start();
}

void Console::Trace(const std::string& text) {
    if (const auto console = sInstance.lock()) console->Append(text);
}

void Console::Clear() {
    if (const auto console = sInstance.lock()) console->Empty();
}

void Console::Append(const std::string& text) {
    std::vector<std::string> lines;
    boost::split(lines, text, boost::is_any_of("\n"));
    // Goes in before the empty last line: "a\nb" leaves "a", "b" and "" at the end.
    mLines.insert(mLines.end() - 1, lines.begin(), lines.end());
    if (mLines.size() > MOST_LINES) mLines.pop_front();
    mLastTrace = platform::Runtime::Current().clock.Now();
    Show();
}

void Console::Empty() {
    // Keeps the empty line, without which `Append` would have no place to insert before.
    mLines = {""};
    mConsoleText->SetY(0);
    Show();
}

void Console::Crop() {
    const double idle = platform::Runtime::Current().clock.Now() - mLastTrace;
    // At least one line stays even with a limit of 0, and that is the empty one.
    if (mLines.size() <= std::max<std::size_t>(mCropLimit, 1) || idle <= IDLE_TIME) return;
    mConsoleText->SetY(mConsoleText->Y() - 1);
    // The field climbs by 1 at each tick. At -14 it has passed the height of a line, so the top
    // line goes and the field returns to 0, which lets the scrolling look continuous.
    if (mConsoleText->Y() >= -LINE_HEIGHT) return;
    mConsoleText->SetY(0);
    mLines.pop_front();
    Show();
}

void Console::Show() { mConsoleText->SetText(boost::join(mLines, "\n")); }

}  // namespace tovra
