#include "driftpeak/core/representation/RepresentationManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

namespace {

std::string TablePath(const char* pathName) {
    return common::ManagerA::Util->GetVar("representation", pathName).value_or("");
}

}  // namespace

void RepresentationManager::Init() {
    using Cache = RepresentationCacheLogic;
    if (TablePath("asset_path").empty() && TablePath("item_template_to_asset_path").empty()) {
        tovra::Log::Report("RepresentationManager::Init",
                           "asset_path == null and mItemTemplateToAssetPath == null", tovra::Log::ERROR);
        return InitFailed();
    }
    LoadTable("asset_path", "assetList is null", &Cache::PutAssetList, [this] {
        LoadTable("item_template_to_asset_path", "AddItemTemplateToAssetToCache is null",
                  &Cache::PutItemTemplateToAssetList, [this] {
                      LoadTable("avatar_template_to_asset_path", "AddAvatarTemplateToAssetToCache is null",
                                &Cache::PutAvatarTemplateToAssetList, [this] { InitComplete(); });
                  });
    });
}

template <class Record>
void RepresentationManager::LoadTable(const char* pathName, const char* damageReport,
                                      void (RepresentationCacheLogic::*put)(const Records<Record>&),
                                      std::function<void()> onLoaded) {
    const auto onFile = [this, damageReport, put, onLoaded](const tovra::FileContent& content) {
        const auto records = common::ReadRecords<Record>(content);
        if (!records) {
            tovra::Log::Report("RepresentationManager",
                               content ? damageReport : "Error while loading .ace info", tovra::Log::ERROR);
            InitFailed();
        }
        // If one file is missing, the others are of no use. A damaged one only costs its own pictures.
        if (!content) return;
        if (records) (mCacheLogic.*put)(*records);
        onLoaded();
    };
    if (!common::ManagerA::LoaderManager->LoadByte(TablePath(pathName), {this, onFile})) onFile(nullptr);
}

}  // namespace driftpeak::core
