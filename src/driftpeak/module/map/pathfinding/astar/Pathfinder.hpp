// Finds the marker's way over a map: named nodes, one-way links between them, and which of them are open.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace driftpeak::screen::map {

class Pathfinder {
public:
    void AddNode(const std::string& name, double x, double y);
    // Adds a way from one node to another, if both exist.
    void AddNeighbor(std::string_view name, std::string_view neighbor);
    // Ways lead only over walkable nodes. At first, no node is walkable.
    void SetWalkableValue(std::string_view name, bool isWalkable);
    bool IsWalkable(std::string_view name) const;

    // The nodes on the way, without the start but with the goal. Empty if the goal is the start, or can't be
    // reached. The search ends as soon as it finds the goal, so there may be a shorter way.
    std::vector<std::string> FindPath(std::string_view start, std::string_view goal) const;

private:
    struct Node {
        std::string name;
        double x;
        double y;
        bool isWalkable = false;
        std::vector<const Node*> neighbors;
    };
    // How a node was reached in a search, and what the way to the goal may cost from there.
    struct Step {
        const Node* parent;
        double walkCost;
        double cost;
    };

    static double StepCost(const Node& from, const Node& to);
    static double Distance(const Node& from, const Node& to);

    std::map<std::string, Node, std::less<>> mNodes;
};

}  // namespace driftpeak::screen::map
