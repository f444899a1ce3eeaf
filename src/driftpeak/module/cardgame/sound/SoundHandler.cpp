#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"

#include "platform/Runtime.hpp"
#include "platform/sound/Sounds.hpp"

namespace driftpeak::screen::cardgame {

void SoundHandler::PlaySFX(ESoundEffects effect) {
    platform::Sounds& sounds = platform::Runtime::Current().sounds;
    const auto [entry, isNew] = mSounds.try_emplace(effect);
    if (isNew)
        entry->second = sounds.Open(platform::Folder::APPLICATION,
                                    "sound/" + std::string(common::GetById(effect)->enumName) + ".ogg");
    if (entry->second) sounds.Play(*entry->second);
}

}  // namespace driftpeak::screen::cardgame
