// Lists kept in ascending order of a number: how the domains' caches find, insert and group their records.
//
//     const SearchResult run = SearchCache::GetIndex(cards, &Card::containerId, deckId, true);
//
// The key is a member or a function of the entries that gives a number. Entries with equal keys keep no order
// of their own: which of them a search meets, and where a sort leaves them, decides what players see first.
// So both algorithms halve and swap exactly as they do here.
#pragma once

#include <cstdint>
#include <functional>
#include <utility>

namespace common {

// Positions in the searched list. If the value was not found, both are the position where it belongs.
struct SearchResult {
    bool found = false;
    std::int32_t firstIndex = 0;
    std::int32_t lastIndex = 0;
};

class SearchCache {
public:
    SearchCache() = delete;

    // Finds one entry that has the value. With `wantRange`, it finds the first and the last of all that have
    // it.
    template <class List, class Key>
    static SearchResult GetIndex(const List& list, Key key, double value, bool wantRange = false) {
        const auto size = static_cast<std::int32_t>(list.size());
        std::int32_t low = 0;
        std::int32_t high = size - 1;
        while (low <= high) {
            const std::int32_t middle = (low + high) / 2;
            const double difference = KeyOf(list, key, middle) - value;
            if (difference == 0) {
                SearchResult result{true, middle, middle};
                if (wantRange) Widen(list, key, value, result);
                return result;
            }
            if (difference > 0)
                high = middle - 1;
            else
                low = middle + 1;
        }
        return {false, low, low};
    }

    // Sorts the entries from `first` to `last`, both included; a last position past the end means the end.
    template <class List, class Key>
    static void QuickSort(List& list, Key key, std::int32_t first, std::int32_t last) {
        const auto size = static_cast<std::int32_t>(list.size());
        if (size < 2) return;
        if (last >= size) last = size - 1;
        std::int32_t low = first;
        std::int32_t high = last;
        const double pivot = KeyOf(list, key, (first + last) / 2);
        while (low <= high) {
            while (KeyOf(list, key, low) < pivot) ++low;
            while (KeyOf(list, key, high) > pivot) --high;
            if (low <= high) std::swap(list[low++], list[high--]);
        }
        if (first < high) QuickSort(list, key, first, high);
        if (low < last) QuickSort(list, key, low, last);
    }

private:
    // The key as a real, so that the difference of two whole numbers never overflows.
    template <class List, class Key>
    static double KeyOf(const List& list, const Key& key, std::int32_t index) {
        return static_cast<double>(std::invoke(key, list[index]));
    }

    template <class List, class Key>
    static void Widen(const List& list, const Key& key, double value, SearchResult& result) {
        const auto size = static_cast<std::int32_t>(list.size());
        while (result.firstIndex > 0 && KeyOf(list, key, result.firstIndex - 1) == value) --result.firstIndex;
        while (result.lastIndex < size - 1 && KeyOf(list, key, result.lastIndex + 1) == value)
            ++result.lastIndex;
    }
};

}  // namespace common
