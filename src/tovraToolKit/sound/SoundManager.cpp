#include "tovraToolKit/sound/SoundManager.hpp"

#include <algorithm>
#include <cmath>

#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/tween/Tween.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/event/SoundEvent.hpp"

namespace tovra {

using platform::Runtime;
using platform::SoundChannel;

namespace {

double Snap(double volume) { return volume > 0.99 ? 1 : volume < 0.01 ? 0 : volume; }

void ReportError(const char* operation, const std::string& message) {
    Log::Report(std::string("SoundManager.") + operation, message, Log::ERROR);
}

}  // namespace

// One play of a sound, from its start to its end. Its fades move the volume and the pan, and end with it.
struct SoundManager::Channel : platform::Object {
    std::int32_t id = NO_CHANNEL;
    std::shared_ptr<SoundChannel> output;
    double volume = 1;  // its own
    double pan = 0;
    double position = 0;  // where it begins, or goes on
    std::int32_t loops = 1;
    double startTime = 0;
    bool isMuted = false;
    bool isPaused = false;
    bool isStopping = false;  // in a last fade
    EndHandler onEnd;

    static constexpr auto VOLUME = platform::tween::MakeProperty<&Channel::volume>();
    static constexpr auto PAN = platform::tween::MakeProperty<&Channel::pan>();
};

bool SoundManager::AddLibrarySound(const std::string& path, const std::string& sound, double volume,
                                   std::string_view category) {
    if (mSounds.contains(sound)) {
        ReportError("AddLibrarySound", "The sound you are trying to add is already added");
        return false;
    }
    auto content = Runtime::Current().sounds.Open(platform::Folder::APPLICATION, path);
    if (!content) {
        ReportError("AddLibrarySound", "The sound to add was not found: " + path);
        return false;
    }
    mCategories.emplace(category, 1);
    mSounds[sound] = {
        .sound = std::move(content), .category = std::string(category), .defaultVolume = volume};
    return true;
}

void SoundManager::RemoveSound(const std::string& sound) {
    Entry* const entry = FindEntry(sound);
    if (!entry) return;
    for (std::size_t id = 0; id < entry->channels.size(); ++id)
        StopSound(sound, static_cast<std::int32_t>(id));
    mSounds.erase(sound);
}

SoundManager::Entry* SoundManager::FindEntry(const std::string& sound) {
    const auto entry = mSounds.find(sound);
    if (entry != mSounds.end()) return &entry->second;
    ReportError("FindEntry", "This sound doesn't exist, use a valid name: " + sound);
    return nullptr;
}

SoundManager::ChannelPointer SoundManager::FindChannel(const std::string& sound, std::int32_t channel) const {
    const auto entry = mSounds.find(sound);
    if (entry == mSounds.end() || channel < 0 || channel >= std::ssize(entry->second.channels))
        return nullptr;
    return entry->second.channels[static_cast<std::size_t>(channel)];
}

void SoundManager::ForEachChannel(const std::string& category,
                                  const std::function<void(const Entry&, Channel&)>& act) {
    for (const auto& [name, entry] : mSounds)
        if (entry.category == category)
            for (const ChannelPointer& channel : entry.channels)
                if (channel) act(entry, *channel);
}

std::int32_t SoundManager::TakeId(Entry& entry) {
    if (entry.freeIds.empty()) {
        entry.channels.emplace_back();
        return static_cast<std::int32_t>(entry.channels.size()) - 1;
    }
    const std::int32_t id = entry.freeIds.front();
    entry.freeIds.pop_front();
    return id;
}

// --- Playing ---

std::int32_t SoundManager::PlaySound(const std::string& sound, const PlayOptions& options) {
    Entry* const entry = FindEntry(sound);
    if (!entry) return NO_CHANNEL;
    const auto channel = platform::Make<Channel>();
    channel->volume = Snap(options.volume == DEFAULT_VOLUME ? entry->defaultVolume : options.volume);
    channel->pan = options.pan;
    channel->position = options.start;
    channel->loops = options.loops;
    channel->onEnd = options.onEnd;
    if (!Open(sound, *entry, channel)) return NO_CHANNEL;
    channel->id = TakeId(*entry);
    entry->channels[static_cast<std::size_t>(channel->id)] = channel;
    return channel->id;
}

bool SoundManager::Open(const std::string& sound, Entry& entry, const ChannelPointer& channel) {
    const double start = std::min(channel->position, std::max(entry.sound->Length() - 1, 0.0));
    channel->output =
        Runtime::Current().sounds.Play(*entry.sound, {.start = start, .plays = channel->loops, .volume = 0});
    if (!channel->output) {
        ReportError("CreateChannel", "Maximum number of channel attained. You must make some available.");
        return false;
    }
    channel->startTime = Runtime::Current().clock.Now() - start;
    channel->isMuted = IsCategoryMuted(entry.category);
    Mix(entry, *channel);
    channel->output->AddEventListener(SoundChannel::COMPLETE,
                                      {this, [this, sound, weak = std::weak_ptr(channel)] {
                                           if (const auto ended = weak.lock()) OnChannelEnded(sound, ended);
                                       }});
    return true;
}

void SoundManager::OnChannelEnded(const std::string& sound, const ChannelPointer& channel) {
    DispatchEvent(SoundEvent(SoundEvent::SOUND_COMPLETE, sound, channel->id));
    // It may play the next sound, which gets another id.
    if (channel->onEnd) channel->onEnd(sound, channel->id);
    if (FindChannel(sound, channel->id) == channel) StopSound(sound, channel->id);
}

void SoundManager::PauseSound(const std::string& sound, std::int32_t id) {
    const ChannelPointer channel = FindChannel(sound, id);
    if (!channel || channel->isPaused) return;
    channel->isPaused = true;
    channel->position = channel->output->Position();
    if (channel->loops > 1 && channel->loops != FOREVER) {
        const double length = std::max(mSounds.at(sound).sound->Length(), 1.0);
        const double elapsed = Runtime::Current().clock.Now() - channel->startTime;
        channel->loops -= static_cast<std::int32_t>(std::round((elapsed - channel->position) / length));
    }
    if (channel->loops > 1) channel->position = 0;
    channel->output->Stop();
}

void SoundManager::ResumeSound(const std::string& sound, std::int32_t id) {
    const ChannelPointer channel = FindChannel(sound, id);
    if (!channel || !channel->isPaused) return;
    channel->isPaused = false;
    if (!Open(sound, mSounds.at(sound), channel)) StopSound(sound, id);
}

void SoundManager::StopSound(const std::string& sound, std::int32_t id) {
    const ChannelPointer channel = FindChannel(sound, id);
    if (!channel) return;
    platform::tween::Stop(channel);
    if (channel->output) channel->output->Stop();
    Entry& entry = mSounds.at(sound);
    entry.channels[static_cast<std::size_t>(id)] = nullptr;
    entry.freeIds.push_back(id);
}

bool SoundManager::IsSoundPlaying(const std::string& sound, std::int32_t id) const {
    const ChannelPointer channel = FindChannel(sound, id);
    return channel && !channel->isPaused && !channel->isStopping;
}

// --- Volumes ---

double SoundManager::VolumeOf(const std::string& category) const {
    const auto volume = mCategories.find(category);
    return volume == mCategories.end() ? 1 : volume->second;
}

void SoundManager::Mix(const Entry& entry, Channel& channel) const {
    channel.output->SetVolume(channel.isMuted ? 0
                                              : channel.volume * VolumeOf(entry.category) * mMasterVolume);
    channel.output->SetPan(channel.pan);
}

void SoundManager::SetSoundVolume(const std::string& sound, std::int32_t id, double volume) {
    const ChannelPointer channel = FindChannel(sound, id);
    if (!channel) return;
    const Entry& entry = mSounds.at(sound);
    channel->volume = Snap(volume == DEFAULT_VOLUME ? entry.defaultVolume : volume);
    Mix(entry, *channel);
}

double SoundManager::GetSoundVolume(const std::string& sound, std::int32_t id) const {
    const ChannelPointer channel = FindChannel(sound, id);
    return channel ? channel->output->Volume() : 0;
}

void SoundManager::SetSoundPan(const std::string& sound, std::int32_t id, double pan) {
    const ChannelPointer channel = FindChannel(sound, id);
    if (!channel) return;
    channel->pan = std::abs(pan) < 0.01 ? 0 : std::clamp(pan, -1.0, 1.0);
    Mix(mSounds.at(sound), *channel);
}

void SoundManager::FadeSound(const std::string& sound, std::int32_t id, double volume, double pan,
                             double seconds, bool stopAtEnd) {
    const ChannelPointer channel = FindChannel(sound, id);
    if (!channel) return;
    if (channel->isMuted) {
        platform::tween::Stop(channel);
        SetSoundVolume(sound, id, volume);
        SetSoundPan(sound, id, pan);
        if (stopAtEnd) StopSound(sound, id);
        return;
    }
    channel->isStopping = stopAtEnd;
    // The channel may be gone by then, and its id another's.
    const auto ifAlive = [this, sound, weak = std::weak_ptr(channel)](auto act) {
        return [this, sound, weak, act] {
            const auto faded = weak.lock();
            if (faded && FindChannel(sound, faded->id) == faded) act(*faded);
        };
    };
    platform::tween::To(
        channel, seconds, {{Channel::VOLUME, volume}, {Channel::PAN, pan}},
        {.onUpdate = {this, ifAlive([this, sound](Channel& faded) {
                          Mix(mSounds.at(sound), faded);
                          DispatchEvent(SoundEvent(SoundEvent::FADE_UPDATE, sound, faded.id));
                      })},
         .onComplete = {this, ifAlive([this, sound, stopAtEnd](const Channel& faded) {
                            if (stopAtEnd) StopSound(sound, faded.id);
                            DispatchEvent(SoundEvent(SoundEvent::FADE_COMPLETE, sound, faded.id));
                        })}});
}

void SoundManager::MuteAllSounds(const std::string& category) {
    mMutedCategories.insert(category);
    ForEachChannel(category, [this](const Entry& entry, Channel& channel) {
        channel.isMuted = true;
        Mix(entry, channel);
    });
}

void SoundManager::UnmuteAllSounds(const std::string& category) {
    mMutedCategories.erase(category);
    ForEachChannel(category, [this](const Entry& entry, Channel& channel) {
        channel.isMuted = false;
        Mix(entry, channel);
    });
}

void SoundManager::SetCategoryVolume(const std::string& category, double volume) {
    const auto known = mCategories.find(category);
    if (known == mCategories.end())
        return ReportError("SetCategoryVolume", "The category you want is inexistent.");
    known->second = Snap(volume);
    ForEachChannel(category, [this](const Entry& entry, Channel& channel) {
        channel.volume = entry.defaultVolume;
        Mix(entry, channel);
    });
}

double SoundManager::GetCategoryVolume(const std::string& category) const {
    const auto known = mCategories.find(category);
    if (known != mCategories.end()) return known->second;
    ReportError("GetCategoryVolume", "The category you want is inexistent.");
    return 0;
}

void SoundManager::SetMasterVolume(double volume) {
    mMasterVolume = Snap(volume);
    for (const auto& [name, entry] : mSounds)
        for (const ChannelPointer& channel : entry.channels)
            if (channel) Mix(entry, *channel);
}

}  // namespace tovra
