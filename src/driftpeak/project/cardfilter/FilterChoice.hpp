// The filters that the player has chosen for the lists of the open screen. Whoever opens the filter screen
// clears them when it is left.
#pragma once

#include <vector>

#include "driftpeak/project/cardfilter/EContextMenu.hpp"

namespace driftpeak::project {

struct FilterChoice {
    static constexpr std::size_t MAX_FILTERS = 3;

    std::vector<const SubMenuItem*> currentFilterList;  // of different categories, the oldest first
    bool myCardOnly = true;                             // for who builds a deck

    void Clear() { *this = {}; }
    static FilterChoice& GetInstance() {
        static FilterChoice choice;
        return choice;
    }
};

// What the filter screen is opened with: which cards it counts.
struct FilterModuleData {
    bool showsMyCardOnly = true;  // lets the player choose whether only his cards count
    bool ignoresBackorder = false;
    // Without that choice, all cards count, or else:
    bool countsInventory = false;
    bool countsCrafting = false;  // what recipes produce
};

}  // namespace driftpeak::project
