// Threads for work that would hold up a frame: reading, writing, decoding.
#pragma once

#include <condition_variable>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <queue>
#include <thread>
#include <type_traits>
#include <utility>
#include <vector>

#include "platform/base/Callback.hpp"
#include "platform/loop/MainLoop.hpp"

namespace platform {

class Workers {
public:
    Workers(MainLoop& loop, unsigned threadCount);
    // Finishes the work that has begun, and drops the rest.
    ~Workers();

    // Runs `work` on a worker, then hands what it gave to `done` on the main thread. Work holds values only,
    // never objects of the game. An exception in it is a programming error: it is logged, and nothing
    // answers.
    template <class Work, class Result = std::invoke_result_t<Work&>>
    void Run(Work work, Callback<void(std::type_identity_t<Result>)> done) {
        Enqueue([this, work = std::move(work), done = std::move(done)]() mutable {
            try {
                auto result = std::make_shared<Result>(work());
                // Moved, so that what the callback holds ends on the main thread.
                mLoop.Post([done = std::move(done), result] { done(std::move(*result)); });
            } catch (...) {
                mLoop.Post([done = std::move(done), error = std::current_exception()] {
                    std::rethrow_exception(error);
                });
            }
        });
    }

private:
    void Enqueue(std::function<void()> task);
    void RunTasks();

    MainLoop& mLoop;
    std::mutex mMutex;
    std::condition_variable mSignal;
    std::queue<std::function<void()>> mTasks;
    bool mIsEnding = false;
    std::vector<std::thread> mThreads;
};

}  // namespace platform
