#include "driftpeak/module/map/pathfinding/astar/Pathfinder.hpp"

#include <gmock/gmock.h>

namespace driftpeak::screen::map {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class PathfinderTest : public testing::Test {
protected:
    PathfinderTest() {
        Add("1", 0, 0);
        Add("2", 10, 0);
        Add("3", 0, 10);
        Add("4", 20, 10);
    }
    void Add(const std::string& name, double x, double y) {
        pathfinder.AddNode(name, x, y);
        pathfinder.SetWalkableValue(name, true);
    }
    void Link(const std::vector<std::pair<const char*, const char*>>& links) {
        for (const auto& [from, to] : links) pathfinder.AddNeighbor(from, to);
    }
    Pathfinder pathfinder;
};

TEST_F(PathfinderTest, GoesByWhatLiesNearestToTheGoal) {
    Link({{"1", "2"}, {"1", "3"}, {"2", "4"}, {"3", "4"}, {"1", "1"}, {"1", "nowhere"}});
    EXPECT_THAT(pathfinder.FindPath("1", "4"), ElementsAre("2", "4"));  // of two equal ways the first
    EXPECT_THAT(pathfinder.FindPath("1", "4"), ElementsAre("2", "4"));
    EXPECT_THAT(pathfinder.FindPath("4", "1"), IsEmpty());  // links lead one way
    EXPECT_THAT(pathfinder.FindPath("1", "1"), IsEmpty());
    EXPECT_THAT(pathfinder.FindPath("1", "nowhere"), IsEmpty());

    pathfinder.SetWalkableValue("2", false);
    EXPECT_THAT(pathfinder.FindPath("1", "4"), ElementsAre("3", "4"));
    EXPECT_THAT(pathfinder.FindPath("2", "4"), ElementsAre("4"));  // a way can still begin on a closed node
    pathfinder.SetWalkableValue("4", false);
    EXPECT_THAT(pathfinder.FindPath("1", "4"), IsEmpty());
}

// The way begins in the direction of the goal, and ends as soon as the goal is a neighbour. So a shorter way
// is missed.
TEST_F(PathfinderTest, TakesTheGoalAsSoonAsItIsSeen) {
    Add("far", 500, 10);
    Link({{"1", "far"}, {"1", "2"}, {"2", "3"}, {"3", "4"}, {"far", "4"}});
    EXPECT_THAT(pathfinder.FindPath("1", "4"), ElementsAre("2", "3", "4"));
}

}  // namespace
}  // namespace driftpeak::screen::map
