// The campaign's maps: what a frame of a chapter costs the game itself while it is dragged.
#include "Row.hpp"
#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/map/MapModule.hpp"
#include "mobile/module/Screens.hpp"
#include "platform/base/Trace.hpp"
#include "platform/display/Window.hpp"
#include "support/Campaign.hpp"
#include "support/Folders.hpp"

namespace {

using namespace driftpeak;

constexpr int FRAMES = 60;  // the frames of one drag
constexpr std::int32_t FIRST_NODE = 101;

// Where the chapter's scene lies on the stage.
double Place() {
    return screen::map::MapModule::CurrentMap()->NodeList().front()->Visual()->Visual()->GetBounds(nullptr).x;
}

}  // namespace

int main() {
    platform::SetTraceSink([](std::string_view) {});
    test::Campaign campaign;
    test::TestRuntime& runtime = campaign.economy.inventory.runtime;
    for (const char* const folder : {"asset", "installed"})
        std::filesystem::create_directory_symlink(test::ApplicationFolder() / folder,
                                                  runtime.ApplicationFolder() / folder);
    campaign.AddChapter({project::NodeTypes::START});
    const auto progression = std::make_shared<project::MapProgression>();
    progression->storyMapId = test::Campaign::STORY_MAP_ID;
    progression->storyNodeId = FIRST_NODE;  // a node without a story, which would cover the map
    campaign.worldmap->CacheLogic().PutMapProgression(progression);

    // The window is tiny, as painting pixels is the graphics device's work.
    platform::Window window("map", *runtime.stage, platform::Window::Kind::HEADLESS, platform::Point{64, 48});
    const platform::FrameCallback draw = [&window] { window.Draw(); };
    runtime.loop.AddFrameCallback([] { common::UpdateManager::GetInstance().Update(1); });
    runtime.loop.AddFrameCallback(draw);

    const mobile::Screens screens(screen::ModuleTable(), screen::PopupTable());
    project::IScreens::Current().ChangeModule(project::EGlintModuleDefinition::MAP);
    runtime.RunUntil([] { return screen::map::MapModule::CurrentMap() != nullptr; });
    runtime.RunUntil([] { return !screen::map::MapModule::CurrentMap()->NodeList().empty(); });
    runtime.Advance(3000);

    const auto drag = [&runtime, x = 900.0]() mutable {
        const double end = x == 900 ? 200 : 900;  // so far that the finger doesn't touch the bar at the left
        const double place = Place();
        runtime.stage->OnTouchBegan(0, {x, 600});
        for (int i = 1; i <= FRAMES; ++i) {
            runtime.stage->OnTouchMoved(0, {x + (end - x) * i / FRAMES, 600});
            runtime.Advance(test::TestRuntime::FRAME);
        }
        runtime.stage->OnTouchEnded(0, {end, 600});
        if (Place() == place) throw std::runtime_error("the map doesn't follow the finger");
        x = end;
        return 0;
    };
    bench::Row("Map: a frame of a chapter that is dragged", bench::Time(drag) * 1000 / FRAMES, 5, "ms");
    runtime.loop.RemoveFrameCallback(draw);
}
