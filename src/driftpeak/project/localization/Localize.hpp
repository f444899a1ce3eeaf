// The text that players read, by its section (see `ELocalizationName`) and key. What is missing reads as its
// key.
#pragma once

#include <string>
#include <string_view>

namespace driftpeak::project {

std::string Localize(std::string_view section, std::string_view key);
// Finds the text by the resource id that a record carries.
std::string Localize(std::string_view section, double resourceId);

}  // namespace driftpeak::project
