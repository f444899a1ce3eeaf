// The hub on which the duel tells how it goes.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/module/cardgame/event/GameFlowEvent.hpp"

namespace driftpeak::screen::cardgame {

class GameFlowEventDispatcher : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void DispatchEvent(platform::EventType type, const GameFlowData& data = {}) {
        AbstractHandler::DispatchEvent(GameFlowEvent(type, data));
    }
};

}  // namespace driftpeak::screen::cardgame
