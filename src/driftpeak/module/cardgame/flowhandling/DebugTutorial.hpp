// Leads through a duel like any other, with the decks that a developer has chosen.
#pragma once

#include "driftpeak/module/cardgame/flowhandling/DefaultFlow.hpp"

namespace driftpeak::screen::cardgame {

class DebugTutorial : public DefaultFlow {
public:
    using DefaultFlow::DefaultFlow;

    void PassData(const FlowHandlerRow& row) override;

protected:
    void OrderDecks() override;
};

}  // namespace driftpeak::screen::cardgame
