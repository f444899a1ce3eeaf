// The live duel's tutorial: a duel like any other, with decks that are given.
#pragma once

#include "driftpeak/module/cardgame/flowhandling/DefaultFlow.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"

namespace driftpeak::screen::cardgame {

class LivePvpTutoFlow : public DefaultFlow {
public:
    using DefaultFlow::DefaultFlow;

protected:
    void OnGameEnd() override {
        using namespace project;
        GameSettings::GetInstance().Set(EGameSettings::LIVE_PVP_TUTO_COMPLETED, true);
        DefaultFlow::OnGameEnd();
    }
};

}  // namespace driftpeak::screen::cardgame
