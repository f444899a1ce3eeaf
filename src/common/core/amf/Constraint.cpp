/*
 * Holds a record against one rule: Check finds the field that the rule names, reads its value and
 * throws at the first fault that FindFault reports. An array is judged element by element, another
 * value as a whole.
 */
#include "common/core/amf/Constraint.hpp"

#include <stdexcept>
#include <string>

#include "platform/base/Text.hpp"
#include "platform/record/Record.hpp"

namespace common {

namespace {

// A text counts in UTF-16 units, not in bytes: "é" measures 1, though UTF-8 needs two bytes for
// it.
double Measure(const platform::Value& value) {
    const auto* const text = value.TryGet<std::string>();
    return text ? static_cast<double>(platform::ToUtf16(*text).size()) : value.ToNumber();
}

// Says what is wrong with a value, or nothing if it is fine.
std::string FindFault(const Constraint& constraint, const platform::Value& value) {
    using enum Constraint::Rule;
    switch (constraint.rule) {
        case REQUIRED:
            return value.HasValue() ? "" : "was null";
        case AT_LEAST:
            // The limit itself passes. As the test asks for what is fine, a value that measures as
            // NaN fails.
            if (Measure(value) >= constraint.lowest) return "";
            return "must be greater than " + std::to_string(constraint.lowest);
        case WITHIN:
            if (Measure(value) >= constraint.lowest && Measure(value) <= constraint.highest) return "";
            return "must be within " + std::to_string(constraint.lowest) + " to " +
                   std::to_string(constraint.highest);
    }
    return "";
}

}  // namespace

void Constraint::Check(const platform::Record& record) const {
    const platform::RecordType& type = record.GetRecordType();
    // Without a dot, rfind gives npos, and adding 1 wraps it to 0, so the whole alias stays.
    const std::string_view className = type.Alias().substr(type.Alias().rfind('.') + 1);
    const auto check = [&](const platform::Value& value, const std::string& name) {
        const std::string fault = FindFault(*this, value);
        if (!fault.empty())
            throw std::invalid_argument("Error : this." + name + " " + fault + " in " +
                                        std::string(className) + ".");
    };

    const platform::Field* const description = type.FindField(field);
    // Here the rule is wrong and not the record, hence another exception than above.
    if (!description)
        throw std::logic_error("No field " + std::string(field) + " in " + std::string(className));
    const platform::Value value = description->operations->get(description->Of(record));
    const auto* const array = value.TryGet<std::shared_ptr<platform::ValueArray>>();
    if (!array) return check(value, std::string(field));
    // An empty array passes any rule, even REQUIRED. A fault in the third element is named like
    // "ids[2]".
    for (std::size_t i = 0; i < (*array)->elements.size(); ++i)
        check((*array)->elements[i], std::string(field) + "[" + std::to_string(i) + "]");
}

}  // namespace common
