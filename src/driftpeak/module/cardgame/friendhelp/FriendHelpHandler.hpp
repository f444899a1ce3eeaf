// The help of friends, between the opponent's choice and the end of the pick phase.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"

namespace driftpeak::screen::cardgame {

class FriendHelpHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void OnAiChoseCards() {}
    void OnPickPhaseEnd() {}
};

}  // namespace driftpeak::screen::cardgame
