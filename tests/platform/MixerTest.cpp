/*
 * Mixes made-up sounds and checks the output sample by sample. A Voice plays Samples from an
 * offset a number of times, and the Mixer adds its voices up, which moves them on by what was
 * taken. Changes of gain run along a ramp of 256 samples, so the tests either look at the ramp or
 * mix that much first to let it pass.
 */
#include "platform/sound/Mixer.hpp"

#include <gtest/gtest.h>

#include <cmath>
#include <functional>
#include <vector>

#include "platform/base/Numbers.hpp"
#include "platform/sound/SoundChannel.hpp"

namespace platform {
namespace {

// Both sides at the same level, which may change from sample to sample.
std::shared_ptr<Samples> MakeSamples(std::size_t length, const std::function<int(std::size_t)>& level) {
    std::vector<Stereo<std::int16_t>> content(length);
    for (std::size_t i = 0; i < length; ++i) {
        const auto value = static_cast<std::int16_t>(level(i));
        content[i] = {value, value};
    }
    const auto samples = std::make_shared<Samples>(length);
    samples->Append(content);
    return samples;
}

std::vector<Stereo<float>> Mix(Mixer& mixer, std::size_t count) {
    // Filled with 9, so that a mixer which adds to the buffer or leaves part of it alone is
    // noticed.
    std::vector<Stereo<float>> output(count, {9, 9});
    mixer.Mix(output);
    return output;
}

TEST(Mixer, PlaysEachTimeFromTheOffsetThenEnds) {
    Mixer mixer;
    const auto samples = MakeSamples(1000, [](std::size_t i) { return static_cast<int>(i) * 16; });
    const auto voice = std::make_shared<Voice>(samples, 300, 3, Stereo<float>{0.5f, 0.25f});
    mixer.Add(voice);
    EXPECT_EQ(voice->Position(), 300u);
    const auto output = Mix(mixer, 2048);
    // One play takes 1000 - 300 = 700 samples. The third begins at 1400, so after 2048 it has come
    // 648 far and stands at 948.
    EXPECT_EQ(voice->Position(), 300u + 2048 - 1400);
    EXPECT_EQ(output[0].left, 0) << "rises from silence in the middle of a sound";
    // These places lie behind the first ramp and around the seams at 700 and 1400, where the sound
    // goes back to sample 300 without a gap.
    for (const std::size_t i : {256, 699, 700, 701, 1399, 1400, 2047}) {
        SCOPED_TRACE(i);
        const double expected = static_cast<double>(300 + i % 700) * 16 / 32768;
        EXPECT_NEAR(output[i].left, expected * 0.5, 1e-5);
        EXPECT_NEAR(output[i].right, expected * 0.25, 1e-5);
    }
    EXPECT_FALSE(voice->HasEnded());
    const auto rest = Mix(mixer, 256);
    EXPECT_GT(rest[51].left, 0.2f);
    // Three plays make 2100 samples, of which 52 were left, so 51 is the last one with sound.
    EXPECT_EQ(rest[52].left, 0);
    EXPECT_TRUE(voice->HasEnded());
    EXPECT_EQ(voice->Position(), 1000u);
    mixer.Clean();
    EXPECT_EQ(voice.use_count(), 1);
}

TEST(Mixer, ChangesVolumeAndPanWithoutLeapsAndHoldsTheSum) {
    Mixer mixer;
    const auto loud = MakeSamples(100'000, [](std::size_t) { return 32767; });
    const auto voice = std::make_shared<Voice>(loud, 0, 1, ToGains(1, 0));
    mixer.Add(voice);
    EXPECT_NEAR(Mix(mixer, 512)[0].left, 1, 1e-4) << "begins at full level";

    struct Row {
        double volume, pan;
        float left, right;
    };
    // Volume is held within 0 and 1 and pan within -1 and 1; an unset pan is the middle. Pan
    // lowers the side it turns from: 0.8 at 0.25 gives 0.8 * 0.75 = 0.6 on the left.
    constexpr Row ROWS[] = {
        {0.5, 0, 0.5f, 0.5f}, {0.5, -1, 0.5f, 0}, {0.8, 0.25, 0.6f, 0.8f}, {1, 1.7, 0, 1},
        {3, 0, 1, 1},         {-1, 0, 0, 0},      {1, UNSET, 1, 1},
    };
    for (const Row& row : ROWS) {
        SCOPED_TRACE(testing::Message() << row.volume << " " << row.pan);
        Stereo<float> last = Mix(mixer, 256).back();
        voice->SetGains(ToGains(row.volume, row.pan));
        for (const Stereo<float> sample : Mix(mixer, 512)) {
            // The greatest change, a whole 1 over 256 samples, makes steps of 0.0039.
            ASSERT_LT(std::abs(sample.left - last.left), 0.005f);
            ASSERT_LT(std::abs(sample.right - last.right), 0.005f);
            last = sample;
        }
        EXPECT_NEAR(last.left, row.left, 1e-4);
        EXPECT_NEAR(last.right, row.right, 1e-4);
    }

    const auto second = std::make_shared<Voice>(loud, 0, 1, ToGains(1, 0));
    mixer.Add(second);
    EXPECT_EQ(Mix(mixer, 256).back().left, 1) << "two loud sounds are held at the limit";
    voice->SetGains({});
    Mix(mixer, 256);
    // Stop fades the voice out before it ends. A voice with gains of 0 hasn't ended; it plays on
    // in silence.
    second->Stop();
    const auto falling = Mix(mixer, 512);
    EXPECT_NEAR(falling[128].left, 0.5, 1e-4);
    EXPECT_EQ(falling[256].left, 0);
    EXPECT_TRUE(second->HasEnded());
    EXPECT_FALSE(voice->HasEnded());
}

TEST(Mixer, WaitsForWhatIsNotDecodedYet) {
    Mixer mixer;
    const auto samples = std::make_shared<Samples>(1000);
    const auto voice = std::make_shared<Voice>(samples, 0, 1, ToGains(1, 0));
    mixer.Add(voice);
    EXPECT_EQ(Mix(mixer, 300).back().left, 0);
    // The voice waits at its place, so nothing is skipped when the samples come.
    EXPECT_EQ(voice->Position(), 0u);
    samples->Append(std::vector<Stereo<std::int16_t>>(400, {16384, 0}));
    const auto output = Mix(mixer, 512);
    EXPECT_EQ(output[399].left, 0.5f);
    EXPECT_EQ(output[400].left, 0);
    EXPECT_EQ(voice->Position(), 400u);
    // Just 400 of the 1000 samples have come. This makes them the end, or the voice would wait on
    // for the rest.
    samples->Complete();
    Mix(mixer, 600);
    EXPECT_TRUE(voice->HasEnded());
}

}  // namespace
}  // namespace platform
