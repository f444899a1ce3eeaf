// Popups in which the player buys or sells one kind of card.
//
//     IScreens::Current().ShowPopup(std::make_shared<BuyCardPopupData>(id), {this, &Deck::OnPopupClosed});
//
//     void Deck::OnPopupClosed(const PopupAnswer& answer) {
//         if (const auto change = answer.Get<CardQuantityChange>()) …  // else, he has bought nothing
//     }
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct CardTransactionPopupData : PopupData {
    explicit CardTransactionPopupData(std::int32_t id) : cardTemplateId(id) {}

    std::int32_t cardTemplateId;
};

// One copy. What the shop doesn't sell, it tells the player where to find.
struct BuyCardPopupData : CardTransactionPopupData {
    using CardTransactionPopupData::CardTransactionPopupData;
};

// As many as the player likes, of those outside of his decks. He must have one.
struct SellCardPopupData : CardTransactionPopupData {
    using CardTransactionPopupData::CardTransactionPopupData;
};

// The answer, when a card was bought or sold.
struct CardQuantityChange {
    std::int32_t cardTemplateId = 0;
    std::int32_t newQuantity = 0;  // that the player has outside of his decks
};

}  // namespace driftpeak::project
