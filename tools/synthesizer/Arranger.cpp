/*
 * Turns the phrases of a song into a list of timed notes. For each figure of a phrase's chords, it
 * writes a bar of strings, bass, accompaniment and drums, and then it lays the melody over all
 * these bars. Steps count from `mBegin`, which moves on only when a phrase is done, so the order
 * of the calls to `Add` is the order of the song.
 */
#include "Arranger.hpp"

#include <algorithm>
#include <cmath>

namespace synthesizer {

namespace {

constexpr int BAR = 8;  // how many steps a bar has

}  // namespace

void Arranger::Add(const Phrase& phrase) {
    int begin = 0;
    for (const char chord : phrase.chords) {
        AddBar(begin, chord - '1');
        begin += BAR;
    }
    AddMelody(phrase.melody);
    mBegin += begin;
}

void Arranger::AddBar(int begin, int chord) {
    // The strings last one step longer than the bar, so that each chord overlaps the next one.
    for (const int step : {0, 2, 4})
        AddNote(STRINGS, begin, BAR + 1, Pitch(chord + step) / 2, 0.10, 0.3 * (step - 2));
    AddNote(BASS, begin, 5, Pitch(chord) / 4, 0.26, 0);
    AddNote(BASS, begin + 5, 3, Pitch(chord) / 4, 0.26, 0);
    for (int i = 0; i < BAR; ++i) {
        const char figure = mSong.accompaniment[static_cast<std::size_t>(i)];
        if (figure != '.')
            AddNote(PLUCK, begin + i, 3, Pitch(chord + figure - '1') / 2, 0.14, i % 2 ? 0.4 : -0.4);
        AddDrum(mSong.drums[static_cast<std::size_t>(i)], begin + i);
    }
}

void Arranger::AddDrum(char drum, int step) {
    const double time = (mBegin + step) * mStep;
    if (drum == 'o') mNotes.push_back({DRUM, time, 0.28, 120, 45, 0.38});
    if (drum == 'x') mNotes.push_back({NOISE, time, 0.14, 2200, 1500, 0.20, 0.1});
    if (drum == 'x') mNotes.push_back({DRUM, time, 0.10, 240, 170, 0.16, 0.1});
    if (drum == 'h') mNotes.push_back({NOISE, time, 0.05, 5500, 5500, 0.07, -0.3});
}

void Arranger::AddMelody(std::string_view melody) {
    for (std::size_t i = 0; i < melody.size(); ++i) {
        const char figure = melody[i];
        if (figure == '.') continue;
        // Points after a figure hold it: in "3.5." the 3 lasts from step 0 to step 2. After the
        // last figure nothing is found, and the melody's size serves as the end.
        const std::size_t end = std::min(melody.find_first_not_of('.', i + 1), melody.size());
        // Notes of plucked and struck instruments ring on after their end.
        const double steps = static_cast<double>(end - i) + (mSong.lead == FLUTE ? 0.2 : 3);
        AddNote(mSong.lead, static_cast<int>(i), steps,
                Pitch(figure >= 'a' ? figure - 'a' + 7 : figure - '1'), 0.28, 0);
    }
}

void Arranger::AddNote(Instrument instrument, int step, double steps, double pitch, double level,
                       double pan) {
    mNotes.push_back({instrument, (mBegin + step) * mStep, steps * mStep, pitch, pitch, level, pan});
}

double Arranger::Pitch(int scaleStep) const {
    const int count = static_cast<int>(mSong.scale.size());
    // Steps beyond the scale go on an octave higher: in MAJOR, step 8 is 2 + 12 = 14 half-tones
    // above the tonic. The step can't be negative, as the index would be so too.
    const int halfTones = mSong.scale[static_cast<std::size_t>(scaleStep % count)] + 12 * (scaleStep / count);
    return mSong.tonic * std::pow(2, halfTones / 12.0);
}

}  // namespace synthesizer
