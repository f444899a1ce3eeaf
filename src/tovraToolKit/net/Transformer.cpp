/*
 * Builds and opens a data file in memory, one buffer in and one out, with no state kept between
 * calls. RC4 is symmetric, so both directions make the same cipher call. Compression comes before
 * enciphering, and opening undoes the two in reverse.
 */
#include "tovraToolKit/net/Transformer.hpp"

#include <stdexcept>

#include "platform/base/Bytes.hpp"
#include "platform/crypto/Rc4.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"

namespace tovra {

platform::ByteArray Transformer::Encrypt(std::span<const std::byte> data, std::string_view key) {
    platform::ByteWriter writer;
    writer.WriteUint32(static_cast<std::uint32_t>(key.size()));
    writer.WriteChars(key);
    writer.WriteBytes(data);
    platform::ByteArray shipped = writer.Take();
    // Only the last data.size() bytes are enciphered, so the header stays readable for Decrypt. A
    // 3-byte key and 10 bytes of data give 17 bytes, of which the first 7 stay plain.
    if (!platform::ApplyRc4(platform::AsBytes(key), std::span(shipped).last(data.size())))
        throw std::invalid_argument("A data file's key must be 1 to 256 bytes long");
    return shipped;
}

platform::ByteArray Transformer::CompressAndEncrypt(std::span<const std::byte> data, std::string_view key) {
    return Encrypt(platform::Compress(data), key);
}

std::optional<platform::ByteArray> Transformer::Decrypt(std::span<const std::byte> data) {
    platform::ByteReader reader(data);
    const auto key = reader.ReadBytes(reader.ReadUint32());
    const auto body = reader.ReadBytes(reader.Remaining());
    platform::ByteArray content(body.begin(), body.end());
    // Failures of the reads above are checked once, here, before the content is used.
    if (reader.HasFailed() || !platform::ApplyRc4(key, content)) return std::nullopt;
    return content;
}

std::optional<platform::ByteArray> Transformer::UncompressAndDecrypt(std::span<const std::byte> data) {
    const auto compressed = Decrypt(data);
    return compressed ? platform::Inflate(*compressed) : std::nullopt;
}

}  // namespace tovra
