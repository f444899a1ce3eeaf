// Texts in which words are underlined: "Never feed U{the gryphon}."
//
// Only a to z, and what ASCII has from the space to the underscore, can stand between the braces. Anything
// else stays as it was typed.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "platform/text/TextField.hpp"

namespace utils {

struct MarkedText {
    std::string text;  // the text without the marks
    // Where each underlined part begins and ends, in characters.
    std::vector<std::pair<std::size_t, std::size_t>> underlined;

    static MarkedText Read(const std::string& marked);
};

void SetMarkedText(platform::TextField& field, const std::string& marked);

}  // namespace utils
