// Finds the marker's way over a map: named nodes, one-way links between them, and which of them are open.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace driftpeak::screen::map {

// How far it seems from one node to another: along the axes, straight, or with diagonal steps.
enum class EHeuristic { MANHATTAN, EUCLIDIAN, DIAGONAL };

class Pathfinder {
public:
    struct Node {
        std::string name;
        double x;
        double y;
        bool isWalkable;
        std::vector<const Node*> neighbors;
    };

    static double Estimate(EHeuristic heuristic, const Node& from, const Node& to);
    // Chooses how the search judges which node lies nearest to the goal.
    void SetHeuristic(EHeuristic heuristic) { mHeuristic = heuristic; }

    void AddNode(const std::string& name, double x, double y, bool isWalkable = true);
    // Adds a way from one node to another, if both exist and the second one is walkable now.
    void AddNeighbor(std::string_view name, std::string_view neighbor);
    // Ways lead only over walkable nodes.
    void SetWalkableValue(std::string_view name, bool isWalkable);
    // Null if there is no such node.
    const Node* GetNode(std::string_view name) const;
    // Forgets all nodes.
    void Reset() { mNodes.clear(); }

    // The nodes on the way, without the start but with the goal. Empty if the goal is the start, or can't be
    // reached. The search ends as soon as it finds the goal, so there may be a shorter way.
    std::vector<std::string> FindPath(std::string_view start, std::string_view goal) const;

private:
    // How a node was reached in a search, and what the way to the goal may cost from there.
    struct Step {
        const Node* parent;
        double walkCost;
        double cost;
    };

    static double StepCost(const Node& from, const Node& to);

    std::map<std::string, Node, std::less<>> mNodes;
    EHeuristic mHeuristic = EHeuristic::MANHATTAN;
};

}  // namespace driftpeak::screen::map
