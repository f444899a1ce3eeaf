/*
 * Lets a fixed set of threads take tasks from one queue, which they share with the callers under
 * one mutex.
 */
#include "platform/loop/Workers.hpp"

#include <SDL_thread.h>

namespace platform {

Workers::Workers(MainLoop& loop, unsigned threadCount) : mLoop(loop) {
    for (unsigned i = 0; i < threadCount; ++i)
        mThreads.emplace_back([this] {
            RunTasks();
            SDL_TLSCleanup();  // frees what SDL keeps for each thread that has called it
        });
}

Workers::~Workers() {
    {
        const std::scoped_lock lock(mMutex);
        // Set under the lock: a thread about to sleep could otherwise miss the signal, and the
        // join would wait for ever.
        mIsEnding = true;
    }
    mSignal.notify_all();
    for (std::thread& thread : mThreads) thread.join();
}

void Workers::Enqueue(std::function<void()> task) {
    {
        const std::scoped_lock lock(mMutex);
        mTasks.push(std::move(task));
    }
    mSignal.notify_one();
}

void Workers::RunTasks() {
    for (;;) {
        std::unique_lock lock(mMutex);
        mSignal.wait(lock, [this] { return mIsEnding || !mTasks.empty(); });
        if (mIsEnding) return;
        auto task = std::move(mTasks.front());
        mTasks.pop();
        // Let go before the task runs, or the workers would run one at a time.
        lock.unlock();
        task();
    }
}

}  // namespace platform
