// The cards that one side of a duel has lost.
#pragma once

#include <vector>

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct GraveyardPopupData : PopupData {
    using Read = platform::Callback<void(std::vector<std::int32_t>& cardTemplateIds)>;
    // Takes what fills in the ids of the card templates, the oldest first. It is called when the popup
    // appears, as the duel may have gone on until then.
    explicit GraveyardPopupData(Read cards) : read(std::move(cards)) {}

    const Read read;
};

}  // namespace driftpeak::project
