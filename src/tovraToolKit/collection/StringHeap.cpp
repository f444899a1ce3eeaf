/*
 * Keeps pairs as two parallel columns, one of names and one of values, in which the same id stands
 * for the same pair. A column packs its texts into one string, marks where each ends, and lists
 * the ids in the order of their texts. Reading by id goes straight to the packed string, while
 * finding a text is a binary search through the ordered ids, which only works when they are
 * sorted.
 */
#include "tovraToolKit/collection/StringHeap.hpp"

#include <algorithm>

namespace tovra {

std::int32_t StringHeap::Push(std::string_view name, std::string_view value, bool sorted) {
    mValues.Push(value, sorted);
    mNames.Push(name, sorted);
    return Length() - 1;
}

std::string StringHeap::ShowAllById(std::int32_t id) const {
    if (!GetNameByID(id)) return {};
    return std::string(*GetNameByID(id)) + "---" + std::string(*GetValueByID(id));
}

void StringHeap::Sort() {
    mValues.Sort();
    mNames.Sort();
}

StringHeap::Range StringHeap::GetIDByStartingString(std::string_view prefix) {
    Sort();
    Range range;
    // In sorted order the values with a common prefix stand side by side, so the first and last
    // match enclose nothing else. An empty prefix matches every value.
    for (std::int32_t position = 0; position < Length(); ++position) {
        if (!GetValueAtValuePosition(position)->starts_with(prefix)) continue;
        if (range.start == NO_INDEX_FOUND) range.start = position;
        range.end = position;
    }
    return range;
}

std::string StringHeap::Debug() const {
    return mValues.Debug("mValue") + mNames.Debug("mName") + "mStringCount " + std::to_string(Length()) +
           "\n";
}

void StringHeap::Column::Push(std::string_view text, bool sorted) {
    // Unsorted texts go to the end of the order. A sorted one goes before the first text that is
    // not less: "b" pushed after "a" and "c" gets place 1, and the order of ids becomes 0, 2, 1.
    const std::int32_t place = sorted ? Search(text).position : Count();
    mTexts += text;
    mEnds.push_back(mTexts.size());
    // The count is the size of this list, so until the insertion it is still the id of the new
    // text.
    mOrder.insert(mOrder.begin() + place, Count());
}

void StringHeap::Column::Sort() {
    std::ranges::stable_sort(mOrder, {}, [this](std::int32_t id) { return *At(id); });
}

StringHeap::Text StringHeap::Column::At(std::int32_t id) const {
    if (id < 0 || id >= Count()) return std::nullopt;
    const auto index = static_cast<std::size_t>(id);
    // A text begins where the one before it ends. With "ab" and "cde" the ends are 2 and 5, so id
    // 1 begins at 2 and is 3 long.
    const std::size_t begin = id == 0 ? 0 : mEnds[index - 1];
    return std::string_view(mTexts).substr(begin, mEnds[index] - begin);
}

std::int32_t StringHeap::Column::IdAt(std::int32_t position) const {
    return position < 0 || position >= Count() ? NO_INDEX_FOUND : mOrder[static_cast<std::size_t>(position)];
}

std::int32_t StringHeap::Column::Find(std::string_view text) const {
    const auto [position, isFound] = Search(text);
    return isFound ? IdAt(position) : NO_INDEX_FOUND;
}

std::string StringHeap::Column::Debug(const std::string& name) const {
    std::string byId = name + "Heap";
    std::string inOrder = name + "Order";
    for (std::int32_t i = 0; i < Count(); ++i) {
        byId.append(" | ").append(*At(i));
        inOrder.append(" | ").append(*At(IdAt(i)));
    }
    return byId + "\n" + inOrder + "\n";
}

StringHeap::Column::Place StringHeap::Column::Search(std::string_view text) const {
    const auto place =
        std::ranges::lower_bound(mOrder, text, {}, [this](std::int32_t id) { return *At(id); });
    // The search gives the first text that is not less, which may be a different one or the end.
    const bool isFound = place != mOrder.end() && *At(*place) == text;
    return {static_cast<std::int32_t>(place - mOrder.begin()), isFound};
}

}  // namespace tovra
