// Scenes of maps, with all that stands on them.
#include <cstdlib>

#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/map/node/NodeClasses.hpp"
#include "fuzz/Target.hpp"
#include "scrollingengine2d/main/ScrollingEngine2D.hpp"
#include "support/GameContent.hpp"

namespace {

test::GameContent& Game() {
    static auto* const game =
        new test::GameContent(driftpeak::screen::ModuleTable(), driftpeak::screen::PopupTable());
    return *game;
}

}  // namespace

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    // Reads maps of the game's own content. `value` throws if one is missing, so the search can't
    // start without its samples.
    const auto read = [](const char* path) {
        return Game().runtime.files.Read(platform::Folder::STORAGE, path).value();
    };
    return {read("asset/world/worldmap.xml"), read("asset/world/map1_level1.xml")};
}

void fuzz::Read(std::span<const std::byte> data) {
    using namespace scrolling;
    auto& runtime = Game().runtime;
    // Each run writes over the same file, so nothing piles up in the storage.
    runtime.files.Write("asset/world/any.xml", data);
    const auto scene = runtime.stage->AddChild(
        platform::Make<ScrollingEngine2D>(1365, 768, driftpeak::screen::map::NODE_CLASSES));
    bool isDone = false;
    // Set up before loading starts, so that an event sent during the load isn't missed. Either
    // event ends the waiting, as refusing a map is a good outcome too.
    scene->AwaitEvent({ScrollingEngineEvent::READY, ScrollingEngineEvent::FAILED},
                      [&](const platform::Event& event) {
                          isDone = true;
                          // Only a scene that is ready is updated, which also puts to use what was
                          // read from the map.
                          if (event.Type() == ScrollingEngineEvent::READY) scene->Update();
                      });
    scene->LoadMapXML("asset/world/any.xml");
    // Waiting is tried up to six times. If the sixth also ends without an event, the program
    // stops, so that libFuzzer reports the data as a failure.
    for (int tries = 0; !runtime.RunUntil([&] { return isDone; }); ++tries)
        if (tries == 5) std::abort();  // after a minute, the program hangs
    // The stage is shared by all runs, so the scene has to leave it, or later runs would carry all
    // earlier scenes along.
    scene->Dispose();
    runtime.stage->RemoveChild(scene);
}
