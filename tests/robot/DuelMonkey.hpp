// Plays duels by taps and drags anywhere. None may hang, and each must end as its last round was computed.
#pragma once

#include <string>

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "platform/base/RandomSource.hpp"
#include "support/Screen.hpp"

namespace robot {

class DuelMonkey {
public:
    explicit DuelMonkey(test::Screen& screen) : mScreen(screen) {}

    // Plays so many duels, of all kinds. At the first fault, it tells what went wrong, and gives false.
    bool Play(int count);

private:
    using Session = driftpeak::screen::cardgame::DuelSession;

    // Plays a duel, and gives the fault that it finds. Empty if all is well.
    std::string PlayDuel();
    std::string PlayToEnd(const Session& session);
    void DoSomething(const Session& session);
    platform::Point AnyPoint();
    platform::Point AnyHandCard(const Session& session);
    platform::Point AnySlot(const Session& session);
    std::size_t Draw(std::size_t count);

    test::Screen& mScreen;
    platform::RandomSource mRandom{7};
};

}  // namespace robot
