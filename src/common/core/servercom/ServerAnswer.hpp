// The body of an answer of the game server: a status in 32 bits, then a zlib stream with one message, or an
// array of them, in AMF3.
//
// Transports other than HTTP have a frame instead: in place of the status, flags say how the messages are
// written.
#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "platform/record/Record.hpp"
#include "platform/record/Value.hpp"

namespace common {

struct ServerAnswer {
    std::int32_t status = 0;  // anything but 0 ends the connection, and then nothing follows
    std::vector<platform::Value> messages;

    // Nothing when the data is broken.
    static std::optional<ServerAnswer> Read(std::span<const std::byte> data);
    static std::optional<ServerAnswer> ReadFrame(std::span<const std::byte> data);
    static platform::ByteArray WriteFrame(const platform::Record& message);
};

}  // namespace common
