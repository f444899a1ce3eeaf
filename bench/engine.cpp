// How long the engine takes from nothing to its success event, with the game's own content.
#include <filesystem>

#include "Row.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "platform/base/Trace.hpp"
#include "support/OfflineEngine.hpp"
#include "support/TestRuntime.hpp"

int main() {
    platform::SetTraceSink(nullptr);
    test::TestRuntime runtime;
    std::filesystem::copy(DRIFTPEAK_APPLICATION_DIR, runtime.ApplicationFolder(),
                          std::filesystem::copy_options::recursive);
    const double seconds = bench::Time([&] {
        const auto engine = platform::Make<test::OfflineEngine>();
        bool isStarted = false;
        engine->AddEventListener(common::EngineEvent::INITIALIZATION_SUCCESS, [&] { isStarted = true; });
        engine->Init(common::ZephyrVarData());
        runtime.RunUntil([&] { return isStarted; });
        engine->Dispose();
        return isStarted;
    });
    bench::Row("Engine start to its success event", seconds * 1000, 150, " ms");
}
