// What it costs to mix as many sounds as there are channels, each looping, with its volume always changing.
#include <cstdio>
#include <ctime>
#include <vector>

#include "platform/sound/Mixer.hpp"
#include "platform/sound/Sounds.hpp"

namespace {

using namespace platform;

constexpr std::size_t RATE = 44100;
constexpr std::size_t SECONDS = 60;

std::shared_ptr<const Samples> MakeSamples() {
    std::vector<Stereo<std::int16_t>> content(3 * RATE);
    for (std::size_t i = 0; i < content.size(); ++i)
        content[i] = {static_cast<std::int16_t>(i % 2000), static_cast<std::int16_t>(i % 3000)};
    const auto samples = std::make_shared<Samples>(content.size());
    samples->Append(content);
    return samples;
}

// Percent of one core.
double MeasureMixing() {
    Mixer mixer;
    std::vector<std::shared_ptr<Voice>> voices;
    for (int i = 0; i < Sounds::MAX_CHANNELS; ++i) {
        voices.push_back(std::make_shared<Voice>(MakeSamples(), 0, Sounds::FOREVER, ToGains(0.5, 0)));
        mixer.Add(voices.back());
    }
    std::vector<Stereo<float>> output(1024);
    const std::clock_t start = std::clock();
    for (std::size_t mixed = 0; mixed < SECONDS * RATE; mixed += output.size()) {
        for (const auto& voice : voices) voice->SetGains(ToGains(mixed / output.size() % 2 ? 0.4 : 0.6, 0.1));
        mixer.Mix(output);
    }
    return 100.0 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC / SECONDS;
}

}  // namespace

int main() {
    constexpr double GOAL = 3;
    const double share = MeasureMixing();
    std::printf("32 sounds mixed at 44.1 kHz stereo: %.2f %% of one core, goal below %.0f %%, %s\n", share,
                GOAL, share < GOAL ? "holds" : "falls short");
}
