/*
 * Loads card pictures one at a time from a queue and counts who shows which card. QueueCard,
 * UnPause and each finished load call LoadNextCard, which starts the front request; OnCardLoaded
 * takes it off the queue and tells the listeners. KeepShown does the counting, and a picture is
 * let go only when its count is zero.
 */
#include "utils/card/QueuedCardLoader.hpp"

#include <algorithm>
#include <utility>

namespace utils {

bool QueuedCardLoader::IsQueued(std::int32_t cardTemplateId) const {
    return std::ranges::count(mQueue, cardTemplateId) > 0;
}

bool QueuedCardLoader::QueueCard(std::int32_t cardTemplateId) {
    const bool isLocked = IsLocked(cardTemplateId);
    if (!IsQueued(cardTemplateId)) mQueue.push_back(cardTemplateId);
    LoadNextCard();
    return !isLocked;
}

void QueuedCardLoader::RemoveCard(std::int32_t cardTemplateId, bool alsoFromQueue) {
    if (alsoFromQueue) std::erase(mQueue, cardTemplateId);
    if (!IsLocked(cardTemplateId)) CardPictures().RemoveCard(cardTemplateId);
}

void QueuedCardLoader::KeepShown(std::set<std::int32_t>& before, const std::vector<std::int32_t>& now) {
    const std::set<std::int32_t> shown(now.begin(), now.end());
    // The new cards are counted before the old ones are released, so a card in both lists never
    // falls to zero and keeps its picture. Duplicates in the list count once.
    mShown.insert(shown.begin(), shown.end());
    for (const std::int32_t id : std::exchange(before, shown)) {
        // Erasing by iterator removes a single entry; erasing by value would drop the claims of
        // all other places too. After Clear there may be no entry left.
        if (const auto place = mShown.find(id); place != mShown.end()) mShown.erase(place);
        if (!IsLocked(id)) RemoveCard(id);
    }
    for (const std::int32_t id : now)
        if (!CardPictures().IsLoaded(id)) QueueCard(id);
}

void QueuedCardLoader::UnPause() {
    mIsPaused = false;
    LoadNextCard();
}

void QueuedCardLoader::Clear() {
    mShown.clear();
    mQueue.clear();
    mIsPaused = false;
}

void QueuedCardLoader::LoadNextCard() {
    // Guarded, as loading answers at once if the picture is there already.
    if (std::exchange(mIsStarting, true)) return;
    // When a picture answers at once, the nested LoadNextCard returns early and this loop goes on
    // with the next request.
    while (!mIsPaused && !mIsLoading && !mQueue.empty()) {
        mIsLoading = true;
        const std::int32_t id = mQueue.front();
        CardPictures().LoadCards({&id, 1}, {this, [this, id] { OnCardLoaded(id); }});
    }
    mIsStarting = false;
}

void QueuedCardLoader::OnCardLoaded(std::int32_t cardTemplateId) {
    mIsLoading = false;
    // Nothing to erase means that the request was withdrawn during loading, so the picture is let
    // go again unless somebody shows the card.
    if (std::erase(mQueue, cardTemplateId) > 0)
        DispatchEvent(QueuedCardLoaderEvent(QueuedCardLoaderEvent::ON_CARD_LOADED, cardTemplateId));
    else
        RemoveCard(cardTemplateId);
    if (mQueue.empty())
        DispatchEvent(QueuedCardLoaderEvent(QueuedCardLoaderEvent::CARD_QUEUE_EMPTY));
    else
        LoadNextCard();
}

}  // namespace utils
