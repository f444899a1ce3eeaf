#include "common/core/servercom/ServerAnswer.hpp"

#include "platform/amf/Amf.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/data/Zlib.hpp"

namespace common {

std::optional<ServerAnswer> ServerAnswer::Read(std::span<const std::byte> data) {
    platform::ByteReader reader(data);
    ServerAnswer answer{.status = reader.ReadInt32()};
    if (reader.HasFailed() || reader.Remaining() == 0) return std::nullopt;
    if (answer.status != 0) return answer;
    const auto content = platform::Inflate(reader.ReadBytes(reader.Remaining()));
    const auto value = content ? platform::ReadAmf(*content) : std::nullopt;
    if (!value) return std::nullopt;
    if (const auto* const array = value->TryGet<std::shared_ptr<platform::ValueArray>>())
        answer.messages = std::move((*array)->elements);
    else
        answer.messages = {*value};
    return answer;
}

}  // namespace common
