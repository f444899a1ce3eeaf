/*
 * Registers widgets by their type, loads their movies one after the other, and then updates and
 * removes them. A movie that is missing, or a widget that is removed while it loads, must not stop
 * the queue. The manager is a shared instance, so the test ends by disposing of it.
 */
#include "framework/world/widget/WidgetManager.hpp"

#include <gmock/gmock.h>

#include "framework/world/widget/AbstractWidget.hpp"
#include "support/Movie.hpp"
#include "support/RegistryScope.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace framework {
namespace {

using testing::ElementsAre;

// Each number makes a type of its own, which is what the manager tells widgets apart by.
template <int Number>
struct Dial : AbstractWidget {
    Dial() : AbstractWidget("dials/" + std::to_string(Number) + ".qmv") {}
    void Activate() override {
        // The resource is null when the movie couldn't be loaded.
        if (Resource()) WidgetUI().AddChild(Resource());
        AbstractWidget::Activate();
    }
    void Update() override { ++updates; }
    int updates = 0;
};

TEST(WidgetManager, LoadsOneWidgetAfterTheOther) {
    test::TestRuntime runtime;
    const test::RegistryScope registry;
    common::ManagerA::LoaderManager.Set(platform::Make<tovra::Loader>());
    WriteMovie(runtime, "dials/1.qmv", {{"needle", test::RED}});
    WidgetManager& widgets = WidgetManager::GetInstance();
    widgets.AddWidget<Dial<1>>(*runtime.stage);
    widgets.AddWidget<Dial<2>>(*runtime.stage);  // its movie is missing
    // A type that is already there isn't added again, so two widgets are waiting.
    widgets.AddWidget<Dial<1>>(*runtime.stage);
    EXPECT_EQ(widgets.UninitiatedWidgetCount(), 2);
    std::vector<std::string> events;
    for (const auto type : {WidgetEvent::ON_WIDGET_LOADED, WidgetEvent::ON_WIDGET_INIT_DONE})
        widgets.AddEventListener(type, [&](WidgetEvent& event) { events.emplace_back(event.Type().Text()); });
    widgets.InitAllWidgets();
    runtime.RunUntil([&] { return widgets.UninitiatedWidgetCount() == 0; });
    // The missing movie counts as loaded too, or the final event would never come.
    EXPECT_THAT(events, ElementsAre("ON_WIDGET_LOADED", "ON_WIDGET_LOADED", "ON_WIDGET_INIT_DONE"));

    const auto dial = widgets.GetWidget<Dial<1>>();
    dial->Activate();
    EXPECT_TRUE(dial->IsActive());
    EXPECT_EQ(dial->GetBounds(runtime.stage.get()).width, 10);
    widgets.UpdateWidget();
    EXPECT_EQ(dial->updates, 1);
    dial->Deactivate();
    EXPECT_FALSE(dial->IsActive());
    widgets.RemoveWidget<Dial<2>>();
    EXPECT_EQ(widgets.GetWidget<Dial<2>>(), nullptr);

    // A widget that is removed while it loads doesn't hold up the others.
    widgets.AddWidget<Dial<2>>(*runtime.stage);
    widgets.AddWidget<Dial<3>>(*runtime.stage);
    widgets.InitWidget<Dial<2>>();
    widgets.RemoveWidget<Dial<2>>();
    // The third widget gets its turn although the one before it is gone.
    EXPECT_TRUE(runtime.RunUntil([&] { return widgets.GetWidget<Dial<3>>()->IsInit(); }));
    widgets.Dispose();
    EXPECT_EQ(runtime.stage->NumChildren(), 0u);
}

}  // namespace
}  // namespace framework
