// The markers of AMF3 that its reader and writer share.
#pragma once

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

}  // namespace platform::amf
