/*
 * Loads card pictures into a texture store and answers each request once none of its ids is
 * outstanding. An id waits in `mLoading` and moves to `mLoaded` when its batch ends, even if it
 * had no picture to load. Ids found in either set aren't queued again, so overlapping requests
 * share one load. Letting go of a card drops both its id and its texture.
 */
#include "utils/card/CardAssetManager.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace utils {

using driftpeak::core::Contexts;
using driftpeak::core::RepresentationManager;
using driftpeak::core::Representations;
using tovra::Log;

namespace {

// Stands for a card that has no picture of its own yet.
constexpr std::string_view UNPAINTED = "sample_1";

}  // namespace

// Turns the asset's path into a name by cutting the extension and adding the suffix if it is
// lacking: "dragon.png" and "dragon_1.png" both give "dragon_1".
std::optional<std::string> GetCardPictureName(std::int32_t cardTemplateId) {
    constexpr std::string_view SMALL = "_1";
    auto* const manager = common::ManagerA::GetManager<RepresentationManager>();
    const auto asset = manager ? manager->CacheLogic().GetAssetWithDefaultContext(
                                     cardTemplateId, Representations::CARD, Contexts::CARD_GAME)
                               : nullptr;
    if (!asset) return std::nullopt;
    std::string name = asset->path.substr(0, asset->path.rfind('.'));
    // The name must not lead out of the pictures' folder.
    if (name.find("..") != std::string::npos) return std::nullopt;
    if (name.find(SMALL) == std::string::npos) name += SMALL;
    return name;
}

void CardAssetManager::LoadCards(std::span<const std::int32_t> cardTemplateIds,
                                 platform::Callback<void()> onLoaded) {
    std::vector<std::int32_t> batch;
    std::set<std::int32_t> missing;
    for (const std::int32_t id : cardTemplateIds) {
        if (mLoaded.contains(id)) continue;
        // This comes before the check of `mLoading`, so that the request also waits for pictures
        // which another one has ordered. With ids 5 and 7, and 7 already on its way, `missing` is
        // {5, 7} but `batch` only {5}.
        missing.insert(id);
        if (!mLoading.insert(id).second) continue;
        batch.push_back(id);
        const auto name = GetCardPictureName(id);
        if (name == UNPAINTED)
            Log::Report("CardLoadingUtil::GetCardCompletePathFromCardTemplateId",
                        "Invalid assets, a card is using the resource \"sample_1\", the template id is : " +
                            std::to_string(id),
                        Log::WARNING);
        // An id without a name stays in the batch. It counts as loaded at the end and doesn't hold
        // up its request.
        if (name)
            mStore->Enqueue(platform::Folder::STORAGE, "asset/cards/" + *name + ".png");
        else
            Log::Report("CardAssetManager/LoadCards",
                        "Unable to load card template id : " + std::to_string(id), Log::ERROR);
    }
    if (missing.empty()) return onLoaded();
    mRequests.push_back({std::move(missing), std::move(onLoaded)});
    // All that is missing belongs to earlier batches, and their `OnLoaded` will answer this
    // request.
    if (batch.empty()) return;
    mStore->LoadQueue({this, [this, batch](double ratio) {
                           if (ratio == 1) OnLoaded(batch);
                       }});
}

void CardAssetManager::OnLoaded(const std::vector<std::int32_t>& cardTemplateIds) {
    for (const std::int32_t id : cardTemplateIds)
        if (mLoading.erase(id)) mLoaded.insert(id);
    // The handlers run after the walk through `mRequests`, as one of them may call `LoadCards` and
    // so change that list.
    std::vector<platform::Callback<void()>> answers;
    std::erase_if(mRequests, [&](Request& request) {
        for (const std::int32_t id : cardTemplateIds) request.missing.erase(id);
        if (request.missing.empty()) answers.push_back(std::move(request.onLoaded));
        return request.missing.empty();
    });
    for (const auto& onLoaded : answers) onLoaded();
}

void CardAssetManager::RemoveCard(std::int32_t cardTemplateId) {
    if (mLoaded.erase(cardTemplateId))
        if (const auto name = GetCardPictureName(cardTemplateId)) mStore->RemoveTexture(*name);
}

void CardAssetManager::Clear() {
    mStore->CancelLoading();
    // Only ids in `mLoaded` have a texture to remove. Those still in `mLoading` were cancelled
    // above.
    for (const std::int32_t id : std::exchange(mLoaded, {}))
        if (const auto name = GetCardPictureName(id)) mStore->RemoveTexture(*name);
    mLoading.clear();
    // The list is emptied before the handlers run, so a request made by one of them is kept and
    // not answered in this loop.
    for (const Request& request : std::exchange(mRequests, {})) request.onLoaded();
}

std::shared_ptr<platform::Image> CardAssetManager::GetCardVisual(std::int32_t cardTemplateId) const {
    const auto name = GetCardPictureName(cardTemplateId);
    return platform::Make<platform::Image>(name ? mStore->GetTexture(*name) : nullptr);
}

}  // namespace utils
