/*
 * Shows a tray that slides between two heights and turns touches on its rows into events for its
 * owner. OnCreated builds either a locked notice or the list with its header, and in the locked
 * case mScroller and mHitZone stay null. The rows' data holds the quantities, which
 * UpdateQuantities must renew whenever the stock changes, since OnRowUsed decides by them between
 * dragging and buying. Tapping the header reverses mTrayIsUp and starts the slide, which also
 * tells the rest of the duel through the session's flow events.
 */
#include "driftpeak/module/cardgame/sidebar/PowerUpSideBarUI.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/PowerUpBO.hpp"
#include "driftpeak/module/cardgame/featureaccess/FeatureAccessHandler.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"
#include "driftpeak/module/cardgame/sidebar/SideBarEvent.hpp"
#include "driftpeak/module/cardgame/sidebar/SideBarPowerUpDisplay.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/shop/EPowerup.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "mobile/device/MobileUtils.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "platform/tween/Tween.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using mobile::ScrollerEvent;
using platform::Make;

namespace {

constexpr double POWER_UP_CONTAINER_TOP_Y = 58;
constexpr double TWEEN_DURATION = 0.6;  // seconds
// The size of the tray's head. It also centres the images there and sets the opening in the
// blocker while the tray is down.
constexpr platform::Point HIT_ZONE{136, 108};
constexpr const char* ARROW = "cardgamecommon_sidebar_arrow";
constexpr double ARROW_MARGIN = 8;  // from the arrows to the button's edges
constexpr platform::Color BLOCKER_COLOR = 0x00173F;

// Measures that depend on the screen, as tablets have more room.
struct Measures {
    double downY;
    double listEnd;  // the edge of the screen's frame
    double scrollBarEnd;
};
constexpr Measures PHONE{525, 568, 470};
constexpr Measures TABLET{647, 698, 640};

const Measures& GetMeasures() { return mobile::DeviceManager::GetInstance().IsIPad() ? TABLET : PHONE; }

}  // namespace

void PowerUpSideBarUI::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(Assets().GetImage("cardgamecommon_sidebar_powerup_background"));
    SetY(GetMeasures().downY);
    // Without the feature there is no hit zone to tap, so the tray stays down.
    if (!mSession.features->PowerUpsEnabled()) return AddLockedNotice();
    AddPowerUpList();
    AddHeader();
}

void PowerUpSideBarUI::AddLockedNotice() {
    const auto icon = AddChild(Assets().GetImage("cardgamecommon_power_up_locked_icon"));
    icon->SetScale(0.65);
    icon->SetPosition((HIT_ZONE.x - icon->Width()) / 2, 5);
    AddChild(utils::TextFieldFromFormat(
        {.x = 10, .y = icon->Y() + icon->Height(), .width = 117, .height = 26, .size = 18},
        project::Localize(project::ELocalizationName::CARD_GAME, "power_ups_locked_text")));
    AddLowerArrow();
}

void PowerUpSideBarUI::AddLowerArrow() {
    const auto arrow = AddChild(Assets().GetImage(ARROW));
    arrow->SetPosition((HIT_ZONE.x - arrow->Width()) / 2, HIT_ZONE.y - ARROW_MARGIN - arrow->Height());
}

void PowerUpSideBarUI::AddHeader() {
    const auto button = AddChild(Assets().GetImage("cardgamecommon_powerup_btn"));
    button->SetPosition((HIT_ZONE.x - button->Width()) / 2, (HIT_ZONE.y - button->Height()) / 2);
    button->SetTouchable(false);
    // The arrows show that the tray slides up and down.
    const auto upperArrow = AddChild(Assets().GetImage(ARROW));
    // The flip makes the image extend upwards from its position, so its height is added below to
    // bring its top edge to the margin of 8.
    upperArrow->SetScaleY(-1);
    upperArrow->SetPosition((HIT_ZONE.x - upperArrow->Width()) / 2, ARROW_MARGIN + upperArrow->Height());
    AddLowerArrow();
    // This clear sheet is added last to lie over the button and both arrows, and takes the touches
    // for all of them.
    mHitZone = AddChild(Make<platform::Quad>(HIT_ZONE.x, HIT_ZONE.y));
    mHitZone->SetAlpha(0);
    mHitZone->SetName("power_up_tray");
    mHitZone->AddEventListener(platform::TouchEvent::TOUCH, {this, &PowerUpSideBarUI::OnHeaderTouched});
}

void PowerUpSideBarUI::AddPowerUpList() {
    constexpr double TOP = 124;
    const auto slider = Assets().GetImage("cardgamecommon_slider");
    slider->SetX(HIT_ZONE.x - slider->Width());
    // The list starts below the 108 high hit zone. Its height is 568 - 124 = 444 on a phone and
    // 698 - 124 = 574 on a tablet.
    mScroller =
        AddChild(Make<mobile::OptimizedScroller>(mobile::ElementLayout{.width = 112,
                                                                       .height = GetMeasures().listEnd - TOP,
                                                                       .left = 12,
                                                                       .top = TOP,
                                                                       .align = mobile::EElementAlign::TOP},
                                                 mobile::ScrollBar{slider, 131, GetMeasures().scrollBarEnd}));
    AddChild(slider);

    mobile::OptimizedScroller::Entries rows;
    for (const std::int32_t id : GetPowerUpTemplateIds())
        rows.push_back(
            std::make_shared<PowerUpScrollerData>(id, mSession.powerUps->GetAvailablePowerUpCount(id)));
    mScroller->SetDataProvider(std::move(rows));
    // One method serves both events and tells them apart by their type.
    for (const auto type : {ScrollerEvent::CHILD_TAPPED, ScrollerEvent::CHILD_DRAGGED})
        mScroller->AddEventListener(type, {this, &PowerUpSideBarUI::OnRowUsed});
}

// The power-ups that the tray shows, in the order of their table.
std::vector<std::int32_t> PowerUpSideBarUI::GetPowerUpTemplateIds() const {
    // The session's own list counts only in the power-up tutorial; otherwise the complete list
    // from the inventory replaces it.
    std::vector<std::shared_ptr<const project::PowerUpTemplate>> offered = mSession.info.playerPowerUpList;
    if (mSession.info.selectedTutorial != EFlowHandlerList::POWER_UPS_TUTO) {
        const auto all = common::ManagerA::Require<project::InventoryManagerGame>().GetCompletePowerUpsList();
        offered.assign(all.begin(), all.end());
    }
    // Null entries, power-ups without a row in the table and those for which no effect can be
    // created are left out, so the tray may show fewer than were offered.
    std::vector<const project::EPowerup*> rows;
    for (const auto& powerUp : offered)
        if (const auto* const row =
                powerUp ? project::EPowerup::GetEPowerupByTemplateId(powerUp->id) : nullptr;
            row && PowerUpBO::CreateEffect(*powerUp))
            rows.push_back(row);
    // The sort is not stable, so rows with an equal customOrder may come out in either order.
    std::ranges::sort(rows, {}, &project::EPowerup::customOrder);
    std::vector<std::int32_t> ids;
    std::ranges::transform(rows, std::back_inserter(ids), &project::EPowerup::itemTemplateId);
    return ids;
}

// Changes the quantities in the existing rows instead of building new ones, then has the scroller
// draw them. A locked tray has no scroller, so nothing happens there.
void PowerUpSideBarUI::UpdateQuantities() {
    if (!mScroller) return;
    for (const auto& entry : mScroller->DataProvider()) {
        auto& row = dynamic_cast<PowerUpScrollerData&>(*entry);
        row.quantity = mSession.powerUps->GetAvailablePowerUpCount(row.templateId);
    }
    mScroller->Refresh();
}

// With 2 left, a drag starts dragging and a tap does nothing; with 0 left, a tap and a drag both
// ask to buy. The quantity is the one last stored in the row, not a fresh count.
void PowerUpSideBarUI::OnRowUsed(const ScrollerEvent& event) {
    const auto row = std::dynamic_pointer_cast<mobile::Scrollable>(event.activeChild);
    if (!row) return;
    const auto& data = dynamic_cast<const PowerUpScrollerData&>(*row->ScrollerData());
    const bool isLeft = data.quantity > 0;
    if (isLeft && event.Type() == ScrollerEvent::CHILD_TAPPED) return;
    SideBarEvent used(isLeft ? SideBarEvent::POWER_UP_START_DRAG : SideBarEvent::BUY_POWER_UP);
    used.powerUpTemplateId = data.templateId;
    // The finger's id and position go along so that the listener can continue this same touch
    // outside the tray.
    used.touchId = event.touchId;
    used.finger = event.stageTouchPosition;
    DispatchEvent(used);
}

void PowerUpSideBarUI::OnHeaderTouched(const platform::TouchEvent& event) {
    // Only lifting the finger counts; otherwise one tap would slide the tray at its start and
    // again at its end.
    if (mLocked || event.TouchedPhase() != platform::TouchPhase::ENDED) return;
    Slide(!mTrayIsUp);
    mSession.sounds->PlaySFX(ESoundEffects::BUTTON_ROLL_OVER);
    DispatchEvent(SideBarEvent(SideBarEvent::TRAY_SLID));
}

void PowerUpSideBarUI::Slide(bool isUp) {
    // Set before the movement, so TrayIsUp tells where the tray is heading, even halfway through a
    // slide.
    mTrayIsUp = isUp;
    // Hidden until the tween completes, so that a tap cannot start a second slide against the
    // first. On a phone the tray covers 525 - 58 = 467 in that time.
    mHitZone->SetVisible(false);
    platform::tween::To(this, TWEEN_DURATION,
                        {{platform::tween::Y, isUp ? POWER_UP_CONTAINER_TOP_Y : GetMeasures().downY}},
                        {.onComplete = {this, [this] { mHitZone->SetVisible(true); }}});
    // Sent as the slide starts, so listeners must not expect the tray to have arrived.
    mSession.flowEvents->DispatchEvent(isUp ? GameFlowEvent::POWER_UP_TRAY_RAISED
                                            : GameFlowEvent::POWER_UP_TRAY_LOWERED);
}

platform::DisplayPointer PowerUpSideBarUI::CreateBlockerAroundPowerUpButton() const {
    // The tray's origin on the stage is read once, so the opening does not follow a later slide.
    // Make a new blocker after the tray has moved.
    const platform::Point corner = LocalToGlobal({});
    const platform::Stage& stage = platform::Runtime::Current().stage;
    return Make<utils::BlockerWithViewport>(
        stage.StageWidth(), stage.StageHeight(),
        platform::Rectangle{corner.x, corner.y, HIT_ZONE.x, mTrayIsUp ? Height() : HIT_ZONE.y},
        BLOCKER_COLOR);
}

}  // namespace driftpeak::screen::cardgame
