// Describes a record: its class, its base, the name under which it travels ("" if it never does), and its own
// members, in the order in which they are written. One line in the source file of each record:
//
//     DESCRIBE_RECORD(Deck, Item, "com.example.inventory.Deck", name, cards)
//
// Only source files include this header.
#pragma once

#include <memory>
#include <type_traits>

#include "platform/amf/IExternalizable.hpp"
#include "platform/record/MemberType.hpp"

#define DESCRIBE_RECORD(Class, BaseClass, alias, ...)                                                      \
    const ::platform::RecordType& Class::StaticRecordType() {                                              \
        using DescribedRecord [[maybe_unused]] = Class;                                                    \
        static const ::platform::RecordType type(                                                          \
            alias, ::platform::detail::BaseTypeOf<Class, BaseClass>(),                                     \
            ::platform::detail::FactoryOf<Class>(), std::is_base_of_v<::platform::IExternalizable, Class>, \
            {__VA_OPT__(DESCRIBE_RECORD_EXPAND(DESCRIBE_RECORD_FIELDS(__VA_ARGS__)))});                    \
        return type;                                                                                       \
    }

// Walks a list of up to 255 members.
#define DESCRIBE_RECORD_FIELDS(member, ...)                                               \
    ::platform::detail::DescribeField<DescribedRecord, &DescribedRecord::member>(#member) \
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

namespace platform::detail {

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

template <class Class, auto MEMBER>
Field DescribeField(std::string_view name) {
    using Member = std::remove_reference_t<decltype(std::declval<Class&>().*MEMBER)>;
    return {name, &MemberOperations<Member>::TABLE,
            [](Record& record) -> void* { return &(static_cast<Class&>(record).*MEMBER); }};
}

}  // namespace platform::detail
