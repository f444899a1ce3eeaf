/*
 * Drives ResourceManagerWrapper from the asset tables through the downloads to the event that
 * reports a finished batch. The fixture writes tables and small movies to the runtime's folder,
 * lets RepresentationManager read them and keeps the resulting asset list. A test registers that
 * list first, then asks for assets and compares the batch ids that the listener collected.
 * Downloads need the runtime to run and batch events need an update, so waiting for a batch does
 * both in turn.
 */
#include "framework/asset/ResourceManagerWrapper.hpp"

#include <gmock/gmock.h>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "framework/asset/AssetResourceManager.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "support/GameContent.hpp"
#include "support/Movie.hpp"
#include "support/RegistryScope.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace framework {
namespace {

using common::ManagerA;
using driftpeak::core::Contexts;
using driftpeak::core::RepresentationManager;
using driftpeak::core::Representations;
using platform::Make;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Sets the id alone; the callers fill in what else a record needs.
template <class Record>
std::shared_ptr<Record> MakeRecord(std::int32_t id) {
    auto record = std::make_shared<Record>();
    record->id = id;
    return record;
}

// Assets 1 to 4 are icons of the templates 10 to 40; the file of the last one is missing.
class ResourceManagerWrapperTest : public testing::Test {
protected:
    // The order matters: the files must exist and the loader must be set before Init starts
    // reading the tables, and the asset list is taken only once IsInit holds.
    ResourceManagerWrapperTest() {
        driftpeak::core::RegisterAssetRecords();
        std::vector<std::shared_ptr<driftpeak::core::Asset>> assets;
        std::vector<std::shared_ptr<driftpeak::core::ItemTemplateToAsset>> links;
        for (std::int32_t id = 1; id <= 5; ++id) {
            assets.push_back(MakeRecord<driftpeak::core::Asset>(id));
            assets.back()->representationId = Representations::ICON;
            // Asset 5 gets the path "5" without an extension, which the wrapper refuses with a
            // trace line. Asset 4 gets "4.qmv", but movies are written for the ids below 4 only,
            // so its download fails.
            assets.back()->path = std::to_string(id) + (id < 5 ? ".qmv" : "");
            links.push_back(MakeRecord<driftpeak::core::ItemTemplateToAsset>(id));
            links.back()->itemTemplateId = 10 * id;
            links.back()->assetId = id;
            if (id < 4)
                test::WriteMovie(runtime, "asset/icon/default/" + assets.back()->path, {{"icon", test::RED}});
        }
        Write("assets.ace", assets);
        Write("items.ace", links);
        Write("avatars.ace", std::vector<std::shared_ptr<driftpeak::core::AvatarTemplateToAsset>>());
        ManagerA::LoaderManager.Set(Make<tovra::Loader>());
        const auto tables = Make<RepresentationManager>();
        ManagerA::SetManager(RepresentationManager::DEFINITION, tables);
        tables->Init();
        EXPECT_TRUE(runtime.RunUntil([&] { return tables->IsInit(); }));
        registered = tables->CacheLogic().GetAssetList();
        registry = &ManagerA::Provide<ResourceManagerWrapper>();
        // Ids are appended as the events arrive, so the tests can check the order of the batches
        // as well as their number.
        registry->AddEventListener(
            ResourceManagerWrapperEvent::BATCH_ASSET_LIST_LOADED,
            [this](ResourceManagerWrapperEvent& event) { batches.push_back(event.batchId); });
    }
    // The tables are stored the way RepresentationManager reads them: the records as AMF, then
    // compressed.
    void Write(const std::string& path, const auto& records) {
        runtime.WriteApplicationFile(path, platform::AsText(platform::Compress(platform::WriteAmf(records))));
    }
    static void Update() { common::UpdateManager::GetInstance().Update(1); }
    // Waits for exactly this many events since the vector was last cleared. If more arrive in one
    // step, the condition no longer comes true.
    bool AwaitBatches(std::size_t count) {
        return runtime.RunUntil([&] {
            Update();
            return batches.size() == count;
        });
    }

    test::TestRuntime runtime;
    // Members are initialised before the constructor's body runs, so these paths are configured by
    // the time the tables are loaded.
    test::RegistryScope scope{R"(<config><representation><var name="asset_path" value="assets.ace"/>
        <var name="item_template_to_asset_path" value="items.ace"/>
        <var name="avatar_template_to_asset_path" value="avatars.ace"/></representation></config>)"};
    test::TraceLines trace;
    ResourceManagerWrapper::AssetList registered;
    ResourceManagerWrapper* registry = nullptr;
    std::vector<std::int32_t> batches;
};

TEST_F(ResourceManagerWrapperTest, ReportsABatchOnceAllHaveTheirAnswers) {
    registry->AddAssetList(registered);
    EXPECT_THAT(trace.lines, Contains(HasSubstr("Make sure your file has an extension. aAsset.id:5")));
    std::vector<std::shared_ptr<driftpeak::core::ItemTemplate>> templates;
    // These templates lead to the assets 1, 2, 1 and 4: one is asked for twice and one cannot be
    // loaded. Neither may keep the batch from finishing.
    for (const std::int32_t id : {10, 20, 10, 40})
        templates.push_back(MakeRecord<driftpeak::core::ItemTemplate>(id));
    EXPECT_EQ(registry->LoadAssetForItemTemplateList(templates, Representations::ICON, Contexts::DEFAULT), 0);
    // No asset has the CARD representation, so this batch has nothing to wait for. It is reported
    // before batch 0, which has to wait for its downloads.
    EXPECT_EQ(registry->LoadAssetForItemTemplateList(templates, Representations::CARD, Contexts::DEFAULT), 1);
    EXPECT_TRUE(batches.empty());
    ASSERT_TRUE(AwaitBatches(2));
    EXPECT_THAT(batches, ElementsAre(1, 0));
    auto& resources = ManagerA::Require<AssetResourceManager>();
    EXPECT_TRUE(resources.GetDefinition(1).visual);
    // A failed download counts as an answer too, otherwise batch 0 would wait forever.
    EXPECT_TRUE(resources.IsResourceDownloadFailed(4));
    EXPECT_THAT(trace.lines, Contains(HasSubstr("type=ResourceEvent::io_error resourceId=4")));

    // Pictures that are there already, or never will be, are answered within the call. The batch is still
    // told later.
    batches.clear();
    // The indexes count from zero: these are asset 1, which is loaded, asset 4, which has failed,
    // and asset 5, which was refused for its path.
    const std::int32_t batch = registry->LoadAssetList({registered[0], registered[3], registered[4]});
    EXPECT_TRUE(batches.empty());
    Update();
    EXPECT_THAT(batches, ElementsAre(batch));

    // A cancelled asset holds up its batch, until it is loaded after all.
    batches.clear();
    // Asset 3 has not been asked for yet. With the downloads stopped, it cannot arrive before it
    // is cancelled.
    resources.Stop();
    registry->LoadAssetList({registered[2]});
    registry->CancelAssetLoading(registered[2]);
    resources.Resume();
    Update();
    EXPECT_TRUE(batches.empty());
    // Loading the asset on its own is enough to complete the batch that still waits for it.
    registry->LoadAsset(registered[2]);
    EXPECT_TRUE(AwaitBatches(1));
}

TEST(ResourceManagerWrapperStart, TakesTheGamesWholeTableWithoutAWord) {
    test::GameContent content;
    const auto& assets = ManagerA::Require<RepresentationManager>().CacheLogic().GetAssetList();
    // Tracing starts after the game's content is set up, so only lines written during the
    // registration count.
    const test::TraceLines trace;
    ManagerA::Provide<ResourceManagerWrapper>().AddAssetList(assets);
    EXPECT_EQ(ManagerA::Require<AssetResourceManager>().Length(), assets.size());
    // An empty table would pass the other two checks without proving anything.
    EXPECT_GT(assets.size(), 100u);
    EXPECT_THAT(trace.lines, testing::IsEmpty());
}

}  // namespace
}  // namespace framework
