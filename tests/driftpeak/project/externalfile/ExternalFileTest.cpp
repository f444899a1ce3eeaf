// Asset packages, from a stand-in package host.
#include <gmock/gmock.h>

#include <numeric>
#include <pugixml.hpp>

#include "common/core/client/Util.hpp"
#include "driftpeak/project/connection/ConnectionManager.hpp"
#include "driftpeak/project/externalfile/ExternalFileController.hpp"
#include "driftpeak/project/externalfile/VersionController.hpp"
#include "driftpeak/project/popup/VersionUpdateData.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/crypto/Digest.hpp"
#include "support/FakeScreens.hpp"
#include "support/SavedPlayer.hpp"
#include "support/Zip.hpp"

namespace driftpeak::project {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;
using DisplayState = VersionUpdateData::DisplayState;

// Ends with a slash, so that file names can be appended as they are.
constexpr const char* HUD = "asset/module/hud/";

// Makes a catalogue with all packages in version 1, except for the HUD's.
std::string MakeCatalogue(const std::string& hudVersion, const std::string& sha256 = "") {
    std::string text =
        "<versions><latestgameversion><v value='1.2.0'/></latestgameversion><game value='1.2.0'>";
    for (const EExternalAsset& asset : EXTERNAL_ASSETS) {
        const bool isHud = asset.name == "hud";
        // The compressed size is half a megabyte: 524288 / 1048576 = 0.5, which the popup has to
        // show when the HUD is the only package to load.
        text += "<asset name='" + std::string(asset.name) + "' version='" + (isHud ? hudVersion : "1") +
                "' uncompressedsize='1000' compressedsize='524288'" +
                (isHud ? " sha256='" + sha256 + "'" : "") + "/>";
    }
    return text + "</game></versions>";
}

// Two servers take part: mServer answers the game's requests and names the package host, and mHost
// hands out the catalogue and the HUD's archive. The game starts with version 1 of everything
// while the host's catalogue has version 2 of the HUD, so just that package is outdated. Tests
// change mCatalogue, mArchive or mIsCutOff to change what the host delivers.
class ExternalFileTest : public testing::Test {
protected:
    ExternalFileTest() {
        mServer.On("GetVersionRequest", [this](const platform::Value&) {
            return test::Message("com.ziruvurizor.driftpeak.project.player.amf.GetVersionResponse",
                                 {{"exception", nullptr},
                                  {"version", "1.2.0"},
                                  {"cdn", "127.0.0.1:" + std::to_string(mHost.Port())}});
        });
        // The handlers read the members at the time of each request, so a test may still change
        // them after the fixture is built.
        mHost.Get("/packages/versionning.xml",
                  [this](const auto&, auto& response) { response.set_content(mCatalogue, "text/xml"); });
        mHost.Get("/packages/1.2.0/versionvalidator",
                  [](const auto&, auto& response) { response.set_content("here", "text/plain"); });
        mHost.Get("/packages/1.2.0/hud.zip", [this](const auto&, auto& response) {
            // Downloads that break off are counted as well.
            ++mDownloads;
            // The full size is announced, but half of the bytes are sent before the provider
            // returns false and ends the transfer. The client can tell that something is missing.
            if (mIsCutOff)
                response.set_content_provider(mArchive.size(), "application/zip",
                                              [this](std::size_t, std::size_t, httplib::DataSink& sink) {
                                                  sink.write(mArchive.data(), mArchive.size() / 2);
                                                  return false;
                                              });
            else
                response.set_content(mArchive, "application/zip");
        });
        // The game comes with every package in version 1, and with their catalogue.
        Install("versionning.xml", MakeCatalogue("1"));
        for (const EExternalAsset& asset : EXTERNAL_ASSETS)
            Install(std::string(asset.path) + std::string(asset.name) + "_version", "1");

        auto& controller = Controller();
        controller.AddEventListener(ExternalFileEvent::ON_FILE_READY, [this] { mIsReady = true; });
        // Each event brings the progress of one piece, which is divided by the number of pieces.
        // The sum over a whole installation is therefore 1.
        controller.AddEventListener(ExternalFileEvent::ON_FILE_PROGRESS, [this](ExternalFileEvent& event) {
            mProgress += event.ProcessProgress / event.TotalInstallationPiece;
        });
    }

    static ExternalFileController& Controller() {
        return common::ManagerA::Provide<ExternalFileController>();
    }
    void Install(const std::string& path, const std::string& content) {
        mPlayer.Runtime().files.Write(path, platform::AsBytes(content));
    }
    std::string Read(const std::string& path) {
        // A file that doesn't exist reads as "none", so comparisons fail with a plain text instead
        // of an empty optional.
        const auto content = mPlayer.Runtime().files.Read(platform::Folder::STORAGE, path);
        return content ? std::string(platform::AsText(*content)) : "none";
    }
    // The size that the popup shows, in megabytes.
    std::optional<double> AwaitPopup(DisplayState state) {
        // The popup is looked up anew each time, as it may open, close or be replaced between two
        // frames. If the wait ends without the wanted state, the last check returns nullopt.
        const auto find = [&] { return mScreens.Find<VersionUpdateData>(); };
        mPlayer.Runtime().RunUntil([&] { return find() && find()->displayState == state; });
        return find() && find()->displayState == state ? std::optional(find()->downloadSize) : std::nullopt;
    }
    // Waits for an installation, and moves the test's clock, as installing takes time.
    template <class Condition>
    bool AwaitInstallation(Condition isDone) {
        return mPlayer.Runtime().RunUntil([&] {
            mPlayer.Runtime().clock.Advance(1);
            return isDone();
        });
    }
    // The popup must be open, as the result of Find is used unchecked. Tests call AwaitPopup
    // before this.
    void Accept() { mScreens.Find<VersionUpdateData>()->onStartLoading(); }

    test::GameServer mServer;
    test::FakeScreens mScreens;
    std::string mCatalogue = MakeCatalogue("2");
    // Names in capitals are installed in lower case, so "Icons/Star.PNG" is later read as
    // "icons/star.png". The two entries with ".." would land in the HUD's own folder and in the
    // one above it if they were followed.
    std::string mArchive{platform::AsText(test::Zip({{"Icons/", ""},
                                                     {"Icons/Star.PNG", "star"},
                                                     {"Icons/../out", "bad"},
                                                     {"../out", "bad"},
                                                     {"hud_version", "2"}}))};
    bool mIsCutOff = false;
    // Atomic, because the host's handlers run on other threads than the test.
    std::atomic<int> mDownloads = 0;
    // Declared behind the catalogue, the archive and the counter, so it is destroyed before the
    // things its handlers use. The player follows in turn, as it is built with the game server's
    // address.
    test::LocalServer<> mHost;
    test::SavedPlayer mPlayer{&mServer};
    bool mIsReady = false;
    double mProgress = 0;
};

TEST_F(ExternalFileTest, IsReadyAtOnceWithWhatTheGameBrings) {
    Controller().Init();
    // No frame has run since Init, so readiness is told within the call. The host's newer HUD
    // plays no part, as the server isn't even asked.
    EXPECT_TRUE(mIsReady);
    EXPECT_THAT(mServer.Posts(), IsEmpty());
}

// The catalogue and the downloads of earlier starts don't hide what the new game brings.
TEST_F(ExternalFileTest, IsReadyAfterAnUpdateWithoutAServer) {
    std::string older = MakeCatalogue("2");
    // Turns the catalogue into one for game 1.1.0. Both texts have five characters, and the new
    // one doesn't match the search, so going on from the same place can't loop forever.
    for (std::size_t at = 0; (at = older.find("1.2.0", at)) != older.npos;) older.replace(at, 5, "1.1.0");
    Install("versionning.xml", older);
    Install(std::string(HUD) + "hud_version", "2");
    Install(std::string(HUD) + "icons/star.png", "old star");
    // Writes among the files that come with the application, whereas Install writes to the game's
    // storage, where downloads end up.
    const auto ship = [&](const std::string& path, const std::string& content) {
        mPlayer.Runtime().WriteApplicationFile("installed/" + path, content);
    };
    ship("versionning.xml", MakeCatalogue("3"));
    ship(std::string(HUD) + "hud_version", "3");
    ship(std::string(HUD) + "icons/star.png", "new star");
    Controller().Init();
    EXPECT_TRUE(mIsReady);
    EXPECT_EQ(Read(std::string(HUD) + "icons/star.png"), "new star");
}

TEST_F(ExternalFileTest, DownloadsAnOutdatedPackage) {
    // The connection is known before Init here. Other tests call Init without this check.
    bool isConnected = false;
    auto& connection = common::ManagerA::Provide<ConnectionManager>();
    connection.AddEventListener(ConnectionManagerEvent::CONNECTION_AVAILABLE, [&] { isConnected = true; });
    connection.CheckConnection();
    mPlayer.Runtime().RunUntil([&] { return isConnected; });

    Controller().Init();
    EXPECT_EQ(AwaitPopup(DisplayState::EXTRA_CONTENT_REQUIRED_STATE), 0.5);
    // Nothing is fetched before the player agrees.
    EXPECT_EQ(mDownloads, 0);
    // The game is in the background while the packages are downloaded.
    platform::MainLoop& loop = mPlayer.Runtime().loop;
    // Files are installed while the loop is halted, but the events wait: the version file already
    // says 2 while mIsReady is false and mProgress is 0. Both change once the loop goes on.
    loop.SetHalted(true);
    Accept();
    EXPECT_TRUE(AwaitInstallation([&] { return Read(std::string(HUD) + "hud_version") == "2"; }));
    EXPECT_FALSE(mIsReady);
    EXPECT_EQ(mProgress, 0);
    loop.SetHalted(false);
    EXPECT_TRUE(AwaitInstallation([&] { return mIsReady; }));
    EXPECT_EQ(Read(std::string(HUD) + "icons/star.png"), "star");
    EXPECT_EQ(Read(std::string(HUD) + "out"), "none") << "such names are no files of the package";
    // A sum of fractions may miss 1 by a rounding error.
    EXPECT_NEAR(mProgress, 1, 1e-9);
    EXPECT_THAT(Read("asset/CACHEDIR.TAG"), StartsWith("Signature: ")) << "backups would take all packages";

    // The next start needs no host, as everything is installed.
    mHost.stop();
    Controller().Purge();
    // The listener only ever sets this to true, so it has to be cleared for the second start to
    // prove anything.
    mIsReady = false;
    Controller().Init();
    EXPECT_TRUE(AwaitInstallation([&] { return mIsReady; }));
    EXPECT_EQ(mDownloads, 1);
}

TEST_F(ExternalFileTest, TestersNeedNoHost) {
    const auto putBeside = [this](const std::string& name, const std::string& content) {
        mPlayer.Runtime().WriteApplicationFile("externalpackage/" + name, content);
    };
    putBeside("versionning.xml", MakeCatalogue("2"));
    putBeside("hud.zip", mArchive);
    Controller().Init();
    // Without the qa environment the packages beside the application are ignored, although their
    // catalogue has a newer HUD.
    EXPECT_TRUE(mIsReady) << "players get no packages that way";
    mIsReady = false;

    pugi::xml_document config;
    config.load_string("<c><engine><var name='environment' value='qa'/></engine></c>");
    common::ManagerA::Util->ReadConfig(config);
    Controller().Init();
    // The catalogue does name a size, but nothing has to be downloaded, so the popup shows none.
    EXPECT_EQ(AwaitPopup(DisplayState::EXTRA_CONTENT_REQUIRED_STATE), VersionUpdateData::NO_SIZE);
    Accept();
    EXPECT_TRUE(AwaitInstallation([&] { return mIsReady; }));
    EXPECT_EQ(Read(std::string(HUD) + "icons/star.png"), "star");
    EXPECT_THAT(mServer.Posts(), IsEmpty());
}

TEST_F(ExternalFileTest, StartsAgainAfterABrokenDownload) {
    const std::string good = mArchive;
    const auto cutOff = [&] { mIsCutOff = true; };
    // A byte behind the file's name.
    const auto damage = [&] { mArchive[mArchive.find("Star.PNG") + 10] ^= 1; };
    // Such a page arrives complete and with the type of an archive, so only its content gives it
    // away.
    const auto replace = [&] { mArchive = "<html>Sign in to this network</html>"; };
    Install(std::string(HUD) + "hud_version", "0");
    Controller().Init();
    // The first element is spelled out as a std::function because the list takes its type from it.
    for (const std::function<void()>& spoil : {std::function<void()>(cutOff), {damage}, {replace}}) {
        spoil();
        ASSERT_TRUE(AwaitPopup(DisplayState::EXTRA_CONTENT_REQUIRED_STATE));
        Accept();
        ASSERT_TRUE(AwaitPopup(DisplayState::ERROR_ALERT_STATE));
        EXPECT_EQ(Read(std::string(HUD) + "icons/star.png"), "none") << "Nothing of it may be installed";
        EXPECT_EQ(mScreens.OpenPopups().size(), 1u);
        // The host is repaired before the error is answered, as the answer leads back to the offer
        // to download. After the last round the archive must be good.
        mArchive = good;
        mIsCutOff = false;
        mScreens.Answer<VersionUpdateData>();
    }
    ASSERT_TRUE(AwaitPopup(DisplayState::EXTRA_CONTENT_REQUIRED_STATE));
    Accept();
    EXPECT_TRUE(AwaitInstallation([&] { return mIsReady; }));
    // Three spoilt downloads and a good one: each consent leads to exactly one request.
    EXPECT_EQ(mDownloads, 4);
}

TEST(AssetPackage, MustHaveTheDigestThatTheCatalogueNames) {
    const platform::ByteArray archive = test::Zip({{"a", "1"}});
    EXPECT_TRUE(AssetPackage::Open(archive, ""));
    EXPECT_TRUE(AssetPackage::Open(archive, platform::MakeSha256(archive)));
    // The digest of no bytes is well formed but belongs to other content, so the archive is turned
    // down.
    EXPECT_FALSE(AssetPackage::Open(archive, platform::MakeSha256({})));
}

}  // namespace
}  // namespace driftpeak::project
