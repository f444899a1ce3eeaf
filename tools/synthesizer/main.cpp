// Makes the game's effects and music: `synthesizer FOLDER` writes one OGG file each.
#include <sndfile.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <string>

#include "Arranger.hpp"
#include "Effects.hpp"
#include "platform/base/Handle.hpp"

namespace synthesizer {

namespace {

Recording PlayEffect(const Effect& effect) {
    std::vector<Note> notes;
    double end = 0;
    for (const auto& [name, note] : EFFECT_NOTES)
        if (name == effect.name) {
            notes.push_back(note);
            end = std::max(end, note.start + note.length);
        }
    // The recording has to outlast its notes, or `Play` would carry their ends over to the
    // beginning.
    const double echo = 2 * effect.room;
    Recording recording = Play(notes, end + echo, Ending::FADES, effect.room);
    SetPeak(recording, effect.peak);
    return recording;
}

Recording PlaySong(const Song& song) {
    Arranger arranger(song);
    // Each phrase begins where the one before ended. With four chords in each, a song has 4 * 4 *
    // 8 = 128 steps, which take 38.4 seconds at 100 beats per minute.
    for (const Phrase* const phrase : {&song.a, &song.a, &song.b, &song.a}) arranger.Add(*phrase);
    Recording recording = Play(arranger.Notes(), arranger.Length(), Ending::LOOPS, 0.25);
    SetLoudness(recording, 0.09);
    return recording;
}

bool Write(const std::filesystem::path& folder, std::string_view name, const Recording& recording) {
    const auto path = folder / (std::string(name) + ".ogg");
    SF_INFO info{.samplerate = RATE, .channels = 2, .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS};
    const platform::Handle<SNDFILE, sf_close> file(sf_open(path.c_str(), SFM_WRITE, &info));
    double quality = 0.1;
    // The quality has to be set before the first frames are written.
    sf_command(file.get(), SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof(quality));
    // The encoder can't take a long sound at once, so it gets parts of this many frames.
    constexpr std::size_t PART = 4096;
    bool isWritten = file != nullptr;
    // If the file didn't open, the loop is skipped, and the message below covers that case too. A
    // recording of 10000 frames goes out in parts of 4096, 4096 and 1808.
    for (std::size_t i = 0; isWritten && i < recording.size(); i += PART) {
        const auto count = static_cast<sf_count_t>(std::min(PART, recording.size() - i));
        // The library reads left and right in turn from one run of floats, so a sample must
        // consist of just these two, in this order and without gaps.
        isWritten = sf_writef_float(file.get(), &recording[i].left, count) == count;
    }
    if (!isWritten) std::fprintf(stderr, "%s can't be written\n", path.c_str());
    return isWritten;
}

}  // namespace

}  // namespace synthesizer

int main(int argumentCount, char** arguments) {
    using namespace synthesizer;
    if (argumentCount != 2) {
        std::fprintf(stderr, "Usage: synthesizer FOLDER\n");
        return 2;
    }
    bool isWhole = true;
    // `&=` evaluates its right side even after a failure, so the other files are still written,
    // and the exit code tells that one is lacking.
    for (const Effect& effect : EFFECTS) isWhole &= Write(arguments[1], effect.name, PlayEffect(effect));
    for (const Song& song : SONGS) isWhole &= Write(arguments[1], song.name, PlaySong(song));
    return isWhole ? 0 : 1;
}
