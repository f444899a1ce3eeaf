#include "driftpeak/duel/MementoBO.hpp"

namespace driftpeak::duel {

namespace {

// While a round is computed, a resurrected card still lies in the graveyard. It leaves with the replay.
// There, one copy is as good as another: the devices of a live duel may not draw the same.
void ReturnResurrectedToDeck(DuelState& state) {
    for (PlayerState& player : state.players) {
        for (const CardIndex card : player.resurrected) {
            std::erase(player.graveyard, card);
            player.deck.push_back(card);
            state[card].attackPower = state[card].definition->attack;
        }
        player.resurrected.clear();
    }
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
    ReturnResurrectedToDeck(mState);
}

}  // namespace driftpeak::duel
