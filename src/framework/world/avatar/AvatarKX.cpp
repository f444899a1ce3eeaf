/*
 * Builds the walking avatar from three parts: a visual that serves as the geometry's mesh, an
 * active walking behaviour, and a touch listener. New avatar data reaches the geometry first, then
 * the visual, and then sets the speed and the listener.
 */
#include "framework/world/avatar/AvatarKX.hpp"

#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "framework/world/behavior/MovableBehavior.hpp"
#include "framework/world/widget/WidgetManager.hpp"
#include "platform/input/Touch.hpp"
#include "tovraToolKit/display/DisplayObjectUtil.hpp"

namespace framework {

using platform::TouchEvent;

namespace {

constexpr double TILES_A_SECOND = 6;

std::shared_ptr<MovableBehavior> MakeWalk() {
    const auto walk = platform::Make<MovableBehavior>();
    // The walk has to be active, because `MovableBehavior::Update` advances no path while it is
    // inactive.
    walk->Activate();
    return walk;
}

}  // namespace

AvatarKX::AvatarKX() : AvatarKX(platform::Make<AvatarControler>()) {}

// The base is built before the member, so it gets its copy of the pointer before `controler` is
// moved from.
AvatarKX::AvatarKX(std::shared_ptr<AvatarControler> controler)
    : AvatarIso(controler, MakeWalk()), mControler(std::move(controler)) {
    tovra::DisplayObjectUtil::EnableMouseProperties(*IsoGeometry());
}

void AvatarKX::SetAvatarInfo(const driftpeak::core::Avatar& avatar) {
    AvatarIso::SetAvatarInfo(avatar);
    mControler->ChangeVisual(avatar.avatarTemplateId);
    IsoGeometry()->SetBaseSpeed(TILES_A_SECOND);
    IsoGeometry()->AddEventListener(TouchEvent::TOUCH, {this, &AvatarKX::OnTouch}, INT32_MAX);
}

// Other players' avatars can't be tapped, and keep taps from what lies behind them.
void AvatarKX::OnTouch(TouchEvent& event) {
    const bool isTap = event.TouchedPhase() != platform::TouchPhase::HOVER;
    if (isTap && Id() != driftpeak::core::SelectedAvatarId()) event.StopImmediatePropagation();
}

void AvatarKX::Update(std::uint32_t frames) {
    AvatarIso::Update(frames);
    WidgetManager::GetInstance().UpdateWidget();
}

void AvatarKX::Dispose() {
    // The listener goes while the geometry is still intact, since the base disposes of it next.
    IsoGeometry()->RemoveEventListener(TouchEvent::TOUCH, {this, &AvatarKX::OnTouch});
    AvatarIso::Dispose();
}

}  // namespace framework
