// Named texts as they travel in web addresses: "name=Ada+Berg&id=7".
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace platform {

using FormFields = std::map<std::string, std::string>;

// Encodes a text as a part of a web address: of its fields, or of its path.
std::string EncodeUrlPart(std::string_view text);
std::string EncodeForm(const FormFields& fields);
// Of several fields with one name, the last one counts.
FormFields DecodeForm(std::string_view text);

}  // namespace platform
