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
    // Nothing changes if the index has no saved state.
    void RevertToState(int index);
    void ClearSavedStateList() { mCount = 0; }

private:
    DuelState& mState;
    std::vector<DuelState> mSavedStates;  // states beyond the count are kept to reuse their memory
    int mCount = 0;
};

}  // namespace driftpeak::duel
