/*
 * Fills the cache from three table files, loaded one after the other: assets, item links, avatar
 * links. Init starts the chain, and each LoadTable call gets the next step as its callback; the
 * last step reports that the manager is ready. The paths come from the "representation" variables
 * of the configuration.
 */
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
    // These are static, so the callbacks below can use them without a capture, even when they run
    // after Init has returned.
    static constexpr Table ASSETS{"asset_path", "assetList is null", "AddAssetToCache"};
    static constexpr Table ITEM_LINKS{"item_template_to_asset_path", "AddItemTemplateToAssetToCache is null",
                                      "AddItemTemplateToAssetToCache"};
    static constexpr Table AVATAR_LINKS{"avatar_template_to_asset_path",
                                        "AddAvatarTemplateToAssetToCache is null",
                                        "AddAvatarTemplateToAssetToCache"};
    // Only when both paths are empty does Init give up before any request. With just one of them
    // empty, the chain still starts.
    if (TablePath(ASSETS.pathName).empty() && TablePath(ITEM_LINKS.pathName).empty()) {
        tovra::Log::Report("RepresentationManager::Init",
                           "asset_path == null and mItemTemplateToAssetPath == null", tovra::Log::ERROR);
        return InitFailed();
    }
    LoadTable(ASSETS, &Cache::PutAssetList, [this] {
        LoadTable(ITEM_LINKS, &Cache::PutItemTemplateToAssetList, [this] {
            LoadTable(AVATAR_LINKS, &Cache::PutAvatarTemplateToAssetList, [this] { InitComplete(); });
        });
    });
}

template <class Record>
void RepresentationManager::LoadTable(const Table& table,
                                      void (RepresentationCacheLogic::*put)(const Records<Record>&),
                                      std::function<void()> onLoaded) {
    // The table and the callbacks are captured by value, since the answer may come after this call
    // has returned. `Record` is deduced from `put`, which ties the type that is read to the cache
    // function that stores it.
    const auto onFile = [this, table, put, onLoaded](const tovra::FileContent& content) {
        // If one file is missing, the others are of no use. A damaged one only costs its own pictures.
        if (!content) {
            tovra::Log::Report("RepresentationManager", "Error while loading .ace info", tovra::Log::ERROR);
            return InitFailed();
        }
        if (const auto records = common::ReadRecords<Record>(content)) {
            (mCacheLogic.*put)(*records);
        } else {
            tovra::Log::Report("RepresentationManager", table.damageReport, tovra::Log::ERROR, table.tag);
            InitFailed();
        }
        onLoaded();
    };
    // If the request isn't accepted, the handler is called by hand without content. It then takes
    // the same way as a missing file: InitFailed is called and the next table isn't requested.
    if (!common::ManagerA::LoaderManager->LoadByte(TablePath(table.pathName), {this, onFile}))
        onFile(nullptr);
}

}  // namespace driftpeak::core
