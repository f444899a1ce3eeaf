// The records of one kind in a domain's cache: one for each id, also found by other fields.
//
//     RecordStore<Item, &Item::avatarId, &Item::containerId> items;
//     items.Put(item);
//     for (const auto& content : items.GetBy<&Item::containerId>(deckId)) …
//
// Where another field tells the records apart, it comes first:
//
//     KeyedRecordStore<League, &League::avatarId, &League::leagueTemplateId> leagues;
//     const auto league = leagues.Get(avatarId);
//
// The fields that a store sorts by, whole numbers or reals, must not change while it holds the record: take
// it out, change it, and put it again. Records with equal fields keep the order that putting them gave, which
// players get to see.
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

template <class Record, auto UNIQUE_KEY, auto... KEYS>
class KeyedRecordStore {
public:
    using Pointer = std::shared_ptr<Record>;
    using List = std::vector<Pointer>;

    // Null if there is no record with that key.
    Pointer Get(double key) const {
        const SearchResult place = FindPlace(key);
        return place.found ? mRecords[place.firstIndex] : nullptr;
    }
    template <auto KEY>
    List GetBy(auto value) const {
        const List& sorted = mByKey[IndexOf<KEY>()];
        return CopyRun(sorted, SearchCache::GetIndex(sorted, KEY, static_cast<double>(value), true));
    }
    // The records whose field has a value, by rising id. They keep this order.
    template <auto KEY>
    List SortAndGetBy(auto value) {
        List& sorted = mByKey[IndexOf<KEY>()];
        const SearchResult run = SearchCache::GetIndex(sorted, KEY, static_cast<double>(value), true);
        if (!run.found) return {};
        if constexpr (requires(const Record& record) { record.id; })
            SearchCache::QuickSort(sorted, &Record::id, run.firstIndex, run.lastIndex);
        else
            SearchCache::QuickSort(sorted, UNIQUE_KEY, run.firstIndex, run.lastIndex);
        return CopyRun(sorted, run);
    }
    template <auto KEY>
    List GetBy(auto value, bool sortById) {
        return sortById ? SortAndGetBy<KEY>(value) : GetBy<KEY>(value);
    }
    template <auto KEY>
    bool HasAny(auto value) const {
        return SearchCache::GetIndex(mByKey[IndexOf<KEY>()], KEY, static_cast<double>(value)).found;
    }
    // All records, by rising key.
    const List& GetList() const { return mRecords; }

    // Adds a record, in the place of one with the same key.
    void Put(Pointer record) {
        const SearchResult place = FindPlace(KeyOf(*record));
        if (place.found) {
            Pointer& stored = mRecords[place.firstIndex];
            (RemoveFrom<KEYS>(*stored), ...);
            stored = record;
        } else {
            mRecords.insert(mRecords.begin() + place.firstIndex, record);
        }
        (InsertInto<KEYS>(record), ...);
    }
    void Remove(const Record& record) {
        const SearchResult place = FindPlace(KeyOf(record));
        if (!place.found) return;
        const auto entry = mRecords.begin() + place.firstIndex;
        const Pointer stored = *entry;
        mRecords.erase(entry);
        (RemoveFrom<KEYS>(*stored), ...);
    }
    void Clear() {
        mRecords.clear();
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

    static double KeyOf(const Record& record) { return static_cast<double>(record.*UNIQUE_KEY); }
    // Where the record with a key is, or would belong.
    SearchResult FindPlace(double key) const { return SearchCache::GetIndex(mRecords, UNIQUE_KEY, key); }

    static List CopyRun(const List& sorted, const SearchResult& run) {
        if (!run.found) return {};
        return {sorted.begin() + run.firstIndex, sorted.begin() + run.lastIndex + 1};
    }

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
            if (KeyOf(**entry) != KeyOf(record)) continue;
            sorted.erase(entry);
            return;
        }
    }

    List mRecords;
    std::array<List, sizeof...(KEYS)> mByKey;
};

template <class Record, auto... KEYS>
class RecordStore : public KeyedRecordStore<Record, &Record::id, KEYS...> {
public:
    auto GetById(double id) const { return this->Get(id); }
};

}  // namespace common
