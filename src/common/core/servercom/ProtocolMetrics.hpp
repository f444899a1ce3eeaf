// What has gone over a connection, as a report for developers. For transports that count it: none does yet.
#pragma once

#include <cstdint>
#include <string>

namespace common {

struct ProtocolMetrics {
    // Counts the messages of one direction: those that came, or those that went.
    struct Way {
        std::uint32_t messageCount = 0;
        std::uint32_t messageBytes = 0;
        std::uint32_t headerBytes = 0;
        std::uint32_t fragmentedPackets = 0;  // packets that came or went in several pieces
        std::uint32_t largestMessage = 0;     // bytes
    };

    std::string protocol;
    Way in;
    Way out;
    std::uint32_t connectionCount = 0;
    double startTime = 0;  // the clock's time, in milliseconds, since which messages are counted

    // The latency is the channel's, in milliseconds.
    std::string ToText(double averageLatency) const;
};

}  // namespace common
