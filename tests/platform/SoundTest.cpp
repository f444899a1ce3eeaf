/*
 * Follows a sound from a file or a download to the channel that plays it. WriteTone makes real
 * sound files with libsndfile, Sounds opens them, and Play gives a channel with a position in
 * milliseconds and a COMPLETE event. Without an audio device the channels go by the runtime's
 * clock, so a whole day can pass in one step. The stream cases put in a network that gives bytes
 * when the test says so, and the last case plays through SDL's dummy driver.
 */
#include "platform/sound/Sounds.hpp"

#include <gtest/gtest.h>
#include <sndfile.h>

#include <cmath>
#include <cstdlib>
#include <fstream>
#include <numbers>
#include <string>
#include <vector>

#include "platform/sound/SoundFile.hpp"
#include "support/TestRuntime.hpp"

namespace platform {
namespace {

class SoundTest : public testing::Test {
protected:
    // The network has to be known when the runtime is built, so a derived fixture passes its
    // factory through here.
    explicit SoundTest(const test::NetworkFactory& makeNetwork = nullptr) : runtime(makeNetwork) {}

    // A tone of 441 Hz at half of the full level.
    void WriteTone(const std::string& name, int format, int rate, int channels, double seconds) {
        SF_INFO info{.samplerate = rate, .channels = channels, .format = format};
        SNDFILE* const file = sf_open((runtime.ApplicationFolder() / name).c_str(), SFM_WRITE, &info);
        // A failed ASSERT leaves just this helper; the calling test goes on.
        ASSERT_TRUE(file) << sf_strerror(nullptr);
        const auto count = static_cast<std::size_t>(seconds * rate);
        std::vector<float> content;
        for (std::size_t i = 0; i < count; ++i) {
            const double time = static_cast<double>(i) / rate;
            // Channels are interleaved, so the same value is added once for each of them and both
            // sides of a stereo file are equal.
            content.insert(content.end(), static_cast<std::size_t>(channels),
                           static_cast<float>(0.5 * std::sin(2 * std::numbers::pi * 441 * time)));
        }
        // The count is in frames, not in single values.
        sf_writef_float(file, content.data(), static_cast<sf_count_t>(count));
        sf_close(file);
    }

    std::shared_ptr<Sound> OpenTone(double seconds) {
        WriteTone("tone.wav", SF_FORMAT_WAV | SF_FORMAT_PCM_16, 44100, 1, seconds);
        return runtime.sounds.Open(Folder::APPLICATION, "tone.wav");
    }

    test::TestRuntime runtime;
};

TEST_F(SoundTest, DecodesFilesToTheMixersRate) {
    struct Row {
        const char* name;
        int format, rate, channels;
    };
    constexpr Row ROWS[] = {
        {"same.wav", SF_FORMAT_WAV | SF_FORMAT_PCM_16, 44100, 2},
        {"low.wav", SF_FORMAT_WAV | SF_FORMAT_PCM_U8, 22050, 1},
        {"high.wav", SF_FORMAT_WAV | SF_FORMAT_FLOAT, 48000, 2},
        {"small.ogg", SF_FORMAT_OGG | SF_FORMAT_VORBIS, 32000, 1},
    };
    for (const Row& row : ROWS) {
        SCOPED_TRACE(row.name);
        WriteTone(row.name, row.format, row.rate, row.channels, 1);
        const auto file = runtime.ApplicationFolder() / row.name;
        EXPECT_EQ(ReadSoundLength(file), 1000);
        Samples samples(44100);
        DecodeSound(file, 44100, samples);
        const auto ready = samples.From(0);
        ASSERT_EQ(ready.size(), 44100u);
        double greatestError = 0;
        // At 44100 a tone of 441 Hz repeats after exactly 100 samples, hence the division by 100,
        // and half of the full level is 16384. The first and last 500 samples aren't compared.
        for (std::size_t i = 500; i < 43600; ++i) {
            const double expected = 16384 * std::sin(2 * std::numbers::pi * static_cast<double>(i) / 100);
            // A difference between the sides weighs 100 times. The limit of 400 thus allows an
            // error of about 2.4 percent of 16384, but less than 4 between left and right.
            greatestError = std::max({greatestError, std::abs(ready[i].left - expected),
                                      std::abs(static_cast<double>(ready[i].right - ready[i].left)) * 100});
        }
        EXPECT_LT(greatestError, 400);
    }
}

TEST_F(SoundTest, OpensNothingThatIsNoSound) {
    // A valid file, but with six channels, which is refused.
    WriteTone("short.wav", SF_FORMAT_WAV | SF_FORMAT_PCM_16, 44100, 6, 0.1);
    std::ofstream(runtime.ApplicationFolder() / "text.ogg") << "OggS, or so it says";
    std::ofstream(runtime.ApplicationFolder() / "empty.wav");
    for (const char* const path : {"short.wav", "text.ogg", "empty.wav", "missing.wav", "../tone.wav", "."})
        EXPECT_FALSE(runtime.sounds.Open(Folder::APPLICATION, path)) << path;
}

TEST_F(SoundTest, KeepsTimeAndTellsTheEndWithoutADevice) {
    const auto sound = OpenTone(2);
    ASSERT_TRUE(sound);
    EXPECT_EQ(sound->Length(), 2000);
    std::string ended;
    const auto play = [&](char name, const PlayOptions& options) {
        // The listener is added after Play has returned, so COMPLETE must come later than that,
        // even for a start beyond the end of the sound.
        const auto channel = runtime.sounds.Play(*sound, options);
        channel->AddEventListener(SoundChannel::COMPLETE, [&ended, name] { ended += name; });
        return channel;
    };
    const auto thrice = play('a', {.plays = 3});
    const auto late = play('b', {.start = 1500, .plays = 2, .pan = 0.5});
    const auto endless = play('c', {.plays = Sounds::FOREVER});
    const auto stopped = play('d', {});
    const auto beyond = play('e', {.start = 5000});
    runtime.Advance(700);
    EXPECT_NEAR(thrice->Position(), 700, 0.1);
    // late repeats the stretch from 1500 to 2000, so after 700 ms it is 200 into its second play.
    EXPECT_NEAR(late->Position(), 1700, 0.1);
    EXPECT_EQ(late->Pan(), 0.5);
    EXPECT_EQ(ended, "e");
    // A stopped channel keeps its position and sends no COMPLETE, so "d" doesn't turn up in ended.
    stopped->Stop();
    runtime.Advance(2300);
    // After 3000 ms thrice is halfway through its second play, and late has ended after 2 * 500.
    EXPECT_NEAR(thrice->Position(), 1000, 0.1);
    EXPECT_NEAR(stopped->Position(), 700, 0.1);
    EXPECT_FALSE(stopped->IsPlaying());
    EXPECT_EQ(ended, "eb");
    runtime.Advance(3010);
    EXPECT_FALSE(thrice->IsPlaying());
    EXPECT_EQ(ended, "eba");
    runtime.clock.Advance(86'400'000);
    runtime.loop.RunFrame();
    EXPECT_TRUE(endless->IsPlaying());
    // 6010 + 86'400'000 leaves 10 when divided by 2000. The position follows from the time that
    // has passed, even with a single frame for the whole day.
    EXPECT_NEAR(endless->Position(), 10, 0.1);
    EXPECT_EQ(ended, "eba");
}

TEST_F(SoundTest, HasThirtyTwoChannels) {
    const auto sound = OpenTone(1);
    std::vector<std::shared_ptr<SoundChannel>> channels;
    for (int i = 0; i < Sounds::MAX_CHANNELS; ++i) channels.push_back(runtime.sounds.Play(*sound));
    EXPECT_TRUE(channels.back());
    // Play gives a null pointer when the channels are used up. Stopping one frees its place at
    // once, for exactly one more sound.
    EXPECT_FALSE(runtime.sounds.Play(*sound));
    channels.front()->Stop();
    int ends = 0;
    const auto last = runtime.sounds.Play(*sound);
    ASSERT_TRUE(last);
    EXPECT_FALSE(runtime.sounds.Play(*sound));
    // A song's end starts the next one.
    last->AddEventListener(SoundChannel::COMPLETE, [&] { ends += runtime.sounds.Play(*sound) != nullptr; });
    // The sounds end at 1000. The listener's Play needs a free channel at that moment, so a place
    // must have been given back before COMPLETE is sent. The new sound has no listener, so ends
    // stays at 1.
    runtime.Advance(1100);
    EXPECT_EQ(ends, 1);
}

// A network whose answers come piece by piece, when the test says so.
class PieceNetwork : public Network {
public:
    std::shared_ptr<NetworkCall> Send(HttpRequest, HttpHandlers handlers) override {
        // Handlers that are already here mean that the stream has sent a second request.
        EXPECT_FALSE(mHandlers.onComplete) << "loaded twice";
        mHandlers = std::move(handlers);
        return std::make_shared<Call>();
    }
    std::shared_ptr<SocketConnection> Connect(const std::string&, std::uint16_t, std::chrono::milliseconds,
                                              SocketHandlers) override {
        return nullptr;
    }
    // Calls the stream's handler directly, on the test's thread. Send must have come first,
    // through Take or Play on the stream.
    void Give(std::span<const std::byte> piece) { mHandlers.onData(piece); }
    void End(int status) { mHandlers.onComplete({.status = status}); }

private:
    struct Call : NetworkCall {
        void Cancel() override {}
    };
    HttpHandlers mHandlers;
};

class SoundStreamTest : public SoundTest {
protected:
    // The body runs after the members below are made, so it may use stream and told. The names in
    // told have a space behind them, which keeps several events apart.
    SoundStreamTest() : SoundTest([](MainLoop&) { return std::make_unique<PieceNetwork>(); }) {
        for (const EventType type : {SoundStream::COMPLETE, SoundStream::LOAD_ERROR})
            stream->AddEventListener(
                type, [this](const Event& event) { told += std::string(event.Type().Text()) + " "; });
    }

    // The cast holds because the factory above makes this very type. runtime belongs to the base
    // class and is therefore built already.
    PieceNetwork& network = static_cast<PieceNetwork&>(*runtime.network);
    const std::shared_ptr<SoundStream> stream = Sounds::OpenStream("http://music.example/tone", 1000);
    std::string told;
};

TEST_F(SoundStreamTest, IsThereWhileItComes) {
    WriteTone("tone", SF_FORMAT_OGG | SF_FORMAT_VORBIS, 32000, 2, 20);
    const auto file = *runtime.files.Read(Folder::APPLICATION, "tone");
    // The same file decoded in one go, as the measure for what the stream gives.
    Samples whole(20 * 44100);
    DecodeSound(runtime.ApplicationFolder() / "tone", 44100, whole);

    EXPECT_FALSE(stream->IsLoading());
    const auto samples = stream->Take(runtime.workers, 44100, true);
    // A second Take shares the samples of the running download; a new request would fail in Send.
    EXPECT_EQ(stream->Take(runtime.workers, 44100, true), samples);
    const std::span content(file);
    std::size_t given = 0;
    while (given < file.size() * 3 / 4) {
        // subspan needs 5000 bytes to be left. The loop ends at three quarters, so the last
        // quarter of the file must be at least that long.
        const auto piece = content.subspan(given, 5000);
        network.Give(piece);
        given += piece.size();
        runtime.loop.RunFrame();
    }
    // More than a second of sound must be ready while the download is still open. By then the
    // length has grown past the 1000 given when the stream was opened.
    EXPECT_TRUE(runtime.RunUntil([&] { return samples->ReadyCount() > 44100; }));
    EXPECT_GT(stream->Length(), 1000);
    EXPECT_TRUE(stream->IsLoading());
    network.Give(content.subspan(given));
    network.End(200);
    EXPECT_TRUE(runtime.RunUntil([&] { return stream->IsLoaded(); }));
    EXPECT_EQ(told, "complete ");
    EXPECT_NEAR(stream->Length(), 20'000, 1);
    // Samples are compared for equality, in steps of 1000, so the cuts between the pieces may
    // leave no trace. The comparison stops before 880'000 of the 882'000 samples.
    for (std::size_t i = 0; i < 20 * 44000; i += 1000)
        ASSERT_EQ(samples->From(i)[0].left, whole.From(i)[0].left) << i;
}

TEST_F(SoundStreamTest, EndsWhereTheConnectionBreaks) {
    // Play starts the download by itself; Take isn't needed before it.
    const auto channel = runtime.sounds.Play(*stream);
    ASSERT_TRUE(channel);
    network.Give(std::as_bytes(std::span("There is no such song here.")));
    network.End(404);
    EXPECT_TRUE(runtime.RunUntil([&] { return !told.empty(); }));
    EXPECT_EQ(told, "ioError ");
    runtime.Advance(50);
    EXPECT_FALSE(channel->IsPlaying());
    // After the failure the stream can't be played again, and Play gives a null pointer.
    EXPECT_FALSE(runtime.sounds.Play(*stream));
}

TEST_F(SoundTest, PlaysThroughADevice) {
    // SDL chooses its driver when its audio starts, so this has to be set before sounds is made.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    const auto sound = OpenTone(0.2);
    Sounds sounds(runtime.loop, runtime.clock, runtime.workers, runtime.files, AudioOutput::DEVICE);
    bool hasEnded = false;
    const auto channel = sounds.Play(*sound, {.plays = 2});
    channel->AddEventListener(SoundChannel::COMPLETE, [&] { hasEnded = true; });
    // The device takes samples at its own pace, so the test waits for it instead of moving the
    // clock.
    EXPECT_TRUE(runtime.RunUntil([&] { return channel->Position() > 0; }));
    channel->SetVolume(0.5);
    EXPECT_TRUE(runtime.RunUntil([&] { return hasEnded; }));
    // The position is the place in the sound, 200 at its end, not the 400 ms played in both rounds
    // together.
    EXPECT_EQ(channel->Position(), 200);
}

}  // namespace
}  // namespace platform
