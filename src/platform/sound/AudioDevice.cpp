/*
 * Opens the default output through SDL, whose audio thread then calls the mixer for each buffer;
 * resting pauses these calls, and destruction ends them.
 */
#include "platform/sound/AudioDevice.hpp"

#include <SDL.h>

#include <string>
#include <utility>

#include "platform/base/Trace.hpp"

namespace platform {

std::unique_ptr<AudioDevice> AudioDevice::Open(Mixer& mixer) {
    SDL_AudioSpec wanted{};
    wanted.freq = 44100;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.userdata = &mixer;
    wanted.callback = [](void* userdata, Uint8* stream, int size) {
        // SDL counts in bytes: 1024 stereo samples of 8 bytes come as 8192.
        const auto count = static_cast<std::size_t>(size) / sizeof(Stereo<float>);
        static_cast<Mixer*>(userdata)->Mix({reinterpret_cast<Stereo<float>*>(stream), count});
    };

    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
        SDL_AudioSpec given{};
        // Only the rate may differ: the sounds are brought to it once, when they are decoded.
        const auto id = SDL_OpenAudioDevice(nullptr, 0, &wanted, &given, SDL_AUDIO_ALLOW_FREQUENCY_CHANGE);
        if (id != 0) {
            // SDL opens a device paused; without this nothing would play.
            SDL_PauseAudioDevice(id, 0);
            return std::unique_ptr<AudioDevice>(new AudioDevice(id, given.freq));
        }
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    Trace(std::string("ERROR - AudioDevice --> No sound: ") + SDL_GetError());
    return nullptr;
}

void AudioDevice::SetResting(bool isResting) {
    // Only a change of state reaches SDL.
    if (std::exchange(mIsResting, isResting) != isResting) SDL_PauseAudioDevice(mId, isResting ? 1 : 0);
}

AudioDevice::~AudioDevice() {
    // Closed first, as the callback must have stopped before the subsystem goes.
    SDL_CloseAudioDevice(mId);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}  // namespace platform
