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
    // Ignored when there is no such node.
    void AddNeighbor(std::string_view name, std::string_view neighbor);
    // Only walkable nodes are entered. At first, none is.
    void SetWalkableValue(std::string_view name, bool isWalkable);
    bool IsWalkable(std::string_view name) const;

    // The nodes behind the start up to the goal; none when the goal is the start or can't be reached. Goes to
    // what lies nearest to the goal, and takes the goal as soon as it is seen, so there may be a shorter way.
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
