// The power-ups that the player has taken out of the tray, and the sockets that take them: three on each side
// of the duel, and three on each slot for cards.
//
// They are laid while the player chooses cards, act when the round is computed, and leave their sockets
// when the replay has shown it. Those that did not act go back to the tray.
#pragma once

#include <vector>

#include "driftpeak/duel/PowerUpBO.hpp"
#include "driftpeak/duel/PowerUpSocketContainer.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "platform/display/Geometry.hpp"

namespace driftpeak::project {
struct PowerUpTemplate;
}

namespace driftpeak::screen::cardgame {

using namespace duel;

class PowerUpGlowAnim;
class PowerUpSocketDisplay;

class PowerUpHandler : public AbstractHandler {
public:
    explicit PowerUpHandler(DuelSession& session);
    ~PowerUpHandler() override;

    void OnVisualCreated() override;
    void Dispose() override;

    // How many of a kind are left in the tray. In the lesson, there is one of each.
    std::int32_t GetAvailablePowerUpCount(std::int32_t templateId) const;
    // Null when none of this kind is left.
    PowerUpBO* TakeFromTray(std::int32_t templateId);
    void PutBackInTray(PowerUpBO& powerUp);

    // Shows where the power-up that is being dragged can be laid.
    void DisplaySocketsFor(const EffectBO& effect);
    void HideAllEmptySockets();
    // The place at a point of the stage that can take the power-up. Nothing if there is none.
    DuelObject GetSocketUnder(platform::Point point, const EffectBO& effect) const;
    void PlacePowerUp(PowerUpBO& powerUp, DuelObject place);
    // Called when the player takes a power-up out of its sockets.
    void RemovePowerUp(PowerUpBO& powerUp);
    // Takes a power-up out of its sockets, without any event.
    void LeaveSockets(PowerUpBO& powerUp);

    // Called while the round is computed: hands the effects of all laid power-ups to the rules.
    void LaunchPowerUpEffects();
    // Called when the player may lay power-ups, and when they no longer may.
    void ActivateLaunchingPowerups();
    void DeactivateLaunchingPowerups();
    // Called at the start of a pick phase: power-ups that did not act go back to the tray.
    void ReturnUnusedPowerUps();

private:
    struct Socket {
        DuelObject place;
        platform::Rectangle hitZone;  // on the stage
        std::shared_ptr<PowerUpSocketDisplay> display;
    };

    void AddSockets(DuelObject place, const platform::Rectangle& hitZone);
    void ShowPowerUps();
    PowerUpSocketContainer& ContainerAt(DuelObject place) const;
    bool CanTake(DuelObject place, const EffectBO& effect) const;
    bool IsLesson() const;
    // The id of the player's item from which the next power-up of this kind is taken. -1 if all are out of
    // the tray.
    std::int32_t FindItem(std::int32_t templateId) const;
    void ConsumePowerUps();

    std::vector<Socket> mSockets;
    std::vector<std::unique_ptr<PowerUpBO>> mPowerUps;  // in the order in which they were laid
    std::shared_ptr<PowerUpGlowAnim> mGlow;
};

}  // namespace driftpeak::screen::cardgame
