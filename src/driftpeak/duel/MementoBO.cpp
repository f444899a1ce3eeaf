#include "driftpeak/duel/MementoBO.hpp"

namespace driftpeak::duel {

namespace {

// While a round is computed, a resurrected card still lies in the graveyard. It leaves with the replay.
void ReturnResurrectedToDeck(PlayerState& player) {
    for (const CardIndex card : player.resurrected) {
        std::erase(player.graveyard, card);
        player.deck.push_back(card);
    }
    player.resurrected.clear();
}

}  // namespace

int MementoBO::SaveState() {
    if (static_cast<std::size_t>(mCount) == mSavedStates.size()) mSavedStates.emplace_back();
    mSavedStates[static_cast<std::size_t>(mCount)] = mState;
    return mCount++;
}

void MementoBO::RevertToState(int index) {
    if (index < 0 || index >= mCount) return;
    mState = mSavedStates[static_cast<std::size_t>(index)];
    for (PlayerState& player : mState.players) ReturnResurrectedToDeck(player);
}

}  // namespace driftpeak::duel
