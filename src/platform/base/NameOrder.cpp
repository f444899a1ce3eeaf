/*
 * Compares two names by a simplified form of each, so that accents and capitals don't count.
 */
#include "platform/base/NameOrder.hpp"

#include <utf8proc.h>

#include <cstdlib>
#include <memory>
#include <string>

namespace platform {

namespace {

// The letters alone, without accents and capitals.
std::string LettersOf(std::string_view name) {
    constexpr int OPTIONS = UTF8PROC_STABLE | UTF8PROC_DECOMPOSE | UTF8PROC_STRIPMARK | UTF8PROC_CASEFOLD;
    utf8proc_uint8_t* letters = nullptr;
    const auto length = utf8proc_map(reinterpret_cast<const utf8proc_uint8_t*>(name.data()),
                                     static_cast<utf8proc_ssize_t>(name.size()), &letters,
                                     static_cast<utf8proc_option_t>(OPTIONS));
    // utf8proc allocates the result with `malloc`, so `free` must release it. After a failure the
    // pointer is null, which `free` accepts.
    const std::unique_ptr<utf8proc_uint8_t, decltype(&std::free)> memory(letters, &std::free);
    if (length < 0) return std::string(name);  // it isn't UTF-8
    return {reinterpret_cast<const char*>(letters), static_cast<std::size_t>(length)};
}

}  // namespace

bool IsBeforeByName(std::string_view left, std::string_view right) {
    // "Ann" and "ann" both become "ann", so neither is before the other: a sort that must keep
    // their order has to be a stable one.
    return LettersOf(left) < LettersOf(right);
}

}  // namespace platform
