// The sockets of one place of the duel, in a row. Only those are seen that hold a power-up, and the next free
// one while the player drags a power-up. They tap one that is laid to send it back to the tray, or drag it
// elsewhere.
#pragma once

#include <vector>

#include "driftpeak/duel/PowerUpBO.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "platform/input/Touch.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class DuelSession;

class PowerUpSocketDisplay : public platform::DisplayContainer {
public:
    explicit PowerUpSocketDisplay(DuelSession& session) : mSession(session) {}

    void ShowPowerUps(const std::vector<PowerUpBO*>& powerUps);
    // Shows the first free socket, and gives the place of its middle on the stage.
    platform::Point OfferSocket();
    void HideEmptySockets();

private:
    std::shared_ptr<platform::DisplayContainer> AddSocket(std::size_t index);
    void OnTouch(const platform::TouchEvent& event, PowerUpBO& powerUp);

    DuelSession& mSession;
    std::vector<PowerUpBO*> mPowerUps;
    platform::DisplayPointer mOffered;
    platform::Point mTouchBegin;
};

}  // namespace driftpeak::screen::cardgame
