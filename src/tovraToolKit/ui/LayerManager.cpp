#include "tovraToolKit/ui/LayerManager.hpp"

#include <algorithm>
#include <vector>

#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"

namespace tovra {

namespace {

struct Row {
    const char* name;
    std::int32_t priority;
    bool takesTouches;
};
constexpr Row ROWS[] = {
    {"Background", INT32_MIN, true},
    {"World", INT32_MIN + 1, true},
    {"Light", INT32_MIN + 2, false},
    {"Chat", 0, true},
    {"Hud", 1, true},
    {"Pause", 2, true},
    {"Loading", 3, false},
    {"Dialog", 4, true},
    {"Transition", 5, false},
    {"ModuleTester", INT32_MAX - 3, true},
    {"Console", INT32_MAX - 2, false},
    {"FpsCounter", INT32_MAX - 1, false},
    {"Cursor", INT32_MAX, false},
};

}  // namespace

LayerManager& LayerManager::GetInstance() {
    constexpr const char* NAME = "LayerManager";
    platform::Stage& stage = platform::Runtime::Current().stage;
    platform::DisplayPointer layers = stage.GetChildByName(NAME);
    if (!layers) {
        layers = stage.AddChild(platform::Make<LayerManager>());
        layers->SetName(NAME);
    }
    return dynamic_cast<LayerManager&>(*layers);
}

void LayerManager::OnCreated() {
    DisplayContainer::OnCreated();
    static_assert(std::size(ROWS) == COUNT);
    for (std::size_t i = 0; i < COUNT; ++i) {
        mLayers[i] = {ROWS[i].priority, AddChild(platform::Make<platform::DisplayContainer>())};
        mLayers[i].container->SetName(ROWS[i].name);
        mLayers[i].container->SetTouchable(ROWS[i].takesTouches);
    }
}

void LayerManager::SetPriority(ELayer layer, std::int32_t priority) {
    mLayers[Index(layer)].priority = priority;
    SortLayers();
}

void LayerManager::SetOlderLayersOnTop(bool olderLayersOnTop) {
    mOldestLayersOnTop = olderLayersOnTop;
    SortLayers();
}

void LayerManager::SortLayers() {
    std::vector<Layer> sorted(mLayers.begin(), mLayers.end());
    if (mOldestLayersOnTop) std::ranges::reverse(sorted);
    std::ranges::stable_sort(sorted, {}, &Layer::priority);
    for (std::size_t i = 0; i < sorted.size(); ++i) SetChildIndex(sorted[i].container.get(), i);
}

}  // namespace tovra
