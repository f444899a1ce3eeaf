// Reads any bytes as an answer of the game server; when they are no zlib stream, also as the content of one.
#include <cstdint>

#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/ServerAnswer.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"

// Answers may contain themselves, which no shared pointer frees.
extern "C" const char* __asan_default_options() { return "detect_leaks=0"; }

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    common::RegisterChannelMessages();
    common::RegisterException();
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto bytes = std::as_bytes(std::span(data, size));
    common::ServerAnswer::Read(bytes);
    platform::ByteWriter packed;
    packed.WriteInt32(0);
    packed.WriteBytes(platform::Compress(bytes));
    common::ServerAnswer::Read(packed.Bytes());
    return 0;
}
