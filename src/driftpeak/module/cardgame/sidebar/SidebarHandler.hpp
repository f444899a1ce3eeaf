// The bars from which the player takes power-ups and asks friends for help.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"

namespace driftpeak::screen::cardgame {

class SidebarHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    // Of a power-up.
    bool IsDragging() const { return false; }
};

}  // namespace driftpeak::screen::cardgame
