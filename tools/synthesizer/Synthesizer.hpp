// Turns notes into sound: a few instruments made of sines and noise, and a room around them.
#pragma once

#include <vector>

#include "platform/sound/Samples.hpp"

namespace synthesizer {

constexpr int RATE = 44100;

enum class Instrument {
    PLUCK,  // a string, bright first
    BELL,
    FLUTE,
    STRINGS,  // soft, rising slowly
    BASS,
    DRUM,
    NOISE,  // a burst of air around the pitch
    WIND,   // the same, swelling and fading
};

struct Note {
    Instrument instrument;
    double start;   // seconds
    double length;  // seconds; plucked and struck instruments fade out over it
    double pitch;   // Hz, gliding to `endPitch`
    double endPitch;
    double level;
    double pan = 0;
};

using Recording = std::vector<platform::Stereo<float>>;

// A loop carries the tails of its last notes over to its start. `room` is the share of echo.
enum class Ending { FADES, LOOPS };
Recording Play(const std::vector<Note>& notes, double seconds, Ending ending, double room);

// Bring the loudest moment, or the mean loudness, to a level from 0 to 1.
void SetPeak(Recording& recording, double level);
void SetLoudness(Recording& recording, double level);

}  // namespace synthesizer
