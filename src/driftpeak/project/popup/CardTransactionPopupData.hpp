// Popups in which the player buys or sells one kind of card.
//
//     IScreens::Current().ShowPopup(std::make_shared<BuyCardPopupData>(id), {this, &Deck::OnPopupClosed});
//
//     void Deck::OnPopupClosed(const PopupAnswer& answer) {
//         if (const auto change = answer.Get<CardQuantityChange>()) …  // else, nothing was bought
//     }
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct CardTransactionPopupData : PopupData {
    explicit CardTransactionPopupData(std::int32_t id) : cardTemplateId(id) {}

    std::int32_t cardTemplateId;
};

// Sells one copy of a card. If the shop doesn't sell the card, the popup tells the player where to find it.
struct BuyCardPopupData : CardTransactionPopupData {
    using CardTransactionPopupData::CardTransactionPopupData;
};

// Buys copies of a card from the player: as many as they like, of those outside of their decks. They must
// have one.
struct SellCardPopupData : CardTransactionPopupData {
    using CardTransactionPopupData::CardTransactionPopupData;
};

// What both popups answer if a card was bought or sold.
struct CardQuantityChange {
    std::int32_t cardTemplateId = 0;
    std::int32_t newQuantity = 0;  // how many the player has outside of their decks
};

}  // namespace driftpeak::project
