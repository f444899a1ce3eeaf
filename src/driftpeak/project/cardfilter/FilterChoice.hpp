// The filters that the player has chosen for the lists of the open screen. Whoever opens the filter screen
// clears them when it is left.
#pragma once

#include <vector>

#include "driftpeak/project/cardfilter/EContextMenu.hpp"

namespace driftpeak::project {

struct FilterChoice {
    static constexpr std::size_t MAX_FILTERS = 3;

    std::vector<const SubMenuItem*> currentFilterList;  // each from another category, the oldest first
    bool myCardOnly = true;  // lists only the player's own cards, when they build a deck

    void Clear() { *this = {}; }
    static FilterChoice& GetInstance() {
        static FilterChoice choice;
        return choice;
    }
};

// What the filter screen is opened with: which cards it counts.
struct FilterModuleData {
    bool showsMyCardOnly = true;  // lets the player choose whether only their own cards count
    bool ignoresBackorder = false;
    // Used only if `showsMyCardOnly` is false. The screen tells how many cards fit the filters: of those that
    // the player has, or of those that recipes make. If both are false, it counts all cards.
    bool countsInventory = false;
    bool countsCrafting = false;
};

}  // namespace driftpeak::project
