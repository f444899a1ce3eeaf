// Writes out the notes of a song: its melody, and chords, bass and drums as its score asks for.
#pragma once

#include <string_view>
#include <vector>

#include "Songs.hpp"

namespace synthesizer {

class Arranger {
public:
    explicit Arranger(const Song& song) : mSong(song), mStep(30 / song.beatsPerMinute) {}

    void Add(const Phrase& phrase);

    const std::vector<Note>& Notes() const { return mNotes; }
    // Seconds.
    double Length() const { return mStep * mBegin; }

private:
    // Steps count from the phrase's beginning.
    void AddNote(Instrument instrument, int step, double steps, double pitch, double level, double pan);
    void AddBar(int begin, int chord);
    void AddDrum(char drum, int step);
    void AddMelody(std::string_view melody);
    double Pitch(int scaleStep) const;

    const Song& mSong;
    const double mStep;  // seconds
    int mBegin = 0;      // of the phrase
    std::vector<Note> mNotes;
};

}  // namespace synthesizer
