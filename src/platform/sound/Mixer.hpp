// Adds up the sounds that play. The main thread fills its list; another one takes the mixed sound.
#pragma once

#include <cstddef>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "platform/sound/Voice.hpp"

namespace platform {

class Mixer {
public:
    void Add(std::shared_ptr<Voice> voice);
    // Lets go of the voices that have ended.
    void Clean();

    // Writes the next piece of sound, held between -1 and 1.
    void Mix(std::span<Stereo<float>> output);
    // Lets the time of so many samples pass unheard. Main thread, instead of `Mix`.
    void Skip(std::size_t count);

private:
    using Voices = std::vector<std::shared_ptr<Voice>>;

    void Replace(Voices voices);

    // Only the main thread changes the list, and always as a whole: so the mixing thread waits for no more
    // than a swap.
    Voices mVoices;
    std::mutex mMutex;
};

}  // namespace platform
