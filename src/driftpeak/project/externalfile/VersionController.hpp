// The catalogue of the asset packages: for each version of the game, which version of each package belongs to
// it, and how large it is.
//
// The package host has the newest one; the device keeps a copy, and the game comes with one.
#pragma once

#include <map>
#include <optional>
#include <pugixml.hpp>
#include <string>
#include <vector>

#include "common/core/manager/AbstractManager.hpp"
#include "platform/record/Value.hpp"

namespace platform {
enum class Folder;
struct HttpResponse;
}  // namespace platform

namespace driftpeak::project {

struct VersionControllerEvent {
#define VERSION_EVENT(name) \
    "com.ziruvurizor.driftpeak.project.externalfile.events.VersionControllerEvent::" name
    static constexpr platform::EventType INIT_SUCCESS = VERSION_EVENT("INIT_SUCCESS");
    static constexpr platform::EventType INIT_FAILED = VERSION_EVENT("INIT_FAILED");
#undef VERSION_EVENT
};

struct VersionnedAssetData {
    std::string name;
    std::string version;
    double uncompressedSize = 0;  // in bytes, once the package is installed
    double compressedSize = 0;    // in bytes, of the archive
    std::string sha256;           // the archive's digest; empty if the catalogue has none
};

class VersionController : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.project.externalfile::VersionController";
    static constexpr const char* DEFAULT_VERSION = "0.0.0";  // stands for an unknown version
    // The folder of the packages that come with the game, and of their catalogue. It is in the application's
    // folder.
    static constexpr const char* SHIPPED = "installed/";
    // A folder for testers, also in the application's: they put new packages there as archives, with a
    // catalogue.
    static constexpr const char* LOCAL_PACKAGES = "externalpackage/";
    // True in the environments DEV, QA and STAGING, where the packages on this device are enough.
    static bool IsHostOptional();

    // Loads the catalogue, then asks whether the host has packages for this version of the game. One of the
    // events tells the outcome, perhaps before this returns.
    void Init() override;
    void CheckIfCurrentVersionIsAvailableOnServer();
    // Forgets all that it knows.
    void Purge();

    // The version of this game, if the catalogue knows it. Otherwise the latest one.
    std::string CurrentGameVersion() const;
    // What belongs to a version of the game. Null if the package isn't part of it.
    const VersionnedAssetData* GetVersionnedAssetData(const std::string& gameVersion,
                                                      std::string_view package) const;
    std::string GetAssetVersion(const std::string& gameVersion, std::string_view package) const;
    bool CurrentVersionAvailableOnServer() const { return mCurrentVersionAvailableOnServer; }

    // The address of a file on the host. Nothing if no host is known.
    static std::optional<std::string> FindUrl(const std::string& file);

private:
    void OnCatalogue(const platform::HttpResponse& response);
    void LoadStoredCopy();
    bool Load(platform::Folder folder, const std::string& path);
    bool Parse(const platform::ByteArray& text);

    std::map<std::string, std::vector<VersionnedAssetData>>
        mVersionData;  // the packages for each version of the game
    std::string mLatestGameVersion = DEFAULT_VERSION;
    bool mIsKnown = false;  // a catalogue could be read
    bool mCurrentVersionAvailableOnServer = false;
};

}  // namespace driftpeak::project
