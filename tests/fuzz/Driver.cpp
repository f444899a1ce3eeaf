// Runs a target without libFuzzer, so that what needs the whole game isn't compiled for it a second time:
//
//     fuzz_save                always the same samples with changes by chance, for a few seconds
//     fuzz_save 60 5000000     from this number on, for a minute
//     fuzz_save 0 5000012      reads the one with this number again
#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdint>
#include <cstdlib>
#include <iostream>
#include <random>

#include "fuzz/Target.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/base/Trace.hpp"
#include "support/Folders.hpp"

// Only there when the program is built with the sanitizers.
extern "C" __attribute__((weak)) void __sanitizer_set_death_callback(void (*callback)());
extern "C" const char* __asan_default_options() { return "detect_leaks=0"; }

namespace {

constexpr int DEFAULT_SECONDS = 5;
constexpr std::string_view TOKENS[] = {"-1",  "0", "1e300", "nan", "99999999999", "",
                                       "../", "<", "{}",    "[",   "\""};

unsigned long number = 0;  // the number of the data that is being read
void TellNumber() { std::cerr << "To read it again: 0 " << number << std::endl; }

class Spoiler {
public:
    explicit Spoiler(unsigned long seed) : mRandom(seed) {}

    platform::ByteArray Spoil(const std::vector<platform::ByteArray>& samples) {
        platform::ByteArray data = samples.empty() ? platform::ByteArray() : samples[Draw(samples.size())];
        for (std::size_t changes = 1 + Draw(8); changes > 0; --changes) Change(data);
        return data;
    }

private:
    std::size_t Draw(std::size_t count) {
        return std::uniform_int_distribution<std::size_t>(0, count - 1)(mRandom);
    }
    // Chooses a piece of the data: mostly a few bytes, sometimes a good part of it.
    std::span<std::byte> DrawPiece(platform::ByteArray& data) {
        const std::size_t begin = Draw(data.size() + 1);
        const std::size_t longest = std::min(data.size() - begin, Draw(4) == 0 ? data.size() : 8);
        return std::span(data).subspan(begin, Draw(longest + 1));
    }
    void Change(platform::ByteArray& data) {
        const std::span<std::byte> piece = DrawPiece(data);
        const auto begin = data.begin() + (piece.data() - data.data());
        switch (Draw(5)) {
            case 0:
                for (std::byte& byte : piece) byte = std::byte(Draw(256));
                break;
            case 1:
                for (std::byte& byte : piece) byte = std::byte(Draw(2) * 255);
                break;
            case 2:
                data.erase(begin, begin + std::ssize(piece));
                break;
            case 3: {
                const platform::ByteArray copy(piece.begin(), piece.end());
                data.insert(data.begin() + static_cast<std::ptrdiff_t>(Draw(data.size() + 1)), copy.begin(),
                            copy.end());
                break;
            }
            default: {
                const auto token = platform::AsBytes(TOKENS[Draw(std::size(TOKENS))]);
                data.insert(data.erase(begin, begin + std::ssize(piece)), token.begin(), token.end());
            }
        }
    }

    std::mt19937_64 mRandom;
};

}  // namespace

int main(int count, char** arguments) {
    const std::chrono::seconds length(count > 1 ? std::atoi(arguments[1]) : DEFAULT_SECONDS);
    number = count > 2 ? std::strtoul(arguments[2], nullptr, 10) : 1;
    platform::SetTraceSink([](std::string_view) {});
    if (__sanitizer_set_death_callback) __sanitizer_set_death_callback(TellNumber);
    std::signal(SIGABRT, [](int) { TellNumber(); });

    // Some targets keep their game to the end. Its files are in this folder, and are deleted with it.
    const auto folder = test::MakeTemporaryFolder();
    setenv("TMPDIR", folder.c_str(), true);

    const auto samples = fuzz::MakeSamples();
    const auto end = std::chrono::steady_clock::now() + length;
    int readCount = 0;
    do {
        fuzz::Read(Spoiler(number).Spoil(samples));
        ++number;
        ++readCount;
    } while (std::chrono::steady_clock::now() < end);
    std::cout << readCount << " read" << std::endl;
    std::filesystem::remove_all(folder);
    std::_Exit(0);
}
