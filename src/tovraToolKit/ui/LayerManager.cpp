/*
 * Builds a container with one child container per layer and keeps the child order in step with the
 * layers' priorities. The first GetInstance puts it on the stage, under a name by which later
 * calls find it again. An ELayer is a position in mLayers, which stays in order of adding;
 * SortLayers changes only the child indexes.
 */
#include "tovraToolKit/ui/LayerManager.hpp"

#include <algorithm>

#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"

namespace tovra {

namespace {

struct Row {
    const char* name;
    std::int32_t priority;
    bool takesTouches;
};
// The rows must stand in the order of ELayer, as OnCreated adds them one by one and AddLayer
// numbers them by position: "Hud", at position 4, has to be ELayer::HUD.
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
    for (const Row& row : ROWS) AddLayer(row.name, row.priority, row.takesTouches);
}

ELayer LayerManager::AddLayer(const std::string& name, std::int32_t priority, bool takesTouches) {
    const auto container = AddChild(platform::Make<platform::DisplayContainer>());
    container->SetName(name);
    container->SetTouchable(takesTouches);
    mLayers.push_back({priority, container});
    SortLayers();
    return static_cast<ELayer>(mLayers.size() - 1);
}

void LayerManager::SetPriority(ELayer layer, std::int32_t priority) {
    mLayers[Index(layer)].priority = priority;
    SortLayers();
}

void LayerManager::SetOlderLayersOnTop(bool olderLayersOnTop) {
    mOldestLayersOnTop = olderLayersOnTop;
    SortLayers();
}

std::vector<ELayer> LayerManager::GetSortedLayerList(bool olderOnTop) const {
    std::vector<ELayer> sorted;
    for (std::size_t i = 0; i < mLayers.size(); ++i) sorted.push_back(static_cast<ELayer>(i));
    // The sort is stable, so equal priorities keep the order they have here: with layers 13 and 14
    // added at priority 4, the order 14, 13, 7 leaves the dialog layer, 7, on top of both.
    if (olderOnTop) std::ranges::reverse(sorted);
    std::ranges::stable_sort(sorted, {}, [this](ELayer layer) { return mLayers[Index(layer)].priority; });
    return sorted;
}

// What else lies in here stays above all layers.
void LayerManager::SortLayers() {
    std::size_t index = 0;
    for (const ELayer layer : GetSortedLayerList(mOldestLayersOnTop))
        SetChildIndex(&GetLayer(layer), index++);
}

}  // namespace tovra
