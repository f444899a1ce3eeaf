// An HTTP server on a free port of this machine, which answers for as long as it lives. `Kind` is
// httplib::Server or httplib::SSLServer; set its handlers before the first request.
#pragma once

#include <httplib.h>

#include <string>
#include <thread>

namespace test {

template <class Kind = httplib::Server>
class LocalServer : public Kind {
public:
    template <class... Arguments>
    explicit LocalServer(Arguments... arguments)
        : Kind(arguments...), mPort(this->bind_to_any_port("127.0.0.1")) {
        this->set_keep_alive_max_count(1);  // otherwise its end waits for idle connections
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
    int mPort;
    std::thread mThread;
};

}  // namespace test
