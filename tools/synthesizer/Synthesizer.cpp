/*
 * Mixes notes into a stereo recording, sample by sample. `Play` adds the notes one after the
 * other, each with a phase and a noise source of its own, and then sends the whole mix through two
 * rooms, one for each side. Nothing limits the level on the way, so sums may pass 1 until
 * `SetPeak` or `SetLoudness` scales the result.
 */
#include "Synthesizer.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <random>

namespace synthesizer {

namespace {

constexpr double TURN = 2 * std::numbers::pi;

// The loudness of a note that swells over `attack` seconds, and is gone at its end.
double Held(double time, double length, double attack, double release) {
    // The two ramps are multiplied, so a short note may never get to full loudness: with an attack
    // of 0.05 and a release of 0.08, one of 0.1 seconds reaches 0.625 at most.
    return std::clamp(time / attack, 0.0, 1.0) * std::clamp((length - time) / release, 0.0, 1.0);
}

// The fall is measured against the note's length, so long notes ring longer. It doesn't reach 0 by
// itself: at speed 2, a share of 0.14 would be left at the end. The fade over the last quarter
// keeps that from being cut off with a click.
double Struck(double time, double length, double speed) {
    return Held(time, length, 0.002, length / 4) * std::exp(-speed * time / length);
}

// A tone and its harmonics, each weaker than the one before. The brighter the sound, the stronger they stay.
double Harmonics(double phase, int count, double brightness) {
    double sum = 0;
    double strength = 1;
    for (int i = 1; i <= count; ++i, strength *= brightness) sum += strength / i * std::sin(TURN * phase * i);
    return sum;
}

// Filters noise so that only the part near a pitch is left.
class Air {
public:
    double Next(double pitch) {
        // The pitch is capped at 6300 Hz, as this kind of filter gets unstable when its strength
        // is too great.
        const double strength = 2 * std::sin(std::numbers::pi * std::min(pitch, RATE / 7.0) / RATE);
        mLow += strength * mBand;
        mBand += strength * (mRandom(mEngine) - mLow - 0.7 * mBand);
        return mBand;
    }

private:
    // The seed is fixed, so the noise of each note starts alike, and the sounds don't change from
    // run to run.
    std::minstd_rand mEngine{1};
    std::uniform_real_distribution<double> mRandom{-1, 1};
    double mLow = 0;
    double mBand = 0;
};

// Gives the sound of a note at some time. `phase` counts the tone's waves since the note began.
double Sound(const Note& note, double time, double phase, Air& air, double pitch) {
    switch (note.instrument) {
        case Instrument::PLUCK:
            return Harmonics(phase, 9, 0.95 - 0.6 * time / note.length) * Struck(time, note.length, 4) * 0.7;
        case Instrument::BELL: {
            const double ring = Struck(time, note.length, 5);
            // A wave at 3.5 times the pitch bends the phase. As this is no whole multiple, the
            // overtones sound metallic. They fade along with the ring, which leaves a purer tone.
            return std::sin(TURN * phase + 2.2 * ring * std::sin(TURN * phase * 3.5)) * ring * 0.8;
        }
        case Instrument::FLUTE: {
            const double vibrato = 0.02 * std::sin(TURN * 5 * time) * std::min(time * 3, 1.0);
            return (Harmonics(phase + vibrato, 4, 0.4) + 0.05 * air.Next(pitch * 2)) *
                   Held(time, note.length, 0.05, 0.08) * 0.45;
        }
        case Instrument::STRINGS:
            // The second set of waves runs 0.4% faster, so the two drift apart and together again,
            // about once a second at 262 Hz.
            return (Harmonics(phase, 7, 0.7) + Harmonics(phase * 1.004 + 0.3, 7, 0.7)) *
                   Held(time, note.length, 0.35, 0.5) * 0.35;
        case Instrument::BASS:
            return Harmonics(phase, 4, 0.6) * Struck(time, note.length, 2) * 0.8;
        case Instrument::DRUM:
            return std::sin(TURN * phase) * Struck(time, note.length, 5);
        case Instrument::NOISE:
            return air.Next(pitch) * Held(time, note.length, 0.004, note.length * 0.9);
        case Instrument::WIND:
            return air.Next(pitch) * Held(time, note.length, note.length / 2, note.length / 2);
    }
    return 0;
}

void Add(Recording& recording, const Note& note) {
    const auto left = static_cast<float>(note.level * std::min(1.0, 1 - note.pan));
    const auto right = static_cast<float>(note.level * std::min(1.0, 1 + note.pan));
    const auto begin = static_cast<std::size_t>(note.start * RATE);
    const auto count = static_cast<std::size_t>(note.length * RATE);
    Air air;
    double phase = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const double part = static_cast<double>(i) / static_cast<double>(count);
        // Equal times give equal intervals: halfway from 392 to 784 Hz the pitch is 554 Hz, not
        // 588.
        const double pitch = note.pitch * std::pow(note.endPitch / note.pitch, part);
        // The waves are added up step by step, because time multiplied by a gliding pitch would
        // give a wrong frequency.
        phase += pitch / RATE;
        const auto level = static_cast<float>(Sound(note, static_cast<double>(i) / RATE, phase, air, pitch));
        // What passes the end goes on at the beginning, as a loop needs it. The recording can't be
        // empty here.
        auto& sample = recording[(begin + i) % recording.size()];
        sample.left += level * left;
        sample.right += level * right;
    }
}

// Gives the echoes on one side of a room. They return ever softer and duller, at times that don't fall
// together.
class Room {
public:
    explicit Room(std::size_t spread) {
        constexpr std::array<std::size_t, 6> TIMES = {1557, 1617, 1491, 1422, 1277, 1356};
        for (std::size_t i = 0; i < TIMES.size(); ++i) mEchoes[i].line.resize(TIMES[i] + spread);
    }

    float Next(float input) {
        float sum = 0;
        for (Echo& echo : mEchoes) {
            // This value went in one line length ago, so it must be read before it is replaced. As
            // 0.82 is below 1, each round is softer, and the echo dies away.
            float& place = echo.line[echo.position];
            sum += place;
            echo.dulled += 0.6f * (place - echo.dulled);
            place = input + 0.82f * echo.dulled;
            echo.position = (echo.position + 1) % echo.line.size();
        }
        return sum / 6;
    }

private:
    struct Echo {
        std::vector<float> line;
        std::size_t position = 0;
        float dulled = 0;
    };
    std::array<Echo, 6> mEchoes;
};

void AddRoom(Recording& recording, Ending ending, float share) {
    Room left(0);
    Room right(23);
    if (ending == Ending::LOOPS)  // when a loop begins again, the room still rings from its end
        for (const auto& sample : recording) {
            // The results are dropped, as only the state of the rooms matters. This must come
            // before the second loop, which changes the samples.
            left.Next(sample.left);
            right.Next(sample.right);
        }
    for (auto& sample : recording) {
        sample.left += share * left.Next(sample.left);
        sample.right += share * right.Next(sample.right);
    }
}

void Scale(Recording& recording, double factor) {
    const auto gain = static_cast<float>(factor);
    for (auto& sample : recording) sample = {sample.left * gain, sample.right * gain};
}

}  // namespace

Recording Play(const std::vector<Note>& notes, double seconds, Ending ending, double room) {
    Recording recording(static_cast<std::size_t>(seconds * RATE));
    for (const Note& note : notes) Add(recording, note);
    AddRoom(recording, ending, static_cast<float>(room));
    return recording;
}

void SetPeak(Recording& recording, double level) {
    float peak = 0;
    for (const auto& [left, right] : recording) peak = std::max({peak, std::abs(left), std::abs(right)});
    // The recording must have some sound in it, as its peak is the divisor.
    Scale(recording, level / peak);
}

void SetLoudness(Recording& recording, double level) {
    double power = 0;
    for (const auto& [left, right] : recording) power += left * left + right * right;
    // The mean is that of the squares on both sides, hence the 2. Single peaks aren't limited by
    // it.
    Scale(recording, level / std::sqrt(power / 2 / static_cast<double>(recording.size())));
}

}  // namespace synthesizer
