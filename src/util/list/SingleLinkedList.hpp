// A route: the points that somebody walks, and which way each one looks.
#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "tovraToolKit/math/Point3D.hpp"

namespace util {

struct SingleLinkedNode : tovra::Point3D {
    using Point3D::Point3D;
    tovra::Point3D mOrientation;
};

// Routes are short, so the nodes simply lie in order. Places count from 0.
class SingleLinkedList {
public:
    std::int32_t Length() const { return static_cast<std::int32_t>(mNodes.size()); }
    const std::vector<SingleLinkedNode>& ToArray() const { return mNodes; }
    // Null for an empty list. Pointers stay valid until the list changes.
    SingleLinkedNode* FirstObject() { return GetObjectAt(0); }
    SingleLinkedNode* LastObject() { return GetObjectAt(Length()); }
    // A place beyond either end stands for the node at that end.
    SingleLinkedNode* GetObjectAt(std::int32_t index) {
        return mNodes.empty() ? nullptr
                              : &mNodes[static_cast<std::size_t>(std::clamp(index, 0, Length() - 1))];
    }

    void Push(SingleLinkedNode node) { mNodes.push_back(std::move(node)); }
    void Unshift(SingleLinkedNode node) { mNodes.insert(mNodes.begin(), std::move(node)); }

    // Inserts a node before the one at a place. The place just behind the last node counts as the last
    // node's; only a larger one appends.
    void AddBefore(SingleLinkedNode node, std::int32_t index) {
        const std::int32_t last = std::max(Length() - 1, 0);
        mNodes.insert(At(index > Length() ? Length() : std::min(index, last)), std::move(node));
    }
    // Moves all nodes of the other list here. The place behind the last node appends them.
    void AddListAt(SingleLinkedList& other, std::int32_t index) {
        mNodes.insert(At(index), other.mNodes.begin(), other.mNodes.end());
        other.mNodes.clear();
    }
    // Joins both lists, in the first or in the second one. The other one ends empty.
    static void Concat(SingleLinkedList& first, SingleLinkedList& second, bool intoFirst = true) {
        if (intoFirst)
            first.AddListAt(second, first.Length());
        else
            second.AddListAt(first, 0);
    }
    void DeleteElements(std::int32_t start, std::int32_t count = 1) {
        const auto begin = At(start);
        const auto left = static_cast<std::int32_t>(mNodes.end() - begin);
        mNodes.erase(begin, begin + std::clamp(count, 0, left));
    }

private:
    std::vector<SingleLinkedNode>::iterator At(std::int32_t index) {
        return mNodes.begin() + std::clamp(index, 0, Length());
    }

    std::vector<SingleLinkedNode> mNodes;
};

}  // namespace util
