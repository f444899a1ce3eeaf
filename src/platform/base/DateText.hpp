// Reads dates that stand in texts in one certain form: "Tue Feb 1 00:00:00 GMT-0800 2005".
#pragma once

#include <string>

namespace platform {

// Gives milliseconds since 1970, or an unset number for a text in any other form.
double ReadDateText(const std::string& text);

}  // namespace platform
