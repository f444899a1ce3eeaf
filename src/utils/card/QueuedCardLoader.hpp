// Loads the pictures of a list's cards one by one, the oldest request first, so that a quick scroll reads no
// more than it must. Pictures of cards that have left the list are let go, unless they are locked.
#pragma once

#include <deque>
#include <set>
#include <vector>

#include "mobile/util/OneInstance.hpp"
#include "platform/event/EventDispatcher.hpp"
#include "utils/card/CardAssetManager.hpp"

namespace utils {

class QueuedCardLoaderEvent : public platform::Event {
public:
    // Told when a picture is among `CardPictures()`.
    static constexpr platform::EventType ON_CARD_LOADED = "on_card_loaded";
    static constexpr platform::EventType CARD_QUEUE_EMPTY = "card_queue_empty";

    QueuedCardLoaderEvent(platform::EventType type, std::int32_t id = -1) : Event(type), cardId(id) {}

    std::int32_t cardId;
};

class QueuedCardLoader : public platform::EventDispatcher, public mobile::OneInstance<QueuedCardLoader> {
public:
    // ON_CARD_LOADED may be told before this returns. False for a locked card, which is queued all the same.
    bool QueueCard(std::int32_t cardTemplateId);
    // Lets go of a card's picture. Unless told otherwise, a card that waits is no longer loaded.
    void RemoveCard(std::int32_t cardTemplateId, bool alsoFromQueue = true);
    bool IsQueued(std::int32_t cardTemplateId) const;
    // True while some pictures are yet to come.
    bool IsBusy() const { return !mQueue.empty(); }
    // True while somebody shows the card, so that its picture stays.
    bool IsLocked(std::int32_t cardTemplateId) const { return mShown.contains(cardTemplateId); }

    // Called by everybody who shows cards, whenever these change: loads the pictures of the cards shown now,
    // in this order, and lets go of those shown before. A picture that somebody else shows stays.
    void KeepShown(std::set<std::int32_t>& before, const std::vector<std::int32_t>& now);

    // Loads no further pictures. The one that is being loaded still comes.
    void Pause() { mIsPaused = true; }
    void UnPause();
    void ClearQueuedCards() { mQueue.clear(); }
    // Forgets both the requests and which cards are shown, and ends a pause.
    void Clear();

private:
    void LoadNextCard();
    void OnCardLoaded(std::int32_t cardTemplateId);

    std::deque<std::int32_t> mQueue;     // with the one that is being loaded
    std::multiset<std::int32_t> mShown;  // once for each place where the card is shown
    bool mIsLoading = false;
    bool mIsPaused = false;
    bool mIsStarting = false;
};

}  // namespace utils
