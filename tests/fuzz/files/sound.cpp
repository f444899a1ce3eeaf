// Sounds, in one piece and in two.
#include "platform/sound/SoundFile.hpp"

#include <sndfile.h>

#include <fstream>
#include <iterator>

#include "fuzz/Target.hpp"
#include "platform/base/Bytes.hpp"
#include "support/Folders.hpp"
#include "support/Silence.hpp"

namespace {

// Encodes 500 equal levels, a sixteenth of a second at 8000 per second. The sound takes the way
// over a temporary file, since it is written by path.
platform::ByteArray MakeOgg() {
    const auto folder = test::MakeTemporaryFolder();
    SF_INFO info{.samplerate = 8000, .channels = 1, .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS};
    SNDFILE* const file = sf_open((folder / "a.ogg").c_str(), SFM_WRITE, &info);
    const std::vector<float> levels(500, 0.5F);
    sf_write_float(file, levels.data(), std::ssize(levels));
    // Closing writes what the encoder still holds back, so the file is complete only from here on
    // and must not be read earlier.
    sf_close(file);
    std::ifstream written(folder / "a.ogg", std::ios::binary);
    const std::string content{std::istreambuf_iterator<char>(written), {}};
    std::filesystem::remove_all(folder);
    return platform::ToBytes(content);
}

}  // namespace

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    return {platform::ToBytes(test::MakeSilence(20)), MakeOgg()};
}

void fuzz::Read(std::span<const std::byte> data) {
    constexpr int RATE = 44100;
    constexpr std::size_t LONGEST = 1 << 20;
    // The first round hands over everything at once, the second in two halves: 101 bytes become 50
    // and 51. Only the last piece is marked as the end. Empty data has no halves, and both rounds
    // then give one empty piece.
    for (const std::size_t first : {data.size(), data.size() / 2}) {
        // Each round has its own decoder and its own samples, so the second doesn't build on what
        // the first has decoded.
        platform::SoundDecoder decoder(RATE, std::make_shared<platform::Samples>(LONGEST));
        decoder.Add({data.begin(), data.begin() + static_cast<std::ptrdiff_t>(first)}, first == data.size());
        if (first < data.size())
            decoder.Add({data.begin() + static_cast<std::ptrdiff_t>(first), data.end()}, true);
    }
}
