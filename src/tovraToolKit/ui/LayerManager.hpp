// Layers that lie one over the other: what is put into them always stacks in the same order. There are
// thirteen, and further ones can be added.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/display/DisplayContainer.hpp"

namespace tovra {

// The layers from the lowest up. Further ones follow as they are added.
enum class ELayer : std::size_t {
    BACKGROUND,
    WORLD,
    LIGHT,
    CHAT,
    HUD,
    PAUSE,
    LOADING,
    DIALOG,
    TRANSITION,
    MODULE_TESTER,
    CONSOLE,
    FPS_COUTER,
    CURSOR,
};

class LayerManager : public platform::DisplayContainer {
public:
    // The layers on the stage, which are put there when they are first used.
    static LayerManager& GetInstance();

    ELayer AddLayer(const std::string& name, std::int32_t priority, bool takesTouches = true);
    bool LayerExists(ELayer layer) const { return Index(layer) < mLayers.size(); }
    platform::DisplayContainer& GetLayer(ELayer layer) const { return *mLayers[Index(layer)].container; }

    // Layers of a higher priority lie on top. Among equals, the one added later does, unless
    // `SetOlderLayersOnTop` says otherwise.
    void SetPriority(ELayer layer, std::int32_t priority);
    bool OlderLayersOnTop() const { return mOldestLayersOnTop; }
    void SetOlderLayersOnTop(bool olderLayersOnTop);
    // From the lowest up.
    std::vector<ELayer> GetSortedLayerList(bool olderOnTop = false) const;

protected:
    void OnCreated() override;

private:
    static constexpr std::size_t Index(ELayer layer) { return static_cast<std::size_t>(layer); }

    void SortLayers();

    struct Layer {
        std::int32_t priority;
        std::shared_ptr<platform::DisplayContainer> container;
    };
    std::vector<Layer> mLayers;  // as they were added
    bool mOldestLayersOnTop = false;
};

}  // namespace tovra
