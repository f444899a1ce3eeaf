/*
 * Packs and unpacks whole zlib streams in memory. Compress reserves room for the worst case and
 * trims it afterwards; Inflate can't know the size beforehand, so it lets its buffer grow until
 * the stream ends or the limit is passed.
 */
#include "platform/data/Zlib.hpp"

#include <zlib.h>

#include <algorithm>
#include <new>

#include "platform/base/Handle.hpp"

namespace platform {

namespace {

const Bytef* ZlibBytes(std::span<const std::byte> data) {
    return reinterpret_cast<const Bytef*>(data.data());
}
Bytef* ZlibBytes(ByteArray& data) { return reinterpret_cast<Bytef*>(data.data()); }

}  // namespace

ByteArray Compress(std::span<const std::byte> content) {
    uLongf size = compressBound(content.size());
    ByteArray data(size);
    // The call replaces the size with the one really used. As the room is sufficient, what can
    // still fail is getting memory.
    if (compress(ZlibBytes(data), &size, ZlibBytes(content), content.size()) != Z_OK) throw std::bad_alloc();
    data.resize(size);
    return data;
}

std::optional<ByteArray> Inflate(std::span<const std::byte> data, std::size_t limit) {
    z_stream stream{};
    stream.next_in = const_cast<Bytef*>(ZlibBytes(data));
    stream.avail_in = static_cast<uInt>(data.size());
    if (inflateInit(&stream) != Z_OK) throw std::bad_alloc();
    const Handle<z_stream, inflateEnd> end(&stream);

    const std::size_t most = limit + 1;  // one byte more than allowed tells that there is more
    // With 100 bytes of data and a limit of 1500, the buffer begins with 1024 bytes and then grows
    // to 1501, not 2048.
    ByteArray content(std::min(std::max<std::size_t>(data.size() * 4, 1024), most));
    for (;;) {
        // Set anew in each round, since resizing may have moved the buffer.
        stream.next_out = ZlibBytes(content) + stream.total_out;
        stream.avail_out = static_cast<uInt>(content.size() - stream.total_out);
        const int result = inflate(&stream, Z_NO_FLUSH);
        if (stream.total_out > limit) return std::nullopt;
        if (result == Z_STREAM_END) break;
        const bool isFull = stream.avail_out == 0;
        // Room left over without the end of the stream means that the input ran out.
        if (result != Z_OK || !isFull) return std::nullopt;  // broken, or cut off
        content.resize(std::min(content.size() * 2, most));
    }
    content.resize(stream.total_out);
    return content;
}

}  // namespace platform
