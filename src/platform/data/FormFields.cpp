/*
 * Turns maps of names and values into form text and back. Encoding escapes the bytes of both sides
 * one by one, then joins them with '=' and '&'; decoding splits at those signs first and unescapes
 * afterwards, so an escaped "%26" within a value doesn't end its field.
 */
#include "platform/data/FormFields.hpp"

#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>
#include <charconv>
#include <vector>

namespace platform {

namespace {

constexpr std::string_view DIGITS = "0123456789ABCDEF";
constexpr std::string_view PLAIN = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._";

std::string Decode(std::string_view text) {
    std::string decoded;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // For a '%' at the very end this gives an empty code, and the sign is kept as it stands.
        const std::string_view code = text[i] == '%' ? text.substr(i + 1, 2) : "";
        unsigned char byte = 0;
        // The parser stops at the first character that is no hex digit, so "%4G" fails this test
        // and stays unchanged.
        if (code.size() == 2 && std::from_chars(code.begin(), code.end(), byte, 16).ptr == code.end()) {
            decoded += static_cast<char>(byte);
            i += 2;
        } else {
            decoded += text[i] == '+' ? ' ' : text[i];
        }
    }
    return decoded;
}

}  // namespace

std::string EncodeUrlPart(std::string_view text) {
    std::string encoded;
    for (const char character : text) {
        // Unsigned, because a negative char would give a negative index into the digits.
        const auto byte = static_cast<unsigned char>(character);
        if (PLAIN.find(character) != std::string_view::npos)
            encoded += character;
        else
            encoded.append({'%', DIGITS[byte / 16], DIGITS[byte % 16]});
    }
    return encoded;
}

std::string EncodeForm(const FormFields& fields) {
    std::string text;
    for (const auto& [name, value] : fields)
        text += (text.empty() ? "" : "&") + EncodeUrlPart(name) + '=' + EncodeUrlPart(value);
    return text;
}

FormFields DecodeForm(std::string_view text) {
    FormFields fields;
    std::vector<std::string> pairs;
    boost::split(pairs, text, boost::is_any_of("&"));
    for (const std::string& pair : pairs) {
        const std::size_t end = pair.find('=');
        if (pair.empty()) continue;
        // Without a '=' the whole pair is the name, and the value is empty.
        fields[Decode(pair.substr(0, end))] = end == std::string::npos ? "" : Decode(pair.substr(end + 1));
    }
    return fields;
}

}  // namespace platform
