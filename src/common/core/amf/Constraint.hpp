// What a record must hold before it may be sent. Rules are data beside the record's fields:
//
//     CONSTRAINTS(Required("subject"), AtLeast("rangeFrom", 0), Within("typeId", -32768, 32767))
//
// They are checked in that order. The rule of an array is for its elements, from the first one on, and the
// limits of a text are for its length.
#pragma once

#include <cstdint>
#include <string_view>

namespace platform {
class Record;
}

namespace common {

struct Constraint {
    enum class Rule { REQUIRED, AT_LEAST, WITHIN };

    Rule rule;
    std::string_view field;
    std::int32_t lowest = 0;
    std::int32_t highest = 0;

    // Throws std::invalid_argument, naming field, rule and class, when the record breaks it.
    void Check(const platform::Record& record) const;
};

constexpr Constraint Required(std::string_view field) { return {Constraint::Rule::REQUIRED, field}; }
constexpr Constraint AtLeast(std::string_view field, std::int32_t lowest) {
    return {Constraint::Rule::AT_LEAST, field, lowest};
}
constexpr Constraint Within(std::string_view field, std::int32_t lowest, std::int32_t highest) {
    return {Constraint::Rule::WITHIN, field, lowest, highest};
}

}  // namespace common
