// Any value that can travel in AMF3: what untyped data is read into, and what records convert from and to.
#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace platform {

class Record;
class Value;

using ByteArray = std::vector<std::byte>;

struct Undefined {
    bool operator==(const Undefined&) const = default;
};

// Milliseconds since 1970, UTC.
struct Date {
    double time = 0;
    bool operator==(const Date&) const = default;
};

// XML kept as its text; the format has an old and a new kind.
struct XmlText {
    std::string text;
    bool isDocument = false;
};

using NamedValue = std::pair<std::string, Value>;

// An ordered array, which may carry named values beside its elements.
struct ValueArray {
    std::vector<Value> elements;
    std::vector<NamedValue> named;
};

// A property bag, or an object whose class has no record here: then `alias` keeps its class, and the first
// members are those that belong to the class.
struct ValueObject {
    std::string alias;
    std::size_t sealedCount = 0;
    bool isDynamic = true;
    std::vector<NamedValue> members;

    const Value* Find(std::string_view name) const;
    void Set(std::string_view name, Value value);
};

// A list whose elements all have one type.
struct ValueVector {
    std::variant<std::vector<std::int32_t>, std::vector<std::uint32_t>, std::vector<double>,
                 std::vector<Value>>
        elements;
    std::string typeName;  // the class of the elements, in vectors of objects
    bool isFixed = false;
};

struct ValueDictionary {
    std::vector<std::pair<Value, Value>> entries;
    bool hasWeakKeys = false;
};

// Compound values are shared: copies of a `Value` are the same object, as identity matters in the data.
class Value {
public:
    using Variant =
        std::variant<Undefined, std::nullptr_t, bool, std::int32_t, double, std::string, Date,
                     std::shared_ptr<XmlText>, std::shared_ptr<ValueArray>, std::shared_ptr<ValueObject>,
                     std::shared_ptr<Record>, std::shared_ptr<ByteArray>, std::shared_ptr<ValueVector>,
                     std::shared_ptr<ValueDictionary>>;

    Value() = default;
    template <class T>
        requires(!std::same_as<std::remove_cvref_t<T>, Value>) && std::constructible_from<Variant, T>
    Value(T&& value) : mVariant(std::forward<T>(value)) {}
    template <class T>
    Value(std::shared_ptr<T> compound)
        : mVariant(compound ? Variant(std::move(compound)) : Variant(nullptr)) {}
    // Takes a compound value directly: without this, the compiler would make a second `Value` first.
    template <class T>
    Value& operator=(std::shared_ptr<T> compound) {
        if (compound)
            mVariant = std::move(compound);
        else
            mVariant = nullptr;
        return *this;
    }
    Value(const char* text) : mVariant(std::string(text)) {}

    const Variant& AsVariant() const { return mVariant; }
    // Null if the value is of another type. The pointer is valid as long as the value.
    template <class T>
    const T* TryGet() const& {
        return std::get_if<T>(&mVariant);
    }
    template <class T>
    const T* TryGet() const&& = delete;
    // Neither undefined nor null.
    bool HasValue() const { return mVariant.index() > 1; }

    // Converts any value: what is missing gives false, 0 or "" (or an unset number, if it is undefined), and
    // texts are read as numbers.
    bool ToBool() const;
    double ToNumber() const;
    std::int32_t ToInt() const;
    std::string ToText() const;

    // Scalars by value, compound values by identity.
    friend bool operator==(const Value& left, const Value& right) = default;

private:
    Variant mVariant;
};

}  // namespace platform
