/*
 * Keeps the state of the built-in game server in one compressed AMF file. Write turns the state
 * into AMF bytes and compresses them; Read undoes these steps in reverse order and checks the
 * result before it hands it out.
 */
#include "driftpeak/project/server/ServerState.hpp"

#include "platform/Runtime.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/record/Describe.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using platform::Folder;
using platform::Record;

static platform::RecordPackage SERVER("com.ziruvurizor.driftpeak.project.server.data");

DESCRIBE_RECORD(ServerPlayer, Record, SERVER, registry, matches, week, weeklyScore, lastScoreDate, challenge)
DESCRIBE_RECORD(ServerState, Record, SERVER, players)

void RegisterServerRecords() { SERVER.Register(); }

namespace {

constexpr const char* PATH = "Data/GameServer.sav";
constexpr const char* DAMAGED_PATH = "Data/GameServer.sav.old";

const platform::FileSystem& Files() { return platform::Runtime::Current().files; }

// A player needs a registry. The matches may be null, but if they are there, none of their duels
// may be.
bool IsWhole(const ServerPlayer* player) {
    return player && player->registry &&
           (!player->matches ||
            std::ranges::find(player->matches->duels, nullptr) == player->matches->duels.end());
}

}  // namespace

ServerState ServerStateFile::Read() {
    const auto bytes = Files().Read(Folder::STORAGE, PATH);
    const auto content = bytes ? platform::Inflate(*bytes) : std::nullopt;
    // Each step passes a failure on as an empty value, so a missing file, bad compression and
    // unreadable content all end in a null state.
    const auto state =
        content ? platform::ReadAmf<std::shared_ptr<ServerState>>(*content).value_or(nullptr) : nullptr;
    // One incomplete player is enough to reject the whole file.
    if (state && std::ranges::all_of(state->players, [](const auto& each) { return IsWhole(each.get()); }))
        return *state;
    // Tells damage from a first start, when there is no file to report. Moving the file away keeps
    // the next Write from replacing its bytes.
    if (Files().Exists(Folder::STORAGE, PATH)) {
        Files().Rename(PATH, DAMAGED_PATH);
        tovra::Log::Report(
            "ServerStateFile::Read",
            "The game server's file is damaged. It is kept as \"" + std::string(DAMAGED_PATH) + "\".",
            tovra::Log::ERROR);
    }
    return {};
}

bool ServerStateFile::Write(const ServerState& state) {
    platform::AmfWriter content;
    content.WriteOne([&] { content.WriteRecord(&state); });
    return Files().Write(PATH, platform::Compress(content.Bytes()));
}

}  // namespace driftpeak::project
