/*
 * Init swaps the songs if need be and notes it in a flag, by which Dispose knows whether to swap
 * them back; sound effects go straight to the sound manager.
 */
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::screen::cardgame {

using project::ESongCategory;
using project::SoundManagerVEX;

void SoundHandler::Init() {
    constexpr ESongCategory SONGS[] = {ESongCategory::MAPS_1_TO_8, ESongCategory::MAPS_9_TO_16,
                                       ESongCategory::MAPS_17_TO_24};
    auto* const sounds = common::FindManager<SoundManagerVEX>();
    if (!sounds || sounds->CurrentCategory() != ESongCategory::WORLD_MAP) return;
    mIsFromWorldMap = true;
    // Both bounds are inclusive, hence the - 1: three categories give an index from 0 to 2.
    sounds->SetSongCategory(SONGS[tovra::Random().IntegerInclusive(0, std::size(SONGS) - 1)]);
}

void SoundHandler::PlaySFX(ESoundEffects effect) { SoundManagerVEX::Play(effect); }

void SoundHandler::Dispose() {
    auto* const sounds = common::FindManager<SoundManagerVEX>();
    // The exchange clears the flag, so a second call does not set the songs again.
    if (sounds && std::exchange(mIsFromWorldMap, false)) sounds->SetSongCategory(ESongCategory::WORLD_MAP);
    AbstractHandler::Dispose();
}

}  // namespace driftpeak::screen::cardgame
