// The pictures of scenes. They stay for the whole run, so that a scene that was seen before opens at once.
#pragma once

#include "mobile/asset/ExternalAssetManager.hpp"
#include "mobile/util/OneInstance.hpp"

namespace scrolling {

class ScrollingAssetManager : public mobile::ExternalAssetManager,
                              public mobile::OneInstance<ScrollingAssetManager> {
public:
    // Loads the atlases that are not here yet. The handler is called before this returns if there are none.
    // It takes false if one can't be loaded; that one is tried again next time.
    void LoadMissing(const Names& names, const platform::Callback<void(bool isComplete)>& onLoaded);

private:
    Names Missing(Names names) const;
};

}  // namespace scrolling
