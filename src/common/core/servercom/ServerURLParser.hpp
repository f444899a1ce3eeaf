// A server's address as the configuration writes it: "host:port:policy port".
#pragma once

#include <cstdint>
#include <string>

namespace common {

struct ServerURLParser {
    // Reads a configured text; all is empty when there is none. With a scheme, the address becomes a URL.
    ServerURLParser(const std::string& section, const std::string& name, const std::string& scheme = {});

    std::string serverUrl;
    std::int32_t serverPort = 0;
    std::int32_t policyPort = 0;
};

}  // namespace common
