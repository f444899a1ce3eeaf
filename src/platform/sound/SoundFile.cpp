/*
 * Turns sound files into 16-bit stereo samples at the mixer's rate, with libsndfile reading and
 * libsamplerate changing the rate. A file on disk is decoded in one call, a download part by part,
 * with one writer kept from the first readable part to the last. Either way the frames are read as
 * floats, converted if the rates differ, and appended to the samples. The writer is finished after
 * the last frames and before the samples are told that no more will come.
 */
#include "platform/sound/SoundFile.hpp"

#include <samplerate.h>
#include <sndfile.h>

#include <cstdio>
#include <cstring>
#include <vector>

#include "platform/base/Handle.hpp"
#include "platform/base/Trace.hpp"

namespace platform {

namespace {

constexpr double MAX_LENGTH = 20 * 60'000;  // limits what a broken file can ask for
// In frames, not single values: a stereo part holds 8192 floats. It bounds both what is read at
// once and what the converter gives per round.
constexpr std::size_t PART_LENGTH = 4096;

// Lets libsndfile read what lies in memory.
class MemoryFile {
public:
    explicit MemoryFile(std::span<const std::byte> content) : mContent(content) {}

    // Each function gets the MemoryFile back as its untyped last argument, so that object has to
    // stay in place for as long as the sound file is open.
    SF_VIRTUAL_IO Functions() const {
        return {.get_filelen = [](void* file) { return static_cast<MemoryFile*>(file)->Size(); },
                .seek = [](sf_count_t offset, int from,
                           void* file) { return static_cast<MemoryFile*>(file)->Seek(offset, from); },
                .read = [](void* target, sf_count_t count,
                           void* file) { return static_cast<MemoryFile*>(file)->Read(target, count); },
                .write = nullptr,
                .tell = [](void* file) { return static_cast<MemoryFile*>(file)->mPosition; }};
    }

private:
    sf_count_t Size() const { return std::ssize(mContent); }
    sf_count_t Seek(sf_count_t offset, int from) {
        const sf_count_t base = from == SEEK_SET ? 0 : from == SEEK_CUR ? mPosition : Size();
        // A seek beyond either end stops at that end, which keeps the position within 0 to Size
        // for the subtraction in Read.
        return mPosition = std::clamp<sf_count_t>(base + offset, 0, Size());
    }
    sf_count_t Read(void* target, sf_count_t count) {
        // With 100 bytes left, a request for 4096 gives 100, and the next one gives 0, which tells
        // libsndfile that the content ends here.
        count = std::clamp<sf_count_t>(count, 0, Size() - mPosition);
        if (count > 0)
            std::memcpy(target, &mContent[static_cast<std::size_t>(mPosition)],
                        static_cast<std::size_t>(count));
        mPosition += count;
        return count;
    }

    const std::span<const std::byte> mContent;
    sf_count_t mPosition = 0;
};

using SoundFile = Handle<SNDFILE, sf_close>;

bool CanBePlayed(const SF_INFO& info) {
    return info.channels >= 1 && info.channels <= 2 && info.samplerate >= 1 && info.frames >= 1;
}

}  // namespace

// Brings what a file holds to the mixer's rate and form.
class SampleWriter {
public:
    // The ratio is output to input: a file at 22050 played at 44100 gives 2. The input buffer is
    // sized by mChannels, which is declared before it and so already set.
    SampleWriter(const SF_INFO& info, int rate, Samples& samples)
        : mChannels(info.channels),
          mRatio(static_cast<double>(rate) / info.samplerate),
          mSamples(samples),
          mInput(PART_LENGTH * static_cast<std::size_t>(mChannels)) {
        int error = 0;
        if (info.samplerate != rate) mConverter.reset(src_new(SRC_SINC_FASTEST, mChannels, &error));
    }

    // Writes everything from the file's present position to its end, and says how much that was.
    sf_count_t WriteAll(SNDFILE* file) {
        sf_count_t total = 0;
        while (const sf_count_t count = sf_readf_float(file, mInput.data(), PART_LENGTH)) {
            total += count;
            Write(count, false);
        }
        return total;
    }
    // The converter holds back the last samples until it knows that they are the last.
    void Finish() { Write(0, true); }

private:
    // One part of input may need several rounds, as the output has room for only 4096 frames: at
    // ratio 2, a full part becomes about 8192. The loop goes on until a round neither uses input
    // nor gives output. This also drains the converter when Finish calls with no input at all.
    void Write(sf_count_t count, bool isLast) {
        if (!mConverter) return Append(mInput, count);
        std::vector<float> output(mInput.size());
        SRC_DATA data{.data_in = mInput.data(),
                      .data_out = output.data(),
                      .input_frames = static_cast<long>(count),
                      .output_frames = PART_LENGTH,
                      .end_of_input = isLast,
                      .src_ratio = mRatio};
        do {
            if (src_process(mConverter.get(), &data) != 0) return;
            Append(output, data.output_frames_gen);
            // The pointer moves by single floats, the count below by frames, hence the factor for
            // the channels here only.
            data.data_in += data.input_frames_used * mChannels;
            data.input_frames -= data.input_frames_used;
        } while (data.input_frames_used > 0 || data.output_frames_gen > 0);
    }

    // The count is in frames and may be less than the part holds; what lies behind it in the
    // buffer is left out. A mono level goes to both sides.
    void Append(const std::vector<float>& part, sf_count_t count) {
        std::vector<std::int16_t> levels(part.size());
        src_float_to_short_array(part.data(), levels.data(), static_cast<int>(count * mChannels));
        std::vector<Stereo<std::int16_t>> converted(static_cast<std::size_t>(count));
        for (std::size_t i = 0; i < converted.size(); ++i)
            converted[i] = mChannels == 1 ? Stereo<std::int16_t>{levels[i], levels[i]}
                                          : Stereo<std::int16_t>{levels[2 * i], levels[2 * i + 1]};
        mSamples.Append(converted);
    }

    const int mChannels;
    const double mRatio;
    Samples& mSamples;
    std::vector<float> mInput;
    Handle<SRC_STATE, src_delete> mConverter;  // none when the file has the mixer's rate
};

std::optional<double> ReadSoundLength(const std::filesystem::path& path) {
    // libsndfile wants the format field to be zero before it opens a file for reading.
    SF_INFO info{};
    const SoundFile file(sf_open(path.c_str(), SFM_READ, &info));
    if (!file || !CanBePlayed(info)) return std::nullopt;
    // 66150 frames at 44100 a second make 1500 milliseconds.
    const double length = static_cast<double>(info.frames) * 1000 / info.samplerate;
    return length <= MAX_LENGTH ? std::optional(length) : std::nullopt;
}

void DecodeSound(const std::filesystem::path& path, int rate, Samples& samples) {
    SF_INFO info{};
    const SoundFile file(sf_open(path.c_str(), SFM_READ, &info));
    if (file && CanBePlayed(info)) {
        SampleWriter writer(info, rate, samples);
        writer.WriteAll(file.get());
        writer.Finish();
    } else {
        Trace("ERROR - DecodeSound --> " + path.string() + " can't be read");
    }
    // Reached for an unreadable file, too, so the samples are completed in either case.
    samples.Complete();
}

SoundDecoder::SoundDecoder(int rate, std::shared_ptr<Samples> samples)
    : mRate(rate), mSamples(std::move(samples)) {}

SoundDecoder::~SoundDecoder() = default;

// Opens the file anew each time: only so does libsndfile see that it has grown.
bool SoundDecoder::Add(const ByteArray& part, bool isLast) {
    // The whole download is kept, since each call reads it again from its header on. It grows
    // before the span over it is made, as growing may move the bytes.
    mContent.insert(mContent.end(), part.begin(), part.end());
    MemoryFile memory(mContent);
    SF_VIRTUAL_IO functions = memory.Functions();
    SF_INFO info{};
    const SoundFile file(sf_open_virtual(&functions, SFM_READ, &info, &memory));
    if (file && CanBePlayed(info)) {
        // Made once, because the converter carries its state from one part into the next; a new
        // one for each part would break the sound at the seams.
        if (!mWriter) mWriter = std::make_unique<SampleWriter>(info, mRate, *mSamples);
        // Goes on at the first frame not yet written: after 10000 frames, at frame 10000. If the
        // seek doesn't get there, nothing is written and the count stays, so the next part tries
        // from the same place.
        if (sf_seek(file.get(), mReadCount, SEEK_SET) == mReadCount)
            mReadCount += mWriter->WriteAll(file.get());
    }
    if (isLast) {
        // There is no writer if no part could be opened; the samples end all the same.
        if (mWriter) mWriter->Finish();
        mSamples->End();
    }
    // Counts all parts so far, so a last part that adds no frame still gives true if earlier ones
    // did.
    return mReadCount > 0;
}

}  // namespace platform
