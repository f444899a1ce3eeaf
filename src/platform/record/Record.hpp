// Records: the data that caches, decks, messages and the save share.
//
// A record is described once, and the description serves everything that would need reflection elsewhere:
// AMF3 in both directions, copies, comparisons, conversion from untyped values, sorting by a field's name.
//
//     // Deck.hpp
//     struct Deck : Item {
//         RECORD(Deck)
//         std::string name;
//         std::vector<std::shared_ptr<Card>> cards;
//     };
//
//     // Deck.cpp
//     #include "platform/record/Describe.hpp"
//     static platform::RecordPackage INVENTORY("com.example.inventory");
//     DESCRIBE_RECORD(Deck, Item, INVENTORY, name, cards)
//     void RegisterInventoryRecords() { INVENTORY.Register(); }
//
// What a member may be stands in platform/record/MemberType.hpp. Readers make a record again only when its
// package is registered.
#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/record/Value.hpp"

namespace platform {

class AmfReader;
class AmfWriter;
class RecordType;

// The first base class of every record.
class Record {
public:
    virtual ~Record() = default;
    virtual const RecordType& GetRecordType() const = 0;
};

// The kinds of members that the AMF3 reader can fill without calling a function: most members are of these.
enum class PlainKind : std::uint8_t { NONE, INT32, REAL, FLAG };

// What can be done with a member of one C++ type, whatever record it stands in.
struct FieldOperations {
    PlainKind plainKind;
    std::size_t size;
    std::size_t alignment;
    void (*read)(AmfReader& reader, void* member);
    void (*write)(AmfWriter& writer, const void* member);
    void (*assign)(void* member, const Value& value);
    Value (*get)(const void* member);
    void (*copy)(void* to, const void* from);
    // Compares records, and lists of them, by identity.
    bool (*equals)(const void* left, const void* right);
    // Negative, 0 or positive. Unset comes first; lists, records and the like are always equal.
    int (*compare)(const void* left, const void* right);
};

struct Field {
    std::string_view name;
    const FieldOperations* operations;
    std::size_t offset;

    void* Of(Record& record) const { return reinterpret_cast<std::byte*>(&record) + offset; }
    const void* Of(const Record& record) const {
        return reinterpret_cast<const std::byte*>(&record) + offset;
    }
};

class RecordType {
public:
    using Factory = std::shared_ptr<Record> (*)();

    RecordType(std::string alias, const RecordType* base, Factory factory, bool isExternalizable,
               std::span<const Field> ownFields);
    RecordType(const RecordType&) = delete;
    RecordType& operator=(const RecordType&) = delete;

    // The class name under which the record travels; empty for one that never travels typed.
    std::string_view Alias() const { return mAlias; }
    const RecordType* Base() const { return mBase; }
    // True for this very type and those it derives from.
    bool IsA(const RecordType& type) const;
    // True if the record travels in a form of its own: see `IExternalizable`.
    bool IsExternalizable() const { return mIsExternalizable; }
    // The base's fields first, each class's in the order described.
    std::span<const Field> Fields() const { return mFields; }
    const Field* FindField(std::string_view name) const;
    // Null for abstract records.
    std::shared_ptr<Record> Create() const { return mFactory ? mFactory() : nullptr; }

private:
    std::string mAlias;
    const RecordType* mBase;
    Factory mFactory;
    bool mIsExternalizable;
    std::vector<Field> mFields;
    std::unordered_map<std::string_view, std::size_t> mFieldsByName;
};

// Finds record types by alias, for the whole program. Filled with the domains' packages before start-up.
class RecordRegistry {
public:
    // The same alias given twice must mean the same record.
    static void AddAlias(std::string_view alias, const RecordType& type);
    static const RecordType* Find(std::string_view alias);
};

// While a scope lives, all that is read or converted belongs together: a property bag that stands in several
// places, or in itself, becomes one record. The functions below open a scope themselves.
class ConversionScope {
public:
    ConversionScope();
    ~ConversionScope();
    ConversionScope(const ConversionScope&) = delete;
    ConversionScope& operator=(const ConversionScope&) = delete;
};

// The record in a value, or one made from a property bag; null for anything that is not of the expected type.
std::shared_ptr<Record> ToRecord(const Value& value, const RecordType& expected);

// Copies the fields that both records have. What members share stays shared.
void CopyFields(const Record& from, Record& to);
// Fills a record's fields from a property bag, an array of named values or another record. Names that the
// record lacks are passed over.
void AssignFields(Record& record, const Value& value);
// Compares field by field, and nested records by identity.
bool HaveEqualFields(const Record& left, const Record& right);

// Empties a compound value, or a record, and gives what it held. Shared pointers never free what contains
// itself, unless it is taken apart like this.
std::vector<Value> TakeContent(const Value& value);

// Copies a record as its own class, by whatever base it is known here. Members that are shared stay shared: a
// copy to be changed below its own fields is made by `CloneRecordGraph` (platform/amf/Amf.hpp).
template <class T>
std::shared_ptr<T> CloneRecord(const T& record) {
    auto copy = std::static_pointer_cast<T>(record.GetRecordType().Create());
    CopyFields(record, *copy);
    return copy;
}

}  // namespace platform

#define RECORD(Class)                                        \
    static const ::platform::RecordType& StaticRecordType(); \
    const ::platform::RecordType& GetRecordType() const override { return StaticRecordType(); }
