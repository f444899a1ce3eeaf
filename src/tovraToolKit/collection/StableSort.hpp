// A stable merge sort that survives any comparison.
//
// Some orders of this system are no orders: "equal" is not transitive in them, or A comes before B and B
// before A. The standard's sorts are undefined for those; this one always ends, keeps every element, and
// leaves the elements of a true order sorted.
#pragma once

#include <cstddef>
#include <functional>
#include <iterator>
#include <ranges>
#include <utility>
#include <vector>

namespace tovra {

// `isBefore(a, b)` says whether a must come before b.
template <std::ranges::random_access_range Range, class IsBefore = std::ranges::less,
          class Projection = std::identity>
void StableSort(Range&& range, IsBefore isBefore = {}, Projection projection = {}) {
    using Element = std::ranges::range_value_t<Range>;
    const auto begin = std::ranges::begin(range);
    const auto size = static_cast<std::size_t>(std::ranges::size(range));
    constexpr std::size_t SHORT = 32;
    if (size <= SHORT) {
        for (std::size_t i = 1; i < size; ++i)
            for (auto next = begin + static_cast<std::ptrdiff_t>(i);
                 next != begin &&
                 std::invoke(isBefore, std::invoke(projection, next[0]), std::invoke(projection, next[-1]));
                 --next)
                std::ranges::iter_swap(next, next - 1);
        return;
    }
    const auto middle = begin + static_cast<std::ptrdiff_t>(size / 2);
    const auto end = begin + static_cast<std::ptrdiff_t>(size);
    StableSort(std::ranges::subrange(begin, middle), isBefore, projection);
    StableSort(std::ranges::subrange(middle, end), isBefore, projection);

    std::vector<Element> left(std::make_move_iterator(begin), std::make_move_iterator(middle));
    auto next = begin;
    auto fromLeft = left.begin();
    auto fromRight = middle;
    while (fromLeft != left.end()) {
        const bool takesRight = fromRight != end && std::invoke(isBefore, std::invoke(projection, *fromRight),
                                                                std::invoke(projection, *fromLeft));
        *next++ = std::move(takesRight ? *fromRight++ : *fromLeft++);
    }
}

}  // namespace tovra
