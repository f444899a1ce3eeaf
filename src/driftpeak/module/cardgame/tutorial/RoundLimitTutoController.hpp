// Explains the round limit when a player comes close to it for the first time. Until they have read it,
// nothing else can be touched.
#pragma once

#include "driftpeak/module/cardgame/DuelSession.hpp"

namespace driftpeak::screen::cardgame {

class RoundLimitTutoController : public platform::Object {
public:
    explicit RoundLimitTutoController(DuelSession& session) : mSession(session) {}

    // Shows the explanation, unless the player has seen it already.
    void DisplayIfNew();

private:
    void Display();
    void Hide();

    DuelSession& mSession;
};

}  // namespace driftpeak::screen::cardgame
