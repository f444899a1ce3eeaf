/*
 * Opens and plays sounds through one mixer, and on each frame removes the channels that are over
 * and tells their listeners. With a device, its rate sets the rate of all sounds; without one, the
 * clock moves the voices on.
 */
#include "platform/sound/Sounds.hpp"

#include <algorithm>
#include <utility>

#include "platform/sound/SoundFile.hpp"

namespace platform {

// The order of the members matters: the mixer exists before the device opens on it, and the device
// before its rate is asked.
Sounds::Sounds(MainLoop& loop, const Clock& clock, Workers& workers, const FileSystem& files,
               AudioOutput output)
    : mLoop(loop),
      mClock(clock),
      mWorkers(workers),
      mFiles(files),
      mDevice(output == AudioOutput::DEVICE ? AudioDevice::Open(mMixer) : nullptr),
      mRate(mDevice ? mDevice->Rate() : 44100),
      mOnFrame(UNOWNED, [this] { OnFrame(); }) {
    mLoop.AddFrameCallback(mOnFrame);
}

Sounds::~Sounds() { mLoop.RemoveFrameCallback(mOnFrame); }

std::shared_ptr<Sound> Sounds::Open(Folder folder, const std::string& path) const {
    const auto file = mFiles.Locate(folder, path);
    const auto length = file ? ReadSoundLength(*file) : std::nullopt;
    return length ? std::make_shared<FileSound>(*file, *length) : nullptr;
}

std::shared_ptr<SoundStream> Sounds::OpenStream(const std::string& url, double bufferTime) {
    return Make<SoundStream>(url, bufferTime);
}

std::shared_ptr<SoundChannel> Sounds::Play(Sound& sound, const PlayOptions& options) {
    // Counts what still plays, as ended channels stay in the list until the next frame.
    if (std::ranges::count_if(mChannels, &SoundChannel::IsPlaying) >= MAX_CHANNELS) return nullptr;
    // Catches up before the voice is added; otherwise a sound begun 10 milliseconds after the last
    // frame would later skip those 10 as well.
    LetTimePass();
    const auto samples = sound.Take(mWorkers, mRate, mDevice != nullptr);
    if (!samples) return nullptr;
    const auto voice = std::make_shared<Voice>(samples, CountSamples(options.start, mRate), options.plays,
                                               ToGains(options.volume, options.pan));
    mMixer.Add(voice);
    return mChannels.emplace_back(Make<SoundChannel>(voice, mRate, options.volume, options.pan));
}

void Sounds::OnFrame() {
    LetTimePass();
    mMixer.Clean();
    const auto isOver = [](const auto& channel) { return !channel->IsPlaying(); };
    // Searches from the start each time, since a listener that plays a sound adds to the list and
    // may invalidate iterators.
    for (auto over = std::ranges::find_if(mChannels, isOver); over != mChannels.end();
         over = std::ranges::find_if(mChannels, isOver)) {
        const auto channel = std::move(*over);
        mChannels.erase(over);
        channel->Complete();  // its listeners may play other sounds
    }
}

void Sounds::LetTimePass() {
    if (mDevice) return;
    const std::size_t passed = CountSamples(mClock.Now(), mRate);
    // Skips the difference of two totals, so rounding doesn't add up over the frames.
    mMixer.Skip(passed - std::exchange(mPassedSamples, passed));
}

}  // namespace platform
