// The pictures of scenes. Those of the scene before the last one stay too, so that the way back is quick.
#pragma once

#include "mobile/asset/ExternalAssetManager.hpp"
#include "mobile/util/OneInstance.hpp"

namespace scrolling {

class ScrollingAssetManager : public mobile::ExternalAssetManager,
                              public mobile::OneInstance<ScrollingAssetManager> {
public:
    // Nothing in a scene is drawn much smaller than it is.
    ScrollingAssetManager() { Textures().KeepSmallerCopies(false); }

    // Takes all atlases of a scene, and loads those that are not here yet. The handler is called before this
    // returns if there are none. It takes false if one can't be loaded; that one is tried again next time.
    void LoadScene(const Names& names, const platform::Callback<void(bool isComplete)>& onLoaded);
    // For screens that need the room, and lead back to the last scene alone.
    void KeepLastScene() { KeepScenes(1); }

private:
    Names Missing(Names names) const;
    // Gives up what only older scenes show.
    void KeepScenes(std::size_t count);

    std::vector<Names> mScenes;  // the newest comes last
};

}  // namespace scrolling
