// Keeps one widget of each class, and loads them one after the other:
//
//     auto& widgets = WidgetManager::GetInstance();
//     widgets.AddWidget<Compass>(*screen);
//     widgets.InitAllWidgets();
//
// They are updated with each avatar of the isometric world.
#pragma once

#include <concepts>
#include <map>
#include <typeindex>

#include "framework/world/widget/IWidget.hpp"

namespace framework {

class WidgetEvent : public platform::Event {
public:
    static constexpr platform::EventType ON_WIDGET_LOADED = "ON_WIDGET_LOADED";
    // The last widget is loaded, too.
    static constexpr platform::EventType ON_WIDGET_INIT_DONE = "ON_WIDGET_INIT_DONE";

    WidgetEvent(platform::EventType type, WidgetPointer widget)
        : Event(type), loadedWidget(std::move(widget)) {}
    const WidgetPointer loadedWidget;
};

class WidgetManager : public platform::EventDispatcher, public platform::IDisposable {
public:
    static WidgetManager& GetInstance();

    // Makes a widget, and puts it on top of the parent's children. If there is one of this class already,
    // nothing changes.
    template <std::derived_from<IWidget> Widget>
    void AddWidget(platform::DisplayContainer& parent) {
        if (mWidgets.contains(typeid(Widget))) return;
        ++mWidgetToInit;
        mWidgets[typeid(Widget)] = parent.AddChild(platform::Make<Widget>());
    }
    template <std::derived_from<IWidget> Widget>
    void RemoveWidget() {
        if (const auto removed = mWidgets.extract(typeid(Widget))) removed.mapped()->Discard();
    }
    // Null if there is no widget of this class.
    template <std::derived_from<IWidget> Widget>
    std::shared_ptr<Widget> GetWidget() const {
        const auto found = mWidgets.find(typeid(Widget));
        return found == mWidgets.end() ? nullptr : std::static_pointer_cast<Widget>(found->second);
    }
    // All widgets, by their classes.
    const std::map<std::type_index, WidgetPointer>& GetWidgetsList() const { return mWidgets; }

    // Starts the widget of one class, if there is one.
    template <std::derived_from<IWidget> Widget>
    void InitWidget() {
        if (const auto widget = GetWidget<Widget>()) widget->Init();
    }
    // Starts the first widget that isn't loaded yet. The others follow, each when the one before is done.
    void InitAllWidgets();
    // Called by a widget when its movie is loaded, or can't be had.
    void ResourceInitDone(const WidgetPointer& widget);
    std::int32_t UninitiatedWidgetCount() const { return mWidgetToInit; }

    void UpdateWidget();
    void Dispose() override;

private:
    std::map<std::type_index, WidgetPointer> mWidgets;
    std::int32_t mWidgetToInit = 0;
};

}  // namespace framework
