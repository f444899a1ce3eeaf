/*
 * Finds and sets the members of property bags, and converts a `Value` to a bool, a number, a whole
 * number or text. The conversions visit the variant with one function for each kind that needs its
 * own answer and a generic one for the rest; `ToInt` instead goes through `ToNumber`, unless an
 * int is already there.
 */
#include "platform/record/Value.hpp"

#include <algorithm>
#include <cmath>

#include "platform/base/DateText.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/base/Text.hpp"

namespace platform {

const Value* ValueObject::Find(std::string_view name) const {
    const auto found = std::ranges::find(members, name, &NamedValue::first);
    return found == members.end() ? nullptr : &found->second;
}

// A new member goes to the end, so the sealed ones stay in front; that may move the list and make
// pointers from `Find` invalid.
void ValueObject::Set(std::string_view name, Value value) {
    const auto found = std::ranges::find(members, name, &NamedValue::first);
    if (found == members.end())
        members.emplace_back(name, std::move(value));
    else
        found->second = std::move(value);
}

namespace {

// An exact parameter type beats the generic `const auto&`, so the order of the functions doesn't
// matter.
template <class... Functions>
struct Overloaded : Functions... {
    using Functions::operator()...;
};
template <class... Functions>
Overloaded(Functions...) -> Overloaded<Functions...>;

}  // namespace

// Texts count by length alone: "0" and "false" are true, and so is an empty array.
bool Value::ToBool() const {
    return std::visit(
        Overloaded{[](Undefined) { return false; }, [](std::nullptr_t) { return false; },
                   [](bool value) { return value; }, [](std::int32_t value) { return value != 0; },
                   [](double value) { return value != 0 && !std::isnan(value); },
                   [](const std::string& value) { return !value.empty(); }, [](const auto&) { return true; }},
        mVariant);
}

double Value::ToNumber() const {
    return std::visit(
        Overloaded{[](Undefined) { return UNSET; }, [](std::nullptr_t) { return 0.0; },
                   [](bool value) { return value ? 1.0 : 0.0; },
                   [](std::int32_t value) { return static_cast<double>(value); },
                   [](double value) { return value; },
                   [](const std::string& value) {
                       // A text that is no number gets a second try as a date.
                       const double number = TextToNumber(value);
                       return IsSet(number) ? number : ReadDateText(value);
                   },
                   [](const Date& value) { return value.time; }, [](const auto&) { return UNSET; }},
        mVariant);
}

std::int32_t Value::ToInt() const {
    const auto* const whole = TryGet<std::int32_t>();
    return whole ? *whole : ToInt32(ToNumber());
}

// Undefined, null, dates and compound values other than XML give an empty text.
std::string Value::ToText() const {
    return std::visit(Overloaded{[](bool value) { return std::string(value ? "true" : "false"); },
                                 [](std::int32_t value) { return std::to_string(value); },
                                 [](double value) { return NumberToText(value); },
                                 [](const std::string& value) { return value; },
                                 [](const std::shared_ptr<XmlText>& value) { return value->text; },
                                 [](const auto&) { return std::string(); }},
                      mVariant);
}

}  // namespace platform
