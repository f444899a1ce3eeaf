// Plays the game's sounds, music and effects alike:
//
//     const auto click = sounds.Open(Folder::APPLICATION, "sound/click.ogg");
//     sounds.Play(*click);
//     const auto music = sounds.Play(*song, {.plays = Sounds::FOREVER, .volume = 0.5});
//     music->AddEventListener(SoundChannel::COMPLETE, {this, &Jukebox::OnSongEnded});
//
// Without an audio device nothing is heard, but all goes on by the clock: positions, repeats and ends.
#pragma once

#include <cstdint>
#include <limits>
#include <memory>
#include <string>
#include <vector>

#include "platform/files/FileSystem.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/loop/Workers.hpp"
#include "platform/sound/AudioDevice.hpp"
#include "platform/sound/Mixer.hpp"
#include "platform/sound/Sound.hpp"
#include "platform/sound/SoundChannel.hpp"
#include "platform/sound/SoundStream.hpp"

namespace platform {

enum class AudioOutput { DEVICE, NONE };

struct PlayOptions {
    double start = 0;        // milliseconds; every play begins there
    std::int32_t plays = 1;  // 0 counts as one
    double volume = 1;       // 0 to 1
    double pan = 0;          // -1 (left) to 1 (right)
};

class Sounds {
public:
    static constexpr int MAX_CHANNELS = 32;
    static constexpr std::int32_t FOREVER = std::numeric_limits<std::int32_t>::max();

    // With `DEVICE`, stays silent on a machine that has none.
    Sounds(MainLoop& loop, const Clock& clock, Workers& workers, const FileSystem& files, AudioOutput output);
    ~Sounds();

    // Nothing when the file is missing or no sound.
    std::shared_ptr<Sound> Open(Folder folder, const std::string& path) const;
    // Opens a sound from the network.
    static std::shared_ptr<SoundStream> OpenStream(const std::string& url, double bufferTime);
    // Begins to load a sound before it is played.
    void Preload(Sound& sound) { sound.Take(mWorkers, mRate, mDevice != nullptr); }
    // Nothing when all channels are taken, or the sound can't be had.
    std::shared_ptr<SoundChannel> Play(Sound& sound, const PlayOptions& options = {});

    // While the game rests, all sounds stay where they are.
    void SetResting(bool isResting) {
        if (mDevice) mDevice->SetResting(isResting);
    }

private:
    void OnFrame();
    void LetTimePass();

    MainLoop& mLoop;
    const Clock& mClock;
    Workers& mWorkers;
    const FileSystem& mFiles;
    Mixer mMixer;
    const std::unique_ptr<AudioDevice> mDevice;
    const int mRate;
    FrameCallback mOnFrame;
    std::vector<std::shared_ptr<SoundChannel>> mChannels;
    std::size_t mPassedSamples = 0;  // how far the sounds have played while there is no device
};

}  // namespace platform
