// The base of popups that sell something over the whole screen, with a bar along the top. They place what
// they add from the stage's corner.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

class FullScreenPopup : public Popup {
protected:
    static constexpr double MARGIN = 16;

    using Popup::Popup;

    // The first thing that is drawn. Nothing is seen before it is there.
    void AddFullBackground();
    // The title, the way out, and for who came from somewhere the way back.
    void AddBar(std::string title, bool hasWayBack, const platform::Callback<void()>& onLeave);
};

}  // namespace driftpeak::popup
