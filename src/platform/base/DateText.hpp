// Dates as some have written them in texts: "Tue Feb 1 00:00:00 GMT-0800 2005".
#pragma once

#include <string>

namespace platform {

// In milliseconds since 1970; unset for any other text.
double ReadDateText(const std::string& text);

}  // namespace platform
