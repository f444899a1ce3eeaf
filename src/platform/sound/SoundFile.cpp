#include "platform/sound/SoundFile.hpp"

#include <samplerate.h>
#include <sndfile.h>

#include <vector>

#include "platform/base/Handle.hpp"
#include "platform/base/Trace.hpp"

namespace platform {

namespace {

constexpr double MAX_LENGTH = 20 * 60'000;  // limits what a broken file can ask for
constexpr long PART_LENGTH = 4096;

// A file that is read part by part.
struct Source {
    SF_INFO info{};
    const Handle<SNDFILE, sf_close> file;
    std::vector<float> part;

    explicit Source(const std::filesystem::path& path) : file(sf_open(path.c_str(), SFM_READ, &info)) {}

    // How many samples came; 0 at the end.
    long ReadPart() {
        part.resize(static_cast<std::size_t>(PART_LENGTH * info.channels));
        return static_cast<long>(sf_readf_float(file.get(), part.data(), PART_LENGTH));
    }
};

using Converter = Handle<SRC_STATE, src_delete>;

Converter MakeConverter(Source& source) {
    const auto readPart = [](void* data, float** part) {
        Source& from = *static_cast<Source*>(data);
        const long count = from.ReadPart();
        *part = from.part.data();
        return count;
    };
    int error = 0;
    return Converter(src_callback_new(readPart, SRC_SINC_FASTEST, source.info.channels, &error, &source));
}

void Append(Samples& samples, const std::vector<float>& part, int channels, long count) {
    std::vector<std::int16_t> levels(part.size());
    src_float_to_short_array(part.data(), levels.data(), static_cast<int>(count * channels));
    std::vector<Stereo<std::int16_t>> converted(static_cast<std::size_t>(count));
    const auto width = static_cast<std::size_t>(channels);
    for (std::size_t i = 0; i < converted.size(); ++i)
        converted[i] = {levels[i * width], levels[i * width + width - 1]};
    samples.Append(converted);
}

}  // namespace

std::optional<double> ReadSoundLength(const std::filesystem::path& file) {
    const Source source(file);
    const SF_INFO& info = source.info;
    if (!source.file || info.channels < 1 || info.channels > 2 || info.samplerate < 1 || info.frames < 1)
        return std::nullopt;
    const double length = static_cast<double>(info.frames) * 1000 / info.samplerate;
    return length <= MAX_LENGTH ? std::optional(length) : std::nullopt;
}

void DecodeSound(const std::filesystem::path& file, int rate, Samples& samples) {
    Source source(file);
    if (!source.file) {
        Trace("ERROR - DecodeSound --> " + file.string() + " can't be read");
    } else if (source.info.samplerate == rate) {
        while (const long count = source.ReadPart())
            Append(samples, source.part, source.info.channels, count);
    } else {
        const Converter converter = MakeConverter(source);
        const double ratio = static_cast<double>(rate) / source.info.samplerate;
        std::vector<float> part(static_cast<std::size_t>(PART_LENGTH * source.info.channels));
        long count;
        while ((count = src_callback_read(converter.get(), ratio, PART_LENGTH, part.data())) > 0)
            Append(samples, part, source.info.channels, count);
    }
    samples.Complete();
}

}  // namespace platform
