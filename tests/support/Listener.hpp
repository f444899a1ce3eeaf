// A TCP port of this machine whose other side the test plays itself.
#pragma once

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdint>

namespace test {

class Listener {
public:
    explicit Listener(int backlog = 8) : mSocket(socket(AF_INET, SOCK_STREAM, 0)) {
        mAddress.sin_family = AF_INET;
        mAddress.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof mAddress;
        // The port in the address is still 0, so the system picks a free one. getsockname then
        // writes the chosen port into mAddress, where Port reads it.
        EXPECT_EQ(bind(mSocket, Address(), size), 0);
        EXPECT_EQ(getsockname(mSocket, Address(), &size), 0);
        EXPECT_EQ(listen(mSocket, backlog), 0);
    }
    ~Listener() { close(mSocket); }

    std::uint16_t Port() const { return ntohs(mAddress.sin_port); }
    sockaddr* Address() { return reinterpret_cast<sockaddr*>(&mAddress); }
    // Blocks until somebody connects. The caller owns the returned descriptor and has to close it;
    // it is -1 if accepting fails.
    int Accept() { return accept(mSocket, nullptr, nullptr); }

private:
    int mSocket;
    sockaddr_in mAddress{};
};

}  // namespace test
