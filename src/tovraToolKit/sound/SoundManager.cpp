/*
 * Plays named sounds on several channels at once and works out how loud each is heard. Playing
 * builds a channel object, opens a platform output for it and only then files it under its sound,
 * which gives it an id. Pausing stops that output, and resuming opens a new one. Later level
 * changes go through SetVolume, which mixes the channel's, category's and master volume; fades
 * feed it step by step. A channel holds a bare pointer to its sound, which becomes null when the
 * channel is freed, so code that has sent an event must check it again before using the sound.
 */
#include "tovraToolKit/sound/SoundManager.hpp"

#include <algorithm>
#include <ranges>

#include "platform/Runtime.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/tween/Tween.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/event/SoundEvent.hpp"

namespace tovra {

using platform::Runtime;
using platform::SoundChannel;
using platform::SoundStream;

namespace {

double Snap(double volume) { return volume > 0.99 ? 1 : volume < 0.01 ? 0 : volume; }

void Report(const char* operation, const std::string& message, Log::Level level = Log::ERROR) {
    Log::Report(std::string("SoundManager.") + operation, message, level);
}

}  // namespace

// Frees the channels while their sounds still exist, so that a channel which somebody else keeps
// alive is left with a null pointer to its sound, not a dangling one.
SoundManager::~SoundManager() { StopAllSounds(); }

// --- Sounds ---

bool SoundManager::AddLibrarySound(const std::string& path, const std::string& sound, double volume,
                                   const std::string& category) {
    if (!IsNameFree(sound, __func__)) return false;
    auto content = Runtime::Current().sounds.Open(platform::Folder::APPLICATION, path);
    if (!content) {
        Report(__func__, "The sound to add was not found: " + path);
        return false;
    }
    Register(sound, std::move(content), volume, category);
    return true;
}

bool SoundManager::AddExternalSound(const std::string& url, const std::string& sound, double volume,
                                    const std::string& category, double bufferTime) {
    if (!IsNameFree(sound, __func__)) return false;
    const auto stream = platform::Sounds::OpenStream(url, bufferTime);
    // Both listeners copy the name, as the caller's string may be gone by the time the loading
    // ends or fails. A failed load leaves the sound registered, so its name stays taken until it
    // is removed.
    stream->AddEventListener(
        SoundStream::COMPLETE,
        {this, [this, sound] { DispatchEvent(SoundEvent(SoundEvent::LOAD_COMPLETE, sound)); }});
    stream->AddEventListener(
        SoundStream::LOAD_ERROR,
        {this, [this, sound, url] {
             Report("OnSoundError",
                    "The sound (" + sound + ") you are trying to add have an incorrect path (" + url + ")");
             DispatchEvent(SoundEvent(SoundEvent::LOAD_ERROR, sound));
         }});
    Register(sound, stream, volume, category);
    return true;
}

// Must be asked before Register, which replaces an entry of the same name and would destroy a
// SoundObject that running channels still point to.
bool SoundManager::IsNameFree(const std::string& sound, const char* operation) const {
    if (!mSounds.contains(sound)) return true;
    Report(operation, "The sound you are trying to add is already added");
    return false;
}

void SoundManager::Register(const std::string& name, std::shared_ptr<platform::Sound> sound, double volume,
                            const std::string& category) {
    // The entry has to be in the map before SetCategoryOfSound is called below, because that
    // method looks the sound up by its name.
    auto& object = mSounds[name] = std::make_unique<SoundObject>();
    object->name = name;
    object->sound = std::move(sound);
    object->defaultVolume = volume;
    SetCategoryOfSound(name, category);
}

void SoundManager::RemoveSound(const std::string& sound) {
    if (!FindSound(sound, __func__)) return;
    // The channels must be freed before the erase, since each holds a bare pointer to the
    // SoundObject that is destroyed with the entry.
    StopSound(sound);
    mSounds.erase(sound);
}

void SoundManager::RemoveAllSounds() {
    StopAllSounds();
    mSounds.clear();
}

std::vector<std::string> SoundManager::SoundList() const {
    // The map keeps its keys sorted, so the names come in alphabetical order and not in the order
    // in which they were added.
    const auto names = std::views::keys(mSounds);
    return {names.begin(), names.end()};
}

double SoundManager::GetSoundDuration(const std::string& sound) const {
    const SoundObject* const object = FindSound(sound, __func__);
    return object ? object->sound->Length() : 0;
}

// The pointer belongs to the map and is good only until the sound is removed. The operation's name
// serves for the log line alone.
SoundObject* SoundManager::FindSound(const std::string& sound, const char* operation) const {
    const auto found = mSounds.find(sound);
    if (found != mSounds.end()) return found->second.get();
    Report(operation, "This sound doesn't exist, use a valid name: " + sound);
    return nullptr;
}

// Only an unknown sound is logged. An id without a channel gives null silently, which the callers
// take as nothing to do.
SoundChannelPointer SoundManager::FindChannel(const std::string& sound, std::int32_t channel,
                                              const char* operation) const {
    const SoundObject* const object = FindSound(sound, operation);
    return object ? object->GetSoundChannelObject(channel) : nullptr;
}

// Gives a list of its own with shared pointers, so callers may free channels while they go through
// it, and each channel lives at least as long as the list.
std::vector<SoundChannelPointer> SoundManager::ChannelsOf(const std::string& category) const {
    std::vector<SoundChannelPointer> channels;
    for (const auto& [name, sound] : mSounds)
        if (category.empty() || sound->category == category)
            std::ranges::copy(sound->Channels(), std::back_inserter(channels));
    return channels;
}

// --- Channels ---

std::int32_t SoundManager::PlaySound(const std::string& sound, const PlayOptions& options) {
    SoundObject* const object = FindSound(sound, __func__);
    if (!object) return NO_CHANNEL;
    const auto channel = platform::Make<SoundChannelObject>();
    // The default is resolved before Snap, which would turn the -1 that stands for it into 0. The
    // sound's own volume is snapped here too, as Register stores it unchanged.
    channel->volumeWithoutTransformation =
        Snap(options.volume == DEFAULT_VOLUME ? object->defaultVolume : options.volume);
    channel->pan = options.pan;
    channel->position = options.start;
    channel->loops = options.loops < 0 ? FOREVER : options.loops;
    channel->onEnd = options.onEnd;
    // The id is given only after the output has opened, so a play that fails uses up no id and
    // leaves nothing to clean up.
    if (!Open(*object, channel)) return NO_CHANNEL;
    object->SetChannel(channel);
    return channel->id;
}

// Starts a channel, or lets it go on, as loud as its category is now.
bool SoundManager::Open(const SoundObject& sound, const SoundChannelPointer& channel) {
    // The channel to be opened is not in the count itself: a new one has not been filed yet, and
    // one that resumes is still marked as paused.
    if (ChannelCount() >= MAX_CHANNEL_NUMBER) {
        Report("CreateChannel", "Maximum number of channel attained. You must make some available.");
        return false;
    }
    const double length = sound.sound->Length();
    // Needed for channels that start after MuteAllSounds, which itself reaches only those that
    // exist when it is called.
    channel->isMuted = mMuted || IsCategoryMuted(sound.category);
    channel->volume = Mix(sound, channel->volumeWithoutTransformation);
    // A start beyond the end is moved to one millisecond before it, but never below 0: with a
    // length of 500, position 800 becomes 499, and with a length of 0 it becomes 0. A position
    // equal to the length is passed on unchanged.
    const auto output = Runtime::Current().sounds.Play(
        *sound.sound, {.start = length < channel->position ? std::max(length - 1, 0.0) : channel->position,
                       .plays = channel->loops,
                       .volume = channel->HeardVolume(),
                       .pan = channel->pan});
    if (!output) {
        Report("CreateChannel", "Zephyr failed to play sound " + sound.name);
        return false;
    }
    // The channel owns the output and the output holds this listener, so a shared pointer in it
    // would keep both alive for good. The weak one finds nothing once the channel is gone.
    output->AddEventListener(SoundChannel::COMPLETE, {this, [this, weak = std::weak_ptr(channel)] {
                                                          if (const auto ended = weak.lock())
                                                              OnChannelEnded(ended);
                                                      }});
    channel->output = output;
    channel->isPlaying = true;
    channel->isPaused = false;
    return true;
}

// The handler may play the next sound, which must get another id. Listeners may also stop this very sound.
void SoundManager::OnChannelEnded(const SoundChannelPointer& channel) {
    // A channel that was stopped in the meantime has no sound any more, and its end is not
    // reported.
    if (!channel->sound) return;
    // Copied, because a listener may remove the sound, and its name with it, before the handler is
    // called.
    const std::string sound = channel->sound->name;
    DispatchEvent(SoundEvent(SoundEvent::SOUND_COMPLETE, sound, channel->id));
    if (channel->sound) channel->onEnd(sound, channel->id);
    // Comes last, so the id stays taken while the listeners and the handler run. It does nothing
    // if one of them has already stopped the channel.
    Stop(*channel);
}

int SoundManager::ChannelCount() const {
    return static_cast<int>(std::ranges::count(ChannelsOf(""), false, &SoundChannelObject::isPaused));
}

void SoundManager::PauseSound(const std::string& sound, std::int32_t id) {
    if (const auto channel = FindChannel(sound, id, __func__)) Pause(*channel);
}

void SoundManager::PauseAllSounds(const std::string& category) {
    for (const auto& channel : ChannelsOf(category)) Pause(*channel);
}

// Notes where to go on before it stops the output. If three plays are left, loops becomes 3 and
// position 0, so the current repeat starts again. If one is left, loops becomes 0, which means a
// single play, and position is the place reached.
void SoundManager::Pause(SoundChannelObject& channel) {
    if (channel.isPaused) return;
    if (channel.loops > 1 && channel.loops != FOREVER) {
        const auto left = static_cast<std::int32_t>(channel.output->PlaysLeft());
        channel.loops = left > 1 ? left : 0;
    }
    channel.position = channel.loops > 1 ? 0 : channel.output->Position();
    channel.isPaused = true;
    channel.isPlaying = false;
    channel.output->Stop();
}

void SoundManager::ResumeSound(const std::string& sound, std::int32_t id) {
    if (const auto channel = FindChannel(sound, id, __func__)) Resume(channel);
}

void SoundManager::ResumeAllSound(const std::string& category) {
    for (const auto& channel : ChannelsOf(category)) Resume(channel);
}

// A channel that can't be opened again, for instance because the limit is reached, is freed, and
// its id with it. One that isn't paused is left alone.
void SoundManager::Resume(const SoundChannelPointer& channel) {
    if (channel->isPaused && !Open(*channel->sound, channel)) Stop(*channel);
}

void SoundManager::StopSound(const std::string& sound, std::int32_t id) {
    const SoundObject* const object = FindSound(sound, __func__);
    if (!object) return;
    // Channels gives a copy of the list, so freeing a slot does not disturb the loop. An id that
    // no channel has matches nothing and is not logged.
    for (const auto& channel : object->Channels())
        if (id == ALL_CHANNEL || id == channel->id) Stop(*channel);
}

void SoundManager::StopAllSounds(const std::string& category) {
    for (const auto& channel : ChannelsOf(category)) Stop(*channel);
}

// May be called again for a channel that has ended. Freeing can destroy the channel, so a caller
// that uses it afterwards must hold a shared pointer to it.
void SoundManager::Stop(SoundChannelObject& channel) {
    if (channel.sound) channel.sound->FreeChannel(channel);
}

bool SoundManager::IsSoundPlaying(const std::string& sound, std::int32_t id) const {
    const auto channel = FindChannel(sound, id, __func__);
    return channel && channel->isPlaying;
}

bool SoundManager::IsSoundPaused(const std::string& sound, std::int32_t id) const {
    const auto channel = FindChannel(sound, id, __func__);
    return channel && channel->isPaused;
}

double SoundManager::GetSoundPosition(const std::string& sound, std::int32_t id) const {
    const auto channel = FindChannel(sound, id, __func__);
    return channel ? channel->output->Position() : 0;
}

// Gives the number set at the start, or what was left at the latest pause; it doesn't count down
// during play. 0 means a single play, but also that there is no such channel.
std::int32_t SoundManager::GetSoundLoop(const std::string& sound, std::int32_t id) const {
    const auto channel = FindChannel(sound, id, __func__);
    return channel ? channel->loops : 0;
}

// --- Levels ---

double SoundManager::Mix(const SoundObject& sound, double volume) const {
    // A category without an entry counts as 1. With a channel at 0.5, its category at 0.4 and the
    // master at 0.5, the result is 0.1.
    const auto category = mCategories.find(sound.category);
    return volume * (category == mCategories.end() ? 1 : category->second) * mMasterVolume;
}

void SoundManager::SetSoundVolume(const std::string& sound, std::int32_t id, double volume) {
    SoundObject* const object = FindSound(sound, __func__);
    if (!object) return;
    // Resolved before Snap for the same reason as in PlaySound. With ALL_CHANNEL the result also
    // becomes the sound's own volume, which later plays start from.
    volume = Snap(volume == DEFAULT_VOLUME ? object->defaultVolume : volume);
    if (id == ALL_CHANNEL) object->defaultVolume = volume;
    for (const auto& channel : object->Channels())
        if (id == ALL_CHANNEL || id == channel->id) SetVolume(*channel, volume);
}

// Keeps the channel's own volume apart from the mixed one, so that the mix can be worked out anew
// when another factor changes. The channel must not have ended, as Mix needs its sound.
void SoundManager::SetVolume(SoundChannelObject& channel, double volume) const {
    channel.volumeWithoutTransformation = Snap(volume);
    channel.volume = Mix(*channel.sound, channel.volumeWithoutTransformation);
    channel.Update();
}

double SoundManager::GetSoundVolume(const std::string& sound, std::int32_t id) const {
    const SoundObject* const object = FindSound(sound, __func__);
    if (!object) return 0;
    if (id == ALL_CHANNEL) return object->defaultVolume;
    const auto channel = object->GetSoundChannelObject(id);
    return channel ? channel->volume : 0;
}

double SoundManager::GetSoundVolumeWithoutTransformation(const std::string& sound, std::int32_t id) const {
    const auto channel = FindChannel(sound, id, __func__);
    return channel ? channel->volumeWithoutTransformation : 0;
}

void SoundManager::SetSoundPan(const std::string& sound, std::int32_t id, double pan) {
    if (const auto channel = FindChannel(sound, id, __func__)) SetPan(*channel, pan);
}

void SoundManager::SetPan(SoundChannelObject& channel, double pan) {
    // Close to the middle it snaps to it, and values outside the range are cut: 0.005 gives 0, and
    // -1.5 gives -1.
    channel.pan = std::abs(pan) < 0.01 ? 0 : std::clamp(pan, -1.0, 1.0);
    channel.Update();
}

double SoundManager::GetSoundPan(const std::string& sound, std::int32_t id) const {
    const auto channel = FindChannel(sound, id, __func__);
    return channel ? channel->pan : 0;
}

void SoundManager::FadeSound(const std::string& sound, std::int32_t id, double volume, double pan,
                             double seconds, bool stopAtEnd) {
    const auto channel = FindChannel(sound, id, __func__);
    if (!channel) return;
    // Nobody would hear the way there, so the end levels are set at once, without a tween and
    // without fade events.
    if (channel->isMuted) {
        SetVolume(*channel, volume);
        SetPan(*channel, pan);
        if (stopAtEnd) Stop(*channel);
        return;
    }
    if (stopAtEnd) {
        // From here on IsSoundPlaying says false, although the channel is heard until the fade is
        // over.
        channel->isPlaying = false;
        // The list is taken out of the channel first, because OnFadeComplete erases from it and
        // Stop clears it, which would break a loop over the list itself. Each older fade is
        // finished at the level it has reached, not at its target.
        for (const auto& fade : std::exchange(channel->fades, {})) {
            platform::tween::Stop(fade);
            OnFadeUpdate(*fade);
            OnFadeComplete(*fade);
        }
        // An older fade that stops its channel has just done so, and a listener may have too.
        // There is then nothing left to fade.
        if (!channel->sound) return;
    }

    const auto fade = platform::Make<SoundFade>();
    fade->channel = channel;
    fade->stopsAtEnd = stopAtEnd;
    // No tween is needed: the target is applied at once, and only FADE_COMPLETE is sent, without
    // FADE_UPDATE.
    if (seconds <= 0) {
        fade->volume = volume;
        fade->pan = pan;
        return OnFadeComplete(*fade);
    }
    // Starts from the channel's own volume, since SetVolume applies the other factors at each
    // step. With an own volume of 0.8 and a category at 0.5, 0.4 is heard; a fade starting from
    // that 0.4 would drop to 0.2 at its first step.
    fade->volume = channel->volumeWithoutTransformation;
    fade->pan = channel->pan;
    // The channel owns its fades, and they point back weakly, so neither keeps the other alive.
    // The callbacks below hold only a plain reference to the fade and must not run once it is
    // gone.
    channel->fades.push_back(fade);
    static constexpr auto VOLUME = platform::tween::MakeProperty<&SoundFade::volume>();
    static constexpr auto PAN = platform::tween::MakeProperty<&SoundFade::pan>();
    platform::tween::To(fade, seconds, {{VOLUME, volume}, {PAN, pan}},
                        {.onUpdate = {this, [this, &fade = *fade] { OnFadeUpdate(fade); }},
                         .onComplete = {this, [this, &fade = *fade] { OnFadeComplete(fade); }}});
}

void SoundManager::OnFadeUpdate(const SoundFade& fade) {
    const auto channel = fade.channel.lock();
    // The channel may have ended while the fade was under way.
    if (!channel || !channel->sound) return;
    SetVolume(*channel, fade.volume);
    SetPan(*channel, fade.pan);
    DispatchEvent(SoundEvent(SoundEvent::FADE_UPDATE, channel->sound->name, channel->id));
}

void SoundManager::OnFadeComplete(const SoundFade& fade) {
    const auto channel = fade.channel.lock();
    if (!channel || !channel->sound) return;
    // Copied because Stop sets the channel's sound to null, while the event below still needs the
    // name.
    const std::string sound = channel->sound->name;
    if (fade.stopsAtEnd) {
        Stop(*channel);
    } else {
        // Rounds the end levels to two decimals, which removes small remainders of the tween:
        // 0.4567 becomes 45.67, then 46, then 0.46.
        const auto round = [](double level) { return platform::RoundHalfUp(level * 100) / 100; };
        SetVolume(*channel, round(fade.volume));
        SetPan(*channel, round(fade.pan));
        // This may destroy the fade, so it must not be used after this line.
        std::erase_if(channel->fades, [&](const auto& other) { return other.get() == &fade; });
    }
    DispatchEvent(SoundEvent(SoundEvent::FADE_COMPLETE, sound, channel->id));
}

void SoundManager::MuteSound(const std::string& sound, std::int32_t id) {
    if (const auto channel = FindChannel(sound, id, __func__)) SetMuted(*channel, true);
}

void SoundManager::UnmuteSound(const std::string& sound, std::int32_t id) {
    if (const auto channel = FindChannel(sound, id, __func__)) SetMuted(*channel, false);
}

// The volumes stay untouched, as HeardVolume gives 0 for a muted channel. Unmuting therefore
// brings back the current level, with any change made in the meantime.
void SoundManager::SetMuted(SoundChannelObject& channel, bool isMuted) {
    channel.isMuted = isMuted;
    channel.Update();
}

bool SoundManager::IsSoundMuted(const std::string& sound, std::int32_t id) const {
    const auto channel = FindChannel(sound, id, __func__);
    return channel && channel->isMuted;
}

// Mutes the channels that exist, then notes the state for those that Open starts later. The
// category needs no entry in mCategories for this.
void SoundManager::MuteAllSounds(const std::string& category) {
    for (const auto& channel : ChannelsOf(category)) SetMuted(*channel, true);
    if (category.empty())
        mMuted = true;
    else
        mMutedCategories.insert(category);
}

// While everything is muted, unmuting one category lets its present channels be heard, but new
// ones still start muted because mMuted stays set.
void SoundManager::UnmuteAllSounds(const std::string& category) {
    for (const auto& channel : ChannelsOf(category)) SetMuted(*channel, false);
    if (category.empty())
        mMuted = false;
    else
        mMutedCategories.erase(category);
}

void SoundManager::SetMasterVolume(double volume) {
    mMasterVolume = Snap(volume);
    // Sets each channel to the own volume it already has, just to have the mix worked out with the
    // new master volume. Paused channels are included.
    for (const auto& channel : ChannelsOf("")) SetVolume(*channel, channel->volumeWithoutTransformation);
}

// --- Categories ---

bool SoundManager::CreateCategory(const std::string& category, double volume) {
    // An existing category keeps its volume, as emplace changes nothing then.
    return mCategories.emplace(category, volume).second;
}

void SoundManager::RemoveCategory(const std::string& category) {
    if (category == DEFAULT_SOUND_CATEGORY)
        return Report(__func__, "You cannot remove the Default category.");
    // An unknown category is passed over without a log line.
    if (mCategories.erase(category) == 0) return;
    for (const auto& [name, sound] : mSounds)
        if (sound->category == category) sound->category = DEFAULT_SOUND_CATEGORY;
}

void SoundManager::SetCategoryOfSound(const std::string& sound, const std::string& category) {
    SoundObject* const object = FindSound(sound, __func__);
    if (!object) return;
    // Makes sure that the category has an entry; a new one gets volume 1, which leaves the mix
    // unchanged.
    if (CreateCategory(category))
        Report(__func__,
               "The category '" + category + "' didn't exist and had to be created for the sound " + sound,
               Log::WARNING);
    object->category = category;
}

std::string SoundManager::GetSoundCategory(const std::string& sound) const {
    const SoundObject* const object = FindSound(sound, __func__);
    return object ? object->category : "";
}

void SoundManager::SetCategoryVolume(const std::string& category, double volume, bool updateSounds) {
    const auto known = mCategories.find(category);
    if (known == mCategories.end()) return Report(__func__, "The category you want is inexistent.");
    // Stored before the sounds are updated, because Mix reads it from the map.
    known->second = Snap(volume);
    if (!updateSounds) return;
    for (const auto& [name, sound] : mSounds)
        if (sound->category == category) SetSoundVolume(name);
}

double SoundManager::GetCategoryVolume(const std::string& category) const {
    const auto known = mCategories.find(category);
    if (known != mCategories.end()) return known->second;
    Report(__func__, "The category you want is inexistent.");
    // An unknown category is reported as 0 here, although Mix counts it as 1.
    return 0;
}

}  // namespace tovra
