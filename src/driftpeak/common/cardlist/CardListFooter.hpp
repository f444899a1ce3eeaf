// The foot of screens on which players look through all cards: the list, and right of it how many there are,
// and the filters.
//
//     mFooter = AddChild(Make<CardListFooter>(Width(), LOOK, Localize("filter_button")));
//     mFooter->SetY(Height() - CardListFooter::HEIGHT);
#pragma once

#include "driftpeak/common/filterdisplay/SelectedFilterDisplay.hpp"
#include "platform/display/Button.hpp"
#include "utils/card/CardScroller.hpp"

namespace driftpeak::shared {

class CardListFooter : public platform::DisplayContainer {
public:
    static constexpr double HEIGHT = 180;
    static constexpr double RIGHT_PART_WIDTH = 290;
    static constexpr double CARD_STEP = 129;  // the size of an entry

    // The names of its pictures.
    struct Look {
        std::string_view listCap;
        std::string_view listMiddle;
        std::string_view cursor;
        std::string_view fade;  // at both ends of the list
        std::string_view filterCap;
        std::string_view filterMiddle;
    };

    CardListFooter(double width, const Look& look, std::string filterText)
        : mWidth(width), mLook(look), mFilterText(std::move(filterText)) {}

    std::shared_ptr<utils::CardScroller> cardScroller;
    std::shared_ptr<platform::TextField> cardAmount;
    std::shared_ptr<platform::Button> filterButton;
    std::shared_ptr<SelectedFilterDisplay> filterDisplay;

protected:
    void OnCreated() override;

private:
    void AddCardList();
    void AddFade(double x, bool isMirrored);
    void AddFilters();

    const double mWidth;
    const Look& mLook;
    const std::string mFilterText;
};

}  // namespace driftpeak::shared
