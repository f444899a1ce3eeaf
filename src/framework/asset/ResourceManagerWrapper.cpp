/*
 * Routes each asset to the resource manager of its representation and keeps count of what each
 * batch still waits for. An asset is first added, which registers its path under the asset's id,
 * and can then be loaded. The answers come back as resource events, whose id is struck from the
 * open batches. The frame update looks for batches with nothing left and announces them, so
 * striking an id and telling the listeners are separate steps.
 */
#include "framework/asset/ResourceManagerWrapper.hpp"

#include <algorithm>

#include "common/core/client/UpdateManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "framework/asset/AssetResourceManager.hpp"
#include "framework/iso/scene/SceneObjectResourceManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

using common::ManagerA;
using common::UpdateManager;
using tovra::Log;

namespace {

const driftpeak::core::RepresentationCacheLogic& Tables() {
    return ManagerA::Require<driftpeak::core::RepresentationManager>().CacheLogic();
}

// Callers pass `__func__`, so a line in the log names the method it came from.
std::string Owner(const char* operation) { return std::string("ResourceManagerWrapper::") + operation; }

}  // namespace

// The two representations stand for the two managers that `GetResourceManager` can return. A
// further manager there needs its listeners here, too, or batches with its assets would never hear
// their answers.
void ResourceManagerWrapper::OnCreated() {
    AbstractManager::OnCreated();
    for (ResourceManager* const manager :
         {GetResourceManager(Representations::ICON), GetResourceManager(Representations::WORLD)})
        for (const platform::EventType type :
             {ResourceEvent::LOADED, ResourceEvent::RESOURCE_NOT_FOUND_ERROR, ResourceEvent::IO_ERROR})
            manager->AddEventListener(type, {this, &ResourceManagerWrapper::OnAnswer});
}

// `WORLD` has a manager of its own, and every other representation that `GetById` knows shares
// `AssetResourceManager`.
ResourceManager* ResourceManagerWrapper::GetResourceManager(Representations representation) const {
    if (representation == Representations::WORLD) return &ManagerA::Provide<SceneObjectResourceManager>();
    return common::GetById(representation) ? &ManagerA::Provide<AssetResourceManager>() : nullptr;
}

void ResourceManagerWrapper::AddAsset(const AssetPointer& asset) {
    if (!asset) return Log::Report(Owner(__func__), "aAsset = null", Log::WARNING);
    ResourceManager* const manager = GetResourceManager(asset->representationId);
    if (manager && manager->HasResource(asset->id))
        return Log::Report(Owner(__func__),
                           "Asset id:" + std::to_string(asset->id) + " is already added to [object " +
                               tovra::ClassName(*manager) + "]",
                           Log::WARNING);
    const auto path = Tables().GetAssetPathByAssetId(asset->id, asset->representationId, asset->contextId);
    if (!path || asset->path.find('.') == std::string::npos)
        return Log::Report(Owner(__func__),
                           "The file is not valid. Make sure your file has an extension. aAsset.id:" +
                               std::to_string(asset->id) + ", aAsset.path:" + path.value_or("null"),
                           Log::ERROR);
    // The resource takes the asset's own id, so `OnAnswer` can use `event.resourceId` to find the
    // asset in the batches.
    manager->AddResource(asset->id, *path, std::string(common::GetById(asset->representationId)->linkage));
}

void ResourceManagerWrapper::AddAssetList(const AssetList& assets) {
    for (const AssetPointer& asset : assets) AddAsset(asset);
}

// Finds the manager for an operation on an asset that must already be added. `operation` is the
// caller's name, so that the log shows the public method and not this one.
ResourceManager* ResourceManagerWrapper::FindManager(const AssetPointer& asset, const char* operation) {
    if (!asset) {
        Log::Report(Owner(operation), "aAsset = null", Log::ERROR);
        return nullptr;
    }
    ResourceManager* const manager = GetResourceManager(asset->representationId);
    if (manager && manager->HasResource(asset->id)) return manager;
    Log::Report(Owner(operation), "aAsset:" + std::to_string(asset->id) + " has not been added.", Log::ERROR);
    // No resource means no event for this asset, so it is struck here. Otherwise its batch would
    // stay open for good.
    RemoveFromBatches(asset->id);
    return nullptr;
}

void ResourceManagerWrapper::LoadAsset(const AssetPointer& asset) {
    if (ResourceManager* const manager = FindManager(asset, __func__)) manager->LoadResource(asset->id);
}

void ResourceManagerWrapper::CancelAssetLoading(const AssetPointer& asset) {
    if (ResourceManager* const manager = FindManager(asset, __func__))
        manager->CancelResourceLoading(asset->id);
}

std::int32_t ResourceManagerWrapper::LoadAssetList(const AssetList& assets) {
    BatchAssetInfo batch{mNextBatchId++, {}};
    // The set holds each id once and no null entries: a list with the ids 5, 5, 7 and a null waits
    // for 5 and 7. An empty list gives a batch that is done at the next update.
    for (const AssetPointer& asset : assets)
        if (asset) batch.assets.insert(asset->id);
    const std::int32_t id = batch.id;
    // This must be asked before the batch is added. The update is registered when the first batch
    // opens, and `Update` ends it when none is left.
    if (mBatches.empty())
        UpdateManager::GetInstance().RegisterForUpdate({this, &ResourceManagerWrapper::Update});
    // The batch is listed before its assets are loaded, as some of them answer within the call.
    mBatches.push_back(std::move(batch));
    for (const AssetPointer& asset : assets) LoadAsset(asset);
    return id;
}

std::int32_t ResourceManagerWrapper::LoadAssetForItemList(const List<driftpeak::core::Item>& items,
                                                          Representations representation, Contexts context) {
    return LoadForTemplates(items, &driftpeak::core::Item::itemTemplateId, representation, context);
}

std::int32_t ResourceManagerWrapper::LoadAssetForShopItemList(const List<driftpeak::core::ShopItem>& items,
                                                              Representations representation,
                                                              Contexts context) {
    return LoadForTemplates(items, &driftpeak::core::ShopItem::itemTemplateId, representation, context);
}

std::int32_t ResourceManagerWrapper::LoadAssetForItemTemplateList(
    const List<driftpeak::core::ItemTemplate>& templates, Representations representation, Contexts context) {
    return LoadForTemplates(templates, &driftpeak::core::ItemTemplate::id, representation, context);
}

// Collects the assets of all the templates, each asset once even if several records share a
// template, and loads them as one batch. The records must not be null. Nothing is added here: an
// asset that was not added before is logged and dropped from the batch.
template <class Record>
std::int32_t ResourceManagerWrapper::LoadForTemplates(const List<Record>& things,
                                                      std::int32_t Record::*templateId,
                                                      Representations representation, Contexts context) {
    AssetList assets;
    for (const auto& thing : things)
        for (const AssetPointer& asset :
             Tables().GetAssetListByItemTemplateId((*thing).*templateId, representation, context))
            if (std::ranges::find(assets, asset) == assets.end()) assets.push_back(asset);
    return LoadAssetList(assets);
}

// A failure strikes the asset just as a success does, so one missing file can't hold up its batch.
void ResourceManagerWrapper::OnAnswer(ResourceEvent& event) {
    if (event.Type() != ResourceEvent::LOADED)
        Log::Report(Owner(event.Type() == ResourceEvent::IO_ERROR ? "OnIOError" : "OnResourceNotFound"),
                    "e = " + event.ToText(), Log::ERROR);
    RemoveFromBatches(event.resourceId);
}

// An asset that several batches wait for is struck from all of them by one answer. Batches that
// become empty stay in the list until `Update` removes them.
void ResourceManagerWrapper::RemoveFromBatches(std::int32_t asset) {
    for (BatchAssetInfo& batch : mBatches) batch.assets.erase(asset);
}

// Going backwards keeps the remaining indices right after an erasure. If the first and third of
// three batches are empty, the third is told, the second is passed over and the first is told. A
// batch that a listener adds meanwhile lands at the end, behind the index, and waits for the next
// update.
void ResourceManagerWrapper::Update() {
    // The newest first. Listeners may load the next batch.
    for (std::size_t i = mBatches.size(); i-- > 0;) {
        if (!mBatches[i].assets.empty()) continue;
        // The id is copied and the batch erased before the event goes out, since a listener that
        // loads another batch changes `mBatches`.
        const std::int32_t id = mBatches[i].id;
        mBatches.erase(mBatches.begin() + static_cast<std::ptrdiff_t>(i));
        DispatchEvent(ResourceManagerWrapperEvent(id));
    }
    if (mBatches.empty())
        UpdateManager::GetInstance().UnregisterForUpdate({this, &ResourceManagerWrapper::Update});
}

}  // namespace framework
