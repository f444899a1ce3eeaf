// A long list of cards. It loads the pictures of those that can be seen, and lets go of the others.
//
//     entries.push_back(std::make_shared<CardScrollerData>(mobile::VisualOf<ScrollableSmallCard>, 130, card,
//     3)); list->SetDataProvider(std::move(entries));
#pragma once

#include <set>

#include "driftpeak/project/inventory/Cards.hpp"
#include "mobile/adaptativeui/scroller/OptimizedScroller.hpp"
#include "utils/card/QueuedCardLoader.hpp"

namespace utils {

struct CardScrollerData : mobile::AbstractScrollerData {
    CardScrollerData(VisualClass createVisual, double size,
                     std::shared_ptr<const driftpeak::project::CardTemplate> card, std::int32_t owned = 0)
        : AbstractScrollerData(createVisual, size), cardTemplate(std::move(card)), quantity(owned) {}

    std::shared_ptr<const driftpeak::project::CardTemplate> cardTemplate;
    std::int32_t quantity;
};

// The base of the visuals for a card in the list.
class ScrollableCard : public mobile::Scrollable {
public:
    CardScrollerData& CardData() const { return GetData<CardScrollerData>(); }
    // Shows the card's picture. Called when the picture is loaded.
    virtual void DisplayCardVisual() = 0;

    bool showsPicture = false;  // kept by the list
};

class CardScroller : public mobile::OptimizedScroller {
public:
    using OptimizedScroller::OptimizedScroller;

    void Dispose() override;

protected:
    void OnCreated() override;
    void BeforeDraw() override;
    void ResetScrollable(std::size_t place, const mobile::ScrollerDataPointer& entry) override;

private:
    void UpdatePictures();
    // Of all cards that don't show theirs yet, as far as they are loaded.
    void DisplayPictures();

    std::set<std::int32_t> mShownCards;
    bool mHasNewCards = false;
};

}  // namespace utils
