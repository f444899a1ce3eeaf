// The hub on which the duel tells how it goes.
#pragma once

#include "driftpeak/duel/GameFlowEvent.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class GameFlowEventDispatcher : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void DispatchEvent(platform::EventType type, const GameFlowData& data = {}) {
        AbstractHandler::DispatchEvent(GameFlowEvent(type, data));
    }
};

}  // namespace driftpeak::screen::cardgame
