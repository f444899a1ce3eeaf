// Many pairs of a name and a value, kept tightly together and found by either of them.
//
// Pairs have ids, from 0 in the order of adding. Searches work while every pair was pushed sorted, or once
// `Sort` was called.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tovra {

class StringHeap {
public:
    static constexpr std::int32_t NO_INDEX_FOUND = -1;

    std::int32_t Push(std::string_view name, std::string_view value, bool sorted = false);
    void Sort();
    std::int32_t Length() const { return mValues.Count(); }

    // Views stay valid until the next push.
    using Text = std::optional<std::string_view>;
    Text GetValueByID(std::int32_t id) const { return mValues.At(id); }
    Text GetNameByID(std::int32_t id) const { return mNames.At(id); }
    // Both, for people to read: "name---value". Empty if there is no such pair.
    std::string ShowAllById(std::int32_t id) const;
    // The position counts either through the sorted values, or through the sorted names.
    Text GetValueAtValuePosition(std::int32_t position) const { return mValues.At(mValues.IdAt(position)); }
    Text GetNameAtValuePosition(std::int32_t position) const { return mNames.At(mValues.IdAt(position)); }
    Text GetValueAtNamePosition(std::int32_t position) const { return mValues.At(mNames.IdAt(position)); }
    Text GetNameAtNamePosition(std::int32_t position) const { return mNames.At(mNames.IdAt(position)); }

    std::int32_t GetIDByValue(std::string_view value) const { return mValues.Find(value); }
    Text GetValueByName(std::string_view name) const { return mValues.At(mNames.Find(name)); }
    Text GetNameByValue(std::string_view value) const { return mNames.At(mValues.Find(value)); }
    bool NameExist(std::string_view name) const { return mNames.Find(name) != NO_INDEX_FOUND; }
    bool ValueExist(std::string_view value) const { return mValues.Find(value) != NO_INDEX_FOUND; }

    // The first and last position, in the order of values, of the values that begin with a text; -1 if there
    // are none. Sorts the pairs first.
    struct Range {
        std::int32_t start = NO_INDEX_FOUND;
        std::int32_t end = NO_INDEX_FOUND;
    };
    Range GetIDByStartingString(std::string_view prefix);

    // All values and names, for people to read: by id, then in order.
    std::string Debug() const;

private:
    // The names or the values: a text for each id, and the ids in the order of their texts.
    class Column {
    public:
        std::int32_t Count() const { return static_cast<std::int32_t>(mOrder.size()); }
        void Push(std::string_view text, bool sorted);
        void Sort();
        Text At(std::int32_t id) const;
        std::int32_t IdAt(std::int32_t position) const;
        std::int32_t Find(std::string_view text) const;
        std::string Debug(const std::string& name) const;

    private:
        struct Place {
            std::int32_t position;
            bool isFound;
        };
        Place Search(std::string_view text) const;

        std::string mTexts;                // all texts, one behind the other
        std::vector<std::size_t> mEnds;    // where each text ends in there
        std::vector<std::int32_t> mOrder;  // the ids, in the order of their texts
    };

    Column mNames;
    Column mValues;
};

}  // namespace tovra
