// Removes elements from a list safely, even when their destructors use the same list.
#pragma once

#include <algorithm>
#include <functional>
#include <iterator>
#include <vector>

namespace platform {

// Removes and returns the elements that fulfil the condition. They are destroyed with the result, when the
// list is whole again: a destructor may use the list.
template <class T, class Condition>
std::vector<T> TakeIf(std::vector<T>& list, Condition condition) {
    const auto begin = std::ranges::stable_partition(list, std::not_fn(condition)).begin();
    std::vector<T> taken(std::make_move_iterator(begin), std::make_move_iterator(list.end()));
    list.erase(begin, list.end());
    return taken;
}

}  // namespace platform
