// What every measurement prints: one row a figure, with its goal.
#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <string>
#include <vector>

namespace bench {

// The figure must not pass the goal.
inline void Row(const std::string& name, double figure, double goal, const char* unit = "") {
    std::printf("%-64s %9.3g%-3s %9.3g%-3s %s\n", name.c_str(), figure, unit, goal, unit,
                figure <= goal ? "holds" : "falls short");
}

// The median time of one run, in seconds, over enough runs to be steady. What the function gives is dropped
// outside of the time.
template <class Function>
double Time(Function function) {
    using Clock = std::chrono::steady_clock;
    std::vector<double> times;
    const auto end = Clock::now() + std::chrono::milliseconds(500);
    while (Clock::now() < end || times.size() < 15) {
        const auto start = Clock::now();
        const auto result = function();
        times.push_back(std::chrono::duration<double>(Clock::now() - start).count());
        static_cast<void>(result);
    }
    std::ranges::nth_element(times, times.begin() + static_cast<std::ptrdiff_t>(times.size() / 2));
    return times[times.size() / 2];
}

}  // namespace bench
