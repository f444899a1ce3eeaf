#include "driftpeak/core/representation/RepresentationManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

void RepresentationManager::Init() {
    using Cache = RepresentationCacheLogic;
    LoadTable("asset_path", "assetList is null", &Cache::PutAsset, [this] {
        LoadTable("item_template_to_asset_path", "AddItemTemplateToAssetToCache is null",
                  &Cache::PutItemTemplateToAsset, [this] {
                      LoadTable("avatar_template_to_asset_path", "AddAvatarTemplateToAssetToCache is null",
                                &Cache::PutAvatarTemplateToAsset, [this] { InitComplete(); });
                  });
    });
}

template <class Record>
void RepresentationManager::LoadTable(const char* pathName, const char* damageReport,
                                      void (RepresentationCacheLogic::*put)(std::shared_ptr<Record>),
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
        if (records)
            for (const auto& record : *records) (mCacheLogic.*put)(record);
        onLoaded();
    };
    const std::string path = common::ManagerA::Util->GetVar("representation", pathName).value_or("");
    if (!common::ManagerA::LoaderManager->LoadByte(path, {this, onFile})) onFile(nullptr);
}

}  // namespace driftpeak::core
