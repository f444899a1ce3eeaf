// The engine's start, and the way of the server's messages through the channel.
#include <cstdlib>

#include "Row.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/ServerAnswer.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "framework/asset/ResourceManagerWrapper.hpp"
#include "platform/DeviceRuntime.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Trace.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"

namespace {

// Times the engine in two independent parts. The first starts it once on a headless runtime, notes
// when it reports success, and then registers the asset table while the engine is still up. The
// second packs 500 messages into one answer, and compares decoding and dispatching them on a
// channel with decoding alone.
void MeasureStart() {
    platform::DeviceRuntime runtime("Driftpeak", {1024, 768}, platform::Window::Kind::HEADLESS);
    const auto engine = platform::Make<driftpeak::project::MobileEngine>();
    double readyAt = 0;
    // Added before Init, so that the event cannot be missed. Quitting the loop here is what lets
    // Run below return.
    engine->AddEventListener(common::EngineEvent::INITIALIZATION_SUCCESS, [&] {
        readyAt = runtime.clock.Now();
        runtime.loop.Quit();
    });
    engine->Init(common::ZephyrVarData());
    runtime.Run();
    bench::Row("Engine: up after the start of the program", readyAt, 150, "ms");
    const auto addAssets = [] {
        using common::ManagerA;
        const auto& tables = ManagerA::Require<driftpeak::core::RepresentationManager>().CacheLogic();
        ManagerA::Provide<framework::ResourceManagerWrapper>().AddAssetList(tables.GetAssetList());
        return 0;
    };
    // Timed once and not as a median, since a second run would register assets that are already
    // there.
    bench::Row("Assets: the whole table is registered", 1000 * bench::TimeOnce(addAssets), 5, "ms");
    engine->Dispose();
}

void MeasureDispatch() {
    std::vector<platform::Value> messages;
    for (int i = 0; i < 500; ++i) {
        const auto message = std::make_shared<common::PingResponse>();
        message->gameframe = i;
        messages.emplace_back(message);
    }
    // The body that Read takes: a 32-bit zero, then the compressed AMF. It is packed once, ahead
    // of both timings.
    platform::ByteWriter body;
    body.WriteInt32(0);
    body.WriteBytes(platform::Compress(platform::WriteAmf(messages)));

    const auto channel = platform::Make<platform::EventDispatcher>();
    double sum = 0;
    channel->AddEventListener(common::ServerMessage::EventName(common::PingResponse::StaticRecordType()),
                              [&](common::PingResponse& message) { sum += message.gameframe; });
    const double decoding = bench::Time([&] { return common::ServerAnswer::Read(body.Bytes()); });
    // Decodes anew in each run, so the ratio compares the whole way with its first part: 3 ms
    // against 2 ms gives 1.5. The goal of 2 lets telling cost as much as decoding.
    const double telling = bench::Time([&] {
        const auto answer = common::ServerAnswer::Read(body.Bytes());
        // Each value must hold a record that is a ServerMessage; for another record, the cast to a
        // reference throws.
        for (const platform::Value& message : answer->messages)
            dynamic_cast<common::ServerMessage&>(**message.TryGet<std::shared_ptr<platform::Record>>())
                .DispatchOn(*channel);
        // Returned as in the decoding above, so that freeing the messages stays out of both times.
        return answer;
    });
    bench::Row("Channel: decoding and telling 500 messages, against decoding", telling / decoding, 2, "x");
}

}  // namespace

int main() {
    // Set before the engine starts; the 1 replaces a value that the environment may already have.
    setenv("DRIFTPEAK_APPLICATION", APPLICATION_FOLDER, 1);
    platform::SetTraceSink(nullptr);
    MeasureStart();
    MeasureDispatch();
}
