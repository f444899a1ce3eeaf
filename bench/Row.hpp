// What every measurement prints: one row a figure, with its goal.
#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <string>
#include <utility>
#include <vector>

namespace bench {

// Prints a figure beside its goal, which it must not pass.
inline void Row(const std::string& name, double figure, double goal, const char* unit = "") {
    std::printf("%-64s %9.3g%-3s %9.3g%-3s %s\n", name.c_str(), figure, unit, goal, unit,
                figure <= goal ? "holds" : "falls short");
}

using Clock = std::chrono::steady_clock;

// Measures a single run, in seconds. What the function gives is destroyed after that.
template <class Function>
double TimeOnce(Function& function) {
    const auto start = Clock::now();
    const auto result = function();
    const double time = std::chrono::duration<double>(Clock::now() - start).count();
    static_cast<void>(result);
    return time;
}

inline double Median(std::vector<double> values) {
    std::ranges::nth_element(values, values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2));
    return values[values.size() / 2];
}

// The median time of one run, in seconds, over enough runs to be steady.
template <class Function>
double Time(Function function) {
    std::vector<double> times;
    const auto end = Clock::now() + std::chrono::milliseconds(500);
    while (Clock::now() < end || times.size() < 15) times.push_back(TimeOnce(function));
    return Median(std::move(times));
}

// How many times as long the first takes as the second. They run by turns, so that whatever else the machine
// does meets both.
template <class First, class Second>
double Ratio(First first, Second second) {
    std::vector<double> ratios;
    const auto end = Clock::now() + std::chrono::milliseconds(1000);
    while (Clock::now() < end || ratios.size() < 15) {
        const double time = TimeOnce(first);
        ratios.push_back(time / TimeOnce(second));
    }
    return Median(std::move(ratios));
}

}  // namespace bench
