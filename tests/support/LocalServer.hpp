// An HTTP server on a free port of this machine, which answers for as long as it lives. `Kind` is
// httplib::Server or httplib::SSLServer; set its handlers before the first request.
#pragma once

#include <httplib.h>

#include <concepts>
#include <stdexcept>
#include <string>
#include <thread>

namespace test {

template <class Kind = httplib::Server>
class LocalServer : public Kind {
public:
    template <class... Arguments>
        requires std::constructible_from<Kind, Arguments...>
    explicit LocalServer(Arguments... arguments) : LocalServer(0, arguments...) {}
    // Takes the port. With 0, the system chooses one.
    template <class... Arguments>
    explicit LocalServer(int port, Arguments... arguments) : Kind(arguments...), mPort(Bind(port)) {
        // Otherwise the server can't end before idle connections have timed out.
        this->set_keep_alive_max_count(1);
        mThread = std::thread([this] { this->listen_after_bind(); });
        while (!this->is_running()) std::this_thread::yield();
    }
    ~LocalServer() override {
        this->stop();
        mThread.join();
    }

    int Port() const { return mPort; }
    std::string Url(const std::string& path) const {
        return "http://127.0.0.1:" + std::to_string(mPort) + path;
    }

private:
    int Bind(int port) {
        if (port == 0) return this->bind_to_any_port("127.0.0.1");
        if (!this->bind_to_port("127.0.0.1", port)) throw std::runtime_error("The port is in use");
        return port;
    }

    int mPort;
    std::thread mThread;
};

}  // namespace test
