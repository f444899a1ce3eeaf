// The saved states of a duel: what a replay goes through, and where a trial returns to.
#pragma once

#include <vector>

#include "driftpeak/duel/DuelState.hpp"

namespace driftpeak::duel {

class MementoBO {
public:
    explicit MementoBO(DuelState& state) : mState(state) {}

    // Gives the index of the saved state, which holds until the list is cleared.
    int SaveState();
    // An index without a saved state changes nothing.
    void RevertToState(int index);
    void ClearSavedStateList() { mCount = 0; }

private:
    DuelState& mState;
    std::vector<DuelState> mSavedStates;  // those past the count are kept for their memory
    int mCount = 0;
};

}  // namespace driftpeak::duel
