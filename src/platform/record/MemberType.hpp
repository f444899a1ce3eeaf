// What the members of records may be, and how each kind is read, written, converted and compared:
//
// - bool, whole numbers, enumerations, double, std::string, Date, ByteArray, Value;
// - std::shared_ptr to a record;
// - std::vector of any of these, and std::map from std::string or std::int32_t to any of these;
// - std::optional of any of these, for what may be null: a null text is not an empty one, nor is a null list.
#pragma once

#include <algorithm>
#include <compare>
#include <concepts>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "platform/amf/AmfReader.hpp"
#include "platform/amf/AmfWriter.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace platform {

// Chosen when no specialisation below matches, for example for float. The condition depends on T,
// so it fails when such a member is used and not when this header is read.
template <class T>
struct MemberType {
    static_assert(!std::same_as<T, T>,
                  "Records can't have members of this type: see platform/record/MemberType.hpp");
};

namespace detail {

// bool is kept out because it has its own specialisation and its own form when written.
// Enumerations are let in and handled by their number.
template <class T>
concept WholeNumber = (std::integral<T> && !std::same_as<T, bool>) || std::is_enum_v<T>;

// NaN, an unset real, equals itself and comes first.
inline int CompareNumbers(double left, double right) {
    // This has to come first: a comparison with NaN is false both ways, so the line below would
    // call NaN equal to every number. With left unset and right 5 the result is 0 - 1 = -1.
    if (!IsSet(left) || !IsSet(right)) return IsSet(left) - IsSet(right);
    return (left > right) - (left < right);
}

}  // namespace detail

template <>
struct MemberType<bool> {
    static void Read(AmfReader& reader, bool& member) { member = reader.ReadBool(); }
    static void Write(AmfWriter& writer, bool member) { writer.WriteBool(member); }
    static void Assign(bool& member, const Value& value) { member = value.ToBool(); }
    static Value Get(bool member) { return member; }
    // Both sides are promoted to int, so false comes before true: false against true gives -1.
    static int Compare(bool left, bool right) { return left - right; }
};

template <detail::WholeNumber T>
struct MemberType<T> {
    // Tells which types travel as a 32-bit integer: those under four bytes, signed ones of four,
    // and enumerations. The others travel as a real, since an unsigned 3000000000, for instance,
    // is beyond the range of std::int32_t. Read, Write, Assign and Get must all branch on this in
    // the same way, or a value would be written in one form and read in another.
    static constexpr bool FITS =
        sizeof(T) < 4 || (sizeof(T) == 4 && std::is_signed_v<T>) || std::is_enum_v<T>;

    // The cast to a narrower type keeps the low bits, so 300 read into an 8-bit unsigned member
    // becomes 44. A number that matches no enumerator is stored as it is, so code that switches
    // over an enumeration must expect unknown values.
    static void Read(AmfReader& reader, T& member) {
        if constexpr (FITS)
            member = static_cast<T>(reader.ReadInt());
        else
            member = FromNumber(reader.ReadNumber());
    }
    static void Write(AmfWriter& writer, T member) {
        if constexpr (FITS)
            writer.WriteInt(static_cast<std::int32_t>(member));
        else
            writer.WriteNumber(static_cast<double>(member));
    }
    static void Assign(T& member, const Value& value) {
        if constexpr (FITS)
            member = static_cast<T>(value.ToInt());
        else
            member = FromNumber(value.ToNumber());
    }
    // A 64-bit number beyond 9007199254740992 may be rounded here: 9007199254740993 comes out as
    // 9007199254740992.
    static Value Get(T member) {
        if constexpr (FITS)
            return static_cast<std::int32_t>(member);
        else
            return static_cast<double>(member);
    }
    // Two comparisons instead of a subtraction, which could overflow, or wrap for unsigned types:
    // 1 - 2 would come out as a huge positive number.
    static int Compare(T left, T right) { return (left > right) - (left < right); }

private:
    // Serves the types that travel as reals. With four bytes, that leaves unsigned integers alone,
    // as signed ones and enumerations fit an integer.
    static T FromNumber(double number) {
        if constexpr (sizeof(T) == 4) return static_cast<T>(ToUint32(number));
        // Reals hold whole numbers exactly only up to this one.
        constexpr double EXACT = 9007199254740992;
        // Casting a real that is out of the target's range is undefined, hence the limits. For an
        // unsigned 64-bit member, -5 becomes 0 and 1e20 becomes 9007199254740992. NaN is sorted
        // out beforehand, because clamping does not remove it.
        return static_cast<T>(IsSet(number) ? std::clamp(number, std::is_signed_v<T> ? -EXACT : 0.0, EXACT)
                                            : 0);
    }
};

template <>
struct MemberType<double> {
    static void Read(AmfReader& reader, double& member) { member = reader.ReadNumber(); }
    static void Write(AmfWriter& writer, double member) { writer.WriteNumber(member); }
    static void Assign(double& member, const Value& value) { member = value.ToNumber(); }
    static Value Get(double member) { return member; }
    static int Compare(double left, double right) { return detail::CompareNumbers(left, right); }
};

template <>
struct MemberType<std::string> {
    static void Read(AmfReader& reader, std::string& member) { reader.ReadText(member); }
    static void Write(AmfWriter& writer, const std::string& member) { writer.WriteText(member); }
    static void Assign(std::string& member, const Value& value) { member = value.ToText(); }
    static Value Get(const std::string& member) { return member; }
    // Callers may rely on the sign alone, as the size of the result is not fixed to 1.
    static int Compare(const std::string& left, const std::string& right) { return left.compare(right); }
};

template <>
struct MemberType<Date> {
    // Reads a general value and converts it as Assign does, so both ways in follow the same rule.
    // The byte array and the map below do likewise.
    static void Read(AmfReader& reader, Date& member) { Assign(member, reader.ReadValue()); }
    static void Write(AmfWriter& writer, Date member) { writer.WriteDate(member); }
    static void Assign(Date& member, const Value& value) { member.time = value.ToNumber(); }
    static Value Get(Date member) { return member; }
    static int Compare(Date left, Date right) { return detail::CompareNumbers(left.time, right.time); }
};

template <>
struct MemberType<ByteArray> {
    static void Read(AmfReader& reader, ByteArray& member) { Assign(member, reader.ReadValue()); }
    static void Write(AmfWriter& writer, const ByteArray& member) { writer.WriteBytes(member); }
    // Anything but a byte array empties the member instead of leaving its old content. The bytes
    // are copied, so record and value don't share them; Get copies for the same reason.
    static void Assign(ByteArray& member, const Value& value) {
        const auto* const bytes = value.TryGet<std::shared_ptr<ByteArray>>();
        member = bytes ? **bytes : ByteArray();
    }
    static Value Get(const ByteArray& member) { return std::make_shared<ByteArray>(member); }
};

template <>
struct MemberType<Value> {
    static void Read(AmfReader& reader, Value& member) { member = reader.ReadValue(); }
    static void Write(AmfWriter& writer, const Value& member) { writer.WriteValue(member); }
    static void Assign(Value& member, const Value& value) { member = value; }
    static Value Get(const Value& member) { return member; }
};

// There is no Compare here, nor for byte arrays, values, lists and maps. MemberOperations detects
// that and falls back to the type's own equality.
template <std::derived_from<Record> T>
struct MemberType<std::shared_ptr<T>> {
    static void Read(AmfReader& reader, std::shared_ptr<T>& member) {
        // The cast checks nothing. It relies on the reader being told the expected type and
        // returning a record of that type or null; Assign relies on ToRecord in the same way.
        member = std::static_pointer_cast<T>(reader.ReadRecord(ExpectedType()));
    }
    static void Write(AmfWriter& writer, const std::shared_ptr<T>& member) {
        writer.WriteRecord(member.get());
    }
    static void Assign(std::shared_ptr<T>& member, const Value& value) {
        member = std::static_pointer_cast<T>(ToRecord(value, ExpectedType()));
    }
    // Converts to a pointer to the common base, whatever T is. The value shares the record with
    // the member, so a change through one is seen through the other.
    static Value Get(const std::shared_ptr<T>& member) { return std::shared_ptr<Record>(member); }

private:
    static const RecordType& ExpectedType() { return T::StaticRecordType(); }
};

template <class T>
struct MemberType<std::vector<T>> {
    // Passes ReadList three functions: one to make room once the count is known, one to read the
    // element at an index, and one to convert a list that arrives as a general value. Clearing
    // first means that resizing creates fresh elements, so nothing of the old ones shows through.
    static void Read(AmfReader& reader, std::vector<T>& member) {
        member.clear();
        reader.ReadList([&](std::size_t count) { member.resize(count); },
                        [&](std::size_t i) {
                            // An element of std::vector<bool> is a proxy object that can't bind to
                            // bool&, so MemberType<bool>::Read can't be used on it.
                            if constexpr (std::same_as<T, bool>)
                                member[i] = reader.ReadBool();
                            else
                                MemberType<T>::Read(reader, member[i]);
                        },
                        [&](const Value& value) { Assign(member, value); });
    }
    static void Write(AmfWriter& writer, const std::vector<T>& member) {
        writer.WriteList(member.size(), [&] {
            for (const T& element : member) MemberType<T>::Write(writer, element);
        });
    }
    // Replaces the whole list, converting element by element. A value that is neither an array nor
    // a vector leaves the list empty, and an array's named entries are not looked at.
    static void Assign(std::vector<T>& member, const Value& value) {
        member.clear();
        const auto add = [&](const Value& element) {
            // Converting into a local first also works for std::vector<bool>, whose elements can't
            // be passed by reference.
            T converted{};
            MemberType<T>::Assign(converted, element);
            member.push_back(std::move(converted));
        };
        if (const auto* const array = value.TryGet<std::shared_ptr<ValueArray>>()) {
            for (const Value& element : (*array)->elements) add(element);
        } else if (const auto* const vector = value.TryGet<std::shared_ptr<ValueVector>>()) {
            // The vector's elements have one of several types. Where a Value can't be made from
            // that type directly, the element goes through double first.
            std::visit(
                [&](const auto& elements) {
                    for (const auto& element : elements) {
                        if constexpr (std::constructible_from<Value, decltype(element)>)
                            add(element);
                        else
                            add(static_cast<double>(element));
                    }
                },
                (*vector)->elements);
        }
    }
    // Builds a new array on each call, so adding to or removing from it does not change the
    // member.
    static Value Get(const std::vector<T>& member) {
        const auto array = std::make_shared<ValueArray>();
        for (const T& element : member) array->elements.push_back(MemberType<T>::Get(element));
        return array;
    }
};

// Maps are written as dictionaries, and read from dictionaries or property bags.
template <class Key, class T>
    requires std::same_as<Key, std::string> || std::same_as<Key, std::int32_t>
struct MemberType<std::map<Key, T>> {
    static void Read(AmfReader& reader, std::map<Key, T>& member) { Assign(member, reader.ReadValue()); }
    static void Write(AmfWriter& writer, const std::map<Key, T>& member) {
        // The count goes ahead of the entries, so the function must write exactly that many pairs,
        // key before element. They come in ascending key order, as std::map keeps them.
        writer.WriteDictionary(member.size(), [&] {
            for (const auto& [key, element] : member) {
                MemberType<Key>::Write(writer, key);
                MemberType<T>::Write(writer, element);
            }
        });
    }
    // Replaces all entries; a value of any other kind leaves the map empty. Of an array only the
    // named entries are taken, not the numbered elements.
    static void Assign(std::map<Key, T>& member, const Value& value) {
        member.clear();
        const auto add = [&](const Value& key, const Value& element) {
            Key converted{};
            MemberType<Key>::Assign(converted, key);
            // Keys that become the same after conversion share one entry, and the later one wins.
            MemberType<T>::Assign(member[converted], element);
        };
        if (const auto* const dictionary = value.TryGet<std::shared_ptr<ValueDictionary>>())
            for (const auto& [key, element] : (*dictionary)->entries) add(key, element);
        else if (const auto* const object = value.TryGet<std::shared_ptr<ValueObject>>())
            for (const auto& [key, element] : (*object)->members) add(key, element);
        else if (const auto* const array = value.TryGet<std::shared_ptr<ValueArray>>())
            for (const auto& [key, element] : (*array)->named) add(key, element);
    }
    static Value Get(const std::map<Key, T>& member) {
        const auto dictionary = std::make_shared<ValueDictionary>();
        for (const auto& [key, element] : member)
            dictionary->entries.emplace_back(MemberType<Key>::Get(key), MemberType<T>::Get(element));
        return dictionary;
    }
};

template <class T>
struct MemberType<std::optional<T>> {
    // The null must be looked for first, as the content's own Read would have no way to keep it
    // apart from an empty text or list. If there is none, emplace creates fresh content for Read
    // to fill.
    static void Read(AmfReader& reader, std::optional<T>& member) {
        if (reader.SkipNull())
            member.reset();
        else
            MemberType<T>::Read(reader, member.emplace());
    }
    static void Write(AmfWriter& writer, const std::optional<T>& member) {
        if (member)
            MemberType<T>::Write(writer, *member);
        else
            writer.WriteNull();
    }
    // Resetting first means that a null value leaves the member null rather than holding a
    // converted default.
    static void Assign(std::optional<T>& member, const Value& value) {
        member.reset();
        if (value.HasValue()) MemberType<T>::Assign(member.emplace(), value);
    }
    static Value Get(const std::optional<T>& member) {
        return member ? MemberType<T>::Get(*member) : Value(nullptr);
    }
    // Null comes before any content, and two nulls are equal: null against 5 gives 0 - 1 = -1. The
    // constraint makes this vanish when the content has no Compare, so that the checks in
    // MemberOperations see the truth for optional members too.
    static int Compare(const std::optional<T>& left, const std::optional<T>& right)
        requires requires(const T& content) { MemberType<T>::Compare(content, content); }
    {
        return left && right ? MemberType<T>::Compare(*left, *right) : left.has_value() - right.has_value();
    }
};

// The operations of `FieldOperations`, for one member type.
template <class T>
struct MemberOperations {
    // The pointer must lead to a live object of exactly type T, since the cast can't check it.
    // Table and offset are therefore set together, in DescribeField.
    static void Read(AmfReader& reader, void* member) {
        MemberType<T>::Read(reader, *static_cast<T*>(member));
    }
    static void Write(AmfWriter& writer, const void* member) {
        MemberType<T>::Write(writer, *static_cast<const T*>(member));
    }
    static void Assign(void* member, const Value& value) {
        MemberType<T>::Assign(*static_cast<T*>(member), value);
    }
    static Value Get(const void* member) { return MemberType<T>::Get(*static_cast<const T*>(member)); }
    // Uses the type's own assignment: lists and maps get their own elements, while a pointer to a
    // record is copied as a pointer, so both sides then share that record.
    static void Copy(void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); }
    // For types without an order, 0 means "can't be ordered" and not "equal"; Equals gives the
    // answer there.
    static int Compare(const void* left, const void* right) {
        if constexpr (requires(const T& member) { MemberType<T>::Compare(member, member); })
            return MemberType<T>::Compare(*static_cast<const T*>(left), *static_cast<const T*>(right));
        else
            return 0;
    }
    // Goes through Compare where there is one, so that two unset reals are equal, which == would
    // deny. Otherwise == decides: pointers to records are equal when they point to the same
    // record, whatever the contents.
    static bool Equals(const void* left, const void* right) {
        if constexpr (requires(const T& member) { MemberType<T>::Compare(member, member); })
            return Compare(left, right) == 0;
        else
            return *static_cast<const T*>(left) == *static_cast<const T*>(right);
    }

    // Singles out members stored as a plain double, bool or four-byte integer. A signed 32-bit
    // number or a four-byte enumeration gives INT32, while 16-bit, 64-bit and unsigned 32-bit
    // numbers give NONE. FITS is named inside the constexpr branch because the other
    // specialisations have no such constant.
    static constexpr PlainKind GetPlainKind() {
        if constexpr (std::same_as<T, double>) return PlainKind::REAL;
        if constexpr (std::same_as<T, bool>) return PlainKind::FLAG;
        if constexpr (detail::WholeNumber<T>)
            if (sizeof(T) == 4 && MemberType<T>::FITS) return PlainKind::INT32;
        return PlainKind::NONE;
    }

    // The entries are matched by position, so their order must follow the declaration of
    // FieldOperations. Fields point to this one table per type, and IsWhole uses its size and
    // alignment to find gaps in a record's description.
    static constexpr FieldOperations TABLE{GetPlainKind(), sizeof(T), alignof(T), Read,   Write,
                                           Assign,         Get,       Copy,       Equals, Compare};
};

}  // namespace platform
