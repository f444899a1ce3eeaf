// How hard a password is to guess: 0 for the weakest, about 1 for a strong one.
#pragma once

#include <cstdint>
#include <string_view>

namespace tovra {

enum class PasswordCheck : std::uint32_t {
    WEAK_CHECK = 1,    // by the length alone
    MEDIUM_CHECK = 4,  // also by what kinds of characters there are, and how they change
    STRONG_CHECK = 5,  // also by what is written again
};

// With two decimals.
double CheckPasswordStrength(std::string_view password, PasswordCheck check = PasswordCheck::STRONG_CHECK);

}  // namespace tovra
