/*
 * Converts between JSON texts and values by way of the library's ordered JSON tree. Reading parses
 * the text into a tree and then copies it recursively into values; writing visits a value
 * recursively to build a tree and then prints it. Both directions share one limit on nesting,
 * which keeps the recursion bounded.
 */
#include "platform/data/Json.hpp"

#include <cmath>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "platform/base/Numbers.hpp"

namespace platform {

namespace {

using Json = nlohmann::ordered_json;

constexpr int MAX_DEPTH = 200;

Value NumberToValue(double number) {
    const std::int32_t whole = ToInt32(number);
    return whole == number ? Value(whole) : Value(number);
}

Value FromJson(const Json& json) {
    if (json.is_null()) return nullptr;
    if (json.is_boolean()) return json.get<bool>();
    if (json.is_number()) return NumberToValue(json.get<double>());
    if (json.is_string()) return json.get<std::string>();
    if (json.is_array()) {
        const auto array = std::make_shared<ValueArray>();
        for (const Json& element : json) array->elements.push_back(FromJson(element));
        return array;
    }
    const auto object = std::make_shared<ValueObject>();
    for (const auto& [name, member] : json.items()) object->members.emplace_back(name, FromJson(member));
    return object;
}

class JsonMaker {
public:
    // The depth grows by one with each array or object entered. Data that contains itself reaches
    // 201 and throws here instead of exhausting the stack.
    explicit JsonMaker(int depth) : mDepth(depth) {
        if (depth > MAX_DEPTH) throw std::invalid_argument("Data that contains itself has no JSON form");
    }

    Json operator()(Undefined) const { return nullptr; }
    Json operator()(std::nullptr_t) const { return nullptr; }
    Json operator()(bool value) const { return value; }
    Json operator()(std::int32_t value) const { return value; }
    Json operator()(double value) const {
        // Whole numbers travel without a point, as far as reals hold them exactly.
        constexpr double EXACT = 9007199254740992;
        // NaN and the infinities fail the first comparison and so never reach the cast, for which
        // they have no valid result.
        if (std::abs(value) <= EXACT && std::trunc(value) == value) return static_cast<std::int64_t>(value);
        return value;
    }
    Json operator()(const std::string& value) const { return value; }
    Json operator()(const std::shared_ptr<ValueArray>& value) const {
        Json array = Json::array();
        for (const Value& element : value->elements) array.push_back(Make(element));
        return array;
    }
    Json operator()(const std::shared_ptr<ValueObject>& value) const {
        Json object = Json::object();
        // When a name occurs twice, the later value replaces the earlier one in its place.
        for (const auto& [name, member] : value->members) object[name] = Make(member);
        return object;
    }
    // Catches the kinds without an overload of their own; being an exact match, it wins over a
    // conversion to one of the others.
    template <class Other>
    Json operator()(const Other&) const {
        throw std::invalid_argument("A value of this kind has no JSON form");
    }

private:
    Json Make(const Value& value) const { return std::visit(JsonMaker(mDepth + 1), value.AsVariant()); }

    int mDepth;
};

}  // namespace

std::optional<Value> ParseJson(std::string_view text) {
    bool isTooDeep = false;
    // Once the limit is passed the flag stays set, and everything that ends later is rejected too.
    const auto watchDepth = [&](int depth, Json::parse_event_t, Json&) {
        isTooDeep |= depth > MAX_DEPTH;
        return !isTooDeep;
    };
    const Json json = Json::parse(text, watchDepth, false);
    // A part that the callback rejects is dropped without counting as a syntax error, so the flag
    // is needed to refuse the whole text.
    if (json.is_discarded() || isTooDeep) return std::nullopt;
    return FromJson(json);
}

std::string ToJson(const Value& value) {
    const Json json = std::visit(JsonMaker(0), value.AsVariant());
    // Writes compactly and keeps UTF-8 as it is; invalid bytes become replacement characters,
    // where the default would throw.
    return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace platform
