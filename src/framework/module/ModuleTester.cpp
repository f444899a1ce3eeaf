/*
 * Builds a small movable panel with one line of text per registered module; a tap on a line asks
 * the module manager to make that module the main one. OnCreated sets up the bar, the body and the
 * close button and puts the panel into its layer. RegisterModule then adds each entry below the
 * earlier ones, counted by mCount, and fits the panel's size. The manager is held weakly, so the
 * panel doesn't keep it alive.
 */
#include "framework/module/ModuleTester.hpp"

#include <algorithm>

#include "mobile/display/OnTap.hpp"
#include "platform/display/Stage.hpp"
#include "platform/input/Touch.hpp"
#include "platform/text/TextField.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/ui/LayerManager.hpp"

namespace framework {

using platform::Make;
using platform::Quad;
using platform::TextField;
using platform::TouchEvent;
using platform::TouchPhase;

namespace {

constexpr double WIDTH = 150, BAR_HEIGHT = 20;
constexpr platform::Color BLACK = 0, GREY = 0xCCCCCC;
constexpr platform::Color UP = 0x0080FF, OVER = 0xFF8000, DOWN = 0x8000FF;

// Makes a text field that is as large as its text.
std::shared_ptr<TextField> MakeText(const std::string& text, double size, platform::Color color) {
    auto field = Make<TextField>(1000, size * 1.5, text,
                                 platform::TextFormat{.size = size,
                                                      .color = color,
                                                      .horizontal = platform::HorizontalAlign::LEFT,
                                                      .vertical = platform::VerticalAlign::TOP});
    // The field starts 1000 wide to give the text room on one line, and is then cut to the
    // measured width plus 1.
    field->SetWidth(field->TextBounds().width + 1);
    return field;
}

// Every phase but hovering and the end of a touch counts as pressed, moves included.
platform::Color ColorFor(TouchPhase phase) {
    return phase == TouchPhase::HOVER ? OVER : phase == TouchPhase::ENDED ? UP : DOWN;
}

}  // namespace

void ModuleTester::OnCreated() {
    DisplayContainer::OnCreated();
    tovra::Log::Report("ModuleTester::ModuleTester", "Initialized", tovra::Log::INFO);
    SetX(700);
    mBody = AddChild(Make<Quad>(WIDTH, BAR_HEIGHT, BLACK));
    mBody->SetAlpha(0.7);
    mBody->SetY(BAR_HEIGHT);
    mBar = AddChild(Make<Quad>(WIDTH, BAR_HEIGHT, BLACK));
    mBar->SetAlpha(0.9);
    // Both points are in the parent's coordinates, because the bar's own move along with the
    // panel. A touch that goes from 710 to 715 shifts the panel right by 5.
    const auto drag = [this](TouchEvent& event) {
        if (event.TouchedPhase() != TouchPhase::MOVED) return;
        const platform::Point now = event.GetTouch().GetLocation(*Parent());
        const platform::Point before = event.GetTouch().GetPreviousLocation(*Parent());
        SetPosition(X() + now.x - before.x, Y() + now.y - before.y);
    };
    mBar->AddEventListener(TouchEvent::TOUCH, {this, drag});
    const auto title = AddChild(MakeText("ModuleTester", 16, GREY));
    title->SetPosition(5, 1);
    // The title lies over the bar, so it must let touches through for a drag to begin there.
    title->SetTouchable(false);
    const auto close = AddChild(Make<platform::DisplayContainer>());
    close->SetPosition(132, 2);
    close->AddChild(Make<Quad>(16, 16, GREY))->SetAlpha(0.5);
    close->AddChild(MakeText("X", 12, BLACK))->SetX(2);
    mobile::OnTap(*close, {this, &ModuleTester::Discard});
    // shared_from_this needs an existing shared owner, so this can't happen in the constructor.
    tovra::LayerManager::GetInstance()
        .GetLayer(tovra::ELayer::MODULE_TESTER)
        .AddChild(std::static_pointer_cast<ModuleTester>(shared_from_this()));
}

void ModuleTester::RegisterModule(const EModuleDefinition& definition) {
    const auto button = AddChild(MakeText(definition.Name(), 16, UP));
    button->SetRangeUnderlined(0, definition.Name().size());
    // With a height of 24, the entries start at 20, 46 and 72.
    button->SetPosition(5, mCount * (button->Height() + 2) + BAR_HEIGHT);
    const auto showPhase = [field = button.get()](TouchEvent& event) {
        const bool isHere = event.GetTouch().Target().get() == field;
        const platform::Color color = isHere ? ColorFor(event.TouchedPhase()) : UP;
        // The format is touched only if the colour differs, as touch events come often.
        if (color != field->Format().color) field->ChangeFormat([&](auto& format) { format.color = color; });
    };
    // The stage also tells when the mouse has left the button.
    if (platform::Stage* const stage = GetStage())
        stage->AddEventListener(TouchEvent::TOUCH, {button.get(), showPhase});
    // The definition is captured by reference, so it must outlive the panel. Once the manager is
    // gone, a tap does nothing.
    const auto open = [this, &definition] {
        const auto manager = std::dynamic_pointer_cast<ModuleManager>(mManager.lock());
        if (manager) manager->ChangeMainModule(&definition);
    };
    mobile::OnTap(*button, {this, open});
    ++mCount;
    const double width = button->Width() + 25 > mBar->Width() ? button->Width() + 10 : mBar->Width();
    mBar->SetWidth(width);
    mBody->SetWidth(width);
    // For two entries of height 24 the body is 58 high and ends at 78, below the last entry's end
    // at 70.
    mBody->SetHeight(mCount * (button->Height() + 5));
}

}  // namespace framework
