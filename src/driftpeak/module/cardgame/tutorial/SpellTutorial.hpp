// The second lesson: with a monster in every lane already, the player learns what spells are for.
#pragma once

#include "driftpeak/module/cardgame/flowhandling/FlowHandlerBO.hpp"

namespace driftpeak::screen::cardgame {

class CardGlowAnim;

class SpellTutorial : public FlowHandlerBO {
public:
    using FlowHandlerBO::FlowHandlerBO;

    void Init() override;
    void OnVisualCreated() override;
    void Dispose() override;

protected:
    void OnGameStart() override;
    void OnPickPhaseStart() override;
    void OnPlaceCard() override { OnCardCountChanged(1); }
    void OnRoundEnd() override;

private:
    void StartFirstPickPhase();
    void OnCardCountChanged(int change);

    int mPlacedCards = 0;  // how many cards the player has laid in all rounds
    std::shared_ptr<CardGlowAnim> mCardGlow;
};

}  // namespace driftpeak::screen::cardgame
