// The pictures of scenes. They stay for the whole run, so that a scene that was seen before opens at once.
#pragma once

#include "mobile/asset/ExternalAssetManager.hpp"
#include "mobile/util/OneInstance.hpp"

namespace scrolling {

class ScrollingAssetManager : public mobile::ExternalAssetManager,
                              public mobile::OneInstance<ScrollingAssetManager> {
public:
    // Those that are missing: at once when all are there. What could not be loaded is tried again next time.
    void LoadMissing(Names names, platform::Callback<void()> onLoaded);
};

}  // namespace scrolling
