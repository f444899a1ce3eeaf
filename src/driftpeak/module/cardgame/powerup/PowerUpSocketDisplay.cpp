/*
 * Draws the power-ups of one place as a row of sockets, and turns touches on them into calls to
 * the handler and the sidebar. A touch does not change the row directly: RemovePowerUp changes the
 * containers, and the handler then calls ShowPowerUps with the new list.
 */
#include "driftpeak/module/cardgame/powerup/PowerUpSocketDisplay.hpp"

#include <cmath>

#include "driftpeak/duel/PowerUpBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"
#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"
#include "driftpeak/project/shop/EPowerup.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/device/MobileUtils.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::Point;
using platform::TouchPhase;

namespace {

constexpr double DISTANCE_CONSIDER_DRAG = 5;
constexpr double PADDING_BETWEEN_SLOTS = 2;

void AddCentred(platform::DisplayContainer& socket, const platform::DisplayPointer& image) {
    socket.AddChild(image);
    image->SetPosition(-image->Width() / 2, -image->Height() / 2);
}

}  // namespace

void PowerUpSocketDisplay::ShowPowerUps(const std::vector<PowerUpBO*>& powerUps) {
    // Has to come before RemoveChildren, or mOffered would go on pointing to a socket that is no
    // longer in the row.
    HideEmptySockets();
    // An unchanged list keeps its sockets and their listeners.
    if (powerUps == mPowerUps) return;
    mPowerUps = powerUps;
    RemoveChildren();
    for (std::size_t i = 0; i < powerUps.size(); ++i) {
        PowerUpBO& powerUp = *powerUps[i];
        const auto socket = AddSocket(i);
        const auto* const row = project::EPowerup::GetEPowerupByTemplateId(powerUp.powerUpTemplateId);
        AddCentred(*socket, Assets().GetImage("common_powerup_small_icons",
                                              static_cast<std::size_t>(row->visualFrame)));
        socket->AddEventListener(
            platform::TouchEvent::TOUCH,
            {this, [this, &powerUp](const platform::TouchEvent& event) { OnTouch(event, powerUp); }});
    }
}

std::shared_ptr<platform::DisplayContainer> PowerUpSocketDisplay::AddSocket(std::size_t index) {
    const auto socket = AddChild(platform::Make<platform::DisplayContainer>());
    const auto frame = Assets().GetImage("cardgamecommon_powerup_socket");
    AddCentred(*socket, frame);
    // With a frame 40 wide, the socket at index 2 lies at 2 * (40 + 2) = 84.
    socket->SetX(static_cast<double>(index) * (frame->Width() + PADDING_BETWEEN_SLOTS));
    return socket;
}

Point PowerUpSocketDisplay::OfferSocket() {
    // The index after the last power-up is the first free place. Call HideEmptySockets before
    // offering again, since this overwrites the pointer to the previous one.
    mOffered = AddSocket(mPowerUps.size());
    mOffered->SetTouchable(false);
    return mOffered->LocalToGlobal({});
}

void PowerUpSocketDisplay::HideEmptySockets() {
    if (mOffered) std::exchange(mOffered, nullptr)->RemoveFromParent();
}

void PowerUpSocketDisplay::OnTouch(const platform::TouchEvent& event, PowerUpBO& powerUp) {
    if (!Parent()->Touchable()) return;  // the round has begun since the finger came down
    const Point point = event.GetTouch().StagePoint();
    if (event.TouchedPhase() == TouchPhase::BEGAN) {
        mTouchBegin = point;
    } else if (event.TouchedPhase() == TouchPhase::MOVED) {
        // Smaller moves still count as a tap: from (10, 10), (12, 13) is about 3.6 away and
        // ignored, while (13, 14) is exactly 5 and starts the drag.
        if (std::hypot(point.x - mTouchBegin.x, point.y - mTouchBegin.y) < DISTANCE_CONSIDER_DRAG) return;
        // Removed first, so that its old places are free when sockets are offered for the drag.
        // This also takes the touched socket out of the row, so the sidebar gets the touch's id to
        // follow the finger.
        mSession.powerUps->RemovePowerUp(powerUp);
        mSession.sideBar->StartDrag(powerUp, event.GetTouch().Id(), point);
    } else if (mobile::TouchIsValid(event)) {
        mSession.powerUps->RemovePowerUp(powerUp);
        mSession.sideBar->OnPowerUpReturned(powerUp);
    }
}

}  // namespace driftpeak::screen::cardgame
