// Turns notes into sound: a few instruments made of sines and noise, and a room around them.
#pragma once

#include <vector>

#include "platform/sound/Samples.hpp"

namespace synthesizer {

constexpr int RATE = 44100;

enum class Instrument {
    PLUCK,  // a plucked string, brightest at first
    BELL,
    FLUTE,
    STRINGS,  // soft, and rising slowly
    BASS,
    DRUM,
    NOISE,  // a burst of air around the pitch
    WIND,   // like NOISE, but it swells and fades
};

struct Note {
    Instrument instrument;
    double start;   // seconds
    double length;  // seconds; plucked and struck instruments fade out over this time
    double pitch;   // Hz; the tone glides to `endPitch`
    double endPitch;
    double level;
    double pan = 0;
};

using Recording = std::vector<platform::Stereo<float>>;

// A recording that loops carries the echo of its last notes over to its beginning. `room` says how much echo
// there is, from 0 to 1.
enum class Ending { FADES, LOOPS };
Recording Play(const std::vector<Note>& notes, double seconds, Ending ending, double room);

// Change the recording so that its loudest moment, or its mean loudness, has a level from 0 to 1.
void SetPeak(Recording& recording, double level);
void SetLoudness(Recording& recording, double level);

}  // namespace synthesizer
