/*
 * Places a hint bubble relative to the power-up tray and closes it as soon as the player reacts.
 * Init ties the bubble to the tray's events, CreateBlocker lets the tray supply its own blocker,
 * and Draw works out a position from where the tray is at that moment. Buying, dragging or sliding
 * the tray closes it, and so does a touch on the bubble.
 */
#include "driftpeak/module/cardgame/popup/PowerUpInContextPopup.hpp"

#include <algorithm>

#include "driftpeak/module/cardgame/sidebar/SideBarEvent.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/device/MobileUtils.hpp"

namespace driftpeak::screen::cardgame {

using platform::Point;
using project::EPopupCloseData;

namespace {

constexpr Point DISTANCE_TO_BUTTON{113, -220};
constexpr double LOWER_WHEN_RAISED = 150;
constexpr auto TRAY_EVENTS = {SideBarEvent::BUY_POWER_UP, SideBarEvent::POWER_UP_START_DRAG,
                              SideBarEvent::TRAY_SLID};

}  // namespace

void PowerUpInContextPopup::Init(std::int32_t id, std::shared_ptr<project::PopupData> data,
                                 ClosedHandler onClosed) {
    // Goes first, because GetData below reads what the base class was given; `data` itself is
    // empty after the move.
    Popup::Init(id, std::move(data), std::move(onClosed));
    for (const platform::EventType type : TRAY_EVENTS)
        GetData<PowerUpInContextPopupData>().sideBarUI->AddEventListener(
            type, {this, [this] { Close(EPopupCloseData::CLOSE); }});
}

platform::DisplayPointer PowerUpInContextPopup::CreateBlocker() const {
    return GetData<PowerUpInContextPopupData>().sideBarUI->CreateBlockerAroundPowerUpButton();
}

void PowerUpInContextPopup::Draw() {
    const auto background = UI().AddChild(mobile::Assets().GetImage("duelpopup_in_context_bg"));
    UI().AddChild(utils::TextFieldFromFormat({.x = 12, .y = 14, .width = 395, .height = 148, .size = 30},
                                             Localize("power_up_in_context")));
    const auto close = UI().AddChild(mobile::Assets().GetBaseButton("popup_close_btn"));
    close->SetPosition(background->Width() - close->Width() / 2, -close->Height() / 2);
    const PowerUpSideBarUI& tray = *GetData<PowerUpInContextPopupData>().sideBarUI;
    const Point button = tray.LocalToGlobal({});
    // A raised tray puts the bubble 150 lower, 70 above the tray's origin instead of 220.
    const double y = button.y + DISTANCE_TO_BUTTON.y + (tray.TrayIsUp() ? LOWER_WHEN_RAISED : 0);
    // The close button sticks out by half its height above the bubble. If it is 60 high, its y is
    // -30 and the bubble may go no higher than 30; a y of 20 is then pushed down to 30.
    const double highest = -close->Y();  // with all of the button that closes it on the stage
    UI().SetPosition(button.x + DISTANCE_TO_BUTTON.x, std::max(y, highest));
    // Listens on the whole bubble, so the close button needs no handler of its own.
    UI().AddEventListener(platform::TouchEvent::TOUCH, {this, [this](const platform::TouchEvent& event) {
                                                            if (mobile::TouchIsValid(event))
                                                                Close(EPopupCloseData::CLOSE);
                                                        }});
}

}  // namespace driftpeak::screen::cardgame
