/*
 * Shows a background and, from the first DisplayCard on, one card face that later calls reuse. A
 * new template or quantity changes that face in place.
 */
#include "driftpeak/module/crafting/CraftingItemDisplay.hpp"

#include "driftpeak/project/popup/FullCardPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"

namespace driftpeak::screen::crafting {

void CraftingItemDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(mobile::Assets().GetImage(mBackground));
}

void CraftingItemDisplay::DisplayCard(std::int32_t cardTemplateId, std::int32_t owned) {
    constexpr double SCALE = 0.5;
    if (!mCard) {
        mCard = AddChild(platform::Make<utils::DetailedCardFace>(cardTemplateId, mKind, SCALE));
        mCard->SetPosition(mCardPosition.x, mCardPosition.y);
        mCard->LoadCardVisual();
        // Set up once, with the face. The handler asks mCard for its template when tapped, so it
        // fits whichever card is shown by then.
        mobile::OnTap(*mCard, {this, [this] { ShowCardTouchPopup(); }});
    } else if (mCard->CardTemplateId() != cardTemplateId) {
        mCard->DisplayCardTemplate(cardTemplateId);
    }
    mCard->SetCardQuantity(owned);
}

void CraftingItemDisplay::ShowCardTouchPopup() {
    project::IScreens::Current().ShowPopup(
        std::make_shared<project::FullCardPopupData>(mCard->CardTemplateId()));
}

}  // namespace driftpeak::screen::crafting
