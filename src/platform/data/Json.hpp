// JSON texts to and from untyped values.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/record/Value.hpp"

namespace platform {

// Nothing when the text is no JSON, or is nested beyond reason. Objects become property bags that keep their
// order; numbers without a fraction become whole numbers where they fit.
std::optional<Value> ParseJson(std::string_view text);

// Throws for what JSON can't hold: records, dates, bytes and the like, and data that contains itself.
std::string ToJson(const Value& value);

}  // namespace platform
