// Reads big-endian data, whatever its bytes. Past the end, or after `Fail`, everything reads as 0 and empty:
// callers read on and ask `HasFailed` once.
#pragma once

#include <bit>
#include <boost/endian/conversion.hpp>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string_view>

#include "platform/base/Bytes.hpp"

namespace platform {

class ByteReader {
public:
    explicit ByteReader(std::span<const std::byte> data)
        : mBegin(data.data()), mNext(mBegin), mEnd(mBegin + data.size()) {}

    bool HasFailed() const { return mHasFailed; }
    void Fail() {
        mHasFailed = true;
        mNext = mEnd;
    }
    std::size_t Position() const { return static_cast<std::size_t>(mNext - mBegin); }
    // Goes back to a position where the reader has been.
    void GoTo(std::size_t position) {
        if (!mHasFailed) mNext = mBegin + position;
    }
    // 0 at the end, which is no failure.
    std::uint8_t PeekByte() const { return mNext == mEnd ? 0 : static_cast<std::uint8_t>(*mNext); }
    std::size_t Remaining() const { return static_cast<std::size_t>(mEnd - mNext); }

    std::uint8_t ReadByte() {
        if (mNext == mEnd) {
            Fail();
            return 0;
        }
        return static_cast<std::uint8_t>(*mNext++);
    }
    std::uint16_t ReadUint16() { return ReadBigEndian<std::uint16_t>(); }
    std::uint32_t ReadUint32() { return ReadBigEndian<std::uint32_t>(); }
    std::int32_t ReadInt32() { return static_cast<std::int32_t>(ReadUint32()); }
    double ReadDouble() { return std::bit_cast<double>(ReadBigEndian<std::uint64_t>()); }
    // Views of the data, valid as long as it is.
    std::span<const std::byte> ReadBytes(std::size_t count) {
        if (count > Remaining()) {
            Fail();
            return {};
        }
        const std::byte* const begin = mNext;
        mNext += count;
        return {begin, count};
    }
    std::string_view ReadChars(std::size_t count) { return AsText(ReadBytes(count)); }
    // Reads a text that stands behind its length, a number of 16 bits.
    std::string_view ReadText() { return ReadChars(ReadUint16()); }

private:
    template <class Number>
    Number ReadBigEndian() {
        if (Remaining() < sizeof(Number)) {
            Fail();
            return 0;
        }
        const auto* const bytes = reinterpret_cast<const unsigned char*>(mNext);
        mNext += sizeof(Number);
        return boost::endian::endian_load<Number, sizeof(Number), boost::endian::order::big>(bytes);
    }

    const std::byte* mBegin;
    const std::byte* mNext;
    const std::byte* mEnd;
    bool mHasFailed = false;
};

}  // namespace platform
