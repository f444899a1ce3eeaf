#include "driftpeak/module/map/pathfinding/astar/Pathfinder.hpp"

#include <gmock/gmock.h>

#include <numbers>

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
    void Add(const std::string& name, double x, double y) { pathfinder.AddNode(name, x, y); }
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

TEST_F(PathfinderTest, LinksOnlyToWhatIsWalkableThen) {
    pathfinder.AddNode("5", 0, 20, false);
    Link({{"1", "5"}});
    pathfinder.SetWalkableValue("5", true);
    EXPECT_THAT(pathfinder.FindPath("1", "5"), IsEmpty());
    pathfinder.Reset();
    EXPECT_EQ(pathfinder.GetNode("5"), nullptr);
}

TEST_F(PathfinderTest, JudgesDistancesAsAsked) {
    const Pathfinder::Node from{"from", 7, 3, true, {}};
    const Pathfinder::Node near{"near", 4, 7, true, {}};
    const Pathfinder::Node to{"to", 0, 0, true, {}};
    EXPECT_EQ(Pathfinder::Estimate(EHeuristic::MANHATTAN, from, near), 7);
    EXPECT_EQ(Pathfinder::Estimate(EHeuristic::EUCLIDIAN, from, near), 5);
    EXPECT_DOUBLE_EQ(Pathfinder::Estimate(EHeuristic::DIAGONAL, from, to), 4 + 3 * std::numbers::sqrt2);

    // Straight, the way over "near" looks shorter; along the axes, both look the same.
    Add("side", 6, 0);
    Add("near", 3, 3);
    Add("goal", 6, 6);
    Link({{"1", "side"}, {"1", "near"}, {"side", "goal"}, {"near", "goal"}});
    EXPECT_THAT(pathfinder.FindPath("1", "goal"), ElementsAre("side", "goal"));
    pathfinder.SetHeuristic(EHeuristic::EUCLIDIAN);
    EXPECT_THAT(pathfinder.FindPath("1", "goal"), ElementsAre("near", "goal"));
}

}  // namespace
}  // namespace driftpeak::screen::map
