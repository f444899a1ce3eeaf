// How hard a password is to guess: 0 for the weakest, about 1 for a strong one.
#pragma once

#include <cstdint>
#include <string_view>

namespace tovra {

enum class PasswordCheck : std::uint32_t {
    WEAK_CHECK = 1,    // looks at the length alone
    MEDIUM_CHECK = 4,  // looks also at the kinds of characters, and at how they change
    STRONG_CHECK = 5,  // looks also for repetitions
};

// The result has two decimals.
double CheckPasswordStrength(std::string_view password, PasswordCheck check = PasswordCheck::STRONG_CHECK);

}  // namespace tovra
