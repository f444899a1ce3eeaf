/*
 * Pins the scores that CheckPasswordStrength gives a table of passwords under its default, medium
 * and weak checks. The comparisons are exact, so a changed order of floating-point steps can
 * already break them.
 */
#include "tovraToolKit/security/PasswordStrength.hpp"

#include <gtest/gtest.h>

namespace tovra {
namespace {

TEST(PasswordStrength, ScoresPasswords) {
    // A score isn't capped at 1: the last row reaches 1.03 under the default check.
    struct {
        const char* password;
        double strong;
        double medium;
        double weak;
    } const CASES[] = {
        {"", 0, 0, 0},
        {"a", 0.07, 0.12, 0},
        {"_", 0, 0.03, 0},
        {"qpzmwoxn", 0.25, 0.23, 0.33},
        {"Aqpzmwox7!", 0.72, 0.78, 0.47},
        {"abcabcabc", 0.13, 0.17, 0.4},
        {"aB3$kT7!mQ9&xW2#rZ5%", 1.03, 1, 1},
    };
    for (const auto& [password, strong, medium, weak] : CASES) {
        EXPECT_EQ(CheckPasswordStrength(password), strong) << password;
        EXPECT_EQ(CheckPasswordStrength(password, PasswordCheck::MEDIUM_CHECK), medium) << password;
        EXPECT_EQ(CheckPasswordStrength(password, PasswordCheck::WEAK_CHECK), weak) << password;
    }
    EXPECT_EQ(CheckPasswordStrength("qmzqmzwoxngt"), 0.36);
}

}  // namespace
}  // namespace tovra
