// Spreads work over all cores.
#pragma once

#include <atomic>
#include <exception>
#include <thread>
#include <vector>

namespace painter {

// Calls `work` with every element, on all cores at once. The first error stops the work, and is thrown.
template <class T, class Work>
void ForAll(std::vector<T>& elements, const Work& work) {
    std::atomic<std::size_t> next = 0;
    std::exception_ptr error;
    std::atomic_flag hasFailed;
    const auto run = [&] {
        for (std::size_t i = next++; i < elements.size(); i = next++) try {
                work(elements[i]);
            } catch (...) {
                if (!hasFailed.test_and_set()) error = std::current_exception();
                next = elements.size();
            }
    };
    std::vector<std::jthread> threads(std::max(std::thread::hardware_concurrency(), 1u) - 1);
    for (std::jthread& thread : threads) thread = std::jthread(run);
    run();
    threads.clear();
    if (error) std::rethrow_exception(error);
}

}  // namespace painter
