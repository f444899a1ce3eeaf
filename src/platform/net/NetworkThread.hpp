// The thread on which libcurl works: it drives the transfers that it is given to their end.
#pragma once

#include <curl/curl.h>

#include <functional>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "platform/base/Handle.hpp"

namespace platform {

// A request or connection under way. Once started, the network thread alone uses it. It holds values only, as
// it may end on either thread.
class Transfer {
public:
    Transfer();
    virtual ~Transfer() = default;

    CURL* Curl() const { return mHandle.get(); }

    // Called when libcurl has done what the handle asks for, or has failed.
    virtual void OnFinished(CURLcode result) = 0;

    // Called after every wait. Here the transfer does what libcurl leaves to it, as far as it can without
    // waiting, and adds the socket to wait for. False when the transfer is over.
    virtual bool Continue(std::vector<curl_waitfd>& sockets) = 0;

private:
    Handle<CURL, curl_easy_cleanup> mHandle;
};

class NetworkThread {
public:
    NetworkThread();
    // Breaks off all transfers.
    ~NetworkThread();
    NetworkThread(const NetworkThread&) = delete;
    NetworkThread& operator=(const NetworkThread&) = delete;

    // Called from the main thread. The calls take effect soon, and in their order.
    void Start(std::shared_ptr<Transfer> transfer);
    void Stop(std::weak_ptr<Transfer> transfer);
    // Runs a function on the network thread.
    void Post(std::function<void()> task);

private:
    void Run();
    bool RunTasks();
    void TakeFinished();
    void Continue(std::vector<curl_waitfd>& sockets);

    Handle<CURLM, curl_multi_cleanup> mMulti;
    std::vector<std::shared_ptr<Transfer>> mTransfers;

    std::mutex mTasksMutex;
    std::vector<std::function<void()>> mTasks;
    bool mIsEnding = false;

    std::thread mThread;
};

}  // namespace platform
