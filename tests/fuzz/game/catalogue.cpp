// The catalogue of the packages, up to the question whether the player wants to load what is missing.
#include "driftpeak/project/externalfile/ExternalFileController.hpp"
#include "driftpeak/project/externalfile/VersionController.hpp"
#include "fuzz/Target.hpp"
#include "platform/base/Bytes.hpp"
#include "support/FakeScreens.hpp"
#include "support/SavedPlayer.hpp"

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    std::string text =
        "<versions><latestgameversion><v value='1.2.0'/></latestgameversion><game value='1.2.0'>";
    // Lists each asset that the game knows by its real name, so that the entries concern packages
    // that the game looks for. Made-up names would leave that path untested.
    for (const auto& asset : driftpeak::project::EXTERNAL_ASSETS)
        text += "<asset name='" + std::string(asset.name) +
                "' version='2' uncompressedsize='1000' compressedsize='524288' sha256='0a'/>";
    return {platform::ToBytes(text + "</game></versions>")};
}

void fuzz::Read(std::span<const std::byte> data) {
    using namespace driftpeak::project;
    // The player and the screens are made in the first run and kept for all later ones, as making
    // them for each input would slow the search.
    static auto* const player = [] {
        auto* const connected = new test::SavedPlayer();
        connected->ConnectInside();
        return connected;
    }();
    static auto* const screens = new test::FakeScreens();
    player->Runtime().files.Write("versionning.xml", data);
    // The former controller goes first: it would remember its catalogue.
    common::ManagerA::SetManager(VersionController::DEFINITION, nullptr);
    // A new controller for each run, made after the file is written, so that it can't hold
    // anything of an earlier catalogue.
    common::ManagerA::SetManager(VersionController::DEFINITION, platform::Make<VersionController>());
    auto& controller = common::ManagerA::Provide<ExternalFileController>();
    controller.Init();
    // Gives work that `Init` has put off to later frames the chance to run. The number is fixed,
    // so that a catalogue which leads nowhere can't hold up the run.
    for (int i = 0; i < 5; ++i) player->Runtime().loop.RunFrame();
    // The controller and the screens outlast this run, so what the run has opened is cleared away
    // before the next one.
    controller.Purge();
    screens->CloseAllPopups();
}
