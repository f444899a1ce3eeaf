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
    // Null when there is none.
    PowerUpBO* TakeFromTray(std::int32_t templateId);
    void PutBackInTray(PowerUpBO& powerUp);

    // Shows where one that is dragged may go.
    void DisplaySocketsFor(const EffectBO& effect);
    void HideAllEmptySockets();
    // Nothing when no place there takes it.
    DuelObject GetSocketUnder(platform::Point point, const EffectBO& effect) const;
    void PlacePowerUp(PowerUpBO& powerUp, DuelObject place);
    // The player takes it out again.
    void RemovePowerUp(PowerUpBO& powerUp);
    // Takes the power-up out of its sockets, and tells nobody.
    void LeaveSockets(PowerUpBO& powerUp);

    // While the round is computed: hands their effects to the rules.
    void LaunchPowerUpEffects();
    // When the player may choose, and when they no longer may.
    void ActivateLaunchingPowerups();
    void DeactivateLaunchingPowerups();
    // Called at the start of a pick phase.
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
    // The stack from which the next one is taken: the first that isn't out already. -1 for none.
    std::int32_t FindItem(std::int32_t templateId) const;
    void ConsumePowerUps();

    std::vector<Socket> mSockets;
    std::vector<std::unique_ptr<PowerUpBO>> mPowerUps;  // in the order in which they were laid
    std::shared_ptr<PowerUpGlowAnim> mGlow;
};

}  // namespace driftpeak::screen::cardgame
