// Lets libFuzzer call the target: `fuzz_amf -max_total_time=60`.
#include <algorithm>
#include <cstdint>

#include "fuzz/Target.hpp"
#include "platform/base/Trace.hpp"

// Data may contain itself, which no shared pointer frees.
extern "C" const char* __asan_default_options() { return "detect_leaks=0"; }

// Puts two flags right behind the program's name and before those of the command line. libFuzzer
// reads flags in order, and a later one replaces an earlier one, so a `-max_len` given by hand
// still wins.
extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
    platform::SetTraceSink([](std::string_view) {});
    // Samples may be larger than what libFuzzer tries by itself.
    static char length[] = "-max_len=40000", control[] = "-len_control=0";
    // Static, like the two flags, as libFuzzer goes on using the pointers after this function has
    // returned.
    static std::vector<char*> all(*arguments, *arguments + *count);
    all.insert(all.begin() + 1, {length, control});
    *count = static_cast<int>(all.size());
    // Added after the count is taken: the list of arguments ends with a null pointer that isn't
    // counted.
    all.push_back(nullptr);
    *arguments = all.data();
    return 0;
}

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t room);

// Without a corpus libFuzzer starts from nearly empty data. Such data is replaced by a sample that
// the seed picks, and then changed like any other, so that the search starts from sound data
// without files on disk.
extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t room,
                                               unsigned seed) {
    static const auto samples = fuzz::MakeSamples();
    const bool isFirst = size <= 1;
    if (isFirst && !samples.empty()) {
        const auto& sample = samples[seed % samples.size()];
        size = std::min(sample.size(), room);
        std::ranges::copy_n(reinterpret_cast<const std::uint8_t*>(sample.data()),
                            static_cast<std::ptrdiff_t>(size), data);
    }
    return LLVMFuzzerMutate(data, size, room);
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    fuzz::Read(std::as_bytes(std::span(data, size)));
    return 0;
}
