#include "common/core/servercom/ServerAnswer.hpp"

#include "platform/amf/Amf.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"

namespace common {

namespace {

constexpr std::int32_t FLAG_COMPRESSED = 1;

std::optional<ServerAnswer> ReadMessages(std::span<const std::byte> content) {
    const auto value = platform::ReadAmf(content);
    if (!value) return std::nullopt;
    ServerAnswer answer;
    if (const auto* const array = value->TryGet<std::shared_ptr<platform::ValueArray>>())
        answer.messages = std::move((*array)->elements);
    else
        answer.messages = {*value};
    return answer;
}

std::optional<ServerAnswer> InflateMessages(std::span<const std::byte> stream) {
    const auto content = platform::Inflate(stream);
    return content ? ReadMessages(*content) : std::nullopt;
}

}  // namespace

std::optional<ServerAnswer> ServerAnswer::Read(std::span<const std::byte> data) {
    platform::ByteReader reader(data);
    const std::int32_t status = reader.ReadInt32();
    if (reader.HasFailed() || reader.Remaining() == 0) return std::nullopt;
    if (status != 0) return ServerAnswer{.status = status};
    return InflateMessages(reader.ReadBytes(reader.Remaining()));
}

std::optional<ServerAnswer> ServerAnswer::ReadFrame(std::span<const std::byte> data) {
    platform::ByteReader reader(data);
    const std::int32_t flags = reader.ReadInt32();
    if (reader.HasFailed() || reader.Remaining() == 0) return std::nullopt;
    const auto content = reader.ReadBytes(reader.Remaining());
    return flags & FLAG_COMPRESSED ? InflateMessages(content) : ReadMessages(content);
}

platform::ByteArray ServerAnswer::WriteFrame(const platform::Record& message) {
    platform::AmfWriter content;
    content.WriteOne([&] { content.WriteRecord(&message); });
    platform::ByteWriter frame;
    frame.WriteInt32(FLAG_COMPRESSED);
    frame.WriteBytes(platform::Compress(content.Bytes()));
    return frame.Take();
}

}  // namespace common
