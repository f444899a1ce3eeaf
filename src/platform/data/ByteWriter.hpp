// Writes big-endian data at the end of a byte array.
#pragma once

#include <bit>
#include <boost/endian/conversion.hpp>
#include <cstddef>
#include <cstdint>
#include <span>
#include <stdexcept>
#include <string_view>
#include <utility>

#include "platform/base/Bytes.hpp"
#include "platform/record/Value.hpp"

namespace platform {

// Gathers bytes in one growing array that it owns. Numbers of more than one byte go through one
// template, which stores them high byte first whatever the machine's own order; single bytes, raw
// bytes and texts are appended as they are. Bytes lends the array for a look, while Take hands it
// over and leaves the writer empty for another run.
class ByteWriter {
public:
    void WriteByte(std::uint8_t value) { mBytes.push_back(static_cast<std::byte>(value)); }
    void WriteUint16(std::uint16_t value) { WriteBigEndian(value); }
    void WriteUint32(std::uint32_t value) { WriteBigEndian(value); }
    // The cast keeps the bits, so -1 becomes FF FF FF FF.
    void WriteInt32(std::int32_t value) { WriteUint32(static_cast<std::uint32_t>(value)); }
    void WriteDouble(double value) { WriteBigEndian(std::bit_cast<std::uint64_t>(value)); }
    void WriteBytes(std::span<const std::byte> bytes) {
        mBytes.insert(mBytes.end(), bytes.begin(), bytes.end());
    }
    // Writes neither a length nor an end mark, so the size must be known to the reader.
    void WriteChars(std::string_view text) { WriteBytes(AsBytes(text)); }
    // Writes the text's length in 16 bits, then the text. Throws for a text that is too long for that.
    void WriteText(std::string_view text) {
        // Checked before anything is written, so a refused text leaves the array as it was.
        if (text.size() > UINT16_MAX) throw std::length_error("A text is too long for its 16-bit length");
        WriteUint16(static_cast<std::uint16_t>(text.size()));
        WriteChars(text);
    }

    const ByteArray& Bytes() const { return mBytes; }
    ByteArray Take() { return std::exchange(mBytes, {}); }

private:
    template <class Number>
    void WriteBigEndian(Number value) {
        unsigned char bytes[sizeof(Number)];
        boost::endian::endian_store<Number, sizeof(Number), boost::endian::order::big>(bytes, value);
        WriteBytes(std::as_bytes(std::span(bytes)));
    }

    ByteArray mBytes;
};

}  // namespace platform
