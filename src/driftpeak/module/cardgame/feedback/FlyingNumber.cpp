/*
 * Shows a signed amount as a text that pops up, rises, fades and then removes itself from its
 * layer. `Show` sets the position before it calls `Fly`, which reckons the end of the rise from
 * it.
 */
#include "driftpeak/module/cardgame/feedback/FlyingNumber.hpp"

#include "driftpeak/project/fonts/EFonts.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

using platform::Ease;
namespace tween = platform::tween;

namespace {

constexpr double WIDTH = 220;
constexpr double HEIGHT = 70;
constexpr double RISE = 44;
constexpr platform::Color LOSS = 0xFFE08A;
constexpr platform::Color GAIN = 0xC8F59A;
constexpr platform::Color INK = 0x24173A;

}  // namespace

// An amount of 0 counts as a gain: it reads "+0" and has the colour `GAIN`.
FlyingNumber::FlyingNumber(std::int32_t amount)
    : TextField(WIDTH, HEIGHT, ToText(amount),
                {.font = std::string(project::EFonts::HANZEL_BOLD),
                 .size = 54,
                 .color = amount < 0 ? LOSS : GAIN}) {
    SetOutline(platform::TextOutline{.color = INK, .thickness = 5});
    SetTouchable(false);
    // With the pivot in the middle, `Show` can place the number by its middle, and it grows evenly
    // to all sides.
    SetPivot(WIDTH / 2, HEIGHT / 2);
}

void FlyingNumber::Show(platform::DisplayContainer& layer, platform::Point middle, std::int32_t amount) {
    const auto number = layer.AddChild(platform::Make<FlyingNumber>(amount));
    number->SetPosition(middle.x, middle.y);
    number->Fly();
}

void FlyingNumber::Fly() {
    SetScale(0.2);
    tween::To(this, 0.22, {{tween::SCALE_X, 1}, {tween::SCALE_Y, 1}}, {.ease = Ease::BACK_OUT});
    // Begins after 0.55 seconds, when the growth of 0.22 is long over, and ends at 0.85. A number
    // placed at y 300 fades out on its way to 256.
    tween::To(this, 0.3, {{tween::Y, Y() - RISE}, {tween::ALPHA, 0}},
              {.ease = Ease::EXPO_IN, .delay = 0.55, .onComplete = {this, [this] { RemoveFromParent(); }}});
}

}  // namespace driftpeak::screen::cardgame
