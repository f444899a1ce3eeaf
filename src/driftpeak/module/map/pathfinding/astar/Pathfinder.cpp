/*
 * Runs an A* search over named nodes. Nodes have to be added before the links between them, as a
 * link to an unknown name is dropped. FindPath spreads from the start, goes on from the open node
 * with the lowest estimated total, and follows the parents back from the goal. Its bookkeeping is
 * local, so a search leaves the nodes unchanged.
 */
#include "driftpeak/module/map/pathfinding/astar/Pathfinder.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <unordered_map>

namespace driftpeak::screen::map {

void Pathfinder::AddNode(const std::string& name, double x, double y, bool isWalkable) {
    // Adding a name again replaces the node and empties its own links. Links from other nodes
    // still point to it, as std::map keeps its entries in place.
    mNodes[name] = {name, std::trunc(x), std::trunc(y), isWalkable, {}};
}

void Pathfinder::AddNeighbor(std::string_view name, std::string_view neighbor) {
    const auto from = mNodes.find(name);
    const auto to = mNodes.find(neighbor);
    if (from != mNodes.end() && to != mNodes.end() && to->second.isWalkable)
        from->second.neighbors.push_back(&to->second);
}

void Pathfinder::SetWalkableValue(std::string_view name, bool isWalkable) {
    const auto node = mNodes.find(name);
    if (node != mNodes.end()) node->second.isWalkable = isWalkable;
}

const Pathfinder::Node* Pathfinder::GetNode(std::string_view name) const {
    const auto node = mNodes.find(name);
    return node == mNodes.end() ? nullptr : &node->second;
}

double Pathfinder::StepCost(const Node& from, const Node& to) {
    // The cost depends on direction, not on distance: a link from 0, 0 to 50, 0 costs 1, and one
    // to 50, 30 costs about 1.41.
    return from.x != to.x && from.y != to.y ? std::numbers::sqrt2 : 1;
}

double Pathfinder::Estimate(EHeuristic heuristic, const Node& from, const Node& to) {
    const double x = std::abs(from.x - to.x);
    const double y = std::abs(from.y - to.y);
    switch (heuristic) {
        case EHeuristic::EUCLIDIAN:
            return std::hypot(x, y);
        case EHeuristic::DIAGONAL:
            // For 3 across and 5 down this is 3 diagonal steps and 2 straight ones, about 6.24.
            return std::numbers::sqrt2 * std::min(x, y) + std::abs(x - y);
        case EHeuristic::MANHATTAN:
            break;
    }
    return x + y;
}

std::vector<std::string> Pathfinder::FindPath(std::string_view start, std::string_view goal) const {
    const auto first = mNodes.find(start);
    const auto last = mNodes.find(goal);
    if (first == mNodes.end() || last == mNodes.end() || first == last) return {};
    const Node* const from = &first->second;
    const Node* const to = &last->second;

    std::unordered_map<const Node*, Step> steps = {{from, {}}};
    std::vector<const Node*> open;
    const Node* current = from;
    while (current != to) {
        for (const Node* const next : current->neighbors) {
            // Tested again here, since a node may have been closed after the link to it was added.
            if (next == current || !next->isWalkable) continue;
            const double walkCost = steps[current].walkCost + StepCost(*current, *next);
            const Step step{current, walkCost, walkCost + Estimate(mHeuristic, *next, *to)};
            // For a node already known, comparing total costs amounts to comparing the walks, as
            // the estimate for the same node is the same.
            const auto [known, isNew] = steps.try_emplace(next, step);
            if (isNew)
                open.push_back(next);
            else if (next != from && known->second.cost > step.cost)
                known->second = step;
        }
        if (open.empty()) return {};
        auto best = std::ranges::find(open, to);
        if (best == open.end())
            best = std::ranges::min_element(open, {}, [&](const Node* node) { return steps[node].cost; });
        current = *best;
        open.erase(best);
    }

    std::vector<std::string> route;
    // The start never gets a parent, so the walk back has to end on reaching it.
    for (const Node* node = to; node != from; node = steps[node].parent) route.push_back(node->name);
    std::ranges::reverse(route);
    return route;
}

}  // namespace driftpeak::screen::map
