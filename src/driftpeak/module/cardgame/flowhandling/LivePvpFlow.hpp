// Leads through a live duel. A round begins when both players are ready for it, so the player waits for the
// other one; and what they lay is told to the server, which hands it on.
#pragma once

#include "driftpeak/module/cardgame/flowhandling/DefaultFlow.hpp"
#include "driftpeak/project/livepvp/LivePvPManager.hpp"

namespace driftpeak::screen::cardgame {

class LivePvpFlow : public DefaultFlow {
public:
    using DefaultFlow::DefaultFlow;

    void Init() override;
    void OnKlangButtonClicked() override;
    void OnForfeit() override;
    void Dispose() override;

protected:
    void OnPickPhaseStart() override;
    void OnGameEnd() override;

private:
    void OnStartRound();
    void OnOpponentSurrendered();
    double GetChecksum() const;
    std::int32_t GetRound() const;

    project::LivePvPManager* mManager = nullptr;
    bool mIsAwaitingRound = false;
    bool mHasOpponentSurrendered = false;
};

}  // namespace driftpeak::screen::cardgame
