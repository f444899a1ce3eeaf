// Sorted lists that are searched and filled by a key, and lists without repeats.
//
// Keys are texts or numbers. Numbers that lie less than 1 apart count as equal.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <string_view>
#include <vector>

#include "tovraToolKit/util/StringUtil.hpp"

namespace tovra::ArrayUtil {

inline constexpr std::int32_t NO_INDEX_FOUND = -1;

struct BinarySearchResult {
    std::int32_t index;  // the place of an equal element, or the place where the key belongs
    bool found;
};

struct TextOrder {
    bool caseSensitive = true;
    bool isNatural = false;  // numbers within texts are compared by value

    std::int32_t Compare(std::string_view a, std::string_view b) const {
        return isNatural ? StringUtil::Compare(a, b, caseSensitive)
                         : StringUtil::SimpleCompare(a, b, caseSensitive);
    }
    std::int32_t Compare(double a, double b) const {
        const double difference = std::trunc(a - b);
        return (difference > 0) - (difference < 0);
    }
};

// The projection is a function that gives an element's key.
template <class T, class Key, class Projection = std::identity>
BinarySearchResult GetSortedInsertIndex(const std::vector<T>& sorted, const Key& key,
                                        Projection projection = {}, TextOrder order = {}) {
    std::int32_t low = 0;
    std::int32_t high = static_cast<std::int32_t>(sorted.size()) - 1;
    while (low <= high) {
        const std::int32_t middle = (low + high) / 2;
        const auto& element = sorted[static_cast<std::size_t>(middle)];
        const std::int32_t difference = order.Compare(std::invoke(projection, element), key);
        if (difference == 0) return {middle, true};
        if (difference > 0)
            high = middle - 1;
        else
            low = middle + 1;
    }
    return {low, false};
}

template <class T, class Key, class Projection = std::identity>
std::int32_t BinarySearch(const std::vector<T>& sorted, const Key& key, Projection projection = {},
                          TextOrder order = {}) {
    const auto result = GetSortedInsertIndex(sorted, key, projection, order);
    return result.found ? result.index : NO_INDEX_FOUND;
}

// Inserts an item where its key belongs, and gives its place.
template <class T, class Projection = std::identity>
std::int32_t Insert(std::vector<T>& sorted, T item, Projection projection = {}, TextOrder order = {}) {
    const auto place = GetSortedInsertIndex(sorted, std::invoke(projection, item), projection, order).index;
    sorted.insert(sorted.begin() + place, std::move(item));
    return place;
}

// Gives each element once, in the order of its first place.
template <class T>
std::vector<T> CreateUniqueCopy(const std::vector<T>& list) {
    std::vector<T> copy;
    for (const T& element : list)
        if (std::ranges::find(copy, element) == copy.end()) copy.push_back(element);
    return copy;
}

}  // namespace tovra::ArrayUtil
