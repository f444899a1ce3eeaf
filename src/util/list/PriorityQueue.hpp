// Items in numbered levels: level 0 is served first, and each level in the order of coming.
#pragma once

#include <cstddef>
#include <deque>
#include <numeric>
#include <optional>
#include <vector>

namespace util {

// A level of -1 stands for the whole queue, whose places count through all levels.
template <class T>
class PriorityQueue {
public:
    static constexpr int ALL = -1;

    explicit PriorityQueue(int levelCount = 3) : mLevels(levelCount < 1 ? 3 : levelCount) {}

    // An item whose level does not exist goes to the middle level.
    void Push(T item, int level = ALL) {
        mLevels[HasLevel(level) ? level : mLevels.size() / 2].push_back(std::move(item));
    }

    std::optional<T> Pop(int level = ALL) {
        const T* const first = Peek(0, level);
        if (!first) return std::nullopt;
        std::optional<T> item = *first;
        Remove(0, level);
        return item;
    }

    // Null if there is no item at that place.
    const T* Peek(std::size_t index = 0, int level = ALL) const {
        const auto place = FindPlace(index, level);
        return place ? &mLevels[place->level][place->index] : nullptr;
    }

    void Remove(std::size_t index = 0, int level = ALL) {
        const auto place = FindPlace(index, level);
        if (!place) return;
        auto& items = mLevels[place->level];
        items.erase(items.begin() + static_cast<std::ptrdiff_t>(place->index));
    }

    void Clear(int level = ALL) {
        if (HasLevel(level))
            mLevels[level].clear();
        else if (level < 0)
            for (auto& items : mLevels) items.clear();
    }

    std::size_t Size(int level = ALL) const {
        if (HasLevel(level)) return mLevels[level].size();
        if (level >= 0) return 0;
        return std::accumulate(mLevels.begin(), mLevels.end(), std::size_t{0},
                               [](std::size_t sum, const auto& items) { return sum + items.size(); });
    }
    bool IsEmpty(int level = ALL) const { return Size(level) == 0; }

private:
    struct Place {
        std::size_t level;
        std::size_t index;
    };

    bool HasLevel(int level) const { return level >= 0 && level < std::ssize(mLevels); }

    std::optional<Place> FindPlace(std::size_t index, int level) const {
        if (index >= Size(level)) return std::nullopt;
        if (HasLevel(level)) return Place{static_cast<std::size_t>(level), index};
        std::size_t found = 0;
        while (index >= mLevels[found].size()) index -= mLevels[found++].size();
        return Place{found, index};
    }

    std::vector<std::deque<T>> mLevels;
};

}  // namespace util
