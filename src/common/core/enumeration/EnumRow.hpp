// Typed enumerations: values that records carry as numbers, with their names for texts and data files.
//
//     enum class CardTypes : std::int32_t { NONE = 0, MONSTER_TYPE = 1 };
//     inline constexpr common::EnumRow<CardTypes> CARD_TYPES[] = {
//         ENUM_ROW(CardTypes, NONE, 1329936599),
//         ENUM_ROW(CardTypes, MONSTER_TYPE, 1329774332),
//     };
//     constexpr auto EnumRows(CardTypes) { return std::span(CARD_TYPES); }
//
// A record may hold a number that no row has.
#pragma once

#include <algorithm>
#include <cstdint>
#include <span>
#include <string_view>

// A row whose text is the value's own name. Further fields of the row follow.
#define ENUM_ROW(Enum, NAME, ...) \
    { Enum::NAME, #NAME __VA_OPT__(, ) __VA_ARGS__ }

namespace common {

template <class Enum>
struct EnumRow {
    Enum id;
    std::string_view enumName;
    double resourceNameId = 0;  // the id of the text that players read; 0 for none
};

// All rows in the order declared.
template <class Enum>
constexpr std::span<const EnumRow<Enum>> GetList() {
    return EnumRows(Enum{});
}

// Null for an id without a row.
template <class Enum>
constexpr const EnumRow<Enum>* GetById(Enum id) {
    const auto rows = GetList<Enum>();
    const auto found = std::ranges::find(rows, id, &EnumRow<Enum>::id);
    return found == rows.end() ? nullptr : &*found;
}

template <class Enum>
constexpr const EnumRow<Enum>* GetByName(std::string_view name) {
    const auto rows = GetList<Enum>();
    const auto found = std::ranges::find(rows, name, &EnumRow<Enum>::enumName);
    return found == rows.end() ? nullptr : &*found;
}

}  // namespace common
