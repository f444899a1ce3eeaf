// The markers and limits of AMF3 that its reader and writer share.
#pragma once

#include <cstddef>
#include <cstdint>

namespace platform::amf {

enum Marker : std::uint8_t {
    UNDEFINED,
    NULL_VALUE,
    FALSE_VALUE,
    TRUE_VALUE,
    INTEGER,
    DOUBLE,
    STRING,
    XML_DOCUMENT,
    DATE,
    ARRAY,
    OBJECT,
    XML,
    BYTE_ARRAY,
    VECTOR_INT,
    VECTOR_UINT,
    VECTOR_DOUBLE,
    VECTOR_OBJECT,
    DICTIONARY,
};

// Integers have 29 bits; larger ones travel as doubles.
inline constexpr std::int32_t MAX_INTEGER = 0x0FFFFFFF;
inline constexpr std::int32_t MIN_INTEGER = -0x10000000;

// How deep values may be nested, so that reading them can't exhaust the stack.
inline constexpr int MAX_DEPTH = 256;
// How many values may hang on one another by references, so that freeing them can't exhaust the stack either.
inline constexpr int MAX_HEIGHT = 1000;
// How many elements one value may hold in all, and how many bytes of text count as one element. Without a
// limit, a small file could fill the memory: values take more of it than bytes, and references repeat texts
// and lists.
inline constexpr std::size_t MAX_ELEMENTS = 4'000'000;
inline constexpr std::size_t BYTES_OF_ELEMENT = 64;

}  // namespace platform::amf
