// The order in which people look for names: "ann" beside "Ann", and "Zoë" before "Zorn".
#pragma once

#include <string_view>

namespace platform {

bool IsBeforeByName(std::string_view left, std::string_view right);

}  // namespace platform
