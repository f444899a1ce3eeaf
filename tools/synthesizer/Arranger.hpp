// Writes the notes of a song: the melody, and the chords, bass and drums for which its score asks.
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
    // The length of the song, in seconds.
    double Length() const { return mStep * mBegin; }

private:
    // Adds a note. Its step counts from the beginning of the phrase.
    void AddNote(Instrument instrument, int step, double steps, double pitch, double level, double pan);
    void AddBar(int begin, int chord);
    void AddDrum(char drum, int step);
    void AddMelody(std::string_view melody);
    double Pitch(int scaleStep) const;

    const Song& mSong;
    const double mStep;  // the length of a step, in seconds
    int mBegin = 0;      // the step at which the current phrase begins
    std::vector<Note> mNotes;
};

}  // namespace synthesizer
