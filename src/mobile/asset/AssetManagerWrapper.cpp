/*
 * Loads lists of pictures in batches, one after the other, with the batch at work at the front of
 * `mBatches`. A batch first reads the XML files of lists that aren't in `mAssets` yet, then queues
 * the textures of its lists, and at last calls its handler and makes way for the next. What was
 * read stays in `mAssets`, while `mLoaded` tells whose pictures were loaded and not given up
 * since. The steps find their batch through `mBatches.front()`, so it must stay there until it has
 * ended.
 */
#include "mobile/asset/AssetManagerWrapper.hpp"

#include <pugixml.hpp>

#include "mobile/device/DeviceManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/CallSafely.hpp"
#include "platform/base/Text.hpp"
#include "platform/files/FileSystem.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace mobile {

using tovra::Log;

namespace {

std::string NameOf(EAssetListDefinition list) { return std::string(GetRow(list).name); }

// For the log.
std::string Describe(EAssetListDefinition list) {
    // Ids in the log count from 1, so the list with the value 0 appears as Id=1.
    return "[EAssetListDefinition Id=" + std::to_string(static_cast<int>(list) + 1) +
           " Name=" + NameOf(list) + " Path=" + GetRow(list).Path() + "]";
}

}  // namespace

void AssetManagerWrapper::LoadList(Lists lists, LoadedHandler onLoaded) {
    mBatches.push_back({.lists = std::move(lists), .onLoaded = std::move(onLoaded)});
    // A size of 1 means that nothing was at work. Otherwise `OnBatchLoaded` starts this batch when
    // its turn comes.
    if (mBatches.size() == 1) StartBatch();
}

void AssetManagerWrapper::StartBatch() {
    Batch& batch = mBatches.front();
    // As a set, it holds a list named twice in the batch only once, so each file is read once and
    // `filesToCome` matches the number of answers.
    std::set<EAssetListDefinition> unread;
    for (const EAssetListDefinition list : batch.lists)
        if (!mAssets.contains(NameOf(list))) unread.insert(list);
    batch.filesToCome = unread.size();
    for (const EAssetListDefinition list : unread)
        platform::Runtime::Current().files.ReadLater(
            platform::Folder::APPLICATION, GetRow(list).Path(),
            {this, [this, list](const std::optional<platform::ByteArray>& content) {
                 OnListFileRead(list, content);
             }});
    // Without a file to read, `OnListFileRead` won't be called to take the next step.
    if (unread.empty()) LoadPictures();
}

void AssetManagerWrapper::OnListFileRead(EAssetListDefinition list,
                                         const std::optional<platform::ByteArray>& content) {
    pugi::xml_document document;
    // If the file couldn't be read, the document stays empty and the loop below finds nothing. The
    // check after it then looks whether the list is known all the same.
    if (content) document.load_buffer(content->data(), content->size());
    for (const pugi::xml_node listed : document.document_element().children("AssetList")) {
        std::vector<Asset> assets;
        for (const pugi::xml_node asset : listed.children("Asset"))
            assets.push_back(
                {.name = asset.attribute("name").value(),
                 .path = platform::ToLower(asset.attribute("path").value()),
                 .isSpriteSheet = asset.attribute("isSpriteSheet").value() == std::string("true")});
        // Keys are in lower case, but `NameOf` is looked up as it stands, so the names in the
        // table of lists must be in lower case to be found. One file may hold several lists, such
        // as one with its "_ipad" variant.
        mAssets[platform::ToLower(listed.attribute("name").value())] = std::move(assets);
    }
    Batch& batch = mBatches.front();
    if (!mAssets.contains(NameOf(list))) {
        Log::Report("AssetManagerWrapper::OnAssetListLoaded:",
                    "Error while loading the AssetList: " + Describe(list), Log::WARNING);
        batch.isComplete = false;
    }
    // Failed files count as well, so the batch goes on with the lists that it has.
    if (--batch.filesToCome == 0) LoadPictures();
}

void AssetManagerWrapper::LoadPictures() {
    bool isEmpty = true;
    for (const EAssetListDefinition list : mBatches.front().lists) {
        if (IsListLoaded(list)) {
            Log::Report("AssetManagerWrapperImpl::LoadGlintAsset:",
                        "List is already loaded: " + Describe(list), Log::WARNING);
            // A list that is already there doesn't make the batch incomplete.
            continue;
        }
        for (const Asset& asset : AssetsOf(list)) {
            const std::size_t extension = asset.path.rfind('.');
            if (asset.isSpriteSheet && extension == std::string::npos) {
                Log::Report("AssetManagerWrapper/LoadAssetList", "Extension not found, path: " + asset.path,
                            Log::ERROR);
                mBatches.front().isComplete = false;
                continue;
            }
            Enqueue(asset.path);
            // A sprite sheet needs its description beside the picture: "sheet.png" also queues
            // "sheet.xml". That is why a sheet without an extension is left out above, while a
            // plain picture may do without one.
            if (asset.isSpriteSheet) Enqueue(asset.path.substr(0, extension) + ".xml");
            isEmpty = false;
        }
    }
    // Nothing was queued, so the batch ends here instead of in the progress handler below.
    if (isEmpty) return OnBatchLoaded();
    Textures().LoadQueue(
        {this, [this](double ratio) {
             // Sent before the batch ends, as `OnBatchLoaded` removes it and `CurrentLoadingList`
             // would then name the next one, or none.
             DispatchEvent(AssetManagerWrapperEvent(AssetManagerWrapperEvent::ASSET_LIST_LOADING_PROGRESS,
                                                    CurrentLoadingList(), ratio));
             if (ratio == 1) OnBatchLoaded();
         }});
}

void AssetManagerWrapper::OnBatchLoaded() {
    const Batch batch = mBatches.front();
    // A list whose file gave nothing stays unmarked, and a later request reads the file again.
    for (const EAssetListDefinition list : batch.lists)
        if (mAssets.contains(NameOf(list))) mLoaded.insert(list);
    // Whoever gets the answer may ask for more pictures, which then wait behind the others. They may also
    // throw, and the others must not wait for ever.
    platform::CallSafely("AssetManagerWrapper", [&] { batch.onLoaded(batch.isComplete); });
    // Removed only after the handler has run. If it were removed before, a `LoadList` from the
    // handler could find the queue empty and start its batch at once, and the line below would
    // start the same batch again.
    mBatches.pop_front();
    if (IsLoading()) return StartBatch();
    DispatchEvent(AssetManagerWrapperEvent(AssetManagerWrapperEvent::ASSET_LIST_LOADING_QUEUE_EMPTY));
}

std::vector<AssetManagerWrapper::Lists> AssetManagerWrapper::CurrentLoadingQueue() const {
    std::vector<Lists> waiting;
    // Starts at 1, as the batch at 0 is being loaded and doesn't wait.
    for (std::size_t i = 1; i < mBatches.size(); ++i) waiting.push_back(mBatches[i].lists);
    return waiting;
}

// The batch in front stays, since answers still on their way look for it there.
void AssetManagerWrapper::EmptyLoadingQueue() {
    while (mBatches.size() > 1) mBatches.pop_back();
}

void AssetManagerWrapper::ClearList(const Lists& lists) {
    for (const EAssetListDefinition list : lists) {
        if (!mAssets.contains(NameOf(list)))
            return Log::Report("AssetManagerWrapper::ClearList:", "List is null: " + Describe(list),
                               Log::INFO);
        for (const Asset& asset : AssetsOf(list)) {
            Textures().RemoveTexture(asset.name);
            if (asset.isSpriteSheet) Textures().RemoveAtlas(asset.name);
        }
        // Only the mark goes. The entry in `mAssets` stays, so loading the list again needs no
        // file of lists.
        mLoaded.erase(list);
    }
}

std::vector<AssetManagerWrapper::Asset> AssetManagerWrapper::AssetsOf(EAssetListDefinition list) const {
    const std::string variant = DeviceManager::GetInstance().IsIPad() ? "_ipad" : "_iphone";
    std::vector<Asset> assets;
    // For a list "hud" on an iPad, this joins "hud" and "hud_ipad". Either may be missing, and
    // without both the result is empty.
    for (const std::string& name : {NameOf(list), NameOf(list) + variant}) {
        const auto found = mAssets.find(name);
        if (found != mAssets.end()) assets.insert(assets.end(), found->second.begin(), found->second.end());
    }
    return assets;
}

}  // namespace mobile
