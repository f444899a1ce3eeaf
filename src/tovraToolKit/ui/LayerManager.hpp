// Thirteen layers, one over the other: what is put into them always stacks in the same order.
#pragma once

#include <array>
#include <cstdint>

#include "platform/display/DisplayContainer.hpp"

namespace tovra {

// The layers from the lowest up.
enum class ELayer {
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

    platform::DisplayContainer& GetLayer(ELayer layer) const { return *mLayers[Index(layer)].container; }

    // Layers of a higher priority lie on top. Among equals, the one declared later does, unless
    // `SetOlderLayersOnTop` says otherwise.
    void SetPriority(ELayer layer, std::int32_t priority);
    void SetOlderLayersOnTop(bool olderLayersOnTop);

protected:
    void OnCreated() override;

private:
    static constexpr std::size_t COUNT = 13;
    static constexpr std::size_t Index(ELayer layer) { return static_cast<std::size_t>(layer); }

    void SortLayers();

    struct Layer {
        std::int32_t priority;
        std::shared_ptr<platform::DisplayContainer> container;
    };
    std::array<Layer, COUNT> mLayers;
    bool mOldestLayersOnTop = false;
};

}  // namespace tovra
