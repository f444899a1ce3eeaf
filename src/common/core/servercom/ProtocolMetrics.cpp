#include "common/core/servercom/ProtocolMetrics.hpp"

#include <algorithm>
#include <cmath>

#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/math/MathUtil.hpp"

namespace common {

namespace {

std::string Rounded(double value) { return platform::NumberToText(tovra::MathUtil::ToPrecision(value, 2)); }

std::string Heading(const std::string& title) { return "\n------------ [" + title + "] ------------\n"; }

std::string Line(const std::string& name, double bytes) {
    return name + " : " + platform::NumberToText(bytes) + " - " + Rounded(bytes / 1024) + " Ko \n";
}

std::string Rate(const std::string& name, double count) {
    return name + " : " + Rounded(count) + " / secondes ";
}

}  // namespace

std::string ProtocolMetrics::ToText(double averageLatency) const {
    const double now = platform::Runtime::Current().clock.Now();
    const double seconds = std::max(std::floor((now - startTime) / 1000), 1.0);
    const double bytesIn = static_cast<double>(in.messageBytes) + in.headerBytes;
    const double bytesOut = static_cast<double>(out.messageBytes) + out.headerBytes;
    const auto byteRate = [seconds](const std::string& name, double bytes) {
        return Rate(name, bytes / seconds) + "- " + Rounded(bytes / seconds / 1024) + " Ko \n";
    };
    const auto count = [](const std::string& name, double number) {
        return name + " : " + platform::NumberToText(number) + "\n";
    };
    return "[object ProtocolMetrics -- Protocol : " + protocol + "]" + Heading("TOTAL MESSAGES") +
           count("In", in.messageCount) + count("Out", out.messageCount) +
           count("Total", static_cast<double>(in.messageCount) + out.messageCount) + Heading("TOTAL BYTES") +
           Line("In (mesage only)", in.messageBytes) + Line("Out (mesage only)", out.messageBytes) +
           Line("In (header only)", in.headerBytes) + Line("Out (header only)", out.headerBytes) +
           Line("Total In", bytesIn) + Line("Total Out", bytesOut) + Heading("AVG MESSAGE BY SECONDS") +
           Rate("In", in.messageCount / seconds) + "\n" + Rate("Out", out.messageCount / seconds) + "\n" +
           byteRate("Bytes In", bytesIn) + byteRate("Bytes Out", bytesOut) +
           Heading("LARGEST MESSAGE (in bytes)") + Line("In", in.largestMessage) +
           Line("Out", out.largestMessage) + Heading("TOTAL FRAGMENTED PACKET") +
           count("In", in.fragmentedPackets) + count("Out", out.fragmentedPackets) + Heading("CONNECTION") +
           count("Connection", connectionCount) + "Average latency : " + Rounded(averageLatency) + " ms\n";
}

}  // namespace common
