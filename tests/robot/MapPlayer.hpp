// Plays the campaign's maps as players do: by taps and drags. It drags the nodes that it wants into view,
// closes what pops up, and beats whoever lies in wait on the way.
#pragma once

#include "driftpeak/module/map/map/AbstractMap.hpp"
#include "robot/DuelPlayer.hpp"

namespace robot {

class MapPlayer {
public:
    MapPlayer(test::Screen& screen, DuelPlayer& duelPlayer) : mScreen(screen), mDuelPlayer(duelPlayer) {}

    // Goes to a node of the open map, and stays until all that it offers is done: wins the duel, opens the
    // treasure, crosses the place until somebody lies in wait there and is beaten, leaves by the END, or
    // enters the chapter. False when the way is closed.
    bool Visit(const std::string& node);
    // Visits all duels, treasures and ambushes of a story map, by their numbers, and leaves by the END.
    bool VisitAll();
    // Plays the harder duels of a node that was won, until one has brought a star.
    bool EarnStar(const std::string& node);

private:
    using Map = driftpeak::screen::map::AbstractMap;
    using Node = driftpeak::screen::map::NodePointer;

    bool PlayUntil(const std::string& node, const std::function<bool(const Node&)>& isDone);
    // Waits until the map can be touched. Null if that never happens.
    std::shared_ptr<Map> AwaitMap();
    bool Tap(const Node& node);
    // Lets the marker walk, until it has come to something.
    void AwaitEncounter();

    test::Screen& mScreen;
    DuelPlayer& mDuelPlayer;
    int mChallenge = 0;  // the star that was tried last
};

}  // namespace robot
