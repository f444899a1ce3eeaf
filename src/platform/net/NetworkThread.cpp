#include "platform/net/NetworkThread.hpp"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace platform {

namespace {

CURLM* MakeMulti() {
    static const CURLcode initialised = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (initialised != CURLE_OK) throw std::runtime_error(curl_easy_strerror(initialised));
    CURLM* const multi = curl_multi_init();
    curl_multi_setopt(multi, CURLMOPT_MAX_HOST_CONNECTIONS, 8L);  // further requests wait for their turn
    return multi;
}

}  // namespace

Transfer::Transfer() : mHandle(curl_easy_init()) {
    curl_easy_setopt(Curl(), CURLOPT_PRIVATE, this);
    curl_easy_setopt(Curl(), CURLOPT_NOSIGNAL, 1L);
    // Without this, a transfer that ends during a slow name look-up holds up all others until the look-up is
    // done.
    curl_easy_setopt(Curl(), CURLOPT_QUICK_EXIT, 1L);
}

NetworkThread::NetworkThread() : mMulti(MakeMulti()), mThread(&NetworkThread::Run, this) {}

NetworkThread::~NetworkThread() {
    {
        const std::scoped_lock lock(mTasksMutex);
        mIsEnding = true;
    }
    curl_multi_wakeup(mMulti.get());
    mThread.join();
    for (const auto& transfer : mTransfers) curl_multi_remove_handle(mMulti.get(), transfer->Curl());
}

void NetworkThread::Start(std::shared_ptr<Transfer> transfer) {
    Post([this, transfer = std::move(transfer)] {
        mTransfers.push_back(transfer);
        curl_multi_add_handle(mMulti.get(), transfer->Curl());
    });
}

void NetworkThread::Stop(std::weak_ptr<Transfer> transfer) {
    Post([this, transfer = std::move(transfer)] {
        const auto stopped = transfer.lock();
        if (!stopped) return;
        curl_multi_remove_handle(mMulti.get(), stopped->Curl());
        std::erase(mTransfers, stopped);
    });
}

void NetworkThread::Post(std::function<void()> task) {
    {
        const std::scoped_lock lock(mTasksMutex);
        mTasks.push_back(std::move(task));
    }
    curl_multi_wakeup(mMulti.get());
}

void NetworkThread::Run() {
    // In milliseconds. A wait ends early when anything happens, and transfers check their time-outs after
    // each.
    constexpr int LONG_WAIT = 60'000;
    constexpr int SHORT_WAIT = 50;
    std::vector<curl_waitfd> sockets;
    while (RunTasks()) {
        int running = 0;
        curl_multi_perform(mMulti.get(), &running);
        TakeFinished();
        Continue(sockets);
        curl_multi_poll(mMulti.get(), sockets.data(), static_cast<unsigned>(sockets.size()),
                        mTransfers.empty() ? LONG_WAIT : SHORT_WAIT, nullptr);
    }
}

// Runs the functions that were posted. False when the thread is to end.
bool NetworkThread::RunTasks() {
    std::vector<std::function<void()>> tasks;
    {
        const std::scoped_lock lock(mTasksMutex);
        if (mIsEnding) return false;
        tasks.swap(mTasks);
    }
    for (const auto& task : tasks) task();
    return true;
}

void NetworkThread::TakeFinished() {
    int left = 0;
    while (const CURLMsg* const message = curl_multi_info_read(mMulti.get(), &left)) {
        CURL* const handle = message->easy_handle;
        Transfer* transfer = nullptr;
        curl_easy_getinfo(handle, CURLINFO_PRIVATE, &transfer);
        transfer->OnFinished(message->data.result);
        curl_multi_remove_handle(mMulti.get(), handle);
    }
}

void NetworkThread::Continue(std::vector<curl_waitfd>& sockets) {
    sockets.clear();
    std::erase_if(mTransfers, [&](const auto& transfer) {
        if (transfer->Continue(sockets)) return false;
        // Otherwise the connection's next request could get the answer to this one.
        curl_multi_remove_handle(mMulti.get(), transfer->Curl());
        return true;
    });
}

}  // namespace platform
