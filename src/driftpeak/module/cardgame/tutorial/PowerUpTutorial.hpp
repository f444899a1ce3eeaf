// The third lesson: the player raises the tray and lays three power-ups, in every round.
#pragma once

#include "driftpeak/module/cardgame/flowhandling/FlowHandlerBO.hpp"
#include "platform/display/DisplayObject.hpp"
#include "platform/loop/Timer.hpp"

namespace driftpeak::screen::cardgame {

class PowerUpMask;
class PowerUpSocketGlowAnim;

class PowerUpTutorial : public FlowHandlerBO {
public:
    using FlowHandlerBO::FlowHandlerBO;

    void Init() override;
    void OnVisualCreated() override;
    void Dispose() override;

protected:
    void OnGameStart() override;
    void OnPickPhaseStart() override;
    void OnGameEnd() override;

private:
    // These three follow one another before the first pick phase.
    void AskForTray();
    void OnPowerUpTrayRaised();
    void StartLayingPowerUps();

    void OnPowerUpCountChanged(int change);
    void OnDisplayedSockets(const GameFlowEvent& event);
    void ExplainWithoutMask(std::string_view textId, platform::Callback<void()> continuation,
                            bool showNext = true);
    void AddPowerUpMask(double fadeSeconds);
    void FadePowerUpMask();

    int mPlacedPowerUps = 0;
    bool mIsAskingForTray = false;
    std::shared_ptr<PowerUpMask> mMask;
    std::shared_ptr<platform::Timer> mFadeOutTimer;
    std::shared_ptr<PowerUpSocketGlowAnim> mGlow;
    platform::DisplayPointer mTrayBlocker;
};

}  // namespace driftpeak::screen::cardgame
