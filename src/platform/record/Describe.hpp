// Describes records, each once: its class, its base, the package under whose name it travels, and its own
// members, all of them, in the order in which the class declares them.
//
// A member left out doesn't compile. Only a small one may hide in the padding between two others, most often
// a flag: then the record throws as soon as it is registered or used.
//
//     static platform::RecordPackage INVENTORY("com.example.inventory");
//
//     DESCRIBE_RECORD(Deck, Item, INVENTORY, name, cards)  // travels as "com.example.inventory.Deck"
//     DESCRIBE_RECORD(Hand, Item, INVENTORY, cards)
//
//     void RegisterInventoryRecords() { INVENTORY.Register(); }  // called by `RegisterGeneratedCode`
//
// Only source files include this header.
#pragma once

#include <algorithm>
#include <array>
#include <cstddef>
#include <cstring>
#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "platform/amf/IExternalizable.hpp"
#include "platform/record/MemberType.hpp"

// Records are no plain structs, but none has a virtual base: their members do have a fixed place.
#pragma GCC diagnostic ignored "-Winvalid-offsetof"

#define DESCRIBE_RECORD(Class, BaseClass, package, ...)                                                    \
    const ::platform::RecordType& Class::StaticRecordType() {                                              \
        using DescribedRecord [[maybe_unused]] = Class;                                                    \
        static constexpr auto MEMBERS = ::platform::detail::ListFields(                                    \
            __VA_OPT__(DESCRIBE_RECORD_EXPAND(DESCRIBE_RECORD_FIELDS(__VA_ARGS__))));                      \
        static_assert(::platform::detail::IsWhole<Class, BaseClass>(MEMBERS),                              \
                      "A record's description lists all its members, in the order declared");              \
        static const ::platform::RecordType type(                                                          \
            package.AliasOf(#Class), ::platform::detail::BaseTypeOf<Class, BaseClass>(),                   \
            ::platform::detail::FactoryOf<Class>(), std::is_base_of_v<::platform::IExternalizable, Class>, \
            ::platform::detail::CheckPadding<Class, BaseClass>(#Class, MEMBERS));                          \
        return type;                                                                                       \
    }                                                                                                      \
    [[maybe_unused]] static const bool Class##_IS_LISTED = package.Add(&Class::StaticRecordType);

// Walks a list of up to 255 members.
#define DESCRIBE_RECORD_FIELDS(member, ...)                                                                 \
    ::platform::detail::DescribeField<decltype(DescribedRecord::member)>(#member,                           \
                                                                         offsetof(DescribedRecord, member)) \
        __VA_OPT__(, DESCRIBE_RECORD_AGAIN DESCRIBE_RECORD_PARENTHESES(__VA_ARGS__))
#define DESCRIBE_RECORD_AGAIN() DESCRIBE_RECORD_FIELDS
#define DESCRIBE_RECORD_PARENTHESES ()
#define DESCRIBE_RECORD_EXPAND(...) \
    DESCRIBE_RECORD_EXPAND3(        \
        DESCRIBE_RECORD_EXPAND3(DESCRIBE_RECORD_EXPAND3(DESCRIBE_RECORD_EXPAND3(__VA_ARGS__))))
#define DESCRIBE_RECORD_EXPAND3(...) \
    DESCRIBE_RECORD_EXPAND2(         \
        DESCRIBE_RECORD_EXPAND2(DESCRIBE_RECORD_EXPAND2(DESCRIBE_RECORD_EXPAND2(__VA_ARGS__))))
#define DESCRIBE_RECORD_EXPAND2(...) \
    DESCRIBE_RECORD_EXPAND1(         \
        DESCRIBE_RECORD_EXPAND1(DESCRIBE_RECORD_EXPAND1(DESCRIBE_RECORD_EXPAND1(__VA_ARGS__))))
#define DESCRIBE_RECORD_EXPAND1(...) __VA_ARGS__

namespace platform {

// The records that a source file describes, and the name before theirs when they travel.
class RecordPackage {
public:
    constexpr explicit RecordPackage(std::string_view name) : mName(name) {}

    std::string AliasOf(std::string_view className) const {
        return mName.empty() ? "" : std::string(mName).append(".").append(className);
    }
    bool Add(const RecordType& (*type)()) {
        mTypes.push_back(type);
        return true;
    }
    // Lets readers find the records. May be called again.
    void Register() const {
        for (const auto type : mTypes) RecordRegistry::AddAlias(type().Alias(), type());
    }

private:
    std::string_view mName;
    std::vector<const RecordType& (*)()> mTypes;
};

// The package of records that never travel by themselves, and so need no name.
inline RecordPackage UNNAMED("");

// The class from which a record's own members start: its base, unless a specialisation names another.
template <class Class, class BaseClass>
struct BasesOf : BaseClass {};
template <std::derived_from<IExternalizable> Class, class BaseClass>
    requires(!std::derived_from<BaseClass, IExternalizable>)
struct BasesOf<Class, BaseClass> : BaseClass, IExternalizable {};

}  // namespace platform

namespace platform::detail {

// A derived class whose last member takes the first free place behind the members of `Class`.
template <class Class>
struct WithEnd : Class {
    char end;
};
template <class Class>
constexpr std::size_t END_OF = offsetof(WithEnd<Class>, end);

// True if the described members leave no room for another one.
template <class Class, class BaseClass>
consteval bool IsWhole(std::span<const Field> members) {
    std::size_t end = END_OF<BasesOf<Class, BaseClass>>;
    for (const Field& member : members) {
        const std::size_t alignment = member.operations->alignment;
        if (member.offset != (end + alignment - 1) / alignment * alignment) return false;
        end = member.offset + member.operations->size;
    }
    return end == END_OF<Class>;
}

// Gives the members, after a check that no other one hides in the padding between them.
template <class Class, class BaseClass>
std::span<const Field> CheckPadding([[maybe_unused]] const char* name, std::span<const Field> members) {
#if __has_builtin(__builtin_clear_padding)
    if constexpr (std::is_default_constructible_v<Class>) {
        // An object that gets its own bytes back keeps its members, while the compiler clears the padding.
        Class object;
        void* const bytes = &object;
        std::array<std::byte, sizeof(Class)> content;
        std::memcpy(content.data(), bytes, sizeof(Class));
        std::memset(bytes, 0xFF, sizeof(Class));
        __builtin_clear_padding(&object);
        std::array<std::byte, sizeof(Class)> used;
        std::memcpy(used.data(), bytes, sizeof(Class));
        std::memcpy(bytes, content.data(), sizeof(Class));

        std::fill_n(used.begin(), END_OF<BasesOf<Class, BaseClass>>, std::byte{0});
        for (const Field& member : members)
            std::fill_n(used.begin() + static_cast<std::ptrdiff_t>(member.offset), member.operations->size,
                        std::byte{0});
        if (std::ranges::count(used, std::byte{0}) != sizeof(Class))
            throw std::logic_error(std::string("The description of ") + name + " leaves out a member");
    }
#endif
    return members;
}

template <class Class, class BaseClass>
const RecordType* BaseTypeOf() {
    static_assert(std::is_base_of_v<BaseClass, Class>, "The record does not derive from the base it names");
    if constexpr (std::is_same_v<BaseClass, Record>)
        return nullptr;
    else
        return &BaseClass::StaticRecordType();
}

template <class Class>
RecordType::Factory FactoryOf() {
    if constexpr (std::is_default_constructible_v<Class>)
        return []() -> std::shared_ptr<Record> { return std::make_shared<Class>(); };
    else
        return nullptr;
}

template <class... Fields>
consteval std::array<Field, sizeof...(Fields)> ListFields(Fields... fields) {
    return {fields...};
}

template <class Member>
consteval Field DescribeField(std::string_view name, std::size_t offset) {
    return {name, &MemberOperations<Member>::TABLE, offset};
}

}  // namespace platform::detail
