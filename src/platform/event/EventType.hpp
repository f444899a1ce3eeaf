// The name of a kind of event.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace platform {

class EventType {
public:
    constexpr EventType() = default;

    // Event types are constants: the text must be a literal.
    template <std::size_t Size>
    consteval EventType(const char (&text)[Size]) : mText(text, Size - 1) {}

    // For names made at run time, such as those of server messages. Main thread only.
    static EventType FromText(const std::string& text);

    constexpr std::string_view Text() const { return mText; }

    friend constexpr bool operator==(EventType left, EventType right) {
        return left.mText.size() == right.mText.size() &&
               (left.mText.data() == right.mText.data() || left.mText == right.mText);
    }

private:
    std::string_view mText;
};

}  // namespace platform

template <>
struct std::hash<platform::EventType> {
    std::size_t operator()(platform::EventType type) const {
        return std::hash<std::string_view>()(type.Text());
    }
};
