/*
 * Keeps the pictures in a list of cards in step with what can be seen. Each entry that gets a
 * visual marks the list as changed, and before a frame is drawn the shared `QueuedCardLoader` is
 * told the cards now shown. Its event, or the update itself, then has the loaded pictures
 * displayed.
 */
#include "utils/card/CardScroller.hpp"

#include <cmath>

namespace utils {

namespace {

// In points a frame. Cards that fly past faster than this need no picture.
constexpr double READABLE_VELOCITY = 100;

}  // namespace

void CardScroller::OnCreated() {
    OptimizedScroller::OnCreated();
    QueuedCardLoader::GetInstance().AddEventListener(QueuedCardLoaderEvent::ON_CARD_LOADED,
                                                     {this, &CardScroller::DisplayPictures});
}

void CardScroller::Dispose() {
    // The loader is shared with others, so this list must withdraw its cards when it goes.
    QueuedCardLoader::GetInstance().KeepShown(mShownCards, {});
    OptimizedScroller::Dispose();
}

void CardScroller::ResetScrollable(std::size_t place, const mobile::ScrollerDataPointer& entry) {
    OptimizedScroller::ResetScrollable(place, entry);
    // The visual may have shown another card before, so its picture has to be set anew.
    static_cast<ScrollableCard&>(*ScrollerVisualList()[place]).showsPicture = false;
    mHasNewCards = true;
}

// While the list flies past, the mark stays set, and the update is made up for once it slows down.
void CardScroller::BeforeDraw() {
    OptimizedScroller::BeforeDraw();
    // The pictures are updated once for all entries that have changed in this frame.
    if (mHasNewCards && std::abs(Velocity()) < READABLE_VELOCITY) UpdatePictures();
}

void CardScroller::UpdatePictures() {
    mHasNewCards = false;
    std::vector<std::int32_t> cards;
    for (const auto& visual : ScrollerVisualList())
        cards.push_back(static_cast<const ScrollableCard&>(*visual).CardData().cardTemplate->id);
    QueuedCardLoader::GetInstance().KeepShown(mShownCards, cards);
    DisplayPictures();
}

void CardScroller::DisplayPictures() {
    for (const auto& visual : ScrollerVisualList()) {
        auto& card = static_cast<ScrollableCard&>(*visual);
        // A card that isn't loaded yet is passed over here and gets its turn at a later event.
        if (card.showsPicture || !CardPictures().IsLoaded(card.CardData().cardTemplate->id)) continue;
        card.DisplayCardVisual();
        card.showsPicture = true;
    }
}

}  // namespace utils
