/*
 * Keeps the channels of one sound in slots whose index is the channel's id, and passes level and
 * pan on to the output. Freed ids queue up at the back and new channels take the front one; the
 * slots grow only when no id is free.
 */
#include "tovraToolKit/sound/SoundObject.hpp"

#include <algorithm>

namespace tovra {

void SoundChannelObject::Update() const {
    output->SetVolume(HeardVolume());
    output->SetPan(pan);
}

void SoundObject::SetChannel(const SoundChannelPointer& channel) {
    // With ids 0 to 2 all taken, this adds id 3 and an empty slot for it.
    if (mFreeIds.empty()) {
        mFreeIds.push_back(static_cast<std::int32_t>(mChannels.size()));
        mChannels.emplace_back();
    }
    channel->sound = this;
    channel->id = mFreeIds.front();
    mFreeIds.pop_front();
    mChannels[static_cast<std::size_t>(channel->id)] = channel;
}

SoundChannelPointer SoundObject::GetSoundChannelObject(std::int32_t id) const {
    return id >= 0 && id < std::ssize(mChannels) ? mChannels[static_cast<std::size_t>(id)] : nullptr;
}

void SoundObject::FreeChannel(SoundChannelObject& channel) {
    channel.output->Stop();
    channel.fades.clear();
    // Tells everyone who still holds the channel that it has ended.
    channel.sound = nullptr;
    mFreeIds.push_back(channel.id);
    mChannels[static_cast<std::size_t>(channel.id)].reset();  // done last, as this may destroy the channel
}

// The copy lets callers free channels while they go through it.
std::vector<SoundChannelPointer> SoundObject::Channels() const {
    std::vector<SoundChannelPointer> channels;
    std::ranges::copy_if(mChannels, std::back_inserter(channels),
                         [](const auto& channel) { return channel != nullptr; });
    return channels;
}

}  // namespace tovra
