/*
 * Loads widgets one at a time: InitAllWidgets starts one, and its call of ResourceInitDone starts
 * the next, until the count runs out.
 */
#include "framework/world/widget/WidgetManager.hpp"

#include <algorithm>
#include <ranges>

namespace framework {

WidgetManager& WidgetManager::GetInstance() {
    static const auto instance = platform::Make<WidgetManager>();
    return *instance;
}

void WidgetManager::InitAllWidgets() {
    const auto next =
        std::ranges::find_if(mWidgets, [](const auto& entry) { return !entry.second->IsInit(); });
    // The copied pointer keeps the widget alive even if it is removed from the map during Init.
    if (next != mWidgets.end()) WidgetPointer(next->second)->Init();
}

void WidgetManager::ResourceInitDone(const WidgetPointer& widget) {
    // With two widgets added, the count goes from 2 to 1 to 0, and the second is the last.
    const bool isLast = --mWidgetToInit <= 0;
    DispatchEvent(WidgetEvent(WidgetEvent::ON_WIDGET_LOADED, widget));
    if (isLast)
        DispatchEvent(WidgetEvent(WidgetEvent::ON_WIDGET_INIT_DONE, widget));
    else
        InitAllWidgets();
}

void WidgetManager::UpdateWidget() {
    // Walks a copy, so that an update may add or remove widgets.
    for (const auto& widget : std::map(mWidgets) | std::views::values) widget->Update();
}

void WidgetManager::Dispose() {
    for (const auto& widget : std::exchange(mWidgets, {}) | std::views::values) widget->Discard();
}

}  // namespace framework
