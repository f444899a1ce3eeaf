/*
 * Uses the card itself as the popup's background and closes on a valid touch of the blocker around
 * it.
 */
#include "driftpeak/popup/FullCardPopup.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/FullCardPopupData.hpp"
#include "mobile/device/MobileUtils.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::popup {

using platform::TouchEvent;

void FullCardPopup::Draw() {
    const auto& data = GetData<project::FullCardPopupData>();
    const auto card =
        platform::Make<utils::DetailedCardFace>(data.cardTemplateId, utils::EDetailedCard::FULL);
    // The card becomes part of the popup here, and its picture is requested afterwards.
    AddBackground(card);
    card->LoadCardVisual();
    // The quantity comes from the inventory's cache, and only if the opener asked for it.
    if (data.displayQuantity)
        card->SetCardQuantity(
            common::ManagerA::Require<project::InventoryManagerGame>().GetCardQuantityFromCache(
                data.cardTemplateId));
    // Listens on the blocker, not on the card, and ignores touches that TouchIsValid rejects.
    Blocker().AddEventListener(TouchEvent::TOUCH, {this, [this](TouchEvent& event) {
                                                       if (mobile::TouchIsValid(event)) Close();
                                                   }});
}

}  // namespace driftpeak::popup
