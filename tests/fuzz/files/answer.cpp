// Answers of the game server, over HTTP and over a socket, packed and unpacked.
#include "common/core/servercom/ServerAnswer.hpp"

#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/FreeMessages.hpp"
#include "fuzz/Target.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    common::RegisterChannelMessages();
    common::RegisterException();
    const platform::ByteArray frame = common::ServerAnswer::WriteFrame(common::PingResponse());
    // A frame is a number of four bytes and then the packed answer. Unpacking what follows the
    // number gives the second sample, which `Read` can pack again.
    const auto content = platform::Inflate(std::span(frame).subspan(sizeof(std::int32_t)));
    return {frame, content.value()};
}

void fuzz::Read(std::span<const std::byte> data) {
    // Changed bytes seldom unpack, so the data is also packed here, to reach the code behind the
    // unpacking. The plain frame has the same number 0 in front, but its content is left unpacked.
    platform::ByteWriter packed, plain;
    packed.WriteInt32(0);
    packed.WriteBytes(platform::Compress(data));
    plain.WriteInt32(0);
    plain.WriteBytes(data);
    // All four answers are read before the loop begins. The list's elements are const, so the loop
    // copies each one to be able to move its messages out.
    for (auto answer :
         {common::ServerAnswer::Read(data), common::ServerAnswer::Read(packed.Bytes()),
          common::ServerAnswer::ReadFrame(data), common::ServerAnswer::ReadFrame(plain.Bytes())})
        if (answer) common::FreeMessages(std::move(answer->messages));
}
