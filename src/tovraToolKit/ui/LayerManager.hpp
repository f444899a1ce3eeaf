// Thirteen layers, one over the other: what is put into them always stacks in the same order.
#pragma once

#include <array>
#include <cstdint>

#include "platform/display/DisplayContainer.hpp"

namespace tovra {

// From the lowest up.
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
    platform::DisplayContainer& GetLayer(ELayer layer) const { return *mLayers[Index(layer)].container; }

    // Higher ones lie on top; among equals, the one declared later, or the other way round.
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
