// The base of popups that sell something over the whole screen, with a bar along the top. They place what
// they add from the stage's corner.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

class FullScreenPopup : public Popup {
protected:
    static constexpr double MARGIN = 16;

    using Popup::Popup;

    // Draw this first. Nothing is seen before its picture is there.
    void AddFullBackground();
    // Adds the title and the way out. Players who came from somewhere else also get a way back.
    void AddBar(std::string title, bool hasWayBack, const platform::Callback<void()>& onLeave);
};

}  // namespace driftpeak::popup
