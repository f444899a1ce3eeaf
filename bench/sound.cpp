// What it costs to mix as many sounds as there are channels, each looping.
#include <vector>

#include "Row.hpp"
#include "platform/sound/Sounds.hpp"

namespace {

using namespace platform;

constexpr std::size_t RATE = 44100;

// Three seconds of two ramps. The left one starts over after 2000 samples and the right one after
// 3000, so the channels differ, and both stay within 16 bits.
std::shared_ptr<const Samples> MakeSamples() {
    std::vector<Stereo<std::int16_t>> content(3 * RATE);
    for (std::size_t i = 0; i < content.size(); ++i)
        content[i] = {static_cast<std::int16_t>(i % 2000), static_cast<std::int16_t>(i % 3000)};
    const auto samples = std::make_shared<Samples>(content.size());
    samples->Append(content);
    return samples;
}

}  // namespace

int main() {
    Mixer mixer;
    std::vector<std::shared_ptr<Voice>> voices;
    for (int i = 0; i < Sounds::MAX_CHANNELS; ++i) {
        // Each voice gets samples of its own, and loops forever, so that none falls silent during
        // the repeated runs.
        voices.push_back(std::make_shared<Voice>(MakeSamples(), 0, Sounds::FOREVER, ToGains(0.5, 0)));
        mixer.Add(voices.back());
    }
    // One second of sound. The seconds it takes to mix are therefore the share of a core: 0.03 s
    // is 3 %.
    std::vector<Stereo<float>> second(RATE);
    double volume = 0.6;
    const double time = bench::Time([&] {
        // Switches between 0.6 and 0.4, so that the gains change before each mix.
        volume = 1 - volume;
        for (const auto& voice : voices) voice->SetGains(ToGains(volume, 0.1));
        mixer.Mix(second);
        return second.back().left;
    });
    bench::Row("Sound: mixing 32 at 44.1 kHz stereo, share of one core", 100 * time, 3, "%");
}
