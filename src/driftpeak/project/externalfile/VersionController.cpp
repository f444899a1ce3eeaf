/*
 * Builds a table from game version to package list out of XML catalogues, and answers lookups from
 * it. `Init` reads the copy in the application's folder first, then lays a second catalogue over
 * it: the testers' one, or the host's with the stored copy as its fallback. Each path that doesn't
 * fail ends in `CheckIfCurrentVersionIsAvailableOnServer`, which sends the success event. Lookups
 * before that event see only what has been parsed so far, and after `Purge` they find nothing
 * until a catalogue is loaded again.
 */
#include "driftpeak/project/externalfile/VersionController.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/engine/EGameEnvironments.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/net/Network.hpp"

namespace driftpeak::project {

using common::ManagerA;
using platform::Runtime;

namespace {

constexpr const char* CATALOGUE = "versionning.xml";
constexpr const char* VALIDATOR = "versionvalidator";
constexpr std::string_view LATEST_VERSION_TAG = "latestgameversion";
constexpr std::chrono::seconds TIME_OUT{30};

std::string ReadClientVar(const char* name) { return ManagerA::Util->GetVar("client", name).value_or(""); }

// A missing attribute gives empty text or a size of 0, not an error. The digest is put in lower
// case, so that its spelling in the catalogue makes no difference.
VersionnedAssetData ReadEntry(const pugi::xml_node& entry) {
    return {entry.attribute("name").value(), entry.attribute("version").value(),
            entry.attribute("uncompressedsize").as_double(), entry.attribute("compressedsize").as_double(),
            platform::ToLower(entry.attribute("sha256").value())};
}

}  // namespace

// The parts are joined without separators, so "assetPath" has to bring the slashes around it.
std::optional<std::string> VersionController::FindUrl(const std::string& file) {
    const auto& host = ManagerA::Require<PlayerManagerKX>().PackageUrlServer();
    if (!host || host->empty()) return std::nullopt;
    return "http://" + *host + ReadClientVar("assetPath") + file;
}

bool VersionController::IsHostOptional() {
    using enum common::EGameEnvironments;
    const auto environment = common::GetGameEnvironment();
    return environment == DEV || environment == QA || environment == STAGING;
}

void VersionController::Init() {
    // The game's own catalogue comes first, and the other ones add to it: they may be older than this game,
    // and not know its version.
    mIsKnown = Load(platform::Folder::APPLICATION, std::string(SHIPPED) + CATALOGUE);
    const std::string local = std::string(LOCAL_PACKAGES) + CATALOGUE;
    // The testers' catalogue takes the place of the host's. If it is there but can't be read, the
    // start fails, even when the shipped one was loaded: there is no fallback here.
    if (IsHostOptional() && Runtime::Current().files.Exists(platform::Folder::APPLICATION, local)) {
        if (!Load(platform::Folder::APPLICATION, local)) return Tell(VersionControllerEvent::INIT_FAILED);
        return CheckIfCurrentVersionIsAvailableOnServer();
    }
    const auto url = FindUrl(CATALOGUE);
    if (!url) return LoadStoredCopy();
    // The time makes the address a new one, so that no cache on the way answers.
    const std::string time = platform::NumberToText(Runtime::Current().clock.CalendarNow());
    Runtime::Current().network.Send({.url = *url + "?time=" + time, .timeout = TIME_OUT},
                                    {.onComplete = {this, &VersionController::OnCatalogue}});
}

void VersionController::OnCatalogue(const platform::HttpResponse& response) {
    // `Parse` runs before the copy is written, so a body that isn't well-formed XML never replaces
    // a good stored copy.
    if (!response.IsOk() || !Parse(response.body)) return LoadStoredCopy();
    // If the copy can't be written, only starts without a connection have an older catalogue.
    Runtime::Current().files.Write(CATALOGUE, response.body);
    CheckIfCurrentVersionIsAvailableOnServer();
}

void VersionController::LoadStoredCopy() {
    // The `|=` keeps the result of the shipped catalogue. A missing stored copy is therefore fatal
    // only if the shipped one couldn't be read either.
    mIsKnown |= Load(platform::Folder::STORAGE, CATALOGUE);
    if (!mIsKnown) return Tell(VersionControllerEvent::INIT_FAILED);
    CheckIfCurrentVersionIsAvailableOnServer();
}

bool VersionController::Load(platform::Folder folder, const std::string& path) {
    const auto file = Runtime::Current().files.Read(folder, path);
    return file && Parse(*file);
}

// Adds to what is known already.
bool VersionController::Parse(const platform::ByteArray& text) {
    pugi::xml_document document;
    // Malformed text is turned down before anything is changed, so the earlier catalogues stay as
    // they were.
    if (!document.load_buffer(text.data(), text.size())) return false;
    for (const pugi::xml_node group : document.document_element().children()) {
        if (group.name() == LATEST_VERSION_TAG) {
            // The catalogue that is read last decides, as each one with this tag overwrites the
            // value.
            mLatestGameVersion = group.first_child().attribute("value").as_string(DEFAULT_VERSION);
            continue;
        }
        // A version's list is replaced as a whole, not merged. If the table has 1.0 and 1.1 and
        // this text has 1.1 and 1.2, then 1.0 stays, 1.1 gets the new list and 1.2 is added.
        auto& entries = mVersionData[group.attribute("value").value()];
        entries.clear();
        for (const pugi::xml_node entry : group.children()) entries.push_back(ReadEntry(entry));
    }
    return true;
}

void VersionController::CheckIfCurrentVersionIsAvailableOnServer() {
    mCurrentVersionAvailableOnServer = false;
    const auto url = FindUrl(CurrentGameVersion() + "/" + VALIDATOR);
    // Without a host the catalogue is still usable, so this is a success with the flag left false.
    if (!url) return Tell(VersionControllerEvent::INIT_SUCCESS);
    const auto onAnswer = [this](const platform::HttpResponse& response) {
        // A failed request only clears the flag. The start itself has succeeded, since the
        // catalogue is loaded by now.
        mCurrentVersionAvailableOnServer = response.IsOk();
        Tell(VersionControllerEvent::INIT_SUCCESS);
    };
    Runtime::Current().network.Send({.url = *url, .timeout = TIME_OUT}, {.onComplete = {this, onAnswer}});
}

void VersionController::Purge() {
    mVersionData.clear();
    mLatestGameVersion = DEFAULT_VERSION;
    mIsKnown = mCurrentVersionAvailableOnServer = false;
}

// With 1.4 installed and a table that ends at 1.3, this gives the catalogue's latest version, say
// 1.3. Without a latest version it gives `DEFAULT_VERSION`.
std::string VersionController::CurrentGameVersion() const {
    const std::string installed = ReadClientVar("version");
    return mVersionData.contains(installed) ? installed : mLatestGameVersion;
}

// The pointer leads into the table. It is valid until `Purge`, or until a catalogue with the same
// game version is parsed, so don't keep it across either.
const VersionnedAssetData* VersionController::GetVersionnedAssetData(const std::string& gameVersion,
                                                                     std::string_view package) const {
    const auto group = mVersionData.find(gameVersion);
    if (group == mVersionData.end()) return nullptr;
    const auto entry = std::ranges::find(group->second, package, &VersionnedAssetData::name);
    return entry == group->second.end() ? nullptr : &*entry;
}

std::string VersionController::GetAssetVersion(const std::string& gameVersion,
                                               std::string_view package) const {
    const auto* const entry = GetVersionnedAssetData(gameVersion, package);
    return entry ? entry->version : DEFAULT_VERSION;
}

}  // namespace driftpeak::project
