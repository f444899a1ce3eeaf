// The records of one kind in a domain's cache: one for each id, also found by other fields.
//
//     RecordStore<Item, &Item::avatarId, &Item::containerId> items;
//     items.Put(item);
//     for (const auto& content : items.GetBy<&Item::containerId>(deckId)) …
//
// The fields that a store sorts by must not change while it holds the record: take it out, change it, and put
// it again. Records with equal fields keep the order that putting them gave, which players get to see.
#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "common/core/dal/SearchCache.hpp"

namespace common {

template <class Record, auto... KEYS>
class RecordStore {
public:
    using Pointer = std::shared_ptr<Record>;
    using List = std::vector<Pointer>;

    // Null when there is none.
    Pointer GetById(std::int32_t id) const {
        const auto place = FindPlace(id);
        return IsAt(place, id) ? *place : nullptr;
    }
    template <auto KEY, class Value>
    List GetBy(Value value) const {
        const List& sorted = mByKey[IndexOf<KEY>()];
        const auto run = SearchCache::GetIndex(sorted, KEY, static_cast<double>(value), true);
        if (!run.found) return {};
        return {sorted.begin() + run.firstIndex, sorted.begin() + run.lastIndex + 1};
    }
    template <auto KEY, class Value>
    bool HasAny(Value value) const {
        return SearchCache::GetIndex(mByKey[IndexOf<KEY>()], KEY, static_cast<double>(value)).found;
    }
    // All of them, by rising id.
    const List& GetList() const { return mById; }

    // Replaces the record of the same id.
    void Put(Pointer record) {
        const auto place = FindPlace(record->id);
        if (IsAt(place, record->id)) {
            Pointer& stored = mById[Position(place)];
            (RemoveFrom<KEYS>(*stored), ...);
            stored = record;
        } else {
            mById.insert(place, record);
        }
        (InsertInto<KEYS>(record), ...);
    }
    void Remove(const Record& record) {
        const auto place = FindPlace(record.id);
        if (!IsAt(place, record.id)) return;
        const Pointer stored = *place;
        mById.erase(place);
        (RemoveFrom<KEYS>(*stored), ...);
    }
    void Clear() {
        mById.clear();
        for (List& sorted : mByKey) sorted.clear();
    }

private:
    template <auto KEY>
    struct Tag {};

    template <auto KEY>
    static consteval std::size_t IndexOf() {
        std::size_t index = 0;
        const bool isKnown = ((std::is_same_v<Tag<KEY>, Tag<KEYS>> || (++index, false)) || ...);
        return isKnown ? index : throw "The store isn't sorted by this field";
    }

    using Place = typename List::const_iterator;
    // Where the record of an id is, or belongs.
    Place FindPlace(std::int32_t id) const { return std::ranges::lower_bound(mById, id, {}, &Record::id); }
    bool IsAt(Place place, std::int32_t id) const { return place != mById.end() && (*place)->id == id; }
    std::size_t Position(Place place) const { return static_cast<std::size_t>(place - mById.begin()); }

    template <auto KEY>
    void InsertInto(const Pointer& record) {
        List& sorted = mByKey[IndexOf<KEY>()];
        const auto place = SearchCache::GetIndex(sorted, KEY, static_cast<double>((*record).*KEY));
        sorted.insert(sorted.begin() + place.firstIndex, record);
    }
    template <auto KEY>
    void RemoveFrom(const Record& record) {
        List& sorted = mByKey[IndexOf<KEY>()];
        const auto run = SearchCache::GetIndex(sorted, KEY, static_cast<double>(record.*KEY), true);
        if (!run.found) return;
        for (auto entry = sorted.begin() + run.firstIndex; entry <= sorted.begin() + run.lastIndex; ++entry) {
            if ((*entry)->id != record.id) continue;
            sorted.erase(entry);
            return;
        }
    }

    List mById;
    std::array<List, sizeof...(KEYS)> mByKey;
};

}  // namespace common
